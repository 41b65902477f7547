import { backendClient } from '@/core/client/backendClient'
import { removeStorageFiles, storePhoto } from '@/core/files'
import { fetchData, newestRow } from '@/core/queries'
import { type FiscalConfirmationRow, photosOf } from './confirmations'

const BUCKET = 'cashier-report-attachments'

/** No report names them any more, so a file that stays does no harm. Photos are kept as `bucket/path`. */
const removePhotos = (references: readonly string[]): Promise<void> =>
  removeStorageFiles(
    BUCKET,
    references.map((reference) => reference.slice(BUCKET.length + 1)),
  ).catch((error) => console.error('Photos of a fiscal report were not removed:', error))

export interface Correction {
  /** in złoty; nothing leaves it as it is */
  amount?: number
  dropped: readonly string[]
  added: readonly File[]
  /** who only replaces his own photos */
  photosOnly: boolean
}

/** Changes what was corrected and nothing that somebody else has changed meanwhile. Gives the photos that were not stored. */
export async function saveCorrection(report: FiscalConfirmationRow, correction: Correction): Promise<File[]> {
  const { amount, dropped, added, photosOnly } = correction
  const { organization_id, cash_register_id, report_date } = report
  const folder = `${organization_id}/fiscal/${cash_register_id}`
  const [stored, missing]: [string[], File[]] = [[], []]
  for (const [index, photo] of added.entries())
    try {
      stored.push(await storePhoto(BUCKET, `${folder}/${report_date}_${Date.now() + index}`, photo))
    } catch (error) {
      console.error('Photo of a fiscal report was not stored:', error)
      missing.push(photo)
    }

  const newest = await newestRow('pos_fiscal_report_confirmations', report.id)
  const photos = [...photosOf(newest).filter((photo) => !dropped.includes(photo)), ...stored]
  const changed = { p_id: report.id, p_photo_url: photos[0] ?? null, p_photo_urls: photos }
  await fetchData(
    photosOnly
      ? backendClient.call('update_fiscal_report_photos', changed)
      : backendClient.call('update_fiscal_report_confirmation', {
          ...changed,
          p_fiscal_amount: amount ?? newest.fiscal_amount,
          p_discrepancy_reason: newest.discrepancy_reason,
        }),
  )
  await removePhotos(dropped)
  return missing
}

/** The register then waits to be confirmed again. */
export async function deleteReport({ id, photo_urls }: FiscalConfirmationRow): Promise<void> {
  await fetchData(backendClient.call('delete_fiscal_report_confirmation', { p_id: id }))
  await removePhotos(photo_urls)
}
