import type {
  ConnectionTest,
  DiscoveredPrinter,
  InvoicePrintOptions,
  NonFiscalLine,
  PrinterStatus,
  ScanProgress,
} from '../printer'
import type { PosnetService } from '../posnet/service'
import type { PrintResult, ReceiptPrintOptions } from '../receipt'

/** Printers that answered after the saved address had fallen silent; somebody has to say which one is the till's. */
export interface RediscoveryCandidates {
  candidates: readonly DiscoveredPrinter[]
  savedIp: string
  port: number
}

export type IpRediscoveredListener = (newIp: string, oldIp: string, port: number, mac?: string) => void

/** A receipt that did not come out for certain. */
export interface FailedPrintJob {
  id: string
  options: ReceiptPrintOptions
  /** what it is for, if that was said */
  sale?: string
  /** tries made */
  retries: number
  maxRetries: number
  /** when it was given up */
  timestamp: number
}

export interface PrinterState {
  error: string | null
  isNative: boolean
  isConnected: boolean
  isConnecting: boolean
  isReconnecting: boolean
  isPrinting: boolean
  isScanning: boolean
  scanProgress: ScanProgress | null
  /** what the last scan has found, while it runs too */
  discoveredPrinters: readonly DiscoveredPrinter[]
  status: PrinterStatus | null
  currentModel: string
  /** of the last printer that answered */
  printerIp: string
  printerPort: number
  /** a lost link is sought again by itself */
  autoReconnectEnabled: boolean
  rediscoveryCandidates: RediscoveryCandidates | null
  failedJobs: readonly FailedPrintJob[]
}

/** What takes a while. Nothing here throws: what failed answers false or nothing, and `error` says why. */
export interface PrinterWork {
  connect: (ip?: string, port?: number) => Promise<boolean>
  disconnect: () => Promise<void>
  attemptReconnect: () => Promise<boolean>
  testConnection: (ip: string, port: number) => Promise<ConnectionTest>
  /** Without a port, those of the known makers; without a subnet ("192.168.8"), those that the device is in. */
  scanForPrinters: (port?: number, subnet?: string) => Promise<DiscoveredPrinter[]>
  stopScan: () => Promise<void>
  rediscoverPrinter: (savedIp: string, port: number, savedMac?: string | null) => Promise<DiscoveredPrinter[]>
  /**
   * Up to three tries unless told otherwise. What the receipt is for, such as an order's id, tells when it is asked for again
   * and may have come out before.
   */
  printReceipt: (receipt: ReceiptPrintOptions, maxRetries?: number, sale?: string) => Promise<PrintResult>
  retryFailedJob: (jobId: string) => Promise<PrintResult>
  printInvoice: (invoice: InvoicePrintOptions, maxRetries?: number) => Promise<PrintResult>
  printDailyReport: () => Promise<boolean>
  /** month: 1 to 12 */
  printMonthlyReport: (year: number, month: number, isSummary?: boolean) => Promise<boolean>
  printNonFiscal: (lines: readonly NonFiscalLine[]) => Promise<boolean>
  openDrawer: () => Promise<void>
  cancelTransaction: () => Promise<void>
  getStatus: () => Promise<PrinterStatus | null>
}

/**
 * A screen's own link to a receipt printer. The object stays the same and its state is the present one whenever it is read,
 * also after an await.
 */
export interface FiscalPrinter extends Readonly<PrinterState>, PrinterWork, PosnetService {
  clearError: () => void
  clearRediscoveryCandidates: () => void
  clearFailedJobs: () => void
  setAutoReconnectEnabled: (isEnabled: boolean) => void
  /** By it the printer is known again at another address. */
  setSavedMac: (mac: string | null) => void
  /**
   * Whether other stations print in the same network, as is assumed until it is said: there only the printer that is known by
   * its MAC address is followed by itself.
   */
  setHasNeighbours: (hasNeighbours: boolean) => void
  /** Told once the link has moved to the only printer that answered elsewhere. */
  setOnIpRediscovered: (listener: IpRediscoveredListener | null) => void
  /** The model that later connections, printouts and scans are made for. */
  setModel: (modelId: string) => void
}

/** What a screen and the work for it share. */
export interface Desk {
  state: Readonly<PrinterState>
  set: (changed: Partial<PrinterState>) => void
  savedMac: string | null
  hasNeighbours: boolean
  onIpRediscovered: IpRediscoveredListener | null
  /** The screen is gone. */
  isLeft: boolean
}
