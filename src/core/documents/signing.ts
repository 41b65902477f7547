import { mm, type PdfContent } from './pdfDocument'

/* All in millimetres, from the top of the sheet. */

const USUAL = 261
const HEIGHT = 297
/** To sign in; with less of it left on the last page, people sign on one more. */
export const SIGNING_ROOM = 16

/** Where the line to sign on stands when the rest of its page ends at `end`. */
export const lineBelow = (end: number): number => Math.max(end + SIGNING_ROOM, USUAL)

/** They belong into the footer of the last page, which begins `bottom` above the end of the sheet. */
export const signaturesAt = (
  line: number,
  people: readonly [string, string],
  { left, bottom, width }: { left: number; bottom: number; width: number },
): PdfContent[] =>
  people.flatMap((who, place): PdfContent[] => {
    const at = { x: mm(left + (place * width) / 2), y: mm(line - HEIGHT + bottom) }
    return [
      { canvas: [{ type: 'line', x1: 0, y1: 0, x2: mm(66), y2: 0, lineWidth: 0.5 }], relativePosition: at },
      { text: who, fontSize: 7, relativePosition: { ...at, y: at.y + mm(1) } },
    ]
  })
