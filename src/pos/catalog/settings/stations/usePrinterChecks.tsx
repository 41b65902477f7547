/*
 * Gives a component two ways to try a station's printer, a connection diagnosis and a test page,
 * plus a flag that is true while a test page is under way. Both stop with a message if the station
 * has no printer address, and both report through notifications, so callers need not handle a
 * result. The diagnosis makes one call, while the test page goes through model, connection, print
 * and disconnection in that order.
 */
import { useState } from 'react'
import { translate, useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { getDefaultPrinterPort, useFiscalPrinter } from '@/pos/fiscal'
import { diagnosisReport, testPage } from './printerReports'
import { modelOf, type Station } from './stations'

/** Tries out the printers of stations and says what came of it. */
export function usePrinterChecks() {
  const { t } = useLanguage()
  const printer = useFiscalPrinter()
  const [isPrinting, setPrinting] = useState(false)

  const diagnose = async ({ printer_ip, printer_port }: Station) => {
    if (!printer_ip) return notify.error(translate('posConfig.stations.noAddress'))
    const port = printer_port || 6666
    try {
      // A printer that cannot be reached is an ordinary result here: the report is shown either
      // way and `tcpConnected` decides between success and error. The catch is for a check that
      // itself throws.
      const test = await printer.testConnection(printer_ip, port)
      // Keeps the line breaks of the report, which HTML would otherwise fold into spaces.
      const report = <span className="whitespace-pre-line">{diagnosisReport(port, test)}</span>
      notify[test.tcpConnected ? 'success' : 'error'](report, { duration: 8000 })
    } catch (error) {
      notify.error(translate('posConfig.stations.diagnosisSays', { message: (error as Error).message }))
    }
  }

  const printTestPage = async (station: Station) => {
    const ip = station.printer_ip
    if (!ip) return notify.error(t('pos.noPrinterIp'))
    // A port that is null or 0 gives way to the default for the station's model.
    const port = station.printer_port || getDefaultPrinterPort(modelOf(station))
    const fail = (logged: string, told: string, reason = printer.error || told) => {
      console.error(`[TestPrint] ${logged}: ${reason}`)
      notify.error(`${told}: ${reason}`)
    }

    setPrinting(true)
    printer.clearError()
    printer.setModel(modelOf(station))
    try {
      console.log(`[TestPrint] Łączenie z drukarką ${ip}:${port}...`)
      if (!(await printer.connect(ip, port))) return fail('Błąd połączenia', t('pos.printerConnectionFailed'))
      console.log('[TestPrint] Połączono, wysyłam wydruk testowy...')
      if (!(await printer.printNonFiscal(testPage(station, new Date())))) {
        return fail('Błąd druku', t('pos.testPrintFailed'))
      }
      console.log('[TestPrint] Wydruk testowy zakończony pomyślnie')
      notify.success(t('pos.testPrintSuccess'))
    } catch (error) {
      // An empty message becomes undefined, which makes the default reason of `fail` apply.
      fail('Wyjątek', t('pos.testPrintFailed'), (error as Error).message || undefined)
    } finally {
      // Runs after success, after the early returns and after an exception. A failing disconnect
      // is swallowed, since it would otherwise skip the next line and leave `isPrinting` true.
      await printer.disconnect().catch(() => undefined)
      setPrinting(false)
    }
  }
  return { diagnose, printTestPage, isPrinting }
}
