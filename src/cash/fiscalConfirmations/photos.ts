/*
 * Turns the stored references of photos into signed URLs, kept fresh for half an hour, and saves a
 * shown photo through its URL.
 */
import { useQuery } from '@tanstack/react-query'
import { getSignedAttachmentUrl, saveFile } from '@/core/files'

const FRESH_MS = 30 * 60_000

export interface ShownPhoto {
  reference: string
  url: string
}

/** The photos that can be shown, in their order. */
export const useShownPhotos = (references: readonly string[], isShown: boolean) =>
  useQuery({
    queryKey: ['fiscal-report-photos', references],
    queryFn: async (): Promise<ShownPhoto[]> => {
      const urls = await Promise.all(references.map(getSignedAttachmentUrl))
      // A reference without a URL is left out; the index pairs each URL with its own reference.
      return references.flatMap((reference, index) => (urls[index] ? [{ reference, url: urls[index] }] : []))
    },
    enabled: isShown && references.length > 0,
    staleTime: FRESH_MS,
  })

export async function downloadPhoto({ reference, url }: ShownPhoto, name: string): Promise<void> {
  const answer = await fetch(url)
  if (!answer.ok) throw new Error(answer.statusText)
  // The extension comes from the reference: `a/b.jpg` saved as `x` becomes `x.jpg`.
  saveFile(await answer.blob(), `${name}.${reference.split('.').pop()}`)
}
