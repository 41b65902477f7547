export { CashierGate } from './CashierGate'
export { PresentCashier } from './PresentCashier'
