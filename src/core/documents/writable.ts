import type { PdfBlock, PdfContent, PdfFont } from './pdfDocument'

/** Latin letters and the usual signs, which the typeface has for certain. */
const PLAIN = /^[\n\r\t\u0020-\u007e\u00a0-\u017f–—„”…]*$/

/** The text without signs that the typeface does not know: emoji and arrows would stand there as boxes. */
export const writable = (text: string, { font }: PdfFont): string =>
  PLAIN.test(text)
    ? text
    : Array.from(text)
        .filter((sign) => /\s/.test(sign) || font.hasGlyphForCodePoint(sign.codePointAt(0)!))
        .join('')

/** The same of everything that a page says. */
export function writableContent(content: PdfContent, font: PdfFont): PdfContent {
  if (typeof content === 'string') return writable(content, font)
  const all = (parts: PdfContent[]) => parts.map((part) => writableContent(part, font))
  if (Array.isArray(content)) return all(content)
  const { text, stack, columns, table } = content
  return {
    ...content,
    ...(text !== undefined && { text: writableContent(text, font) }),
    ...(stack && { stack: all(stack) }),
    ...(columns && { columns: all(columns) }),
    ...(table && { table: { ...table, body: table.body.map(all) } }),
  } satisfies PdfBlock
}
