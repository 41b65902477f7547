import { lazy } from 'react'

export {
  DEFAULT_PRINTER_MODEL,
  getDefaultPrinterPort,
  isEscPosModel,
  LOG_PRINTER_DIAGNOSTICS,
  PRINTER_MODELS,
  type PrinterModel,
} from './printerModels'
export {
  type FiscalPrinter,
  type IpRediscoveredListener,
  type RediscoveryCandidates,
  useFiscalPrinter,
} from './useFiscalPrinter'
export type { ConnectionTest, DiscoveredPrinter, NonFiscalLine, ScanProgress } from './printer'
export { lineValue } from './receipt'
export type { PrintResult, ReceiptLine, ReceiptPayment, ReceiptPrintOptions } from './receipt'
export { toFiscalVatLetter, validateReceiptVatRates, VatValidationError } from './vatLetters'
export const FiscalReportConfirmationDialog = lazy(() => import('./dailyReport/FiscalReportConfirmationDialog'))
export type { FiscalConfirmationInput, RegisterToConfirm } from './dailyReport/report'
export { storeReportPhoto } from './dailyReport/reportPhoto'
export { useFiscalReportConfirmation } from './dailyReport/useFiscalReportConfirmation'
export { usePosDailyReportConfirmation } from './dailyReport/usePosDailyReportConfirmation'
export { PrinterStatusBadge } from './printerStatus/PrinterStatusBadge'
export { ReceiptPrintErrorDialog } from './printError/ReceiptPrintErrorDialog'
export { type ReprintOrder, useReprintReceipt } from './reprint/useReprintReceipt'
