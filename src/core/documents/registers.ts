import type { PaperColumn } from './paper'
import { mm, type PdfFont, type PdfPen } from './pdfDocument'
import { writable } from './writable'

/** The first cell begins with the day, "12.06.2026". What was wrong is bold and has a bar in the margin. */
export type PaperRecord = { cells: string[]; isWrong?: boolean }
export type PaperRegister = { title: string; columns: PaperColumn[]; records: PaperRecord[] }

/** Where on the sheet the registers stand, in points. */
type Place = {
  fonts: { text: string; heading: string }
  left: number
  width: number
  top: number
  bottom: number
  /** On the first page, below its head. */
  begin: number
  /** Says the number of a page, right under it. */
  foot: (page: number, pages: number) => string
}

const DAY = 10
const SIZE = 7.5
const LINE = 9.2
const AIR = mm(0.62)
const GAP = mm(3)
const [HAIR, DAY_LINE] = [0.25, 0.75]
/** A register that would begin lower than this begins the next page. */
const LOWEST_BEGIN = mm(200)

/** Breaks a text between its words, and words that are longer than a line. */
export function linesOf(text: string, width: number, font: PdfFont, size = SIZE): string[] {
  const fits = (words: string) => font.widthOfString(words, size) <= width
  if (!text.includes('\n') && fits(text)) return [text]
  return text.split('\n').flatMap((paragraph) => {
    const lines = ['']
    for (let word of paragraph.split(' ')) {
      const longer = lines.at(-1) ? `${lines.at(-1)} ${word}` : word
      if (fits(longer)) {
        lines[lines.length - 1] = longer
        continue
      }
      if (lines.at(-1)) lines.push('')
      while (word.length > 1 && !fits(word)) {
        let end = word.length - 1
        while (end > 1 && !fits(word.slice(0, end))) end--
        lines.splice(-1, 1, word.slice(0, end), '')
        word = word.slice(end)
      }
      lines[lines.length - 1] = word
    }
    return lines
  })
}

/** Draws registers one after the other. Each page repeats the heads of the columns; a record is not torn where it fits on one. */
export function drawRegisters(pen: PdfPen, registers: readonly PaperRegister[], place: Place): void {
  const { fonts, left, width, top, bottom, begin, foot } = place
  const [plain, bold, heading] = [
    pen.provideFont(fonts.text, false),
    pen.provideFont(fonts.text, true),
    pen.provideFont(fonts.heading, true),
  ]
  // how many pages there are is known only when all have their place
  const pages: (() => void)[][] = [[]]
  let y = begin

  const write = (text: string, x: number, at: number, font = plain, size = SIZE) => {
    pen._font = font
    pen.fontSize(size).text(text, x, at, { lineBreak: false })
  }
  const put = (height: number, draw: (at: number) => void) => {
    const at = y
    pages.at(-1)!.push(() => draw(at))
    y += height
  }
  const turn = () => {
    pages.push([])
    y = top
  }
  const rule = (weight: number) =>
    put(0, (at) =>
      pen
        .lineWidth(weight)
        .moveTo(left, at)
        .lineTo(left + width, at)
        .stroke(),
    )

  registers.forEach(({ title, columns, records }, index) => {
    const fixed = columns.reduce((sum, column) => sum + mm(column.width ?? 0), 0)
    const free = (width - fixed) / columns.filter((column) => !column.width).length
    let x = left
    const places = columns.map(({ width: own, money }, column) => {
      const whole = own ? mm(own) : free
      const from = x
      x += whole
      // what stands right in the last column ends with the sheet
      const room = whole - (money && column === columns.length - 1 ? 0 : GAP)
      return { from, to: from + room, room, money }
    })
    const cell = (text: string, column: number, at: number, font: PdfFont, size = SIZE) => {
      const { from, to, money } = places[column]!
      if (text) write(text, money ? to - font.widthOfString(text, size) : from, at, font, size)
    }
    const head = () =>
      put(LINE + 2 * AIR, (at) => columns.forEach((one, column) => cell(one.title, column, at + AIR, plain, 7)))

    if (index > 0 && y > LOWEST_BEGIN) turn()
    put(mm(5), (at) => write(title, left, at, heading, 11))
    head()
    let day: string | undefined
    for (const { cells, isWrong = false } of records) {
      const font = isWrong ? bold : plain
      const lines = cells.map((text, column) => linesOf(writable(text, plain), places[column]!.room, font))
      const most = Math.floor((bottom - top - 3 * LINE) / LINE)
      const all = Math.max(...lines.map(({ length }) => length))
      for (let first = 0; first < all; first += most) {
        const height = Math.min(all - first, most) * LINE + 2 * AIR
        if (y + height > bottom) {
          rule(HAIR)
          turn()
          head()
          day = undefined
        }
        const today = cells[0]?.slice(0, DAY)
        rule(day !== undefined && day !== today ? DAY_LINE : HAIR)
        day = today
        put(height, (at) => {
          if (isWrong) pen.rect(left - mm(3), at + AIR, mm(1), height - 2 * AIR).fill('#000000')
          lines.forEach((own, column) =>
            own.slice(first, first + most).forEach((line, row) => cell(line, column, at + AIR + row * LINE, font)),
          )
        })
      }
    }
    rule(HAIR)
    y += mm(7)
  })

  pages.forEach((draws, index) => {
    if (index > 0) pen.addPage()
    for (const draw of draws) draw()
    const words = foot(index + 1, pages.length)
    write(words, left + width - plain.widthOfString(words, 7), bottom + mm(6), plain, 7)
  })
}
