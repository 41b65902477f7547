export { canScan, ScannerDialog } from './ScannerDialog'
