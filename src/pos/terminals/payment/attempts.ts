import { backendClient } from '@/core/client/backendClient'
import { reportMonitoringMessage } from '@/core/monitoring'
import { textOf, within } from '@/core/waiting'
import { findUntold, forgetTold, keepUntold, type Untold } from './untoldAttempts'
import type { TerminalPaymentMethod } from '../plugins/gptomApp2App'
import type { TerminalPaymentArgs } from './records'

const PATIENCE_MS = 4000

/** How a call of a terminal stands. Without a result nobody knows whether the guest was charged. */
export interface AttemptOutcome {
  status: 'waiting' | 'confirmed' | 'failed' | 'cancelled'
  result?: 'ACCEPTED' | 'DECLINED' | 'CANCELLED'
  errorMessage?: string
  maskedPan?: string
  authCode?: string
  terminalTxNumber?: string
  tipAmount?: number
  cashbackAmount?: number
  totalAmount?: number
  dccCurrency?: string
  dccAmount?: number
  dccExchangeRate?: number
}

export type Attempt = Pick<
  TerminalPaymentArgs,
  'idempotencyKey' | 'paymentTerminalId' | 'amount' | 'currency' | 'posOrderId' | 'originReference' | 'provider'
> & { transactionType?: TerminalPaymentMethod | 'REFUND' | 'REVERSAL' }

const send = async ({ attempt, outcome, at = Date.now() }: Untold) =>
  await backendClient.call('record_lan_terminal_transaction', {
    p_idempotency_key: attempt.idempotencyKey,
    p_payment_terminal_id: attempt.paymentTerminalId,
    p_amount: attempt.amount,
    p_currency: attempt.currency ?? 'PLN',
    p_transaction_type: attempt.transactionType ?? 'CARD',
    p_status: outcome.status,
    p_result: outcome.result ?? null,
    p_error_message: outcome.errorMessage ?? null,
    p_masked_pan: outcome.maskedPan ?? null,
    p_auth_code: outcome.authCode ?? null,
    p_terminal_tx_number: outcome.terminalTxNumber ?? null,
    p_pos_order_id: attempt.posOrderId ?? null,
    p_channel: attempt.provider === 'app2app' ? 'app2app' : 'lan',
    p_tip_amount: outcome.tipAmount || null,
    p_cashback_amount: outcome.cashbackAmount || null,
    p_total_amount: outcome.totalAmount || null,
    p_dcc_currency: outcome.dccCurrency ?? null,
    p_dcc_amount: outcome.dccAmount ?? null,
    p_dcc_exchange_rate: outcome.dccExchangeRate ?? null,
    p_origin_reference: attempt.originReference ?? null,
    // the device's clock may be wrong, but runs as fast as any other
    p_seconds_ago: Math.max(0, Date.now() - at) / 1000,
  })

/**
 * Tells the backend of a call of a terminal in the network or of a payment app, and gives the row that it has there. What the
 * backend cannot be told now is told later: no trouble with it ever holds up a payment.
 */
export async function recordTerminalAttempt(attempt: Attempt, outcome: AttemptOutcome): Promise<string | undefined> {
  const isFinal = outcome.status !== 'waiting'
  const told = { attempt, outcome, at: Date.now() }
  if (isFinal) keepUntold(attempt.idempotencyKey, told)
  try {
    const { data, error } = await within(PATIENCE_MS, send(told))
    if (error) throw error
    if (isFinal) forgetTold(told)
    return data || undefined
  } catch (failure) {
    console.error('[eService] record_lan_terminal_transaction:', failure)
    return undefined
  }
}

/** The backend has heard it and will never take it. */
const isRefused = ({ status = 0 }: { status?: number }) => status === 400 || status === 404 || status === 409

async function tell(untold: Untold): Promise<boolean> {
  const { attempt } = untold
  const { error } = await within(PATIENCE_MS, send(untold))
  if (error && !isRefused(error)) return false
  if (error)
    reportMonitoringMessage('pos.terminal_payment_refused', {
      level: 'error',
      tags: { component: 'pos', operation: 'record_lan_terminal_transaction' },
      extra: { key: attempt.idempotencyKey, message: error.message },
    })
  forgetTold(untold)
  return true
}

/** Tells the backend how payments ended of which it could not hear at the time. */
export async function tellAttempts(): Promise<void> {
  for (const untold of findUntold())
    try {
      if (!(await tell(untold))) return
    } catch (failure) {
      console.warn('[eService] The backend has not heard of a payment yet:', textOf(failure))
      return
    }
}
