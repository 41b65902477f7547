import type { ReceiptLine, ReceiptPayment } from '../receipt'
import type { ConnectionTest, DiscoveredPrinter, PrinterStatus } from '../printer'

export interface SdkResult {
  success: boolean
  receiptNumber?: number | string | null
  fiscalNumber?: string | null
  error?: string | null
  diagLog?: string | null
}

export interface SdkLine {
  text: string
  bold: boolean
  center: boolean
  /** 1 enlarged, 2 double height, 4 double width, added up; spelled as the maker has it */
  fontAtributes?: number
  fontSize?: 0
}

interface SdkDocument {
  items: readonly ReceiptLine[]
  payments: readonly ReceiptPayment[]
  cashier: string
  customerNip?: string
}

declare module '@/core/native/plugins' {
  /** The maker's own way to a Novitus printer. Amounts are grosze, times milliseconds. */
  interface NovitusPrinter {
    connect: (options: { ip: string; port: number; timeout: number }) => Promise<unknown>
    disconnect: () => Promise<unknown>
    getStatus: () => Promise<PrinterStatus>
    printReceipt: (
      receipt: SdkDocument & { headerLines?: readonly string[]; footerLines?: readonly string[] },
    ) => Promise<SdkResult>
    printInvoice: (
      invoice: SdkDocument & {
        buyerName: string
        buyerNip: string
        buyerAddress: readonly string[]
        invoiceNumber?: string
      },
    ) => Promise<SdkResult>
    printNonFiscal: (options: { lines: readonly SdkLine[] }) => Promise<unknown>
    printDailyReport: () => Promise<unknown>
    /** type: 6 every day of the month, 7 its sums */
    printPeriodicReport: (options: { year: number; month: number; type: 6 | 7 }) => Promise<unknown>
    cancelTransaction: () => Promise<unknown>
    openDrawer: () => Promise<unknown>
    /** ports: separated by commas; without a subnet ("192.168.8") the plugin chooses */
    scanForPrinters: (options: {
      port?: number
      ports?: string
      timeout: number
      subnet?: string
    }) => Promise<{ printers: DiscoveredPrinter[]; subnet?: string; scannedHosts?: number }>
    stopScan: () => Promise<unknown>
    testConnection: (options: { ip: string; port: number; timeout: number }) => Promise<ConnectionTest>
  }
}
