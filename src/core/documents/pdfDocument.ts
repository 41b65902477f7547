/** Text, table, picture or drawing. Lengths are points: `mm` makes them. */
export interface PdfBlock {
  text?: PdfContent
  stack?: PdfContent[]
  columns?: PdfContent[]
  columnGap?: number
  table?: {
    widths: (number | 'auto' | '*')[]
    /** Of each row, at least. */
    heights?: Length
    body: PdfContent[][]
    headerRows?: number
    dontBreakRows?: boolean
  }
  layout?: PdfTableLayout
  image?: string
  /** of a picture: the room that it fills, as far as its shape allows */
  fit?: [width: number, height: number]
  canvas?: { type: 'line'; x1: number; y1: number; x2: number; y2: number; lineWidth: number; lineColor?: string }[]
  width?: number | 'auto' | '*'
  height?: number
  /** left, top, right, bottom */
  margin?: [number, number, number, number]
  /** from where the block would stand */
  relativePosition?: { x: number; y: number }
  unbreakable?: boolean
  colSpan?: number
  border?: [boolean, boolean, boolean, boolean]
  fillColor?: string
  font?: string
  fontSize?: number
  bold?: boolean
  color?: string
  alignment?: 'left' | 'center' | 'right'
  lineHeight?: number
  noWrap?: boolean
  /** of a text: the room in points that must be left on the page; with less of it, the text begins the next page */
  headlineLevel?: number
}

export type PdfContent = string | PdfBlock | PdfContent[]

type Length = (line: number) => number

export interface PdfTableLayout {
  hLineWidth?: Length
  vLineWidth?: Length
  hLineColor?: () => string
  vLineColor?: () => string
  paddingLeft?: Length
  paddingRight?: Length
  paddingTop?: Length
  paddingBottom?: Length
}

/** A document that is being made: its typefaces first, then its pages. */
export interface PdfDocument {
  /** in Base64, by name */
  fontFiles: Record<string, string>
  /** the files of each family */
  fonts: Record<string, { normal: string; bold: string }>
  /** the family in use */
  font: string
}

export interface PdfPages {
  title: string
  author: string
  /** left, top, right, bottom */
  margins: [number, number, number, number]
  /** The sheet lies on its long side. */
  wide?: boolean
  style: PdfBlock
  content: PdfContent[]
  footer: (page: number, pages: number) => PdfContent
  /** told where each block that asks for room begins, one after the other, in points from the top of its page */
  onBlock?: (top: number) => void
  /** adds to the last page by hand, and more pages */
  draw?: (pen: PdfPen) => void
}

export interface PdfFont {
  widthOfString: (text: string, size: number) => number
  font: { hasGlyphForCodePoint: (code: number) => boolean }
}

/** Draws at places of its own, in points from the top left corner. */
export interface PdfPen {
  provideFont: (family: string, bold: boolean) => PdfFont
  /** the font of the next texts */
  _font: PdfFont
  fontSize: (size: number) => PdfPen
  text: (text: string, x: number, y: number, options: { lineBreak: false }) => PdfPen
  lineWidth: (width: number) => PdfPen
  moveTo: (x: number, y: number) => PdfPen
  lineTo: (x: number, y: number) => PdfPen
  stroke: () => PdfPen
  rect: (x: number, y: number, width: number, height: number) => PdfPen
  fill: (colour: string) => PdfPen
  addPage: () => PdfPen
}

export const A4_HEIGHT = 841.89
const A4_WIDTH = 595.28

export const mm = (millimetres: number): number => (millimetres * 72) / 25.4

/** What follows begins the next page when fewer millimetres than these are left on this one. */
export const ensureRoom = (room: number): PdfBlock => ({ text: ' ', fontSize: 1, headlineLevel: mm(room) })

export const createPdfDocument = (): PdfDocument => ({
  fontFiles: {},
  fonts: { helvetica: { normal: 'Helvetica', bold: 'Helvetica-Bold' } },
  font: 'helvetica',
})

/** What the user reads when something that papers need has not come. */
export const unloaded = () => new Error('Sprawdź sieć albo odśwież stronę. Program do dokumentów PDF się nie wczytał.')

async function loadWriter() {
  const { writer } = await import('./pdfWriter').catch(() => {
    throw unloaded()
  })
  return writer
}

/** The document's typeface, to know how wide a text will be before it is placed. */
export async function measuringFont({ fontFiles, fonts, font }: PdfDocument): Promise<PdfFont> {
  const writer = await loadWriter()
  writer.addVirtualFileSystem(fontFiles)
  writer.setFonts(fonts)
  return (await writer.createPdf({ content: '', defaultStyle: { font } }).getStream()).provideFont(font, false)
}

/** Writes the pages and gives the bytes of the file. The library comes with the first document. */
export async function finishPdfDocument(document: PdfDocument, pages: PdfPages): Promise<Uint8Array> {
  const writer = await loadWriter()
  writer.addVirtualFileSystem(document.fontFiles)
  writer.setFonts(document.fonts)
  const { title, author, margins, wide = false, style, content, footer, onBlock, draw } = pages
  const file = writer.createPdf({
    pageSize: 'A4',
    pageOrientation: wide ? 'landscape' : 'portrait',
    pageMargins: margins,
    language: 'pl-PL',
    info: { title, author, creator: 'Kelmora', producer: 'Kelmora' },
    defaultStyle: { ...style, font: document.font },
    content,
    footer,
    pageBreakBefore({
      headlineLevel: room,
      startPosition,
    }: {
      headlineLevel?: number
      startPosition: { top: number }
    }) {
      if (room === undefined) return false
      onBlock?.(startPosition.top)
      return startPosition.top + room > (wide ? A4_WIDTH : A4_HEIGHT) - margins[3]
    },
  })
  draw?.(await file.getStream())
  return file.getBuffer()
}
