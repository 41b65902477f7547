import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { compressImage } from './fileCompression'

const YEAR_SECONDS = 31_536_000

/**
 * Stores a photo, made smaller, also in place of a former one. The path gets the file's own ending; the answer is `bucket/path`,
 * as rows keep it for `getSignedAttachmentUrl`.
 */
export async function storePhoto(bucket: string, path: string, photo: File, longestSide?: number): Promise<string> {
  const file = await compressImage(photo, longestSide)
  const whole = `${path}.${/\.([^.]+)$/.exec(file.name)?.[1] ?? 'jpg'}`
  await fetchData(backendClient.files(bucket).upload(whole, file, { cacheSeconds: YEAR_SECONDS, overwrite: true }))
  return `${bucket}/${whole}`
}
