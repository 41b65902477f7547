import { foldPolishDiacritics as fold, type PaperParts, type PdfContent, writePaper } from '@/core/documents'
import { groupBy } from '@/core/groupBy'
import { isWholeDay, shortTime } from '../hoursOf'
import type { ListedEntry } from '../schedule/useScheduleEntries'

type Entries = readonly ListedEntry[]

/* Papers are Polish, whatever language the screens speak. Days are written "2026-06-12". */
const written = (options: Intl.DateTimeFormatOptions) => {
  const format = new Intl.DateTimeFormat('pl', { ...options, timeZone: 'UTC' })
  return (day: string) => fold(format.format(new Date(day)))
}
const monthOf = written({ month: 'long', year: 'numeric' })
const dayAndMonth = written({ day: 'numeric', month: 'short' })
const weekday = written({ weekday: 'short' })

const times = ({ start_time, end_time }: ListedEntry) => `${shortTime(start_time)}-${shortTime(end_time)}`
const away: Record<string, string> = {
  vacation: 'urlop',
  sick_leave: 'chorobowe',
  child_care: 'opieka',
  other: 'nieobecny',
}
const nameOf = ({ profiles }: ListedEntry) => fold(profiles?.full_name)
const dateOf = ({ date }: ListedEntry) => `${date.slice(8)}.${date.slice(5, 7)} (${weekday(date)})`

const paper = async (name: string, title: string, write: (parts: PaperParts) => PdfContent[]) => ({
  name: `${name}.pdf`,
  bytes: await writePaper({ title, author: 'Kelmora', wide: true }, (parts) => [parts.head(title), ...write(parts)]),
})

/** How much of a sheet is left for the days, in millimetres. */
const ROOM = 175
const [SMALLEST, LARGEST] = [5.5, 7]
const POINTS = 72 / 25.4

/** The largest type in which the fullest day still fits, as far as it can be read. */
function typeFor(most: number, height: number): number {
  const line = (height * POINTS - 16) / Math.max(1, most)
  return Math.min(LARGEST, Math.max(SMALLEST, Math.floor(line / 0.6) / 2))
}

/** Who works on a day, by the hour. */
const people = (entries: Entries, fontSize: number): PdfContent =>
  entries.length
    ? {
        fontSize,
        stack: entries
          .toSorted((one, other) => (shortTime(one.start_time) < shortTime(other.start_time) ? -1 : 1))
          .map((entry) => ({
            columns: [
              { text: nameOf(entry), width: '*' as const },
              {
                text: isWholeDay(entry) ? away[entry.schedule_type]! : times(entry),
                width: 'auto' as const,
                noWrap: true,
              },
            ],
            columnGap: 3,
          })),
      }
    : '-'

const fullestOf = (days: ReadonlyMap<string, Entries>) => Math.max(0, ...[...days.values()].map(({ length }) => length))

/** A month as whole weeks, one under the other. */
export function exportMonthCalendarPdf(entries: Entries, selected: string, days: readonly string[]) {
  const byDay = groupBy(entries, ({ date }) => date)
  const weeks = Array.from({ length: days.length / 7 }, (_, week) => days.slice(week * 7, week * 7 + 7))
  const height = Math.floor(ROOM / weeks.length)
  const type = typeFor(fullestOf(byDay), height)
  const month = selected.slice(0, 7)
  return paper(`grafik-miesiac-${month}`, `Grafik - ${monthOf(selected)}`, ({ heading, days: grid }) => [
    grid(
      ['Pon', 'Wt', 'Sr', 'Czw', 'Pt', 'Sob', 'Nie'],
      weeks.map((week) =>
        week.map((day): PdfContent => {
          const number = String(Number(day.slice(8)))
          return [
            day.startsWith(month) ? heading(number, 10) : { text: number, fontSize: 10 },
            people(byDay.get(day) ?? [], type),
          ]
        }),
      ),
      height - 1.4,
    ),
  ])
}

const spanOf = (days: readonly string[]) =>
  `${dayAndMonth(days[0]!)} - ${dayAndMonth(days.at(-1)!)} ${days.at(-1)!.slice(0, 4)}`

export function exportWeekCalendarPdf(entries: Entries, days: readonly string[]) {
  const byDay = groupBy(entries, ({ date }) => date)
  const type = typeFor(fullestOf(byDay), ROOM)
  return paper(`grafik-tydzien-${days[0]!}`, `Grafik tygodniowy - ${spanOf(days)}`, ({ days: grid }) => [
    grid(
      days.map((day) => `${weekday(day)} ${Number(day.slice(8))}.${day.slice(5, 7)}`),
      [days.map((day) => people(byDay.get(day) ?? [], type))],
      ROOM - 1.4,
    ),
  ])
}

const common = [
  { title: 'Data', width: 30 },
  { title: 'Pracownik', width: 50 },
  { title: 'Lokal' },
  { title: 'Godziny', width: 30 },
]
const commonOf = (entry: ListedEntry) => [
  dateOf(entry),
  nameOf(entry) || '-',
  fold(entry.branches?.name) || '-',
  times(entry),
]

export const exportMonthListPdf = (entries: Entries, selected: string) =>
  paper(`grafik-lista-miesiac-${selected.slice(0, 7)}`, `Lista miesieczna - ${monthOf(selected)}`, ({ rows }) => [
    rows(
      [...common, { title: 'Typ', width: 30 }, { title: 'Status', width: 35 }],
      entries.map((entry) => [...commonOf(entry), entry.schedule_type, entry.status]),
    ),
  ])

export const exportWeekListPdf = (entries: Entries, days: readonly string[]) =>
  paper(`grafik-lista-tydzien-${days[0]!}`, `Lista tygodniowa - ${spanOf(days)}`, ({ rows }) => [
    rows(
      [
        ...common,
        { title: 'Przerwa', width: 18 },
        { title: 'Typ', width: 22 },
        { title: 'Status', width: 22 },
        { title: 'Notatki', width: 50 },
      ],
      entries.map((entry) => [
        ...commonOf(entry),
        `${entry.break_minutes}min`,
        entry.schedule_type,
        entry.status,
        fold(entry.notes) || '-',
      ]),
    ),
  ])
