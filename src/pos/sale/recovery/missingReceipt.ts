import { backendClient } from '@/core/client/backendClient'
import { failureText } from '@/core/queries'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import type { FiscalPrinter } from '@/pos/fiscal'
import { checkUnprintedReceipts, hasPrinterAddress } from '../effects/checkUnprintedReceipts'
import { connectPrinter } from '../effects/usePrinterLink'
import { type MissingReceiptAlert, screen } from '../screen/state'

/** The next order that waits for an answer comes once this one's question is gone. */
const NEXT_MS = 500

/** Somebody has said what became of the receipt. Receipts of other stations are a matter of those that print. */
function settleMissingReceipt(branchId: string): void {
  screen.set({ missingReceipt: null })
  if (!hasPrinterAddress()) return
  setTimeout(() => void checkUnprintedReceipts(branchId), NEXT_MS)
}

/** The cashier has the receipt in hand. */
export async function confirmPrinted({ orderId, orderNumber }: MissingReceiptAlert, branchId: string): Promise<void> {
  const { error } = await backendClient.from('pos_orders').update({ receipt_number: 'MANUAL-OK' }).eq('id', orderId)
  if (error) return void notify.error(translate('till.printedNotSaved', { reason: failureText(error) }))
  notify.success(translate('till.markedPrinted', { number: orderNumber }))
  settleMissingReceipt(branchId)
}

/** Whether a void needs a manager in this branch. What cannot be read counts as yes: the backend asks all the same. */
export async function needsManagerPin(branchId: string): Promise<boolean> {
  const { data, error } = await backendClient.call('asks_manager_pin', { p_branch_id: branchId })
  return error !== null || data
}

/** The receipt never came out, and the sale is taken back; true once it is. */
export async function voidUnprintedOrder(branchId: string): Promise<boolean> {
  const { missingReceipt: alert } = screen.get()
  if (!alert) return false
  const { data, error } = await backendClient.invoke('void-order', {
    body: { order_id: alert.orderId, void_reason: 'Anulowany — paragon nie został wydrukowany' },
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

/** A printer that gives no numbers still printed the receipt. */
async function markReprinted(orderId: string): Promise<void> {
  const { data } = await backendClient.from('pos_orders').select(['receipt_number']).eq('id', orderId).maybeSingle()
  if (!data || data.receipt_number) return
  console.warn(
    `[POS] Reprint z modala: receipt_number nadal NULL po sukcesie — nadpisuję 'REPRINTED-OK' dla orderu ${orderId}`,
  )
  await backendClient.from('pos_orders').update({ receipt_number: 'REPRINTED-OK' }).eq('id', orderId)
}

let isReprinting = false

/** The receipt never came out, and is printed now. */
export async function reprintUnconfirmedReceipt(
  branchId: string,
  printer: FiscalPrinter,
  reprint: (orderId: string) => Promise<boolean>,
): Promise<void> {
  const { missingReceipt: alert, selectedStation: station } = screen.get()
  if (!alert || isReprinting) return
  isReprinting = true
  try {
    if (!printer.isConnected && station?.printer_ip && !(await connectPrinter(printer, station))) {
      notify.error(translate('till.printerNoAnswer'))
      return
    }
    if (!(await reprint(alert.orderId))) return
    await markReprinted(alert.orderId)
    settleMissingReceipt(branchId)
  } finally {
    isReprinting = false
  }
}
