/*
 * Finishes a sale that waits on the device: it leaves the bill first, then come the receipt, the
 * drawer and the terminal's copies, and at last the till goes on. A failure while printing is only
 * logged, so `finishOffline` still runs. A receipt that the printer did not confirm is kept in
 * `receiptPrintError` with what another try needs.
 */
import { receiptName, receiptNumberOf, WITHOUT_NUMBER } from '@/pos/fiscal'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { updateOrderReceipt } from '../../offline/queue'
import { screen } from '../../screen/state'
import type { CurrentTill } from '../context'
import type { SaleToStore } from '../order/saleToStore'
import { receiptOf } from '../receipt/receiptOf'
import { needsInvoice } from './companyInvoice'
import { finishOffline, settle } from './finish'
import { movesCash, openDrawer, printOnce, printTerminalCopies, wakePrinter } from './printing'

/** A sale without a network gets its receipt all the same. */
async function printOfflineReceipt(till: CurrentTill, sale: SaleToStore, orderId: string): Promise<void> {
  const { autoPrint, selectedStation } = screen.get()
  // The printer is woken last, only when a receipt is wanted and there is a fiscal amount to
  // print.
  if (!autoPrint || sale.amounts.fiscal <= 0 || !(await wakePrinter(till().printer, selectedStation))) return
  const { receipt, errors } = receiptOf(sale, null, false)
  if (!receipt) {
    if (errors.length > 0) notify.error(translate('till.wrongVat', { names: errors.join(', ') }))
    return
  }
  const result = await printOnce(till().printer, receipt, sale.key, translate('till.savedNotPrinted'))
  if (result.success) {
    // A printed receipt whose number is not known gets `WITHOUT_NUMBER`, so the waiting order does
    // not look unprinted.
    const number = receiptNumberOf(result) ?? WITHOUT_NUMBER
    await updateOrderReceipt(orderId, number, result.fiscalNumber ?? null)
    notify.success(translate('till.printedOffline', { receipt: receiptName(result) }))
    return
  }
  screen.set({
    receiptPrintError: {
      orderId,
      saleKey: sale.key,
      errorMessage: result.error || translate('till.noPrinterAnswer'),
      receipt,
      orderNumber: null,
      // else it is open already
      opensCashDrawer: !till().printer.isConnected && movesCash(till(), sale),
    },
  })
}

export async function completeOffline(till: CurrentTill, sale: SaleToStore, orderId: string): Promise<void> {
  settle(sale)
  try {
    // The drawer opens after an early return or a failure too; a failure then goes on to the catch
    // and skips the terminal's copies.
    await printOfflineReceipt(till, sale, orderId).finally(() => openDrawer(till(), sale))
    if (till().printer.isConnected) await printTerminalCopies(till().printer, sale)
  } catch (failure) {
    console.error('[POS] After the sale:', failure)
  }
  // Outside the try, so the buyer's invoice is mentioned even when printing broke off.
  if (sale.amounts.fiscal > 0 && needsInvoice(sale.buyer.nip, sale.amounts.amount))
    notify.warning(translate('till.invoiceDueLater'), { duration: 12_000 })
  finishOffline(till(), sale)
}
