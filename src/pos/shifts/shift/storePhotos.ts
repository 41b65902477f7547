import { backendClient } from '@/core/client/backendClient'
import type { CashierShift } from './records'

const BUCKET = 'cashier-report-attachments'

/** Stores the photos of a closed shift's reports. Resolves to whether all of them were; one that fails keeps none back. */
export async function storePhotos(shift: CashierShift, photos: Record<string, File>): Promise<boolean> {
  const attachments: Record<string, string> = {}
  let areStored = true
  const missing = (error: unknown) => {
    console.error('Photo upload error (shift closed successfully):', error)
    areStored = false
  }
  for (const [key, photo] of Object.entries(photos)) {
    try {
      const { storePhoto } = await import('@/core/files')
      attachments[key] = await storePhoto(BUCKET, `${shift.organization_id}/${shift.id}/${key}`, photo)
    } catch (error) {
      missing(error)
    }
  }
  if (Object.keys(attachments).length === 0) return areStored
  const { error } = await backendClient.from('pos_cashier_shifts').update({ attachments }).eq('id', shift.id)
  if (error) missing(error)
  return areStored
}
