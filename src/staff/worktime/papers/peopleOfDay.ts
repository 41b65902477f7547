import { linesOf, mm, type PdfBlock, type PdfContent, type PdfFont } from '@/core/documents'
import { isWholeDay, shortTime } from '../hoursOf'
import type { ListedEntry } from '../schedule/useScheduleEntries'

export type Entries = readonly ListedEntry[]

/** A paper hangs where everybody reads it: it does not say why somebody is away. */
export const AWAY = 'nieobecność'

export const timesOf = (entry: ListedEntry) =>
  isWholeDay(entry) ? AWAY : `${shortTime(entry.start_time)}-${shortTime(entry.end_time)}`

/** The room of a wide sheet for all its days, and of one of them for what is written in it. */
const [HEIGHT, WIDTH] = [mm(179), mm(37)]
/** The number of the day, and the air around what stands in it. */
const HEAD = 16
const [LARGEST, SMALLEST, STEP] = [11, 5, 0.25]
/** Where not even the smallest type keeps a month on one sheet. */
const OVER_SHEETS = 7
/** Hours stand beside names, or the type gets no larger than this for the sake of a long one. */
const LARGEST_APART = 8.5
const [LINE, GAP] = [1.18, 4]

const nameOf = ({ profiles }: ListedEntry) => profiles?.full_name || '-'

/** Each text is measured once: its width grows with the type. */
function measured(font: PdfFont): PdfFont {
  const widths = new Map<string, number>()
  return {
    font: font.font,
    widthOfString(text, size) {
      if (!widths.has(text)) widths.set(text, font.widthOfString(text, 100) / 100)
      return widths.get(text)! * size
    },
  }
}

/** The lines of a name. The first one leaves room for the hours, where a word of it stands beside them. */
function placed(entry: ListedEntry, size: number, font: PdfFont) {
  const name = nameOf(entry)
  const room = WIDTH - GAP - font.widthOfString(timesOf(entry), size)
  const first = linesOf(name, room, font, size)[0]!
  const isBeside = `${name} `.startsWith(`${first} `)
  const rest = isBeside ? name.slice(first.length + 1) : name
  return { first: isBeside ? first : null, rest: rest ? linesOf(rest, WIDTH, font, size) : [] }
}

interface Type {
  size: number
  /** Between one person and the next. */
  air: number
}

/** The largest type in which all weeks stand on the sheet, with the height of each: a busy one takes from a quiet one. */
export function typeFor(weeks: readonly (readonly Entries[])[], font: PdfFont): Type & { heights: number[] } {
  const known = measured(font)
  for (let size = LARGEST; size >= SMALLEST; size -= STEP) {
    let isUnfit = false
    const linesOfEntry = (entry: ListedEntry) => {
      const { first, rest } = placed(entry, size, known)
      const isTorn = rest.length + Number(first !== null) > nameOf(entry).split(' ').length
      isUnfit ||= isTorn || (first === null && size > LARGEST_APART)
      return 1 + rest.length
    }
    const heights = weeks.map((week) => {
      const most = week.map((day) => day.reduce((sum, entry) => sum + linesOfEntry(entry), 0))
      return HEAD + Math.max(...most) * LINE * size
    })
    const left = (HEIGHT - heights.reduce((sum, height) => sum + height, 0)) / weeks.length
    if (left < 0 || isUnfit) continue
    const most = Math.max(1, ...weeks.flat().map(({ length }) => length))
    return { size, air: Math.min(size / 3, left / most), heights: heights.map((height) => height + left) }
  }
  return { size: OVER_SHEETS, air: 0, heights: [] }
}

/** Who works on a day, by the hour. */
export function peopleOf(day: Entries, { size: fontSize, air }: Type, font: PdfFont): PdfContent {
  if (!day.length) return '-'
  const written = (entry: ListedEntry): PdfContent => {
    const { first, rest } = placed(entry, fontSize, font)
    const times: PdfBlock = { text: timesOf(entry), width: 'auto', noWrap: true }
    const lines: PdfContent[] =
      first === null
        ? [...rest, { ...times, alignment: 'right' }]
        : [{ columns: [{ text: first, width: '*', noWrap: true }, times] }, ...rest]
    return { stack: lines, margin: [0, 0, 0, air] }
  }
  return {
    fontSize,
    stack: day
      .toSorted((one, other) => (shortTime(one.start_time) < shortTime(other.start_time) ? -1 : 1))
      .map(written),
  }
}
