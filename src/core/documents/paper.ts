import {
  A4_HEIGHT,
  createPdfDocument,
  ensureRoom,
  finishPdfDocument,
  measuringFont,
  mm,
  type PdfBlock,
  type PdfContent,
  type PdfFont,
} from './pdfDocument'
import { loadPaperFonts } from './pdfFontLoader'
import { drawRegisters, type PaperRegister } from './registers'
import { writableContent } from './writable'
import { lineBelow, signaturesAt, SIGNING_ROOM } from './signing'

/*
 * The family of papers that the product prints: black on white, told apart by size, weight and place alone. The left edge
 * leaves room for the holes of a binder.
 */

const [LEFT, RIGHT] = [20, 12]
const [TOP, BOTTOM] = [14, 18]
/** Of what is written, in millimetres. */
const WIDTH = 210 - LEFT - RIGHT
/** The same of a sheet that lies on its long side: a plan for the wall, with nothing but its title above. */
const WIDE_SIDE = 7
const WIDE_WIDTH = 297 - 2 * WIDE_SIDE
/** Between the columns of a table. */
const AIR = 3
const HAIR = 0.25
const INK = 1.5

const line = (lineWidth: number, width = WIDTH): PdfBlock => ({
  canvas: [{ type: 'line', x1: 0, y1: 0, x2: mm(width), y2: 0, lineWidth }],
})

const zero = () => 0

export interface PaperColumn {
  title: string
  /** in millimetres; without it, the rest of the page */
  width?: number
  /** stands right */
  money?: boolean
}

/** A data URL, and the millimetres that it may fill. */
interface PaperPicture {
  data: string
  width: number
  height: number
}

/** The parts that a paper is put together from, in the typefaces of its document. */
function partsIn(narrow: string, isWide: boolean) {
  const heading = (text: string, fontSize: number): PdfBlock => ({ text, fontSize, font: narrow, bold: true })
  const figure = (amount: string, unit: string): PdfBlock => ({
    text: [heading(amount, 22), ...(unit ? [heading(` ${unit}`, 13)] : [])],
    alignment: 'right',
  })

  /** What it is, then its number or whose it is; on the right the sign of the house. */
  const head = (title: string, second?: string, note?: string, sign?: PaperPicture | null): PdfBlock => {
    const words: PdfBlock = {
      stack: [
        heading(title, isWide ? 16 : 20),
        ...(second ? [heading(second, 12)] : []),
        ...(note ? [{ text: note, margin: [0, mm(1), 0, 0] } satisfies PdfBlock] : []),
      ],
    }
    return {
      ...(sign
        ? {
            columns: [
              words,
              { image: sign.data, fit: [mm(sign.width), mm(sign.height)], width: mm(sign.width), alignment: 'right' },
            ],
          }
        : words),
      margin: [0, 0, 0, mm(isWide ? 1.5 : 7)],
    }
  }

  /** Over a part of the sheet, and on the same page as its first `room` millimetres. */
  const caption = (text: string, room = 25): PdfBlock => ({
    ...heading(text, 9),
    headlineLevel: mm(room),
    margin: [0, 0, 0, mm(0.5)],
  })

  /** Who to whom, side by side. */
  const parties = (sides: { role: string; name: string; lines: string[] }[]): PdfBlock => ({
    columns: sides.map(({ role, name, lines }) => ({
      stack: [
        { text: role, fontSize: 7, bold: true, margin: [0, 0, 0, mm(1)] },
        { ...heading(name, 12), margin: [0, 0, 0, mm(0.5)] },
        ...lines,
      ],
    })),
    columnGap: mm(4),
    margin: [0, 0, 0, mm(6)],
  })

  /** Labels and values in two columns, line by line; the values stand under each other. */
  const facts = (entries: (readonly [label: string, value: string] | null)[], after = 6): PdfBlock => {
    const pairs = Array.from({ length: Math.ceil(entries.length / 2) }, (_, row) => entries.slice(row * 2, row * 2 + 2))
    const cells = (entry: readonly [string, string] | null | undefined): PdfContent[] =>
      entry ? [entry[0], { text: entry[1], bold: true }] : ['', '']
    return {
      fontSize: 9,
      table: {
        widths: [mm(28), mm(WIDTH / 2 - 28 - 3), mm(28), '*'],
        body: pairs.map(([left, right]) => [...cells(left), ...cells(right)]),
      },
      layout: {
        hLineWidth: zero,
        vLineWidth: zero,
        paddingLeft: zero,
        paddingRight: (column) => (column % 2 ? mm(3) : 0),
        paddingTop: zero,
        paddingBottom: () => mm(0.8),
      },
      margin: [0, 0, 0, mm(after)],
    }
  }

  /** The largest figure of the sheet, under the ink line; small ones before it lead there. */
  const sum = (
    label: string,
    amount: string,
    unit: string,
    before: (readonly [label: string, value: string])[] = [],
    width = WIDTH,
  ) => ({
    stack: [
      line(INK, width),
      before.length
        ? {
            columns: [
              {
                width: 'auto' as const,
                fontSize: 9,
                table: {
                  widths: ['auto' as const, 'auto' as const],
                  body: before.map(([name, value]): PdfContent[] => [name, { text: value, alignment: 'right' }]),
                },
                layout: {
                  hLineWidth: zero,
                  vLineWidth: zero,
                  paddingLeft: (column: number) => (column ? mm(6) : 0),
                  paddingRight: zero,
                  paddingTop: zero,
                  paddingBottom: () => mm(0.8),
                },
              },
              {
                width: '*' as const,
                stack: [{ text: label, fontSize: 9, bold: true, alignment: 'right' as const }, figure(amount, unit)],
              },
            ],
            margin: [0, mm(2), 0, 0] as [number, number, number, number],
          }
        : {
            columns: [
              {
                text: label,
                fontSize: 9,
                bold: true,
                width: 'auto' as const,
                margin: [0, mm(4), 0, 0] as [number, number, number, number],
              },
              { ...figure(amount, unit), width: '*' as const },
            ],
            margin: [0, mm(1), 0, 0] as [number, number, number, number],
          },
    ],
    margin: [0, 0, 0, mm(4)] as [number, number, number, number],
  })

  /** A table: its head is repeated on each page, a row is never torn, and the ink line stands above the sums. */
  const rows = (columns: PaperColumn[], lines: PdfContent[][], foot?: PdfContent[]): PdfBlock => {
    const cells = (row: PdfContent[], style: PdfBlock = {}) =>
      row.map((content, index): PdfBlock =>
        typeof content === 'object' && 'canvas' in content
          ? content
          : { text: content, ...(columns[index]?.money && { alignment: 'right' }), ...style },
      )
    const last = lines.length + 1
    // a long word is broken in a width that is said, and pushes the others off the sheet in one that is left open
    const left = columns.reduce((room, { width = 0 }) => room - width - AIR, isWide ? WIDE_WIDTH : WIDTH)
    const isOneOpen = columns.filter(({ width }) => !width).length === 1 && left > 0
    return {
      table: {
        headerRows: 1,
        dontBreakRows: true,
        widths: columns.map(({ width }) => (width ? mm(width) : isOneOpen ? mm(left) : '*')),
        body: [
          cells(
            columns.map(({ title }) => title),
            { fontSize: 7 },
          ),
          ...lines.map((row) => cells(row)),
          ...(foot ? [cells(foot, { bold: true })] : []),
        ],
      },
      layout: {
        hLineWidth: (place) => (place === 0 ? 0 : foot && place === last ? INK : foot && place > last ? 0 : HAIR),
        vLineWidth: zero,
        paddingLeft: (column) => (columns[column]?.money ? mm(AIR) : 0),
        paddingRight: (column) => (columns[column]?.money ? 0 : mm(AIR)),
        paddingTop: () => mm(0.95),
        paddingBottom: () => mm(0.95),
      },
      margin: [0, 0, 0, mm(7)],
    }
  }

  /** Names on the left, what they say on the right; without words, a name is left out. */
  const notes = (
    entries: (readonly [name: PdfContent, words: PdfContent | null | undefined])[],
    left = 38,
  ): PdfBlock => ({
    stack: entries
      .filter(([, words]) => words)
      .map(([name, words]): PdfBlock => ({
        columns: [
          { stack: [name], width: mm(left) },
          { stack: [words!], width: '*' },
        ],
        margin: [0, 0, 0, mm(3.5)],
      })),
    fontSize: 9,
  })

  /** Where two people sign. */
  const signatures = (first: string, second: string): PdfBlock => ({
    columns: [first, second].map((who): PdfBlock => ({
      stack: [line(0.5, 66), { text: who, fontSize: 7, margin: [0, mm(1), 0, 0] }],
      width: mm(WIDTH / 2),
    })),
    margin: [0, mm(19), 0, mm(6)],
    unbreakable: true,
  })

  /** A grid of days: under each name of a column its days, at least as high as `heights` says of each week and never torn. */
  const days = (names: string[], weeks: PdfContent[][], heights: readonly number[]): PdfBlock => ({
    table: {
      headerRows: 1,
      dontBreakRows: true,
      widths: names.map(() => '*' as const),
      // without the air above and below
      heights: (row) => (row ? (heights[row - 1] ?? 0) - mm(1.4) : mm(4)),
      body: [names.map((name) => heading(name, 8)), ...weeks],
    },
    layout: {
      hLineWidth: (place) => (place ? HAIR : 0),
      vLineWidth: (place) => (place && place < names.length ? HAIR : 0),
      paddingLeft: () => mm(1.5),
      paddingRight: () => mm(1.5),
      paddingTop: () => mm(0.8),
      paddingBottom: () => mm(0.6),
    },
  })

  /** What stands between two hairlines. */
  const framed = (content: PdfContent): PdfContent[] => [
    line(HAIR),
    { stack: [content], margin: [0, mm(2), 0, mm(1.2)] },
    line(HAIR),
    { text: ' ', fontSize: 1, margin: [0, 0, 0, mm(5)] },
  ]

  return { head, heading, caption, parties, facts, framed, sum, rows, days, notes, signatures }
}

export type PaperParts = ReturnType<typeof partsIn>

/**
 * The bytes of a paper for registers with thousands of records. Below its head they are drawn line by line: the layout of
 * free blocks would take ten times as long.
 */
export async function writeRegisters(
  {
    title,
    author,
    second,
    note,
    foot,
  }: {
    title: string
    author: string
    second: string
    note: string
    foot: (page: number, pages: number) => string
  },
  registers: readonly PaperRegister[],
): Promise<Uint8Array> {
  const document = createPdfDocument()
  const { narrow } = await loadPaperFonts(document)
  const font = await measuringFont(document)
  let top = 0
  return finishPdfDocument(document, {
    title,
    author,
    margins: [mm(LEFT), mm(TOP), mm(RIGHT), 0],
    style: { fontSize: 8, color: '#000000' },
    content: [writableContent(partsIn(narrow, false).head(title, second, note), font), ensureRoom(0)],
    footer: () => '',
    onBlock: (begin) => (top = begin),
    draw: (pen) =>
      drawRegisters(pen, registers, {
        fonts: { text: document.font, heading: narrow },
        left: mm(LEFT),
        width: mm(WIDTH),
        top: mm(TOP),
        bottom: A4_HEIGHT - mm(BOTTOM),
        begin: top,
        foot,
      }),
  })
}

/**
 * The bytes of a paper. `write` puts its parts together; the font tells how wide a text will be. Where two people have signed,
 * they do so at the end of the last page.
 */
export async function writePaper(
  {
    title,
    author,
    foot = '',
    wide = false,
    signed,
    numbered = false,
  }: {
    title: string
    author: string
    foot?: string
    wide?: boolean
    signed?: readonly [string, string]
    /** A single page says that there is no other. */
    numbered?: boolean
  },
  write: (parts: PaperParts, font: PdfFont) => PdfContent[],
): Promise<Uint8Array> {
  const document = createPdfDocument()
  const { narrow } = await loadPaperFonts(document)
  const font = await measuringFont(document)
  const [left, right] = wide ? [WIDE_SIDE, WIDE_SIDE] : [LEFT, RIGHT]
  const bottom = wide ? 7 : BOTTOM
  let end = 0
  const draw = (signedAt: number) =>
    finishPdfDocument(document, {
      title,
      author,
      wide,
      margins: [mm(left), mm(wide ? 9 : TOP), mm(right), mm(bottom)],
      style: { fontSize: 8, color: '#000000' },
      content: [
        ...write(partsIn(narrow, wide), font).map((part) => writableContent(part, font)),
        ...(signed ? [ensureRoom(SIGNING_ROOM)] : []),
      ],
      footer: (page, pages) => [
        ...(signed && page === pages ? signaturesAt(signedAt, signed, { left, bottom, width: WIDTH }) : []),
        {
          columns: [
            { text: foot, width: '*' },
            { text: numbered || pages > 1 ? `Strona ${page} z ${pages}` : '', width: 'auto' },
          ],
          fontSize: 7,
          margin: [mm(left), mm(wide ? 2 : 6), mm(right), 0],
        },
      ],
      onBlock: (top) => (end = top / mm(1)),
    })
  const usual = lineBelow(0)
  const drawn = await draw(usual)
  // only now it is known how far down the last page is written
  const line = signed ? lineBelow(end) : usual
  return line === usual ? drawn : draw(line)
}
