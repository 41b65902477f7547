import { backendClient } from '@/core/client/backendClient'
import type { TerminalPaymentOutcome } from '@/pos/terminals'
import type { TerminalCharge } from '../../cart/state'

const openCodes = ['UNKNOWN', 'NO_CONNECTION', 'EMERGENCY_FAILED', 'STATUS_UNKNOWN_CONFIRM_MANUALLY', 'CONTINUE_FAILED']

/** The terminal was never asked, so it has not said either what became of its call before. */
const unasked = [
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
]

/** After these, nobody was charged. */
const refusals = [...unasked, 'DECLINED', 'REFUSED', 'CANCELLED']

/** Nobody can tell from this whether the guest was charged. */
export const isUncertainTerminalOutcome = ({ result, resultCode }: TerminalPaymentOutcome): boolean =>
  resultCode ? openCodes.includes(resultCode) : !result || !refusals.includes(result)

export const wasTerminalAsked = ({ result, resultCode }: TerminalPaymentOutcome): boolean =>
  ![result, resultCode].some((word) => word && unasked.includes(word))

type RecordedCharge = { state: 'charged'; transactionId: string } | { state: 'refused' | 'unknown' }

/** How a call of a terminal ended, as far as the backend has heard. */
export async function recordedCharge(branchId: string, { key }: Pick<TerminalCharge, 'key'>): Promise<RecordedCharge> {
  try {
    const { data } = await backendClient
      .from('payment_transactions')
      .select(['id', 'status'])
      .eq('branch_id', branchId)
      .eq('idempotency_key', key)
      .maybeSingle()
    if (data?.status === 'confirmed') return { state: 'charged', transactionId: data.id }
    if (data?.status === 'failed' || data?.status === 'cancelled') return { state: 'refused' }
  } catch {
    // asked again later
  }
  return { state: 'unknown' }
}
