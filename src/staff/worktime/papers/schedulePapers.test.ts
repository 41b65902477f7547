// @vitest-environment node
import { readFileSync, writeFileSync } from 'node:fs'
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs'
import { expect, it, vi } from 'vitest'
import type { ListedEntry } from '../schedule/useScheduleEntries'
import { exportMonthCalendarPdf, exportMonthListPdf, exportWeekCalendarPdf, exportWeekListPdf } from './schedulePapers'

// Whatever is fetched by a path while writing a paper is read from the public folder on disk, as
// no server runs here.
vi.stubGlobal('fetch', async (address: string) => new Response(readFileSync(`public${address}`)))

/**
 * Times are given as "08:00" and get the seconds that stored ones have; `more` replaces any field.
 */
const entry = (date: string, start_time: string, end_time: string, more: object = {}): ListedEntry =>
  ({
    date,
    start_time: `${start_time}:00`,
    end_time: `${end_time}:00`,
    schedule_type: 'work',
    status: 'scheduled',
    break_minutes: 30,
    notes: null,
    profiles: { full_name: 'Żaneta Dąbek' },
    branches: { name: 'Kraków Główny' },
    ...more,
  }) as ListedEntry

/**
 * A date alone is parsed as midnight UTC and written back in UTC, so steps of 86,400,000 ms hit
 * each day once, also where clocks change. From 2025-02-24, 42 days reach 2025-04-06.
 */
const days = (first: string, length: number) =>
  Array.from({ length }, (_, index) => new Date(Date.parse(first) + index * 86_400_000).toISOString().slice(0, 10))

/** The text of the first page, how large it is written, and how the sheets lie. */
async function read({ bytes, name }: { bytes: Uint8Array; name: string }) {
  // Set KEEP to an existing folder to look at the papers themselves.
  if (process.env.KEEP) writeFileSync(`${process.env.KEEP}/${name}`, bytes)
  // pdf.js may take over the buffer it is given, so it gets a copy.
  const pdf = await getDocument({ data: new Uint8Array(bytes), verbosity: 0 }).promise
  const pages = await Promise.all(
    Array.from({ length: pdf.numPages }, async (_, index) => {
      const page = await pdf.getPage(index + 1)
      const { items } = await page.getTextContent()
      // Marks of structure among the items carry no `str` and are dropped.
      const pieces = items.flatMap((piece) => ('str' in piece ? [piece] : []))
      const text = pieces.map(({ str }) => str).join(' ')
      // The size is taken from the first piece that ends in "-23:00", the hours in the test of a
      // full month; papers without one give 0.
      const type = pieces.find(({ str }) => str.endsWith('-23:00'))?.height ?? 0
      return { text: text.replace(/\s+/g, ' ').trim(), isWide: page.view[2]! > page.view[3]!, type }
    }),
  )
  const [{ text, type }] = pages as [(typeof pages)[0]]
  return { name, text, type, pages: pages.length, isWide: pages.every(({ isWide }) => isWide) }
}

/**
 * The note "Góry" must not appear on a paper: the week's list below expects a dash in its place.
 */
const leave = entry('2025-03-04', '00:00', '00:00', { schedule_type: 'vacation', break_minutes: 0, notes: 'Góry' })
/**
 * The night shift stands first on purpose: calendars are expected to sort 08:00 before it, while
 * lists keep the given order.
 */
const few = [entry('2025-03-03', '22:00', '06:00'), entry('2025-03-03', '08:00', '16:00'), leave]

it.each([
  [
    'the month as a calendar',
    () => exportMonthCalendarPdf(few, '2025-03-20', days('2025-02-24', 42)),
    'grafik-miesiac-2025-03.pdf',
    /^Grafik - marzec 2025 - Kraków Główny Pon Wt Śr Czw Pt Sob Nie 24 - 25 - .* 3 Żaneta 08:00-16:00 Dąbek Żaneta 22:00-06:00 Dąbek 4 Żaneta nieobecność Dąbek /,
  ],
  [
    'the week as a calendar',
    () => exportWeekCalendarPdf(few, days('2025-03-03', 7)),
    'grafik-tydzien-2025-03-03.pdf',
    /^Grafik tygodniowy - 3 mar - 9 mar 2025 - Kraków Główny pon\. 3\.03 .* niedz\. 9\.03 Żaneta 08:00-16:00 Dąbek /,
  ],
  [
    'the month as a list',
    () => exportMonthListPdf(few, '2025-09-01'),
    'grafik-lista-miesiac-2025-09.pdf',
    /^Lista miesięczna - wrzesień 2025 .*03\.03 \(pon\.\) Żaneta Dąbek Kraków Główny 22:00-06:00 praca zaplanowana/,
  ],
  [
    'the week as a list',
    () => exportWeekListPdf(few, days('2025-03-03', 7)),
    'grafik-lista-tydzien-2025-03-03.pdf',
    /04\.03 \(wt\.\) Żaneta Dąbek Kraków Główny - - nieobecność - -$/,
  ],
  [
    'a month of nobody',
    () => exportMonthListPdf([], '2025-03-01'),
    'grafik-lista-miesiac-2025-03.pdf',
    /Data Pracownik/,
  ],
])('writes %s on one wide sheet', async (_, write, name, text) => {
  expect(await read(await write())).toMatchObject({ name, text: expect.stringMatching(text), pages: 1, isWide: true })
})

it.each([
  ['of eleven people a day in small type', 11, 5.5],
  ['of three people a day in large type', 3, 8],
])('keeps the month %s on one sheet', async (_, people, size) => {
  // The first two people of each day have long names, one of them Cyrillic; the rest share a short
  // one.
  const names = ['Aleksandra Kaczmarek-Wojciechowska', 'Олександра Коваленко-Гончаренко']
  const month = days('2027-01-01', 31).flatMap((date) =>
    Array.from({ length: people }, (_, index) =>
      entry(date, `${8 + index}`.padStart(2, '0') + ':00', '23:00', {
        profiles: { full_name: names[index] ?? 'Iga Sowińska' },
      }),
    ),
  )
  // 28 December 2026 is a Monday, and 35 days from it end on 31 January: five whole weeks.
  const { pages, type } = await read(await exportMonthCalendarPdf(month, '2027-01-01', days('2026-12-28', 35)))
  // Both parts matter: a month that fits no sheet falls back to a type of 7, which would pass the
  // 5.5 but take more than one page.
  expect([pages, type >= size]).toEqual([1, true])
})
