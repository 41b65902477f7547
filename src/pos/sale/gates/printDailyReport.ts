import { notify } from '@/core/ui'
import type { FiscalPrinter } from '@/pos/fiscal'

export async function printDailyReport(printer: FiscalPrinter): Promise<boolean> {
  const isPrinted = await printer.printDailyReport()
  if (isPrinted) notify.success('Raport dobowy wydrukowany na drukarce fiskalnej')
  else notify.error(printer.error ?? 'Nie udało się wydrukować raportu dobowego')
  return isPrinted
}
