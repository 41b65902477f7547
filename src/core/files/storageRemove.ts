import { backendClient } from '@/core/client/backendClient'

/** Removes files from a bucket in one request; paths may be missing, empty or named twice. */
export async function removeStorageFiles(
  bucket: string,
  paths: readonly (string | null | undefined)[] | null | undefined,
): Promise<void> {
  const named = new Set((paths ?? []).flatMap((path) => path?.trim() || []))
  if (named.size === 0) return
  const { error } = await backendClient.files(bucket).remove([...named])
  if (error) throw error
}
