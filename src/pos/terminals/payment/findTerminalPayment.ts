import { backendClient } from '@/core/client/backendClient'
import type { TerminalPaymentArgs } from './records'
import { tellAttempts } from './attempts'
import { findUntold } from './untoldAttempts'
import { FINAL_PAYMENT_STATUSES, pollServerPayment } from './serverPayment'

/** `refused`: nobody was charged. */
export type FoundPayment = 'charged' | 'refused' | 'unknown'

/** How a call of a terminal ended, as far as the backend has heard; of a terminal that the server drives, it asks. */
export async function findTerminalPayment(
  branchId: string,
  { idempotencyKey, provider }: Pick<TerminalPaymentArgs, 'idempotencyKey' | 'provider'>,
): Promise<FoundPayment> {
  const untold = findUntold().find(({ attempt }) => attempt.idempotencyKey === idempotencyKey)?.outcome
  if (untold?.result) return untold.status === 'confirmed' ? 'charged' : 'refused'
  try {
    const { data: row } = await backendClient
      .from('payment_transactions')
      .select(['id', 'status', 'result'])
      .eq('branch_id', branchId)
      .eq('idempotency_key', idempotencyKey)
      .maybeSingle()
    if (!row) return 'unknown'
    const isDriven = provider === 'gptom'
    const isOpen = isDriven && !FINAL_PAYMENT_STATUSES.includes(row.status)
    const status = isOpen ? (await pollServerPayment(row.id))?.status : row.status
    if (status === 'confirmed') return 'charged'
    // a till that gave up without an answer has written no result: then nobody knows
    if ((status === 'failed' || status === 'cancelled') && (isDriven || row.result)) return 'refused'
  } catch {
    // asked again later
  }
  return 'unknown'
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
