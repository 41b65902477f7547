/*
 * Gathers in one place what the rest of the application takes from the fiscal printing code,
 * passing nearly all of it on unchanged. The one value made here is the report confirmation
 * dialog, which is reached by a dynamic import instead of a plain re-export.
 */
import { afterPage } from '@/core/routes'

export {
  DEFAULT_PRINTER_MODEL,
  getDefaultPrinterPort,
  isEscPosModel,
  LOG_PRINTER_DIAGNOSTICS,
  PRINTER_MODELS,
} from './printerModels'
export type { FiscalPrinter } from './hook/FiscalPrinter'
export { useFiscalPrinter } from './hook/useFiscalPrinter'
export type { ConnectionTest, DiscoveredPrinter, NonFiscalLine } from './printer'
export {
  DEPOSIT_VARIANT,
  depositFooter,
  fiscalPayments,
  isSoldDeposit,
  isVoucher,
  soldDeposits,
  toFiscalPaymentMethod,
} from './payment'
export {
  addonPosition,
  contentOf,
  grossOf,
  type ReceiptContent,
  type ReceiptPosition,
  spreadReceiptDiscount,
} from './positions'
export { closeSocket, openSocket } from './link/socket'
export { detectLocalSubnets } from './link/subnets'
export { logPrint } from './logPrint'
export {
  type PrintResult,
  receiptName,
  receiptNumberOf,
  type ReceiptPayment,
  type ReceiptPrintOptions,
  WITHOUT_NUMBER,
} from './receipt'
/**
 * The module must keep a default export, since that is what the first function unwraps. The second
 * reads `open` from what it is given, so `{ open: false }` yields false. A static export of the
 * same component from this index would bring its module in together with the index and undo the
 * delay.
 */
export const FiscalReportConfirmationDialog = afterPage(
  async () => (await import('./dailyReport/FiscalReportConfirmationDialog')).default,
  ({ open }) => open,
)
export type { FiscalConfirmationInput, RegisterToConfirm } from './dailyReport/report'
export { storeReportPhoto } from './dailyReport/reportPhoto'
export { useFiscalReportConfirmation } from './dailyReport/useFiscalReportConfirmation'
export { usePosDailyReportConfirmation } from './dailyReport/usePosDailyReportConfirmation'
export { withPracticePrinter } from './practicePrinter'
export { BrowserNote } from './printerStatus/BrowserNote'
export { PrinterStatusBadge } from './printerStatus/PrinterStatusBadge'
export { ReceiptPrintErrorDialog } from './printError/ReceiptPrintErrorDialog'
export { type OrderItem, orderPositions } from './reprint/orderReceipt'
export { answerReceipt, keepAnswersBy, takeReceipt } from './reprint/takenReceipt'
export { type PrinterTerminal, usePrinterTerminal } from './usePrinterTerminal'
export { useReprintReceipt } from './reprint/useReprintReceipt'
