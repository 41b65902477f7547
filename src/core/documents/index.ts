/* Documents that the device itself draws. */

export {
  createPdfDocument,
  finishPdfDocument,
  mm,
  type PdfBlock,
  type PdfContent,
  type PdfTableLayout,
} from './pdfDocument'
export { type PaperColumn, type PaperParts, type PaperRecord, writePaper } from './paper'
export { foldPolishDiacritics } from './foldPolishDiacritics'
export { loadPdfFont } from './pdfFontLoader'
export { qrCode } from './qrCode'
