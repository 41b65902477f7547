/*
 * Writes the staff's answer to a guest's order as one conditional update, which touches the row
 * only while it is open, not voided and without a kitchen status.
 */
import { backendClient } from '@/core/client/backendClient'
import { serverNow } from '@/core/client/serverClock'
import { failureText } from '@/core/queries'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import type { QrPendingOrder } from './useQrOrderAlerts'

export type Answer = 'accept' | 'reject'

/** Another till may have answered it by now: then its answer stands. */
export async function answerOrder({ id }: QrPendingOrder, answer: Answer): Promise<void> {
  // An accepted order stays open, so it moves to the unpaid ones; a rejected one leaves both
  // lists.
  const change =
    answer === 'accept'
      ? { kitchen_status: 'pending' as const, sent_to_kitchen_at: new Date(serverNow()).toISOString() }
      : { status: 'cancelled' as const }
  const { error } = await backendClient
    .from('pos_orders')
    .update(change)
    .eq('id', id)
    .eq('status', 'open')
    .eq('is_voided', false)
    .is('kitchen_status', null)
  if (error) notify.error(translate('till.qrStillWaits', { reason: failureText(error) }))
}
