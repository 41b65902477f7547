import { fileAddress } from '@/core/client/fileAddress'
import { encodeFilePath, FILES } from '@/core/client/filePath'

const BUCKET = 'branch-logos'

/** Where anybody can see the logo that a branch's record names: with its bucket, or by the path in it alone. */
export function resolveBranchLogoUrl(stored: string | null | undefined): string | null {
  if (!stored) return null
  if (/^https?:\/\//.test(stored) || stored.startsWith(FILES)) return fileAddress(stored)
  const path = stored.startsWith(`${BUCKET}/`) ? stored.slice(BUCKET.length + 1) : stored
  return fileAddress(`${FILES}public/${BUCKET}/${encodeFilePath(path)}`)
}
