/*
 * Closes a terminal call that the sale still holds as open. One way asks for the outcome under the
 * key of the call, the other takes the word of somebody who read the terminal. Both end in
 * noteCharged or in noteOpen(null), so the sale itself carries the result and callers need only
 * wait.
 */
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { type AttemptOutcome, findTerminalPayment, recordTerminalAttempt } from '@/pos/terminals'
import { sale, type TerminalCharge } from '../../cart/state'
import { noteCharged, noteOpen } from './charged'
import { noteDenied } from './deniedCharges'

/** Finds out how a call ended whose outcome nobody heard; true once that is known. */
export async function settleOpenCharge(branchId: string): Promise<boolean> {
  const { openCharge: charge } = sale.get()
  if (!charge) return true
  const found = await findTerminalPayment(branchId, { idempotencyKey: charge.key, provider: charge.provider })
  // The sale can change during the lookup. Compared by identity, another charge means that the
  // answer belongs to an earlier call, so it is dropped, and true is returned only if nothing is
  // open any more.
  if (sale.get().openCharge !== charge) return sale.get().openCharge === null
  // The charge stays open here, so the same key can be asked about again.
  if (found.is === 'unknown') return false
  if (found.is === 'charged') {
    await noteCharged(charge, [], found.amount)
    notify.success(translate('till.chargeRecovered'), { duration: 12_000 })
  } else await noteOpen(null)
  return true
}

/** Somebody has looked at the terminal. The backend hears it too, unless it asks the payment service itself. */
export async function settleByHand(charge: TerminalCharge, isCharged: boolean, branchId: string): Promise<void> {
  const outcome: AttemptOutcome = isCharged
    ? { status: 'confirmed', result: 'ACCEPTED', errorMessage: 'SEEN_ON_TERMINAL' }
    : { status: 'cancelled', result: 'CANCELLED', errorMessage: 'NOT_SEEN_ON_TERMINAL' }
  const attempt = {
    idempotencyKey: charge.key,
    paymentTerminalId: charge.terminalId,
    provider: charge.provider,
    amount: charge.amount,
    transactionType: charge.kind,
    originReference: sale.get().key,
  }
  // Not awaited: the sale is settled without waiting for this record to arrive.
  if (charge.provider !== 'gptom') void recordTerminalAttempt(attempt, outcome)
  if (!isCharged) noteDenied(charge, branchId)
  await (isCharged ? noteCharged(charge) : noteOpen(null))
}
