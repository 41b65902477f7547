export { CashierPinLogin } from './cashier/CashierPinLogin'
