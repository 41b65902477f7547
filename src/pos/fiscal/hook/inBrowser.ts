/*
 * Answers a till's printer calls where there is no native app, at once and without sending
 * anything. Connecting, scanning, reports and plain printouts leave their reason in the desk's
 * error, while receipts and invoices carry it in their result.
 */
import type { PrintResult } from '../receipt'
import type { Desk, PrinterWork } from './FiscalPrinter'

const NOT_CONNECTED = 'Drukarka nie jest połączona'

/** A browser reaches no printer: all it can do is say why. */
export function inBrowser({ set }: Desk): PrinterWork {
  // Gives false, so that a call can set its reason and fail in one expression.
  const fail = (error: string) => {
    set({ error })
    return false
  }
  const notPrinted = async (): Promise<PrintResult> => ({ success: false, error: NOT_CONNECTED, errorCode: 1 })
  const noReport = async () => fail('Drukowanie raportu wymaga aplikacji natywnej')
  return {
    connect: async (ip) =>
      fail(ip ? 'Połączenie z drukarką wymaga aplikacji natywnej' : 'Nie podano adresu IP drukarki'),
    disconnect: async () => set({ autoReconnectEnabled: false }),
    attemptReconnect: async () => false,
    // The reason goes into the result only; the error on the desk stays as it was.
    testConnection: async (ip, port) => ({ ip, port, tcpConnected: false, tcpError: 'Native plugin not available' }),
    async scanForPrinters() {
      fail('Skanowanie sieci wymaga aplikacji natywnej')
      return []
    },
    stopScan: async () => {},
    rediscoverPrinter: async () => [],
    printReceipt: notPrinted,
    retryFailedJob: notPrinted,
    printInvoice: notPrinted,
    printDailyReport: noReport,
    printMonthlyReport: noReport,
    printNonFiscal: async () => fail(NOT_CONNECTED),
    openDrawer: async () => {},
    cancelTransaction: async () => {},
    getStatus: async () => null,
  }
}
