import { toBase64 } from '@/core/files/toBase64'
import { type PdfDocument, unloaded } from './pdfDocument'

const FILE = 'Roboto-Regular.ttf'

async function fetchFont(file: string): Promise<Uint8Array | null> {
  const answer = await fetch(`/fonts/${file}`)
  return answer.ok ? new Uint8Array(await answer.arrayBuffer()) : null
}
let read = fetchFont

/** For a program that no server has brought: the bytes of a typeface's file, or null. */
export const readFontsBy = (reader: typeof fetchFont): void => void (read = reader)

/** The files in Base64, once they have come. */
const kept: Record<string, string> = {}

/** Puts a typeface's file into the document; false when it cannot be had. */
async function load(document: PdfDocument, file: string): Promise<boolean> {
  try {
    if (!kept[file]) {
      const bytes = await read(file)
      if (!bytes) return false
      kept[file] = toBase64(bytes)
    }
  } catch {
    return false
  }
  document.fontFiles[file] = kept[file]
  return true
}

/** Roboto, which knows Polish letters: without its regular cut nobody could read the paper, and none is made. The bold cut,
 * and a narrow one for headings and large figures, can be missing. */
export async function loadPaperFonts(document: PdfDocument): Promise<{ narrow: string }> {
  const [bold, narrow] = ['Roboto-Bold.ttf', 'Roboto-CondensedBold.ttf']
  const [isRegular, isBold, isNarrow] = await Promise.all([
    load(document, FILE),
    load(document, bold),
    load(document, narrow),
  ])
  if (!isRegular) throw unloaded()
  document.fonts.Roboto = { normal: FILE, bold: isBold ? bold : FILE }
  document.font = 'Roboto'
  if (!isNarrow) return { narrow: 'Roboto' }
  document.fonts.RobotoNarrow = { normal: narrow, bold: narrow }
  return { narrow: 'RobotoNarrow' }
}
