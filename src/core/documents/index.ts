/* Documents that the device itself draws. */

export {
  createPdfDocument,
  finishPdfDocument,
  mm,
  type PdfBlock,
  type PdfContent,
  type PdfTableLayout,
} from './pdfDocument'
export { type PaperColumn, type PaperParts, writePaper, writeRegisters } from './paper'
export type { PaperRecord, PaperRegister } from './registers'
export { foldPolishDiacritics } from './foldPolishDiacritics'
export { loadPdfFont } from './pdfFontLoader'
export { qrCode } from './qrCode'
