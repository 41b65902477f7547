import { backendClient } from '@/core/client/backendClient'
import { translate } from '@/core/texts'
import { refundByApp } from './appRefund'
import { refundByLanTerminal } from './lanRefund'
import type { TerminalRefundRequest, TerminalRefundResult } from './records'
import { voidGptomPayment } from './serverRefund'

export interface RefundAuthorisation {
  /** a new one for every refund */
  idempotencyKey: string
  paymentTerminalId: string
  /** in zloty */
  amount: number
  transactionType: 'REFUND' | 'REVERSAL'
  posOrderId?: string | null
  /** the order's payment that is given back */
  paymentId?: string
  managerPin?: string | null
  /** how the terminal calls the payment that a reversal undoes */
  originTransactionRef?: string | null
}

export type AuthorisationAnswer =
  | { ok: true; transactionId: string }
  | { ok: false; needsManagerPin?: boolean; error?: string; /** The backend has not answered. */ isUnheard?: boolean }

/** What the backend's refusals mean, in the order in which they are looked for. */
const refusals: [words: string, answer: (message: string) => Omit<AuthorisationAnswer, 'ok'>][] = [
  ['Manager PIN required', () => ({ needsManagerPin: true })],
  ['Invalid manager PIN', () => ({ needsManagerPin: true, error: translate('cardRefund.wrongPin') })],
  ['Access denied', () => ({ error: translate('cardRefund.noRight') })],
  ['Kwota zwrotu przekracza', (message) => ({ error: message.slice(message.indexOf('Kwota zwrotu')) })],
  ['Brak zaksiegowanej platnosci', () => ({ error: translate('cardRefund.notPaidByTerminal') })],
]

/** Asks the backend whether this refund may be made. Never fails. */
export async function authorizeTerminalRefund(asked: RefundAuthorisation): Promise<AuthorisationAnswer> {
  const unheard = { ok: false, isUnheard: true, error: translate('cardRefund.offline') } as const
  try {
    const { data, error } = await backendClient.call('authorize_terminal_refund', {
      p_idempotency_key: asked.idempotencyKey,
      p_payment_terminal_id: asked.paymentTerminalId,
      p_amount: asked.amount,
      p_transaction_type: asked.transactionType,
      p_pos_order_id: asked.posOrderId ?? null,
      p_manager_pin: asked.managerPin || null,
      p_undone_number: asked.originTransactionRef ?? null,
      p_payment_id: asked.paymentId ?? null,
    })
    if (error?.status === 0) return unheard
    if (error) {
      const known = refusals.find(([words]) => error.message.includes(words))
      return { ok: false, ...(known ? known[1](error.message) : { error: error.message }) }
    }
    return data.ok
      ? { ok: true, transactionId: data.transaction_id }
      : { ok: false, error: translate('cardRefund.notAuthorised') }
  } catch {
    return unheard
  }
}

/** Gives the money back on the terminal. Fails when a plugin does. */
export function executeTerminalRefund(request: TerminalRefundRequest): Promise<TerminalRefundResult> {
  if (request.terminal.provider === 'gptom') return voidGptomPayment(request)
  if (request.terminal.provider === 'app2app') return refundByApp(request)
  return refundByLanTerminal(request)
}
