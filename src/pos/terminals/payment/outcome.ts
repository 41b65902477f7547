import type { TerminalPaymentOutcome } from './records'

/** What is said of a payment takes the place of what was said of it before. */
export const PAYMENT_NOTICE = 'card-payment'

/** No sale was sent to the terminal, so nobody was charged. */
export const NOT_SENT = 'NOT_SENT'

/** A prepaid card may hold less than it was asked for. A terminal that names no total has taken everything. */
export const paidOf = (asked: number, total = 0): number => (total > 0 && total < asked ? total : asked)

/** Words of a terminal that does not know itself how a payment ended. */
const openCodes = ['UNKNOWN', 'NO_CONNECTION', 'EMERGENCY_FAILED', 'STATUS_UNKNOWN_CONFIRM_MANUALLY', 'CONTINUE_FAILED']

export const isOpenCode = (code: string | undefined): boolean => code !== undefined && openCodes.includes(code)

/** After these, nobody was charged. */
const refusals = [
  NOT_SENT,
  'NOT_NATIVE',
  'APP_NOT_INSTALLED',
  'BIND_FAILED',
  'UNAUTHORIZED',
  'NOT_ALLOWED',
  'WRONG_STATUS',
  'REGISTER_FAILED',
  'APP_ERROR',
  'TID_MISMATCH',
  'PARAMETER_INVALID',
  'DECLINED',
  'REFUSED',
  'CANCELLED',
]

/** Nobody can tell from this whether the guest was charged. */
export const isUncertainTerminalOutcome = ({ result, resultCode }: TerminalPaymentOutcome): boolean =>
  resultCode ? isOpenCode(resultCode) : !result || !refusals.includes(result)

/** A terminal that ran the new payment to its end has settled the one before it: any other answer says nothing of that. */
export const hasSettledBefore = ({ ok, result, resultCode }: TerminalPaymentOutcome): boolean =>
  ok || ['DECLINED', 'INTERRUPTED', 'CANCELLED'].includes(resultCode ?? result ?? '')

/** What the card paid, where it held less than was asked for. */
export const lessThanAsked = (asked: number, total: number | undefined) => {
  const paidAmount = paidOf(asked, total)
  return paidAmount < asked ? { paidAmount } : {}
}
