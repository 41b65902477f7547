import { backendClient } from '@/core/client/backendClient'
import { openWindow } from '@/core/openWindow'

const BUCKET = 'haccp_documents'
const YEAR_SECONDS = 31_536_000

/** A file that somebody has chosen, and where it will be stored. */
export type ChosenFile = { path: string; file: File }

export const placeFor = (branchId: string, { name }: File) =>
  `${branchId}/${crypto.randomUUID()}.${name.slice(name.lastIndexOf('.') + 1)}`

export async function storeFile({ path, file }: ChosenFile): Promise<void> {
  const { error } = await backendClient.files(BUCKET).upload(path, file, { cacheSeconds: YEAR_SECONDS })
  // it did arrive the first time, and only the answer got lost
  if (error && error.code !== '23505') throw error
}

/** Where in the bucket a document's file lies. Old documents hold its whole address; null when that leads elsewhere. */
export function pathOf(fileUrl: string): string | null {
  if (!/^https?:/i.test(fileUrl)) return fileUrl
  const path = fileUrl.split(`/${BUCKET}/`)[1]
  return path ? decodeURIComponent(path.split('?')[0]!) : null
}

export async function openHaccpDocumentFile(fileUrl: string | null): Promise<void> {
  if (!fileUrl) return
  const path = pathOf(fileUrl)
  if (path === null) return void window.open(fileUrl, '_blank', 'noopener')
  let address = ''
  const opened = await openWindow(async () => {
    const { data, error } = await backendClient.files(BUCKET).signedUrl(path, 60)
    if (error) throw error
    return (address = data)
  })
  // an installed application on some phones has no other windows
  if (!opened) location.assign(address)
}
