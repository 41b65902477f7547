export type { PaymentTerminal, TerminalPaymentArgs, TerminalPaymentOutcome } from './payment/records'
export { sanitizePrintoutLines } from './payment/printout'
export { PaymentTerminalSelect } from './selection/PaymentTerminalSelect'
export { type PaymentTerminalSelection, usePaymentTerminalSelection } from './selection/usePaymentTerminalSelection'
