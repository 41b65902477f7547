/* Documents that the device itself draws. */

export { ensureRoom, mm, type PdfBlock, type PdfContent, type PdfFont } from './pdfDocument'
export { type PaperColumn, type PaperParts, writePaper, writeRegisters } from './paper'
export { fitted } from './fitted'
export { paperAmount, paperPrice, paperQuantity } from './paperAmount'
export { linesOf, type PaperRecord, type PaperRegister } from './registers'
export { readFontsBy } from './pdfFontLoader'
export { qrCode } from './qrCode'
