import { backendClient } from '@/core/client/backendClient'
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
let lastMark = 0

function placeOf(file: File): Place {
  const known = places.get(file)
  if (known) return known
  lastMark = Math.max(Date.now(), lastMark + 1)
  const place = { id: crypto.randomUUID(), mark: lastMark }
  places.set(file, place)
  return place
}

const YEAR_SECONDS = 31_536_000

/** Stores a chosen file and the row that names it; tried again after a lost answer, each is there once. */
export async function storeOnce(
  bucket: string,
  chosen: File,
  pathOf: (name: string, mark: number) => string,
  list: (stored: StoredFile) => Promise<unknown>,
): Promise<void> {
  const { id, mark } = placeOf(chosen)
  const file = await compressImage(chosen)
  const path = pathOf(file.name, mark)
  const { error } = await backendClient.files(bucket).upload(path, file, { cacheSeconds: YEAR_SECONDS })
  // it is there already: only the answer was lost
  if (error && error.code !== '23505') throw error
  await list({ id, file_name: file.name, file_path: path, file_size: file.size, mime_type: file.type })
}
