export { DEFAULT_PRINTER_MODEL, getDefaultPrinterPort, PRINTER_MODELS, type PrinterModel } from './printerModels'
export {
  type ConnectionTest,
  type DiscoveredPrinter,
  type FiscalPrinter,
  type NonFiscalLine,
  type ScanProgress,
  useFiscalPrinter,
} from './useFiscalPrinter'
