import { mm, type PdfContent } from '@/core/documents'
import { BORDER } from './blocks'

const [PAGE_END, USUAL, ON_NEW_PAGE] = [277, 261, 40]
export const SIGNING_ROOM = 16

/** Where people sign, in millimetres from the top, when the rest ends at `end` points. */
export function signatureLine(end: number): number {
  const line = Math.max(end / mm(1) + SIGNING_ROOM, USUAL)
  return line > PAGE_END ? ON_NEW_PAGE : line
}

const signature = (left: number, line: number, who: string): PdfContent[] => [
  {
    canvas: [{ type: 'line', x1: 0, y1: 0, x2: mm(66), y2: 0, lineWidth: mm(0.3), lineColor: BORDER }],
    relativePosition: { x: mm(left), y: mm(line - PAGE_END) },
  },
  {
    text: `Podpis osoby upoważnionej (${who})`,
    fontSize: 6.5,
    relativePosition: { x: mm(left), y: mm(line - PAGE_END + 1.8) },
  },
]

/** They belong into the footer of the last page. */
export const signatures = (line: number): PdfContent[] => [
  ...signature(12, line, 'Sprzedawca'),
  ...signature(132, line, 'Nabywca'),
]
