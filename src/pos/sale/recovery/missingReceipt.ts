import { backendClient } from '@/core/client/backendClient'
import { failureText } from '@/core/queries'
import { translate } from '@/core/texts'
import { tillName } from '@/core/tillName'
import { notify } from '@/core/ui'
import { answerReceipt, type FiscalPrinter, takeReceipt } from '@/pos/fiscal'
import { isConnectionFailure } from '../checkout/failures'
import { checkUnprintedReceipts, printsHere } from '../effects/checkUnprintedReceipts'
import { connectPrinter } from '../effects/usePrinterLink'
import { queueReceiptUpdate } from '../offline/queue'
import { type MissingReceiptAlert, screen } from '../screen/state'

const SEEN = 'MANUAL-OK'

/** The next order that waits for an answer comes once this one's question is gone. */
const NEXT_MS = 500

/** Somebody has said what became of the receipt. Receipts of other stations are a matter of those that print. */
function settleMissingReceipt(branchId: string): void {
  screen.set({ missingReceipt: null })
  if (!printsHere()) return
  setTimeout(() => void checkUnprintedReceipts(branchId), NEXT_MS)
}

/** Whether it is for this till to settle the receipt; what another one has said of it is told, and ends the question. */
async function takeMissing(
  { orderId, receiptId }: MissingReceiptAlert,
  branchId: string,
  onUnheard?: () => Promise<void>,
): Promise<string | null> {
  const { data: taken, error } = await takeReceipt(orderId, receiptId)
  if (error && onUnheard && isConnectionFailure(error, !navigator.onLine)) await onUnheard()
  else if (error) notify.error(failureText(error))
  else if (taken.state === 'busy') notify.error(translate('fiscal.busyElsewhere'))
  else if (taken.state === 'taken') return taken.receipt.id
  else {
    notify.info(translate(`fiscal.${taken.state}Elsewhere`))
    settleMissingReceipt(branchId)
  }
  return null
}

/** The cashier has the receipt in hand. */
export async function confirmPrinted(alert: MissingReceiptAlert, branchId: string): Promise<void> {
  const settle = () => {
    notify.success(translate('till.markedPrinted', { number: alert.orderNumber }))
    settleMissingReceipt(branchId)
  }
  // what he has seen holds without a network, too
  const keepAnswer = async () => {
    if (await queueReceiptUpdate(alert, SEEN, null)) settle()
  }
  const receiptId = await takeMissing(alert, branchId, keepAnswer)
  if (!receiptId) return
  const { error } = await answerReceipt(alert.orderId, receiptId, SEEN)
  if (error) notify.error(translate('till.printedNotSaved', { reason: failureText(error) }))
  else settle()
}

async function closeWhenAnswered(alert: MissingReceiptAlert, branchId: string): Promise<void> {
  const { data: sold } = await backendClient
    .from('pos_orders')
    .select(['is_voided', { pos_order_receipts: ['id', 'receipt_number'] }])
    .eq('id', alert.orderId)
    .maybeSingle()
  const receipts = sold?.pos_order_receipts.filter(({ id }) => !alert.receiptId || id === alert.receiptId) ?? []
  const isOut = receipts.length > 0 && receipts.every(({ receipt_number }) => receipt_number)
  if ((!isOut && !sold?.is_voided) || screen.get().missingReceipt !== alert || isReprinting) return
  notify.info(translate(isOut ? 'fiscal.printedElsewhere' : 'fiscal.voidedElsewhere'))
  settleMissingReceipt(branchId)
}

/** Closes the question when another till has answered it. */
export function followMissingReceipt(alert: MissingReceiptAlert, branchId: string): () => void {
  const channel = backendClient
    .channel(`missing-receipt:${alert.orderId}`)
    .onRows({ table: 'pos_orders', filter: { id: alert.orderId } }, () => void closeWhenAnswered(alert, branchId))
    .subscribe()
  return () => channel.close()
}

/** Whether a void needs a manager in this branch. What cannot be read counts as yes: the backend asks all the same. */
export async function needsManagerPin(branchId: string): Promise<boolean> {
  const { data, error } = await backendClient.call('asks_manager_pin', { p_branch_id: branchId })
  return error !== null || data
}

/** The receipt never came out, and the sale is taken back; true once it is. */
export async function voidUnprintedOrder(branchId: string): Promise<boolean> {
  const { missingReceipt: alert } = screen.get()
  const missing_receipt = alert && (await takeMissing(alert, branchId))
  if (!missing_receipt) return false
  const { data, error } = await backendClient.invoke('void-order', {
    body: {
      order_id: alert.orderId,
      void_reason: 'Anulowany — paragon nie został wydrukowany',
      till: await tillName(),
      missing_receipt,
    },
  })
  const refusal = error ? error.message : data.error
  if (refusal) {
    notify.error(translate('till.notVoided', { reason: refusal }))
    return false
  }
  notify.success(translate('till.isVoided', { number: alert.orderNumber }))
  settleMissingReceipt(branchId)
  return true
}

let isReprinting = false

/** The receipt never came out, and is printed now. */
export async function reprintUnconfirmedReceipt(
  branchId: string,
  printer: FiscalPrinter,
  reprint: (orderId: string, receiptId: string | null) => Promise<boolean>,
): Promise<void> {
  const { missingReceipt: alert, selectedStation: station } = screen.get()
  if (!alert || isReprinting) return
  isReprinting = true
  try {
    if (!printer.isConnected && station?.printer_ip && !(await connectPrinter(printer, station))) {
      notify.error(translate('till.printerNoAnswer'))
      return
    }
    if (!(await reprint(alert.orderId, alert.receiptId))) return
    settleMissingReceipt(branchId)
  } finally {
    isReprinting = false
  }
}
