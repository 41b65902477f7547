import { backendClient } from '@/core/client/backendClient'
import { isUnreached } from '@/core/queries'
import { compressImage } from './fileCompression'

/** The row's columns that say which file it is. */
interface StoredFile {
  id: string
  file_name: string
  file_path: string
  file_size: number
  mime_type: string
}

interface Place {
  id: string
  /** sets it apart from others of the same name */
  mark: number
}
/** Where a chosen file goes stays the same however often it is sent. */
const places = new WeakMap<File, Place>()
/** The same for files whose screen does not keep them, until they are stored: by what they are and where they belong. */
const unsure = new Map<string, Place>()
let lastMark = 0

function placeOf(file: File, which: string | null): Place {
  const known = places.get(file) ?? (which === null ? undefined : unsure.get(which))
  const place = known ?? { id: crypto.randomUUID(), mark: (lastMark = Math.max(Date.now(), lastMark + 1)) }
  places.set(file, place)
  if (which !== null) unsure.set(which, place)
  return place
}

const YEAR_SECONDS = 31_536_000

interface Options {
  /** how long browsers keep a copy */
  cacheSeconds?: number
  /** Whoever tries again picks the file once more. */
  isChosenAnew?: boolean
}

/**
 * Stores a chosen file and then whatever names it; tried again after a lost answer, each is there once. What could not be
 * named does not stay: nobody would find or delete it.
 */
export async function storeOnce(
  bucket: string,
  chosen: File,
  pathOf: (name: string, mark: number) => string,
  list: (stored: StoredFile) => Promise<unknown>,
  { cacheSeconds = YEAR_SECONDS, isChosenAnew = false }: Options = {},
): Promise<void> {
  const which = isChosenAnew ? [bucket, pathOf(chosen.name, 0), chosen.size, chosen.lastModified].join('/') : null
  const { id, mark } = placeOf(chosen, which)
  const file = await compressImage(chosen)
  const path = pathOf(file.name, mark)
  const { error } = await backendClient.files(bucket).upload(path, file, { cacheSeconds })
  // it is there already: only the answer was lost
  if (error && error.code !== '23505') throw error
  try {
    await list({ id, file_name: file.name, file_path: path, file_size: file.size, mime_type: file.type })
  } catch (failure) {
    // without an answer, now or before, it may be named after all
    if (!error && !isUnreached(failure)) await backendClient.files(bucket).remove([path])
    throw failure
  }
  if (which !== null) unsure.delete(which)
}
