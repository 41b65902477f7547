import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import type { CashierShift } from './records'

const BUCKET = 'cashier-report-attachments'
const A_YEAR_IN_SECONDS = 31_536_000

const extensionOf = (name: string) => (name.includes('.') ? name.split('.').at(-1)! : 'jpg')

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
      const { compressImage } = await import('@/core/files')
      const file = await compressImage(photo)
      const path = `${shift.organization_id}/${shift.id}/${key}.${extensionOf(file.name)}`
      const options = { cacheSeconds: A_YEAR_IN_SECONDS, overwrite: true }
      await fetchData(backendClient.files(BUCKET).upload(path, file, options))
      attachments[key] = `${BUCKET}/${path}`
    } catch (error) {
      missing(error)
    }
  }
  if (Object.keys(attachments).length === 0) return areStored
  const { error } = await backendClient.from('pos_cashier_shifts').update({ attachments }).eq('id', shift.id)
  if (error) missing(error)
  return areStored
}
