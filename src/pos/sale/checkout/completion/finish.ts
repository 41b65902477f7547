import { backendClient } from '@/core/client/backendClient'
import { round2 } from '@/core/money'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { restOfBill } from '../../cart/lines'
import { settleSale, turnOver } from '../../cart/openSale'
import { newSale, sale as saleInProgress } from '../../cart/state'
import { tellGuests } from '../../effects/useCustomerDisplay'
import { isOccupied, leavesReceiptsToTill, printsHere } from '../../effects/checkUnprintedReceipts'
import { keepChangedBill } from '../../offline/openBills'
import { getPendingReceiptForOrder } from '../../offline/queue'
import type { CreatePosOrderResult } from '../../records/orderPayload'
import { screen, showTablesSoon } from '../../screen/state'
import type { Till } from '../context'
import type { SaleToStore } from '../order/saleToStore'
import { askForReceipt, type Stored } from './stored'
import { tellChange } from './tellChange'

const RECEIPT_CHECK_MS = 3000

/** Whether somebody still has to pay: another till may have taken the money for the rest meanwhile. */
const leavesRest = ({ isPartial, details }: SaleToStore, order?: CreatePosOrderResult) =>
  isPartial && !(details.is_rest_stored && order?.status === 'completed')

/** Takes what was paid off the bill on the device. The screen shows it until everything else is done. */
export function settle(sale: SaleToStore, order?: CreatePosOrderResult): void {
  const { key, lines, parts, amounts } = sale
  const paid = new Map(lines.map(({ lineId }, index) => [lineId, order?.items[index]?.id]))
  const collected = parts.reduce((sum, { amount }) => sum + amount, -amounts.deposits)
  settleSale(key, leavesRest(sale, order) ? restOfBill(paid, collected) : newSale)
}

/** Makes the till ready for the rest of the bill, or for the next guest. */
function goOn(till: Till, { state }: SaleToStore, hasRest: boolean): void {
  screen.set({ checkoutOpen: false })
  tellChange(till, state)
  const isShown = saleInProgress.get().key === state.key
  turnOver()
  // the next guest at the counter is served here, as is another table that was opened meanwhile
  if (hasRest || !state.tableId || !isShown) return
  if (screen.get().issuedInvoice) screen.set({ navigateAfterInvoice: true })
  else showTablesSoon(till.showTables)
}

let lastSold: string | null = ''

/** A payment has a receipt; when there still is none after a while, somebody has to look for it. */
async function checkReceipt(stored: Stored): Promise<void> {
  const { order_id: orderId, receipt_id: receiptId } = stored.order
  if (!receiptId || leavesReceiptsToTill()) return
  lastSold = receiptId
  do {
    await new Promise((resolve) => setTimeout(resolve, RECEIPT_CHECK_MS))
    // a station that never prints is asked about no more than its last sale
    if (lastSold !== receiptId && !printsHere()) return
  } while (isOccupied())
  const { data } = await backendClient
    .from('pos_order_receipts')
    .select(['receipt_number', { pos_orders: ['is_voided'] }])
    .eq('id', receiptId)
    .maybeSingle()
  if (!data || data.receipt_number !== null || data.pos_orders?.is_voided) return
  const waiting = await getPendingReceiptForOrder(orderId, receiptId)
  if (waiting?.receipt_number) {
    console.log('[POS] The receipt number waits on the device:', waiting.receipt_number)
    return
  }
  if (isOccupied()) return checkReceipt(stored)
  console.warn('[POS] The order has no receipt:', orderId)
  askForReceipt(stored)
}

/** Ends a stored sale, or the part of it that was paid. */
export function finishStored(stored: Stored, isReceiptDue: boolean): void {
  const { till, sale, order } = stored
  const { lines, state } = sale
  const hasRest = leavesRest(sale, order)
  if (hasRest) {
    const left = state.cart.filter(({ isPaid }) => !isPaid).length - lines.length
    notify.success(translate('till.partPaid', { count: lines.length, left }))
    void keepChangedBill(till.branchId, order.order_id)
  } else {
    if (!order.duplicate) notify.success(till.t('pos.saleCompleted'))
    tellGuests({ type: 'checkout_complete', order_number: order.order_number })
  }
  goOn(till, sale, hasRest)
  // also where nothing could be printed: the receipt is owed all the same
  if (isReceiptDue)
    checkReceipt(stored).catch((failure: unknown) => console.warn('[POS] Receipt check failed:', failure))
}

/** Ends a sale that waits on the device. */
export function finishOffline(till: Till, sale: SaleToStore): void {
  const { existingOrderId } = sale.state
  if (existingOrderId)
    till.payKnownBill(existingOrderId, round2(sale.amounts.amount + sale.amounts.deposits), !sale.isPartial)
  if (!sale.isPartial) tellGuests({ type: 'checkout_complete' })
  goOn(till, sale, sale.isPartial)
}
