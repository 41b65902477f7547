/*
 * Prints the daily report, tells the cashier how it went, and hands the printer's answer back to
 * the caller.
 */
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import type { FiscalPrinter } from '@/pos/fiscal'

export async function printDailyReport(printer: FiscalPrinter): Promise<boolean> {
  const isPrinted = await printer.printDailyReport()
  if (isPrinted) notify.success(translate('till.reportDone'))
  else notify.error(printer.error ?? translate('till.reportFailed'))
  return isPrinted
}
