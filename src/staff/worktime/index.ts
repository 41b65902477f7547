export { NFCScanner } from './scanner/NFCScanner'
export { useNfcScanner } from './scanner/useNfcScanner'
