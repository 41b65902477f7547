export { CashierGate } from './CashierGate'
export { pinRefusal } from './pinRefusal'
export { PresentCashier } from './PresentCashier'
