import { backendClient } from '@/core/client/backendClient'
import { notify } from '@/core/ui'
import { linesToPay, sale } from '../../cart/state'
import { withTimeout } from '../../startData/timeLimit'
import type { CurrentTill } from '../context'
import { isConnectionFailure, refusedSale } from '../failures'

/** A guest with a card in his hand does not wait for a network that may be gone. */
const PATIENCE_MS = 3000

/**
 * Asks before a card is charged whether the bill is still to be paid, and keeps other tills from charging for it meanwhile.
 * False when the guest must not pay here; without a network nobody can say, and the till sells on.
 */
export async function holdPayment(till: CurrentTill): Promise<boolean> {
  const { branchId, network, t } = till()
  if (!network.isOnline || !network.isBackendReachable) return true
  const state = sale.get()
  try {
    const { error } = await withTimeout(
      backendClient.call('hold_payment', {
        p_branch_id: branchId,
        p_idempotency_key: state.key,
        p_order_id: state.existingOrderId,
        p_item_ids: linesToPay(state).flatMap(({ orderItemId }) => orderItemId ?? []),
      }),
      PATIENCE_MS,
      'hold_payment',
    )
    if (error) throw error
    return true
  } catch (failure) {
    if (isConnectionFailure(failure, false)) return true
    notify.error(refusedSale(failure, t('common.error')).text, { duration: 12_000 })
    return false
  }
}

/** The card was not charged: the guest may pay at another till. */
export async function releasePayment(): Promise<void> {
  const { existingOrderId, chargedPayments, openCharge } = sale.get()
  if (!existingOrderId || chargedPayments.length > 0 || openCharge) return
  // told late, it would free what the next try holds
  const release = backendClient.call('release_payment', { p_order_id: existingOrderId })
  await withTimeout(release, PATIENCE_MS, 'release_payment').catch(() => undefined)
}
