import type { PaymentTerminal } from '../payment/records'

/** `reversal` undoes a whole payment without its card; `refund` gives any amount to a card that the guest presents. */
export type RefundMode = 'refund' | 'reversal'

export type RefundTerminal = Pick<
  PaymentTerminal,
  'id' | 'name' | 'provider' | 'terminal_ip' | 'terminal_port' | 'cash_register_id' | 'app2app_brand' | 'app2app_env'
>

export interface TerminalRefundRequest {
  terminal: RefundTerminal
  mode: RefundMode
  amountPln: number
  /** how the terminal, or the service behind it, calls the payment that is undone */
  originTransactionRef: string | null
  /** under which the backend has allowed the refund */
  idempotencyKey: string
  /** Called before the terminal is asked for money: until then nobody can have been given any. */
  beforeMoney?: () => void
}

export interface TerminalRefundResult {
  accepted: boolean
  resultCode?: string
  /** in words for the cashier */
  message: string
  terminalTxNumber?: string | null
  maskedPan?: string | null
  authCode?: string | null
  /** what went back, with a tip that the guest had paid */
  totalAmount?: number
  printoutLines?: string[]
  terminalMadePrintout?: boolean
}

export const refundType = (mode: RefundMode) => (mode === 'reversal' ? 'REVERSAL' : 'REFUND')
