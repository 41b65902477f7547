export type { PaymentTerminal, TerminalPaymentArgs, TerminalPaymentOutcome } from './payment/records'
