import type { Line } from './link/PrinterLink'
import type { ReceiptLine, ReceiptPayment, ReceiptPrintOptions } from './receipt'

export interface InvoicePrintOptions {
  items: readonly ReceiptLine[]
  payments: readonly ReceiptPayment[]
  cashier: string
  customerNip?: string
  buyerName: string
  buyerNip: string
  buyerAddress?: string
  invoiceNumber?: string
  /** the order's number */
  systemNo?: string
}

export interface NonFiscalLine {
  text: string
  bold?: boolean
  center?: boolean
  doubleWidth?: boolean
  doubleHeight?: boolean
  enlarged?: boolean
}

export interface PrinterStatus {
  online: boolean
  paperPresent: boolean
  paperLow: boolean
  fiscalMode: boolean
  transactionOpen: boolean
  /** 0 when there is none */
  errorCode: number
  errorDescription?: string
  lastReceiptNumber?: number
  /** of the last document, in grosze */
  lastTotal?: number
}

/** By this a printer that tells it of its last document shows whose that is. */
export interface Sign {
  /** grosze */
  total?: number
  /** the order's number */
  systemNo?: string
}

/** How a printer stood before a receipt: by it one knows later whether the receipt came out. */
export interface Before {
  /** The last receipt's number or their count, as the printer tells them. */
  numberBefore: number | null
  /** How many were given up, where it counts them: another till may give up what a lost one has left open. */
  cancelledBefore?: number
  /** The receipt's own: a printer that counts no cancelled ones may have given its number to another till's. */
  sign?: Sign
}

/** What became of a receipt or an invoice. */
export type Printout =
  | {
      outcome: 'printed'
      receiptNumber?: number
      fiscalNumber?: string
      /** with what belongs below the receipt, such as the order's number */
      isWhole: boolean
      diagLog?: string | null
    }
  /** Nothing came out and nothing is open: it may be sent again. */
  | {
      outcome: 'refused'
      error?: string
      /** Somebody has to see to the printer first, such as to its paper. */
      isHindered?: boolean
      /** A name on it was sold at a lower VAT rate before. */
      isRateRefused?: boolean
      diagLog?: string | null
    }
  /** The printer fell silent while it closed the document and cannot tell; somebody looks at the paper. */
  | (Before & {
      outcome: 'unsure'
      error?: string
      /** What keeps the printer from telling, such as missing paper; only for the cashier to read. */
      reason?: string
      /** It did not say now what it may know; else asking again is in vain. */
      mayTellLater?: boolean
      diagLog?: string | null
    })

export interface Answer {
  success: boolean
  error?: string
}

/**
 * A printer, whatever it speaks. Each document is one call that nothing else interrupts: it closes what an earlier failure
 * left open, finds a lost link again and asks the printer what became of an answer that never came. Nothing here throws.
 */
export interface Printer {
  printReceipt: (receipt: ReceiptPrintOptions) => Promise<Printout>
  printInvoice: (invoice: InvoicePrintOptions) => Promise<Printout>
  /** The number of the last receipt; null where the printer does not say. */
  lastNumber: () => Promise<number | null>
  /** What became of the receipt that followed; one that is still open is cancelled. */
  wasPrinted: (before: Before) => Promise<Printout>
  printDailyReport: () => Promise<Answer>
  /** month: 1 to 12 */
  printMonthlyReport: (year: number, month: number, isSummary: boolean) => Promise<Answer>
  printNonFiscal: (lines: readonly NonFiscalLine[]) => Promise<Answer>
  openDrawer: () => Promise<Answer>
  cancelTransaction: () => Promise<Answer>
  getStatus: () => Promise<PrinterStatus | null>
}

type OnLine<Operation extends keyof Printer> = (
  line: Line,
  ...given: Parameters<Printer[Operation]>
) => ReturnType<Printer[Operation]>

/** The same in the words of one protocol, on a line that belongs to it alone meanwhile. */
export type Speech = { [Operation in keyof Printer]: OnLine<Operation> } & {
  /** Asks for a sign of life, where idle connections die unnoticed. */
  beat?: (line: Line) => Promise<unknown>
}

export interface DiscoveredPrinter {
  ip: string
  port: number
  name?: string
  /** milliseconds */
  responseTime?: number
  mac?: string
}

export interface ScanProgress {
  /** the step or the address at which the scan is */
  current: string
  scanned: number
  total: number
  found: number
}

export interface ConnectionTest {
  ip: string
  port: number
  tcpConnected: boolean
  tcpError?: string
  pingReachable?: boolean
  /** milliseconds */
  responseTime?: number
  /** "none" when the printer said nothing */
  printerResponse?: string
  otherOpenPorts?: number[]
}
