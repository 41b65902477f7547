// @vitest-environment node
import { readFileSync, writeFileSync } from 'node:fs'
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs'
import { expect, test, vi } from 'vitest'
import type { Movement } from '../registers/records'
import { cashDocument, cashReport } from './cashPapers'

// Whatever is fetched by a path while a paper is written is read from `public`, as node has no
// page address that such a path could be resolved against.
vi.stubGlobal('fetch', async (address: string) => new Response(readFileSync(`public${address}`)))

/**
 * The changes are spread last, so they win over the defaults. The cast lets the tests leave out
 * fields of a movement that are not listed here.
 */
const movement = (change: Partial<Movement> = {}): Movement =>
  ({
    transaction_id: '1a2b3c4d-0000-4000-8000-000000000000',
    transaction_type: 'receipt',
    transaction_date: '2027-03-05',
    amount: 500,
    description: 'Zaliczka na przyjęcie, źródło: Łódź',
    category: null,
    notes: null,
    creator_name: null,
    ...change,
  }) as Movement
/**
 * The two spaces in the name are deliberate: the report's file name must have a single underscore
 * there.
 */
const register = { name: 'Kasa  główna', current_balance: 6812.4, branches: { name: 'Piec na Lipowej' } }

/** The text of each page, as a reader copies it. */
async function read({ bytes }: { bytes: Uint8Array }): Promise<string[]> {
  // With KEEP set to a folder, each paper is also written there to be looked at, named by its
  // length in bytes.
  if (process.env.KEEP) writeFileSync(`${process.env.KEEP}/${bytes.length}.pdf`, bytes)
  // pdf.js may take over the buffer it is given, so it gets a copy.
  const pdf = await getDocument({ data: new Uint8Array(bytes), verbosity: 0 }).promise
  return Promise.all(
    Array.from({ length: pdf.numPages }, async (_, index) => {
      // Pages count from 1 in pdf.js.
      const { items } = await (await pdf.getPage(index + 1)).getTextContent()
      return items
        .map((piece) => ('str' in piece ? piece.str : ''))
        .join(' ')
        .replace(/\s+/g, ' ')
    }),
  )
}

// A single page is expected. The default movement has neither category nor remarks, so the
// signatures must follow the description directly, without empty labels.
test('a cash document says what was received or paid, by whom and for what', async () => {
  const receipt = await cashDocument(movement(), register)
  expect(receipt.name).toBe('KP_2027-03-05_1a2b3c4d.pdf')
  const [page, ...more] = await read(receipt)
  expect(more).toEqual([])
  for (const text of [
    'KASA PRZYJĘŁA Dokument KP Nr dokumentu: KP/1A2B3C4D',
    'Data: 05.03.2027 Oddział: Piec na Lipowej',
    'Przyjęto kwotę: 500.00 zł Tytułem: Zaliczka na przyjęcie, źródło: Łódź Wystawił(a) Wpłacający Sporządzono: System',
  ])
    expect(page).toContain(text)

  const payment = { transaction_type: 'expense', category: 'Wydatek', notes: 'Reszta jutro', creator_name: 'Iga Żak' }
  const [paid] = await read(await cashDocument(movement(payment), register))
  expect(paid).toContain('KASA WYDAŁA Dokument KW')
  expect(paid).toMatch(/Kategoria: Wydatek Uwagi: Reszta jutro Wystawił\(a\) Otrzymujący Sporządzono: Iga Żak/)
})

test('a cash report adds up the movements on the screen', async () => {
  // Days run back from 28 to 9 March. Ten incomes of 0.1 make 1.00 and ten payments of 20.2 make
  // 202.00, so the difference is -201.00.
  const movements = Array.from({ length: 20 }, (_, index) =>
    movement({
      transaction_type: index % 2 ? 'income' : 'payment',
      transaction_date: `2027-03-${String(28 - index).padStart(2, '0')}`,
      amount: index % 2 ? 0.1 : 20.2,
      category: 'Przelew miedzy kasami',
    }),
  )
  const report = await cashReport(movements, register, {})
  expect(report.name).toBe('Raport_Kasa_główna_2027-03-09_2027-03-28.pdf')
  const [page, ...more] = await read(report)
  expect(more).toEqual([])
  expect(page).toContain('Okres: 2027-03-09 - 2027-03-28')
  expect(page).toMatch(
    /Suma wpłat \(KP\): 1\.00 zł .*202\.00 zł .*-201\.00 zł .*transakcji: 20 .*Saldo końcowe: 6812\.40 zł/,
  )
  expect(page).toContain('28.03.2027 KW Zaliczka na przyjęcie, źródło: Łódź Przelew między -20.20 zł')

  // A given period replaces the dates of the movements, and 310 replaces the register's 6812.40.
  const month = { from: '2027-03-01', to: '2027-03-31' }
  const [past] = await read(await cashReport([movement()], register, month, 310))
  expect(past).toMatch(/Okres: 2027-03-01 - 2027-03-31 .*Saldo końcowe: 310\.00 zł/)

  // The expenses add up to 0.30000000000000004 in floating point, so the difference from 0.3 is a
  // tiny negative number, which must not be printed as -0.00. The expense of -5 must read +5.00,
  // without a doubled sign.
  const even = [
    movement({ amount: 0.3 }),
    ...[5, -5, 0.1, 0.2].map((amount) => movement({ transaction_type: 'expense', amount })),
  ]
  const [settled] = await read(await cashReport(even, register, {}))
  expect(settled).toContain(' 0.00 zł')
  expect(settled).not.toMatch(/-0\.00|--/)
  expect(settled).toContain('+5.00 zł')
})
