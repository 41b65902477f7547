import { backendClient } from '@/core/client/backendClient'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { amountsOf, finishSale, newSale, sale, type SaleLine, unsentLines } from '../cart/state'
import { failureOf, isConnectionFailure, isShortage } from '../checkout/failures'
import { toPendingItems } from '../checkout/order/keepOffline'
import { warnOfStock } from '../checkout/order/warnOfStock'
import { loadOpenOrderIntoCart } from '../effects/useOpenOrder'
import { keepChangedBill } from '../offline/openBills'
import { saveOrder } from '../offline/queue'
import { type SavedKitchenRound, toKitchenItem } from '../records/orderPayload'
import { screen } from '../screen/state'
import type { Devices, TillContextValue } from '../screen/TillProvider'
import { getOrderTimeoutMs } from '../startData/orderTimeout'
import { withTimeout } from '../startData/timeLimit'

/** Where the round is taken, at the moment of asking. */
export interface Kitchen extends TillContextValue, Pick<Devices, 'network'> {
  t: (key: string) => string
  showTables: () => void
  /** Shows the table as taken until the backend hears of its guests. */
  seatGuests: (tableId: string) => void
}

const detailsOf = (locatorNumber: string) => {
  const locator = locatorNumber.trim()
  return locator ? { locator_number: locator } : {}
}

async function send({ branchId, network }: Kitchen, key: string): Promise<SavedKitchenRound> {
  const state = sale.get()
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

/** The kitchen gets the round once the network is back. */
async function keep(
  { organizationId, branchId, userId, activeCashier }: Kitchen,
  stationId: string,
  key: string,
): Promise<boolean> {
  const state = sale.get()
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
      idempotency_key: key,
      lines: unsentLines(state),
    },
    toPendingItems(unsentLines(state)),
  )
  if (!saved.success) notify.error(translate('till.saleNotKept', { reason: saved.error }))
  return saved.success
}

async function handleFailure(kitchen: Kitchen, key: string, failure: unknown): Promise<void> {
  const { network, organizationId, userId, t } = kitchen
  const stationId = screen.get().selectedStation?.id
  const isLost = isConnectionFailure(failure, !network.isOnline || !network.isBackendReachable)
  const { message } = failureOf(failure)
  if (!isLost || !organizationId || !userId || !stationId) {
    notify.error(`${isShortage(message) ? translate('till.outOfStock') : t('common.error')}: ${message}`)
    return
  }
  network.markUnreachable()
  console.log('[POS] Kitchen: Network error, saving to offline queue...', message)
  // a round without lines would wait for good
  if (unsentLines(sale.get()).length > 0) {
    if (!(await keep(kitchen, stationId, key))) return
    notify.info(translate('till.kitchenKept'))
    kitchen.seatGuests(sale.get().tableId!)
  }
  finishSale()
  kitchen.showTables()
}

/** What was tapped while the round was on its way is the table's next one, and stays on its bill. */
function goOnWith(tapped: readonly SaleLine[], orderId: string, kitchen: Kitchen): void {
  const { tableId, tableInfo, visit } = sale.get()
  const { branchId, defaultSectionName, startData } = kitchen
  sale.set({ ...newSale(), tableId, tableInfo, visit, existingOrderId: orderId })
  const place = { branchId, tableId, orderId, isBackendReachable: kitchen.network.isBackendReachable }
  void loadOpenOrderIntoCart({ ...place, defaultSectionName, discounts: startData.discounts })
  sale.set({ cart: tapped })
}

/** Sends what the kitchen does not know yet of a table's bill, and makes the till ready for the next one. */
export async function sendToKitchen(current: () => Kitchen): Promise<void> {
  const { fiscalGateOpen, isProcessing } = screen.get()
  if (isProcessing) return
  if (fiscalGateOpen) notify.warning(translate('till.reportOfYesterday'))
  const { cart, tableId, chargedPayments, openCharge, key } = sale.get()
  if (cart.length === 0) return void notify.error(current().t('pos.emptyCart'))
  if (!tableId) return void notify.error(translate('till.chooseTable'))
  if (chargedPayments.length > 0 || openCharge) return void notify.error(translate('till.cardPaidPart'))

  screen.set({ isProcessing: true })
  try {
    const round = await send(current(), key)
    warnOfStock(round.inventory_warnings)
    void keepChangedBill(current().branchId, round.order_id)
    notify.success(
      round.items_created > 0
        ? translate('till.sentToKitchen', { count: round.items_created })
        : translate('till.orderUpdated'),
    )
    const sent = new Set(cart.map(({ lineId }) => lineId))
    const tapped = sale.get().cart.filter(({ lineId }) => !sent.has(lineId))
    if (tapped.length > 0) return goOnWith(tapped, round.order_id, current())
    finishSale()
    current().showTables()
  } catch (failure) {
    await handleFailure(current(), key, failure)
  } finally {
    screen.set({ isProcessing: false })
  }
}
