import { reportMonitoringMessage } from '@/core/monitoring'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { areTied } from '@/pos/terminals'
import { amountsOf, sale as saleInProgress } from '../cart/state'
import { sendWaiting } from '../offline/keepSending'
import { adoptSentLines } from '../offline/waitingLines'
import { isWaiting } from '../records/cartLine'
import { renewOpenOrder } from '../effects/renewOpenOrder'
import type { CreatePosOrderResult, OrderPaymentInput } from '../records/orderPayload'
import { screen } from '../screen/state'
import { isTimeoutError, withTimeout } from '../startData/timeLimit'
import { completeOffline } from './completion/completeOffline'
import { completeSale } from './completion/complete'
import type { CurrentTill, Till } from './context'
import { dueOf } from './due'
import { failureOf, isConnectionFailure, refusedSale } from './failures'
import { createOrder } from './order/createOrder'
import { keepOffline } from './order/keepOffline'
import { type SaleToStore, saleToStore } from './order/saleToStore'
import { warnOfStock } from './order/warnOfStock'
import { partsToPay, type TerminalCall, terminalCalls } from './payments'
import { refusalOf } from './refusals'
import { chargeTerminal } from './terminal/chargeTerminal'
import { holdPayment, releasePayment } from './terminal/holdPayment'
import { settleOpenCharge } from './terminal/settleOpenCharge'

/** What a terminal has to take now, when the branch has terminals, or nobody knows that yet. */
function callsOf({ terminalPayments, terminals, startData }: Till, parts: readonly OrderPaymentInput[]) {
  const mayHaveTerminals = terminalPayments && (terminals.hasTerminals || terminals.loading)
  return mayHaveTerminals ? terminalCalls(parts, startData.payment_methods) : []
}

function refuse({ t }: Till): boolean {
  const refusal = refusalOf(saleInProgress.get())
  if (refusal) notify.error(t(refusal))
  return refusal !== null
}

/**
 * The terminal of the open payment finds out itself what became of it, or takes it now. A payment app does not, and nobody is
 * to pay more than the bill.
 */
function settlesItself({ terminals }: Till, calls: readonly TerminalCall[]): boolean {
  const { openCharge } = saleInProgress.get()
  return (
    openCharge !== null &&
    calls.length > 0 &&
    openCharge.provider !== 'app2app' &&
    openCharge.terminalId === terminals.selectedTerminal?.id &&
    openCharge.amount <= dueOf(saleInProgress.get()).amount
  )
}

/** Has the terminals take their share; what is left is paid by hand. Nothing when the guest has not paid. */
async function collect(till: CurrentTill): Promise<OrderPaymentInput[] | null> {
  const { chargedPayments } = saleInProgress.get()
  const isSettled = await settleOpenCharge(till().branchId)
  // a payment that was found again leaves less to pay than was entered
  if (chargedPayments !== saleInProgress.get().chargedPayments && refuse(till())) return null
  const parts = partsToPay(saleInProgress.get())
  const calls = callsOf(till(), parts)
  if (!isSettled && !settlesItself(till(), calls)) {
    notify.error(translate('till.lookAtTerminal'))
    return null
  }
  // a till that was cut off has not heard of the order: nobody pays for what is added to it now
  const paid = saleInProgress.get().chargedPayments.map(({ key }) => key)
  if (calls.length > 0 && paid.length > 0 && (await areTied(paid))) {
    notify.error(translate('till.storedBefore'))
    return null
  }
  if (calls.length > 0 && !(await holdPayment(till))) return null
  if (calls.length > 0 && !(await chargeTerminal(till, calls))) {
    await releasePayment()
    return null
  }
  return parts.filter((part) => !calls.some((call) => call.parts.includes(part)))
}

function reportFallback({ branchId }: { branchId: string }, sale: SaleToStore, thrown: unknown): void {
  const { name, message, code } = failureOf(thrown)
  reportMonitoringMessage('pos.checkout_offline_fallback', {
    level: 'warning',
    tags: {
      component: 'pos',
      operation: 'create_pos_order',
      cause: isTimeoutError(thrown) ? 'timeout' : 'network_error',
    },
    extra: {
      errorMessage: message.toLowerCase().slice(0, 300),
      errorName: name,
      errorCode: code,
      branchId,
      terminalId: sale.stationId,
    },
  })
}

/** The order was not made, or nobody knows: the sale goes on without the backend, or stays as it is. */
async function handleFailure(till: CurrentTill, sale: SaleToStore, thrown: unknown): Promise<void> {
  const { network, organizationId, branchId, userId, activeCashier, t } = till()
  const isLost = isConnectionFailure(thrown, !network.isOnline || !network.isBackendReachable)
  if (isLost && sale.state.loyaltyReward && amountsOf(sale.state).rewardApplies) {
    notify.error(translate('till.rewardNeedsNetwork'), { duration: 9000 })
    return
  }
  if (isLost && organizationId && userId && sale.stationId) {
    network.markUnreachable()
    reportFallback(till(), sale, thrown)
    console.log('[POS] Network error detected, saving to offline queue...')
    const kept = await keepOffline(sale, { organizationId, branchId, userId, activeCashier }, sale.stationId)
    if (!kept.success) {
      notify.error(translate('till.saleNotKept', { reason: kept.error }))
      return
    }
    notify.info(translate('till.saleKept'))
    await completeOffline(till, sale, kept.orderId)
    return
  }
  const { text, needsRestart } = refusedSale(thrown, t('common.error'))
  notify.error(
    text,
    needsRestart && {
      duration: Infinity,
      action: { label: translate('till.restart'), onClick: () => window.location.reload() },
    },
  )
}

const ROUNDS_MS = 5000

/** Rounds that wait for the network come before the payment of their bill. */
async function sendRounds({ network }: Till): Promise<void> {
  if (!saleInProgress.get().cart.some(isWaiting)) return
  if (network.isOnline && network.isBackendReachable)
    await withTimeout(sendWaiting(), ROUNDS_MS, 'rounds').catch(() => undefined)
  await adoptSentLines()
}

async function run(till: CurrentTill): Promise<void> {
  const { cashierReports, branchId, network } = till()
  const { shiftId, selectedStation } = screen.get()
  if (cashierReports && !shiftId) console.warn('[POS] No open shift: the order is made without one')

  await sendRounds(till())
  const uncharged = await collect(till)
  if (!uncharged) return
  const sale = saleToStore(saleInProgress.get(), uncharged, { stationId: selectedStation?.id ?? null, shiftId })
  let order: CreatePosOrderResult
  try {
    if (sale.lines.some(isWaiting)) throw new TypeError('A round of this bill waits for the network')
    order = await createOrder(sale, branchId, network.isOnline && network.isBackendReachable)
  } catch (failure) {
    await handleFailure(till, sale, failure)
    return
  }
  warnOfStock(order.inventory_warnings)
  if (order.duplicate)
    notify.warning(translate('till.paidBeforeAlready', { number: order.order_number }), { duration: 12_000 })
  if (order.is_shift_closed) {
    notify.warning(translate('till.soldWithoutShift'), { duration: 20_000 })
    till().refreshShift()
  }
  await completeSale(till, sale, order)
}

/** Ends the sale in progress, or the chosen part of it: takes the money, stores the order, prints the receipt. */
export async function confirmSale(till: CurrentTill): Promise<void> {
  const { isProcessing, missingReceipt, receiptPrintError, fiscalGateOpen } = screen.get()
  if (isProcessing) return
  if (missingReceipt || receiptPrintError) {
    notify.error(translate('till.receiptFirst'))
    return
  }
  if (fiscalGateOpen) notify.warning(translate('till.reportOfYesterday'))
  if (refuse(till())) return
  screen.set({ isProcessing: true })
  try {
    await run(till)
  } catch (failure) {
    // the sale is still there, under its key
    console.error('[POS] The checkout broke off:', failure)
    notify.error(`${till().t('common.error')}: ${failureOf(failure).message}`)
  } finally {
    screen.set({ isProcessing: false })
    // refused, perhaps because another till has changed the bill
    if (screen.get().checkoutOpen && till().network.isBackendReachable) void renewOpenOrder(till().branchId)
  }
}
