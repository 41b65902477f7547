import { backendClient } from '@/core/client/backendClient'
import { type TextKey, translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { changeKeptSale } from '../cart/keptSales'
import { keepSale } from '../cart/openSale'
import { amountsOf, finishSale, sale, type SaleState, sameGuest, unsentLines } from '../cart/state'
import { failureOf, isConnectionFailure, isShortage } from '../checkout/failures'
import { toPendingItems } from '../checkout/order/keepOffline'
import { warnOfStock } from '../checkout/order/warnOfStock'
import { renewOpenOrder } from '../effects/renewOpenOrder'
import { keepChangedBill } from '../offline/openBills'
import { itemIdOf, saveOrder } from '../offline/queue'
import type { CartLine } from '../records/cartLine'
import { type SavedKitchenRound, toKitchenItem } from '../records/orderPayload'
import { screen } from '../screen/state'
import type { Devices, TillContextValue } from '../screen/TillProvider'
import { getOrderTimeoutMs } from '../startData/orderTimeout'
import { withTimeout } from '../startData/timeLimit'

/** Where the round is taken, at the moment of asking. */
export interface Kitchen extends TillContextValue, Pick<Devices, 'network'> {
  t: (key: TextKey) => string
  showTables: () => void
  /** Shows the table as taken until the backend hears of its guests. */
  seatGuests: (tableId: string) => void
}

/** What a line of the round has become: one of the order, or one that waits here. */
type SentAs = Pick<CartLine, 'orderItemId' | 'waitingItemId'>

const detailsOf = (locatorNumber: string) => {
  const locator = locatorNumber.trim()
  return locator ? { locator_number: locator } : {}
}

async function send({ branchId, network }: Kitchen, state: SaleState): Promise<SavedKitchenRound> {
  const { key } = state
  const { selectedStation, shiftId } = screen.get()
  const limit = getOrderTimeoutMs(network.isOnline && network.isBackendReachable)
  const { data, error } = await withTimeout(
    backendClient.call('save_pos_order_to_kitchen', {
      p_branch_id: branchId,
      p_table_id: state.tableId,
      p_items: unsentLines(state).map(toKitchenItem),
      p_existing_order_id: state.existingOrderId,
      p_terminal_id: selectedStation?.id ?? null,
      p_discount_id: state.selectedDiscount?.id ?? null,
      p_idempotency_key: key,
      p_shift_id: shiftId,
      p_details: detailsOf(state.locatorNumber),
    }),
    limit,
    `save_pos_order_to_kitchen (idempotencyKey=${key}, timeout=${limit}ms)`,
  )
  if (error) throw error
  return data
}

/** The kitchen gets the round once the network is back. Tells under which ids its lines wait; nothing when it is not kept. */
async function keep(
  { organizationId, branchId, userId, activeCashier }: Kitchen,
  stationId: string,
  state: SaleState,
): Promise<SentAs[] | null> {
  const round = unsentLines(state)
  // one without lines would wait for good
  if (round.length === 0) return []
  const { payNow } = amountsOf(state)
  const saved = await saveOrder(
    {
      organization_id: organizationId,
      branch_id: branchId,
      terminal_id: stationId,
      user_id: userId,
      cashier_id: activeCashier?.cashier_id ?? userId,
      status: 'open',
      total_amount: payNow.amount,
      payment_method: '',
      table_id: state.tableId ?? undefined,
      shift_id: screen.get().shiftId ?? undefined,
      existing_order_id: state.existingOrderId ?? undefined,
      kitchen_status: 'pending',
      discount_id: state.selectedDiscount?.id ?? undefined,
      discount_amount: payNow.discount,
      discount_note: state.discountNote.trim() || undefined,
      details: detailsOf(state.locatorNumber),
      notes: 'Offline kitchen order',
      idempotency_key: state.key,
      lines: round,
    },
    toPendingItems(round),
  )
  if (saved.success) return round.map((_, index) => ({ waitingItemId: itemIdOf(saved.orderId, index) }))
  notify.error(translate('till.saleNotKept', { reason: saved.error }))
  return null
}

/** What became of the round; nothing when it is still to be sent. */
interface Outcome {
  /** in the order of its lines */
  sentAs: SentAs[]
  orderId: string | null
}

async function handleFailure(kitchen: Kitchen, state: SaleState, failure: unknown): Promise<Outcome | null> {
  const { network, organizationId, userId, t } = kitchen
  const stationId = screen.get().selectedStation?.id
  const isLost = isConnectionFailure(failure, !network.isOnline || !network.isBackendReachable)
  const { message } = failureOf(failure)
  if (!isLost || !organizationId || !userId || !stationId) {
    notify.error(`${isShortage(message) ? translate('till.outOfStock') : t('common.error')}: ${message}`)
    return null
  }
  network.markUnreachable()
  console.log('[POS] Kitchen: Network error, saving to offline queue...', message)
  const sentAs = await keep(kitchen, stationId, state)
  if (!sentAs) return null
  if (sentAs.length > 0) {
    notify.info(translate('till.kitchenKept'))
    kitchen.seatGuests(state.tableId!)
  }
  return { sentAs, orderId: state.existingOrderId }
}

async function deliver(kitchen: Kitchen, state: SaleState): Promise<Outcome | null> {
  try {
    const { order_id: orderId, items, items_created, inventory_warnings } = await send(kitchen, state)
    warnOfStock(inventory_warnings)
    void keepChangedBill(kitchen.branchId, orderId)
    notify.success(
      items_created > 0 ? translate('till.sentToKitchen', { count: items_created }) : translate('till.orderUpdated'),
    )
    return { sentAs: items.map(({ id }) => ({ orderItemId: id })), orderId }
  } catch (failure) {
    return handleFailure(kitchen, state, failure)
  }
}

/** The bill with the round as the kitchen has it, and after it what was tapped meanwhile: the table's next one. */
function withRound(sent: SaleState, { sentAs, orderId }: Outcome): (state: SaleState) => SaleState {
  const places = new Map(unsentLines(sent).map(({ lineId }, index) => [lineId, sentAs[index]]))
  const isSent = new Set(sent.cart.map(({ lineId }) => lineId))
  const key = crypto.randomUUID()
  return (state) => ({
    ...state,
    cart: [
      ...sent.cart.map((line) => ({ ...line, ...places.get(line.lineId), isSentToKitchen: true })),
      ...state.cart.filter(({ lineId }) => !isSent.has(lineId)),
    ],
    existingOrderId: orderId,
    key,
  })
}

/**
 * Sends what the kitchen does not know yet of a table's bill, and makes the till ready for the next table, unless the guests go
 * on ordering.
 */
export async function sendToKitchen(current: () => Kitchen, goesOn = false): Promise<void> {
  const { fiscalGateOpen, isProcessing } = screen.get()
  if (isProcessing) return
  if (fiscalGateOpen) notify.warning(translate('till.reportOfYesterday'))
  const state = sale.get()
  const { cart, tableId, chargedPayments, openCharge } = state
  if (cart.length === 0) return void notify.error(current().t('pos.emptyCart'))
  if (!tableId) return void notify.error(translate('till.chooseTable'))
  if (chargedPayments.length > 0 || openCharge) return void notify.error(translate('till.cardPaidPart'))

  const isHere = sameGuest()
  screen.set({ isProcessing: true })
  const outcome = await deliver(current(), state).finally(() => screen.set({ isProcessing: false }))
  if (!outcome) return
  // somebody has gone on to another table, and comes back to this one
  if (!isHere())
    return changeKeptSale(state.key, withRound(state, outcome)).catch((failure: unknown) =>
      console.error('[POS] The sale that was left does not know of its round:', failure),
    )
  const isTapped = sale.get().cart.some(({ lineId }) => !cart.some((line) => line.lineId === lineId))
  if (goesOn || isTapped) {
    sale.set(withRound(state, outcome))
    const { branchId, network } = current()
    if (network.isBackendReachable) void renewOpenOrder(branchId)
  } else {
    finishSale()
    current().showTables()
  }
  // also when the till has been left meanwhile
  void keepSale()
}
