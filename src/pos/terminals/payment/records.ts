import type { Row } from '@/core/client/tables'
import type { TerminalPaymentMethod, TerminalQuestion } from '../plugins/gptomApp2App'

/** A card terminal of the branch, as the till needs to know it. */
export type PaymentTerminal = Pick<
  Row<'payment_terminals'>,
  | 'id'
  | 'name'
  | 'provider'
  | 'terminal_ip'
  | 'terminal_port'
  | 'cash_register_id'
  | 'terminal_tid'
  | 'app2app_brand'
  | 'app2app_env'
  | 'tips_enabled'
  | 'tip_mode'
  | 'cashback_enabled'
  | 'cashback_max'
>

/** One call of a terminal. Amounts are in zloty. */
export interface TerminalPaymentArgs {
  paymentTerminalId: string
  amount: number
  currency?: string
  /** a new one for every call, also for a repeated attempt */
  idempotencyKey: string
  posOrderId?: string | null
  title?: string
  /** ties the call to the sale */
  originReference?: string
  transactionType?: TerminalPaymentMethod
  provider?: PaymentTerminal['provider']
  terminalIp?: string | null
  terminalPort?: number | null
  cashRegisterId?: string | null
  terminalTid?: string | null
  app2appBrand?: PaymentTerminal['app2app_brand']
  app2appEnv?: PaymentTerminal['app2app_env']
  /** the outcome of the attempt before is open: the terminal settles that one first */
  anotherTry?: boolean
  blikCode?: string
  tipAmount?: number
  /** the terminal asks the guest for a tip */
  tipCollect?: boolean
  cashbackAmount?: number
  /** Called and awaited before the terminal is asked for money: until then nobody can have been charged. */
  beforeCharge?: () => Promise<void>
}

export type TerminalPaymentState = 'idle' | 'sending' | 'waiting' | 'confirmed' | 'failed' | 'error'

/** How far a call has come. */
export interface TerminalPaymentStatus {
  state: TerminalPaymentState
  transactionId?: string
  result?: string
  resultCode?: string
  /** in words for the cashier */
  errorMessage?: string
  /** what the terminal is doing */
  terminalStatusLabel?: string
  /** what it wants to know from the cashier */
  question?: TerminalQuestion | null
  maskedPan?: string
  authCode?: string
  recovered?: boolean
}

/** How a call ended, as the sale needs to know it. */
export interface TerminalPaymentOutcome {
  ok: boolean
  /** row of payment_transactions */
  transactionId?: string
  result?: string
  resultCode?: string
  /** for the receipt printer, when the terminal printed nothing itself */
  printoutLines?: string[]
  terminalMadePrintout?: boolean
  /** the money of an interrupted attempt: the guest was not charged again */
  recovered?: boolean
  /** the key of the attempt before, when the money is booked under that one */
  paidKey?: string
  /** what the card paid, where that is less than it was asked for: the rest is still due */
  paidAmount?: number
  /** the cashier no longer waits, and the payment may still go on */
  stopped?: boolean
}

export interface TerminalPaymentResult extends TerminalPaymentOutcome {
  /** charged on top of the bill */
  tipAmount?: number
  cashbackAmount?: number
  /** the currency that the guest chose to be charged in */
  dccCurrency?: string
}
