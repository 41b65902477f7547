/*
 * Writes the schedule as four PDF papers, a calendar and a list for the month and for the week.
 * Each export builds a file name and a title and passes `paper` a function that fills the sheet
 * once the font is known. The calendars group entries by day and let `typeFor` choose one type
 * size and the row heights before `peopleOf` fills the cells. The lists share their first columns
 * and set their type by the number of rows. Absences appear without their kind on all of them.
 */
import { mm, type PaperParts, type PdfContent, type PdfFont, writePaper } from '@/core/documents'
import { groupBy } from '@/core/groupBy'
import { isWholeDay } from '../hoursOf'
import type { ListedEntry } from '../schedule/useScheduleEntries'
import { AWAY, type Entries, peopleOf, timesOf, typeFor } from './peopleOfDay'

/* Papers are Polish, whatever language the screens speak. Days are written "2026-06-12". */
const written = (options: Intl.DateTimeFormatOptions) => {
  // "2026-06-12" is read as midnight UTC; formatted in a zone west of it, the paper would show the
  // day before.
  const format = new Intl.DateTimeFormat('pl', { ...options, timeZone: 'UTC' })
  return (day: string) => format.format(new Date(day))
}
const monthOf = written({ month: 'long', year: 'numeric' })
const dayAndMonth = written({ day: 'numeric', month: 'short' })
const weekday = written({ weekday: 'short' })

/**
 * "2025-03-04" becomes "04.03 (wt.)".
 */
const dateOf = ({ date }: ListedEntry) => `${date.slice(8)}.${date.slice(5, 7)} (${weekday(date)})`

/**
 * The title serves both as a property of the document and as the heading on the sheet.
 */
const paper = async (name: string, title: string, write: (parts: PaperParts, font: PdfFont) => PdfContent[]) => ({
  name: `${name}.pdf`,
  bytes: await writePaper({ title, author: 'Kelmora', wide: true }, (parts, font) => [
    parts.head(title),
    ...write(parts, font),
  ]),
})

/** The branch whose schedule it is. */
const placeOf = ([entry]: Entries) => (entry?.branches ? ` - ${entry.branches.name}` : '')

/** A month as whole weeks, one under the other. */
export function exportMonthCalendarPdf(entries: Entries, selected: string, days: readonly string[]) {
  const byDay = groupBy(entries, ({ date }) => date)
  // `days` must begin on a Monday, as the column titles are fixed, and hold whole weeks: 42 days
  // give 6 rows, and days beyond the last full seven would be dropped.
  const weeks = Array.from({ length: days.length / 7 }, (_, week) => days.slice(week * 7, week * 7 + 7))
  const month = selected.slice(0, 7)
  return paper(
    `grafik-miesiac-${month}`,
    `Grafik - ${monthOf(selected)}${placeOf(entries)}`,
    ({ heading, days: grid }, font) => {
      // The size is chosen for all weeks together, so days without entries are passed as empty
      // lists to keep each week's place.
      const { heights, ...type } = typeFor(
        weeks.map((week) => week.map((day) => byDay.get(day) ?? [])),
        font,
      )
      const dayOf = (day: string): PdfContent => {
        const number = String(Number(day.slice(8)))
        // Days of the neighbouring months fill up the first and last week; their numbers are
        // plain, while those of the selected month are headings.
        return [
          day.startsWith(month) ? heading(number, 10) : { text: number, fontSize: 10 },
          peopleOf(byDay.get(day) ?? [], type, font),
        ]
      }
      return [
        grid(
          ['Pon', 'Wt', 'Śr', 'Czw', 'Pt', 'Sob', 'Nie'],
          weeks.map((week) => week.map(dayOf)),
          heights,
        ),
      ]
    },
  )
}

/**
 * The year is that of the last day: "3 mar - 9 mar 2025".
 */
const spanOf = (days: readonly string[]) =>
  `${dayAndMonth(days[0]!)} - ${dayAndMonth(days.at(-1)!)} ${days.at(-1)!.slice(0, 4)}`

export function exportWeekCalendarPdf(entries: Entries, days: readonly string[]) {
  const byDay = groupBy(entries, ({ date }) => date)
  const week = days.map((day) => byDay.get(day) ?? [])
  return paper(
    `grafik-tydzien-${days[0]!}`,
    `Grafik tygodniowy - ${spanOf(days)}${placeOf(entries)}`,
    ({ days: grid }, font) => {
      // The whole week is a single row, so it gets all the height of the sheet.
      const { heights, ...type } = typeFor([week], font)
      return [
        grid(
          days.map((day) => `${weekday(day)} ${Number(day.slice(8))}.${day.slice(5, 7)}`),
          [week.map((day) => peopleOf(day, type, font))],
          heights,
        ),
      ]
    },
  )
}

/**
 * `commonOf` must give its cells in this order. The branch is a column here, which is why the
 * titles of the lists do not name it.
 */
const common = [
  { title: 'Data', width: 30 },
  { title: 'Pracownik', width: 55 },
  { title: 'Lokal' },
  { title: 'Godziny', width: 30 },
]
const commonOf = (entry: ListedEntry) => [
  dateOf(entry),
  entry.profiles?.full_name || '-',
  entry.branches?.name || '-',
  isWholeDay(entry) ? '-' : timesOf(entry),
]
/**
 * The kind of absence is left out on purpose, as in the calendars.
 */
const typeOf = ({ schedule_type }: ListedEntry) => (schedule_type === 'work' ? 'praca' : AWAY)
const statuses = { scheduled: 'zaplanowana', confirmed: 'potwierdzona' }
/**
 * A status says something about a shift, so an absence gets a dash.
 */
const statusOf = ({ schedule_type, status }: ListedEntry) => (schedule_type === 'work' ? statuses[status] : '-')

/** The largest type in which a list stands on one sheet, as long as it can be read. */
const list = (rows: PdfContent, length: number): PdfContent => ({
  stack: [rows],
  fontSize: Math.min(11, Math.max(8, Math.floor((mm(168) / (length + 1) - mm(2)) / 1.2))),
})

/**
 * Entries are printed in the order given and are not filtered by month. Without any, the headings
 * stand alone in the largest type, 11.
 */
export const exportMonthListPdf = (entries: Entries, selected: string) =>
  paper(`grafik-lista-miesiac-${selected.slice(0, 7)}`, `Lista miesięczna - ${monthOf(selected)}`, ({ rows }) => [
    list(
      rows(
        [...common, { title: 'Typ', width: 30 }, { title: 'Status', width: 35 }],
        entries.map((entry) => [...commonOf(entry), typeOf(entry), statusOf(entry)]),
      ),
      entries.length,
    ),
  ])

/**
 * The cells after the common ones must follow the order of the four added columns. A whole day has
 * no hours, so its break is a dash rather than "0 min".
 */
export const exportWeekListPdf = (entries: Entries, days: readonly string[]) =>
  paper(`grafik-lista-tydzien-${days[0]!}`, `Lista tygodniowa - ${spanOf(days)}`, ({ rows }) => [
    list(
      rows(
        [
          ...common,
          { title: 'Przerwa', width: 18 },
          { title: 'Typ', width: 25 },
          { title: 'Status', width: 27 },
          { title: 'Notatki', width: 50 },
        ],
        entries.map((entry) => [
          ...commonOf(entry),
          isWholeDay(entry) ? '-' : `${entry.break_minutes} min`,
          typeOf(entry),
          statusOf(entry),
          // what was noted of an absence may say why
          (entry.schedule_type === 'work' && entry.notes) || '-',
        ]),
      ),
      entries.length,
    ),
  ])
