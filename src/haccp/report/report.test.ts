// @vitest-environment node
import { readFileSync, writeFileSync } from 'node:fs'
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs'
import { expect, test, vi } from 'vitest'
import type { HaccpReportData } from './reportData'
import { reportPaper } from './reportPaper'
import { sectionsOf } from './sections'
import { weightOf } from './summary'

// The addresses begin with a slash and are answered from the `public` folder, as no server runs
// here.
vi.stubGlobal('fetch', async (address: string) => new Response(readFileSync(`public${address}`)))

/**
 * In winter Poland is one hour ahead of UTC: 23:30 on 1 March is 00:30 on 2 March there, so the
 * date must move as well.
 */
const reading = {
  reading_time: '2025-03-01T23:30:00Z',
  device_type: 'room' as string | null,
  device_name: 'Chłodnia mięsna' as string | null,
  location_name: 'Zaplecze',
  temperature: 3.5,
  is_alert: false,
  corrective_action: null as string | null,
}
const delivery = {
  delivery_date: '2025-03-02T06:00:00Z',
  supplier_name: 'Młyn',
  invoice_number: null,
  temperature_on_arrival: null,
  overall_status: 'accepted' as const,
  rejection_reason: 'za ciepłe',
  notes: 'jeden worek rozdarty',
}
const everything = ['temperature', 'delivery', 'corrective'] as const

/**
 * A register missing from the data gets no section, so the first section is that of the one
 * register given.
 */
const cellsOf = async (data: HaccpReportData) => (await sectionsOf(data, everything))[0]!.records[0]!.cells

test('each register says what an inspector has to know, and no more', async () => {
  expect(await cellsOf({ temperature: [reading] })).toEqual([
    '02.03.2025 00:30',
    'Chłodnia',
    'Chłodnia mięsna',
    'Zaplecze',
    '3,5 °C',
  ])
  // An action adds a last cell; without one the row ends with the temperature.
  expect((await cellsOf({ temperature: [{ ...reading, corrective_action: 'Drzwi domknięte' }] })).at(-1)).toBe(
    'Drzwi domknięte',
  )
  // A device type without a Polish name is shown as stored, and a missing name as a dash.
  expect(
    (await cellsOf({ temperature: [{ ...reading, device_type: 'oven', device_name: null }] })).slice(1, 3),
  ).toEqual(['oven', '-'])
  // The delivery has a rejection reason but was accepted, so only its note is told.
  expect((await cellsOf({ delivery: [delivery] })).slice(2)).toEqual([
    '-',
    '-',
    'Zaakceptowane',
    'jeden worek rozdarty',
  ])
  // Once rejected, the reason comes first and the note follows.
  expect((await cellsOf({ delivery: [{ ...delivery, overall_status: 'rejected' }] })).at(-1)).toBe(
    'za ciepłe; jeden worek rozdarty',
  )
  const waste = {
    record_date: '',
    product_name: '',
    reason: 'other',
    disposal_method: null,
    estimated_value: null,
  } as const
  // Only kilograms are added up: 2 + 1.5 gives 3.5, and the 3 litres stay out.
  const amounts = [
    [2, 'kg'],
    [3, 'l'],
    [1.5, 'kg'],
  ] as const
  expect(weightOf(amounts.map(([quantity, unit]) => ({ ...waste, quantity, unit })))).toBe('3,5 kg')
})

test('registers keep their numbers, and long ones their head on each page', async () => {
  const action = {
    issue_date: '2025-03-02T06:00:00Z',
    source_type: 'temperature' as const,
    issue_description: 'Brak kratki w zmywalni, choć zgłoszony dwa razy.',
    action_taken: 'Wstawiona nowa',
    status: 'open' as const,
    deadline: null,
  }
  // An empty register, one long enough to run over several pages, and a short one after it.
  const sections = await sectionsOf(
    { temperature: [], delivery: Array.from({ length: 120 }, () => delivery), corrective: [action] },
    everything,
  )
  const bytes = await reportPaper({
    owner: 'Piec na Lipowej',
    period: 'Okres: 01.03.2025 - 31.03.2025',
    generated: '',
    foot: 'Pełny raport HACCP',
    page: 'Strona',
    of: 'z',
    sections,
  })
  // Set `KEEP` to a folder to look at the paper itself.
  if (process.env.KEEP) writeFileSync(`${process.env.KEEP}/report.pdf`, bytes)
  const pdf = await getDocument({ data: new Uint8Array(bytes), verbosity: 0 }).promise
  const pages = await Promise.all(
    Array.from({ length: pdf.numPages }, async (_, index) => {
      // Some items carry no text. Joining the rest and squeezing the spaces lets a phrase be found
      // even where it was broken over lines.
      const { items } = await (await pdf.getPage(index + 1)).getTextContent()
      return items
        .map((piece) => ('str' in piece ? piece.str : ''))
        .join(' ')
        .replace(/\s+/g, ' ')
    }),
  )
  expect(pages).toHaveLength(3)
  // The deliveries reach the third page, so their column heads must be repeated there too.
  pages.forEach((page, index) => {
    expect(page).toContain(`Strona ${index + 1} z 3 | Pełny raport HACCP`)
    expect(page).toContain('Data Dostawca Numer dokumentu')
  })
  // Corrective actions are eighth in `reportRegisters` and keep that number though only three
  // registers were chosen. The closing dash is the missing deadline.
  expect(pages[2]).toMatch(
    /8\. DZIAŁANIA KORYGUJĄCE .*02\.03\.2025 Temperatury Brak kratki w zmywalni, choć zgłoszony dwa razy\. Wstawiona nowa Otwarte -/,
  )
})
