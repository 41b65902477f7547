// @vitest-environment node
import { readFileSync, writeFileSync } from 'node:fs'
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs'
import { expect, it, vi } from 'vitest'
import { exportDailyPackingReportPdf } from './dailyPackingReport'
import { exportExternalIssuePdf } from './externalIssue'
import { exportExternalReceiptPdf } from './externalReceipt'
import type { Paper, PaperLine, PaperOrder } from './orderPaper'
import { exportPackingListPdf } from './packingList'

// Files that the papers fetch by address are read from the public folder instead, relative to the
// directory in which the tests run.
vi.stubGlobal('fetch', async (address: string) => new Response(readFileSync(`public${address}`)))

/**
 * Joins the text of all pages and squeezes each run of white space into one space, so a table row
 * can be expected as one plain line.
 */
async function read({ bytes, name }: Paper): Promise<string> {
  // Set KEEP to an existing folder to look at the papers; the length in the name helps to tell
  // apart those that share a file name.
  if (process.env.KEEP) writeFileSync(`${process.env.KEEP}/${bytes.length}-${name}`, bytes)
  // The reader gets a copy, so bytes stays whole whatever happens to the buffer.
  const pdf = await getDocument({ data: new Uint8Array(bytes), verbosity: 0 }).promise
  const pages = await Promise.all(
    Array.from({ length: pdf.numPages }, async (_, index) => (await pdf.getPage(index + 1)).getTextContent()),
  )
  return pages
    .flatMap(({ items }) => items.map((piece) => ('str' in piece ? piece.str : '')))
    .join(' ')
    .replace(/\s+/g, ' ')
}

/**
 * The instant is still 6 January in UTC but 00:30 on the 7th in Poland, so the printed date shows
 * which day is used. The buyer has no address, which leaves only the NIP in its details.
 */
const order: PaperOrder = {
  number: 'B2B/2027/0012',
  at: '2027-01-06T23:30:00Z',
  seller: { name: 'Latteria S.C.', nip: '5252525252', address: 'ul. Mleczna 4, 00-100 Warszawa' },
  buyer: { name: 'Trzy Piece sp. z o.o.', nip: '7010234567', address: null },
  sourceBranch: null,
  deliveryBranch: 'Piec na Lipowej',
  deliveryAddress: 'ul. Lipowa 14, Warszawa',
  notes: 'Wejście od podwórza.',
}
const line = (name: string, more: Partial<PaperLine>): PaperLine => ({
  name,
  sku: null,
  unit: 'kg',
  ordered: 10,
  shipped: 10,
  received: 10,
  price: 8.5,
  vatRate: 5,
  packageSize: null,
  isPacked: false,
  category: null,
  note: null,
  ...more,
})
/**
 * Each line brings its own edge cases: less received than sent and a SKU with spaces around it; no
 * rate, a price of 0 and nothing recorded as shipped; zero shipped and no category.
 */
const lines = [
  line('Mozzarella', { sku: ' MOZ-3 ', category: 'Sery', packageSize: 5, isPacked: true, received: 9.9 }),
  line('Śmietana', { vatRate: null, price: 0, category: 'Nabiał', note: 'świeża', shipped: null, received: null }),
  line('Kubki', { unit: 'szt', vatRate: 23, shipped: 0, received: 0 }),
]

// The gross price of 8.925 prints as 8.93. Śmietana falls back to the 10 ordered and to 23%, and
// its zero amounts become dashes. No Kubki were shipped, so the totals are those of Mozzarella
// alone.
it('writes out what left the seller, with prices and without', async () => {
  const priced = await exportExternalIssuePdf(order, lines, 'ewa@latteria.example')
  expect(priced.name).toBe('WZ-B2B-2027-0012.pdf')
  const text = await read(priced)
  for (const part of [
    'WYDANIE ZEWNĘTRZNE (WZ) B2B/2027/0012 Data wystawienia: 7 stycznia 2027',
    'NIP: 7010234567 Lokal: Piec na Lipowej, ul. Lipowa 14, Warszawa',
    '1 Mozzarella kg 10 8.50 5% 8.93 85.00 89.25',
    '2 Śmietana kg 10 - 23% - - -',
    '3 Kubki szt 0 8.50 23% 10.46 - -',
    'RAZEM 85.00 89.25 PLN',
    'Wystawił: ewa@latteria.example',
  ])
    expect(text).toContain(part)
  // The picture and the arrow are to be left out of the notes, while the words around them stay.
  const bare = await exportExternalIssuePdf({ ...order, notes: 'Brama 🚪 → dzwonek' }, lines, '', false)
  expect(bare.name).toBe('WZ-B2B-2027-0012-bez-cen.pdf')
  expect(await read(bare)).not.toMatch(/8\.50|RAZEM/)
  expect(await read(bare)).toContain('Brama dzwonek')
})

// Each line has 0.99 net and 0.2277 tax, rounded to 0.23, so 1.22 gross and 3.66 for three. Tax on
// the sum of 2.97 would be 0.68 and give 3.65.
it('adds up what it prints, as the invoice for it does', async () => {
  const cups = ['Kubki', 'Wieczka', 'Słomki'].map((name) =>
    line(name, { ordered: 1, shipped: 1, price: 0.99, vatRate: 23 }),
  )
  expect(await read(await exportExternalIssuePdf(order, cups, ''))).toContain('RAZEM 2.97 3.66 PLN')
})

// Only Mozzarella may be named: Śmietana has unknown quantities, and Kubki came as sent, 0 of 0.
// The pattern makes the notes follow at once, so a further difference would break it.
it('names what did not come, and no prices to whoever knows none', async () => {
  const text = await read(await exportExternalReceiptPdf(order, lines, 'magda@piec.example'))
  expect(text).toContain('1 Mozzarella kg 10 10 9.9 8.50')
  expect(text).toContain('2 Śmietana kg 10 - - 0.00')
  expect(text).toMatch(/RÓŻNICE W DOSTAWIE: Mozzarella: -0\.1 kg UWAGI: Wejście od podwórza\./)
  // With every price null the whole column has to go, its title included.
  const counted = lines.map((one) => ({ ...one, price: null }))
  expect(await read(await exportExternalReceiptPdf(order, counted, ''))).not.toContain('Cena')
})

// One company is both seller and buyer here, so the branch lines are what sets the parties apart.
it('tells own branches apart that order from each other', async () => {
  const own = { ...order, seller: order.buyer, sourceBranch: 'Kuchnia centralna' }
  for (const paper of [await exportExternalReceiptPdf(own, lines, ''), await exportExternalIssuePdf(own, lines, '')]) {
    const text = await read(paper)
    expect(text).toContain('Lokal: Kuchnia centralna')
    expect(text).toContain('Lokal: Piec na Lipowej')
  }
})

// The numbers follow the sorted order, not that of the input. In January 12:05 UTC is 13:05 in
// Poland, and 10 kg in packages of 5 read 2 x 5 kg.
it('lists what is packed by category, those without one last', async () => {
  const message = { sender: 'Ewa', isSeller: true, text: 'Będziemy o 7.', at: '2027-01-06T12:05:00Z' }
  const text = await read(await exportPackingListPdf(order, lines, '2027-01-07', [message]))
  expect(text).toContain('czwartek, 7 stycznia 2027')
  expect(text).toContain('Spakowano: 1 / 3')
  expect(text).toMatch(/Nabiał 1 Śmietana 10 kg świeża Sery 2 Mozzarella \(MOZ-3\) 10 kg 2 x 5 kg Inne 3 Kubki 0 szt/)
  expect(text).toContain('Ewa (Sprzedawca) - 06.01 13:05 Będziemy o 7.')
})

// Three places fit one upright table; fourteen turn the sheet and need two tables.
it.each([3, 14])('sums a day for %i places', async (number) => {
  const branches = Array.from({ length: number }, (_, place) => ({
    id: `${place}`,
    name: `Piec na Rynku ${place + 1}`,
  }))
  // This category is the only one and bears the name for the rest, so its heading must not appear.
  const item = { productName: 'Mozzarella', sku: 'MOZ-3', unit: 'kg', categoryName: 'Inne', packageSize: 7.5 }
  const branchQtys = Object.fromEntries(branches.map(({ id }) => [id, 2.5]))
  const categories = [{ name: 'Inne', items: [{ ...item, totalQty: number * 2.5, branchQtys }] }]
  const text = await read(await exportDailyPackingReportPdf('Latteria', '2027-01-07', branches, categories))
  expect(text).toContain('Data dostawy: czwartek, 7 stycznia 2027')
  expect(text).not.toContain('Inne')
  // The 2.5 of each place stands once in the product's row and once in the totals, which makes 6
  // for three places and 28 for fourteen. The day's sums, 7.5 and 35, do not match the pattern.
  expect(text.match(/ 2\.5\b/g)).toHaveLength(number * 2)
})
