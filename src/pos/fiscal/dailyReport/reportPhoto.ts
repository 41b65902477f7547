import { backendClient } from '@/core/client/backendClient'
import { compressImage } from '@/core/files'
import { fetchData } from '@/core/queries'

const BUCKET = 'cashier-report-attachments'
const YEAR_SECONDS = 31_536_000

/** Stores the photo of a register's printed report, also in place of a former one; gives the reference that rows keep. */
export async function storeReportPhoto(
  { organizationId, registerId, day }: { organizationId: string; registerId: string; day: string },
  photo: File,
): Promise<string> {
  const file = await compressImage(photo)
  const extension = /\.([^.]+)$/.exec(file.name)?.[1] ?? 'jpg'
  const path = `${organizationId}/fiscal/${registerId}/${day}.${extension}`
  await fetchData(backendClient.files(BUCKET).upload(path, file, { cacheSeconds: YEAR_SECONDS, overwrite: true }))
  return `${BUCKET}/${path}`
}
