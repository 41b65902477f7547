import { backendClient } from '@/core/client/backendClient'
import type { TerminalPaymentArgs } from './records'
import { tellAttempts } from './attempts'
import { paidOf } from './outcome'
import { findUntold } from './untoldAttempts'
import { FINAL_PAYMENT_STATUSES, pollServerPayment } from './serverPayment'

/** `refused`: nobody was charged. */
export type FoundPayment = { is: 'charged'; /** where it is known */ amount?: number } | { is: 'refused' | 'unknown' }

/** How a call of a terminal ended, as far as the backend has heard; of a terminal that the server drives, it asks. */
export async function findTerminalPayment(
  branchId: string,
  { idempotencyKey, provider }: Pick<TerminalPaymentArgs, 'idempotencyKey' | 'provider'>,
): Promise<FoundPayment> {
  const untold = findUntold().find(({ attempt }) => attempt.idempotencyKey === idempotencyKey)
  if (untold?.outcome.result) {
    const { status, totalAmount } = untold.outcome
    return status === 'confirmed'
      ? { is: 'charged', amount: paidOf(untold.attempt.amount, totalAmount) }
      : { is: 'refused' }
  }
  try {
    const { data: row } = await backendClient
      .from('payment_transactions')
      .select(['id', 'status', 'result', 'amount'])
      .eq('branch_id', branchId)
      .eq('idempotency_key', idempotencyKey)
      .maybeSingle()
    if (!row) return { is: 'unknown' }
    const isDriven = provider === 'gptom'
    const isOpen = isDriven && !FINAL_PAYMENT_STATUSES.includes(row.status)
    const { status, amount } = (isOpen ? await pollServerPayment(row.id) : row) ?? {}
    if (status === 'confirmed') return { is: 'charged', amount }
    // a till that gave up without an answer has written no result: then nobody knows
    if ((status === 'failed' || status === 'cancelled') && (isDriven || row.result)) return { is: 'refused' }
  } catch {
    // asked again later
  }
  return { is: 'unknown' }
}

/** Whether an order holds each of these payments. */
export async function areTied(keys: readonly string[]): Promise<boolean> {
  await tellAttempts()
  const { data } = await backendClient
    .from('payment_transactions')
    .select(['idempotency_key', 'pos_order_id'])
    .in('idempotency_key', keys)
  return keys.every((key) => data?.some((row) => row.idempotency_key === key && row.pos_order_id !== null))
}
