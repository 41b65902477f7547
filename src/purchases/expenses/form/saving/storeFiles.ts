import { backendClient } from '@/core/client/backendClient'
import { storeOnce } from '@/core/files'
import { failureText, fetchData } from '@/core/queries'

export const BUCKET = 'expense-documents'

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

const storeFile = (organization: string, expense_id: string, chosen: File) =>
  storeOnce(
    BUCKET,
    chosen,
    (name, mark) =>
      `${organization}/${expense_id}/${sanitizeStorageFileName(name, 50).replace(/(?=\.[^.]*$)|$/, `_${mark}`)}`,
    (file) =>
      fetchData(backendClient.from('expense_attachments').upsert({ ...file, expense_id }, { ignoreDuplicates: true })),
  )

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
