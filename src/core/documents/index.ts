/* Documents that the device itself draws. */

export {
  createPdfDocument,
  ensureRoom,
  finishPdfDocument,
  mm,
  type PdfBlock,
  type PdfContent,
  type PdfFont,
  type PdfTableLayout,
} from './pdfDocument'
export { type PaperColumn, type PaperParts, writePaper, writeRegisters } from './paper'
export { paperAmount } from './paperAmount'
export { linesOf, type PaperRecord, type PaperRegister } from './registers'
export { loadPdfFont, readFontsBy } from './pdfFontLoader'
export { qrCode } from './qrCode'
