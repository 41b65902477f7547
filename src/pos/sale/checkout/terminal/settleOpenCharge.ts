import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { sale } from '../../cart/state'
import { noteCharged, noteNotCharged } from './charged'
import { recordedCharge } from './outcome'

/** Finds out how a call ended whose outcome nobody heard; true once that is known. */
export async function settleOpenCharge(branchId: string): Promise<boolean> {
  const { openCharge: charge } = sale.get()
  if (!charge) return true
  const recorded = await recordedCharge(branchId, charge)
  if (sale.get().openCharge !== charge) return sale.get().openCharge === null
  if (recorded.state === 'unknown') return false
  if (recorded.state === 'charged') {
    await noteCharged(charge, { transactionId: recorded.transactionId })
    notify.success(translate('till.chargeRecovered'), { duration: 12_000 })
  } else await noteNotCharged()
  return true
}
