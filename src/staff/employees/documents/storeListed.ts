import { backendClient } from '@/core/client/backendClient'
import { compressImage } from '@/core/files'
import { fetchData } from '@/core/queries'

/** Stores a file and then whatever names it. What could not be named does not stay: nobody would find or delete it. */
export async function storeListed(
  bucket: string,
  path: string,
  chosen: File,
  list: (stored: File) => Promise<unknown>,
): Promise<void> {
  const file = await compressImage(chosen)
  await fetchData(backendClient.files(bucket).upload(path, file, { cacheSeconds: 0 }))
  try {
    await list(file)
  } catch (error) {
    await backendClient.files(bucket).remove([path])
    throw error
  }
}
