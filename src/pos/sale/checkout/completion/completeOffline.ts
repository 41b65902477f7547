import { receiptName, receiptNumberOf, WITHOUT_NUMBER } from '@/pos/fiscal'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { updateOrderReceipt } from '../../offline/queue'
import { screen } from '../../screen/state'
import type { Till } from '../context'
import type { SaleToStore } from '../order/saleToStore'
import { receiptOf } from '../receipt/receiptOf'
import { finishOffline, settle } from './finish'
import { openDrawer, opensDrawer, printOnce, printTerminalCopies, wakePrinter } from './printing'

/** A sale without a network gets its receipt all the same. */
async function printOfflineReceipt(till: Till, sale: SaleToStore, orderId: string): Promise<void> {
  const { autoPrint, selectedStation } = screen.get()
  if (!autoPrint || sale.amounts.fiscal <= 0 || !(await wakePrinter(till.printer, selectedStation))) return
  const { receipt, errors } = receiptOf(sale, null, false)
  if (!receipt) {
    if (errors.length > 0) notify.error(translate('till.wrongVat', { names: errors.join(', ') }))
    return
  }
  const result = await printOnce(till.printer, receipt, sale.key, translate('till.savedNotPrinted'))
  const opensCashDrawer = opensDrawer(till, sale)
  if (result.success) {
    const number = receiptNumberOf(result) ?? WITHOUT_NUMBER
    await updateOrderReceipt(orderId, number, result.fiscalNumber ?? null)
    notify.success(translate('till.printedOffline', { receipt: receiptName(result) }))
    if (opensCashDrawer) await openDrawer(till.printer, ' (offline)')
    return
  }
  screen.set({
    receiptPrintError: {
      orderId,
      saleKey: sale.key,
      errorMessage: result.error || translate('till.noPrinterAnswer'),
      receipt,
      orderNumber: null,
      opensCashDrawer,
    },
  })
}

export async function completeOffline(till: Till, sale: SaleToStore, orderId: string): Promise<void> {
  settle(sale)
  try {
    await printOfflineReceipt(till, sale, orderId)
    if (till.printer.isConnected) await printTerminalCopies(till.printer, sale)
  } catch (failure) {
    console.error('[POS] After the sale:', failure)
  }
  finishOffline(till, sale)
}
