import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { BUCKET, pathsIn, storagePathFromReference, withAddresses } from './references'

const SIGNED_SECONDS = 3600
/** After this an address is no more relied upon. */
export const FRESH_MS = 50 * 60_000

export type Addresses = ReadonlyMap<string, string>

/** Addresses under which files can be read for an hour; those that are not there or not to be seen are left out. */
export async function signPaths(paths: readonly string[], bucket = BUCKET): Promise<Addresses> {
  if (!paths.length) return new Map()
  const signed = await fetchData(backendClient.files(bucket).signedUrls(paths, SIGNED_SECONDS))
  return new Map(paths.flatMap((path, place) => (signed[place] ? [[path, signed[place]] as const] : [])))
}

/** A stored text as the editor and readers can show it. */
export async function toDisplayLessonHtml(html: string): Promise<string> {
  const addresses = await signPaths(pathsIn(html)).catch((error: unknown) => {
    console.warn('Lesson files could not be signed:', error)
    return new Map<string, string>()
  })
  return withAddresses(html, (path) => addresses.get(path))
}

export const signedPathsQuery = (paths: readonly string[], bucket = BUCKET) => ({
  queryKey: ['signed-files', bucket, paths],
  queryFn: () => signPaths(paths, bucket),
  staleTime: FRESH_MS,
  gcTime: FRESH_MS,
})

/** The address of a picture that a row names by its path, by an address that may have expired, or by one elsewhere. */
export function useSignedStorageUrl(bucket: string, reference: string | null | undefined) {
  const path = reference ? storagePathFromReference(reference, bucket) : null
  const { data, isLoading } = useQuery({
    ...signedPathsQuery(path === null ? [] : [path], bucket),
    enabled: path !== null,
  })
  return { signedUrl: path === null ? (reference ?? null) : (data?.get(path) ?? null), loading: isLoading }
}
