import { backendClient } from '@/core/client/backendClient'
import { storePhoto } from '@/core/files'
import { failureText } from '@/core/queries'
import { translate } from '@/core/texts'
import { tillName } from '@/core/tillName'
import { notify } from '@/core/ui'
import type { HistoryOrder } from '../records'
import { refusalOfPin } from './managerPin'

/** Where the photo lies, as the order keeps it; a photo that cannot be stored does not hold up the void. */
async function storeReceipt(organizationId: string, orderId: string, photo: File): Promise<string | null> {
  try {
    return await storePhoto('cashier-report-attachments', `${organizationId}/voids/${orderId}`, photo)
  } catch (error) {
    console.error('Void photo upload failed:', error)
    notify.error(translate('posHistory.void.photoLost'))
    return null
  }
}

export interface VoidRequest {
  organizationId: string | undefined
  order: Pick<HistoryOrder, 'id' | 'branch_id' | 'status'>
  reason: string
  photo: File | null
  /** null where the branch asks for none */
  pin: string | null
}

/** Takes the order out of the sales; gives the reason when that was refused. */
export async function voidOrder({ organizationId, order, reason, photo, pin }: VoidRequest): Promise<string | null> {
  const refusal = pin === null ? null : await refusalOfPin(order.branch_id, pin)
  if (refusal) return refusal
  const { data, error } = await backendClient.invoke('void-order', {
    body: {
      order_id: order.id,
      is_open: order.status === 'open',
      void_reason: reason || null,
      till: await tillName(),
      void_photo_url: photo && organizationId ? await storeReceipt(organizationId, order.id, photo) : null,
    },
  })
  return error ? failureText(error) : (data.error ?? null)
}
