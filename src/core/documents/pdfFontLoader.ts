import { toBase64 } from '@/core/files/toBase64'
import type { PdfDocument } from './pdfDocument'

const FILE = 'Roboto-Regular.ttf'

/** The file in Base64, once it has come. */
let kept = ''

/** Writes a document in Roboto, which knows Polish letters; false when the typeface cannot be had. Never fails. */
export async function loadPdfFont(document: PdfDocument): Promise<boolean> {
  try {
    if (!kept) {
      const answer = await fetch(`/fonts/${FILE}`)
      if (!answer.ok) return false
      kept = toBase64(new Uint8Array(await answer.arrayBuffer()))
    }
  } catch {
    return false
  }
  document.fontFiles[FILE] = kept
  document.fonts.Roboto = { normal: FILE, bold: FILE }
  document.font = 'Roboto'
  return true
}
