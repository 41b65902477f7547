import { backendClient } from '@/core/client/backendClient'
import { compressImage } from '@/core/files'
import { failureText, fetchData } from '@/core/queries'

export const BUCKET = 'expense-documents'
const YEAR_SECONDS = 31_536_000

/** A name that every store and address takes: "Faktura łódź 03.2024.pdf" becomes "Faktura_odz_03_2024.pdf". */
export function sanitizeStorageFileName(name: string, longest: number): string {
  const point = name.lastIndexOf('.')
  const [base, ending] = point > 0 ? [name.slice(0, point), name.slice(point)] : [name, '']
  const plain = base
    .normalize('NFD')
    .replace(/[\u0300-\u036F]/g, '')
    .replace(/[^\w-]/g, '_')
    .replace(/_+/g, '_')
    .replace(/^_|_$/g, '')
  return plain.slice(0, longest) + ending
}

interface Place {
  id: string
  /** sets it apart from others of the same name */
  mark: number
}
/** Where a chosen file goes stays the same however often it is sent: it is stored once. */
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

async function storeFile(organization: string, expense: string, chosen: File): Promise<void> {
  const { id, mark } = placeOf(chosen)
  const file = await compressImage(chosen)
  const name = sanitizeStorageFileName(file.name, 50).replace(/(?=\.[^.]*$)|$/, `_${mark}`)
  const path = `${organization}/${expense}/${name}`
  const { error } = await backendClient.files(BUCKET).upload(path, file, { cacheSeconds: YEAR_SECONDS })
  // it is there already: only the answer was lost
  if (error && error.code !== '23505') throw error
  const row = {
    id,
    expense_id: expense,
    file_name: file.name,
    file_path: path,
    file_size: file.size,
    mime_type: file.type,
  }
  await fetchData(backendClient.from('expense_attachments').upsert(row, { ignoreDuplicates: true }))
}

/** Stores the files one after another and gives those that were not stored, each with the reason. */
export async function uploadExpenseAttachments(
  organization: string,
  expense: string,
  files: readonly File[],
): Promise<{ file: File; reason: string }[]> {
  const missing = []
  for (const file of files) {
    try {
      await storeFile(organization, expense, file)
    } catch (error) {
      console.error('Error uploading file:', error)
      missing.push({ file, reason: failureText(error) })
    }
  }
  return missing
}
