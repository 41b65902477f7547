import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { compressImage } from './fileCompression'

/**
 * Stores a file and then whatever names it. What could not be named does not stay: nobody would find or delete it. Browsers
 * keep a copy only where they are given the seconds.
 */
export async function storeListed(
  bucket: string,
  path: string,
  chosen: File,
  list: (stored: File) => Promise<unknown>,
  cacheSeconds = 0,
): Promise<void> {
  const file = await compressImage(chosen)
  await fetchData(backendClient.files(bucket).upload(path, file, { cacheSeconds }))
  try {
    await list(file)
  } catch (error) {
    // without an answer it may be named after all
    if ((error as { status?: number }).status !== 0) await backendClient.files(bucket).remove([path])
    throw error
  }
}
