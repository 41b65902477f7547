import { mm, type PdfBlock, type PdfContent, type PdfTableLayout } from '@/core/documents'

export const BAND = '#f6f7fa'
export const BORDER = '#bababa'
export const WIDTH = 186

const BORDER_WIDTH = mm(0.2)
const PADDING = mm(1.5)

export const grid: PdfTableLayout = {
  hLineWidth: () => BORDER_WIDTH,
  vLineWidth: () => BORDER_WIDTH,
  hLineColor: () => BORDER,
  vLineColor: () => BORDER,
  paddingLeft: () => PADDING,
  paddingRight: () => PADDING,
  paddingTop: () => mm(1.2),
  paddingBottom: () => mm(1.2),
}

/** What is left for the text in a column so many millimetres wide. */
export const column = (width: number): number => mm(width) - 2 * PADDING - BORDER_WIDTH

/** What follows begins a new page when fewer millimetres than these are left on this one. */
export const ensureRoom = (room: number): PdfBlock => ({ text: ' ', fontSize: 1, headlineLevel: mm(room) })

/** The head of a section; `room` keeps it together with what follows. */
export const sectionBand = (title: string, room: number): PdfContent[] => [
  ensureRoom(room),
  {
    table: { widths: ['*'], body: [[{ text: title, bold: true, fillColor: BAND }]] },
    layout: {
      hLineWidth: () => 0,
      vLineWidth: () => 0,
      paddingLeft: () => PADDING,
      paddingTop: () => mm(1.5),
      paddingBottom: () => mm(1.5),
    },
    margin: [0, mm(5.5), 0, mm(2)],
  },
]

/** A section of plain lines; none without lines. */
export function linesSection(
  title: string,
  room: number,
  lines: (PdfContent | null | undefined | false)[],
): PdfContent[] {
  const written = lines.filter((line): line is PdfContent => Boolean(line))
  if (written.length === 0) return []
  return [
    sectionBand(title, room),
    ...written.map((line): PdfBlock => ({ text: line, margin: [PADDING, 0, PADDING, mm(0.8)] })),
  ]
}

export interface Column {
  title: string
  /** in millimetres; without it, the rest of the page */
  width?: number
  alignment?: 'left' | 'center' | 'right'
}

/** Its head is repeated on every page that it goes on to. */
export function table(columns: Column[], rows: string[][], { foot = [] as string[], headSize = 7 } = {}): PdfBlock {
  const cells = (row: string[], style: PdfBlock = {}) =>
    row.map((text, index): PdfBlock => ({ text, alignment: columns[index]!.alignment, ...style }))
  const head = columns.map(({ title }) => title)
  return {
    table: {
      headerRows: 1,
      dontBreakRows: true,
      widths: columns.map(({ width }) => (width ? column(width) : '*')),
      body: [
        cells(head, { bold: true, fillColor: BAND, fontSize: headSize, alignment: 'center' }),
        ...rows.map((row) => cells(row)),
        ...(foot.length > 0 ? [cells(foot, { bold: true, fillColor: BAND })] : []),
      ],
    },
    layout: grid,
  }
}
