// @vitest-environment node
import { readFileSync } from 'node:fs'
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs'
import { afterEach, expect, test, vi } from 'vitest'
import { generateInvoicePdf } from './invoicePdf'
import type { InvoiceDocument } from './invoiceDocument'

/**
 * Serves the real font from the `public` folder: '/fonts/Roboto-Regular.ttf' is read from
 * 'public/fonts/Roboto-Regular.ttf', relative to the folder in which the tests are started.
 */
const font = (address: string) => new Response(readFileSync(`public${address}`))
const network = vi.fn<(address: string) => Promise<Response>>()
// Stands in for `fetch` in the whole file, so requests for fonts can be answered, refused and
// counted.
vi.stubGlobal('fetch', network)
// Drops the answers as well as the recorded calls, so each test has to say anew how the network
// behaves.
afterEach(() => network.mockReset())

/**
 * One piece by default, which is why the net price equals the net amount. `more` is spread last
 * and can replace any of the values, the quantity included.
 */
const item = (name: string, vat_rate: string, amount_net: number, amount_vat: number, more: object = {}) => ({
  name,
  vat_rate,
  unit: 'szt.',
  quantity: 1,
  price_net: amount_net,
  amount_net,
  amount_vat,
  amount_gross: amount_net + amount_vat,
  before_correction: false,
  ...more,
})

/**
 * A change replaces whole fields: new `items` stand instead of the three lines, while the sums
 * stay unless they are changed too. The cast lets the tests leave out fields that they do not
 * need.
 */
const invoice = (change: object = {}) =>
  ({
    invoice_type: 'VAT',
    invoice_number: 'FV/K1/2027/01/007',
    invoice_date: '2027-01-02',
    sale_date: '2027-01-01',
    due_date: '2027-01-09',
    currency_code: 'PLN',
    payment_method: '6',
    payment_status: 'paid',
    amount_net: 1300,
    amount_vat: 239,
    amount_gross: 1539,
    deposit_amount: 0,
    amount_credited: 0,
    seller_name: 'Trzy Piece',
    buyer_name: 'Młyn Źdźbło',
    buyer_nip: '5252248481',
    buyer_city: 'Łódź',
    buyer_postal_code: '90-001',
    branch: { company_bank_account: '12114020040000300201355387' },
    advances: [],
    notes: 'Stały klient, rabat do marca',
    items: [item('Żurek', 'zw', 100, 0), item('Wino', '23', 1000, 230), item('Pierogi', '8', 200, 16)],
    ...change,
  }) as unknown as InvoiceDocument

/** The text of each page, as a reader copies it. */
async function read(change?: object): Promise<string[]> {
  // Makes the document and opens it again with pdf.js, so the tests check what can be read from
  // the finished file, not how it was described. Verbosity 0 keeps warnings out of the test
  // output.
  const { promise } = getDocument({ data: new Uint8Array((await generateInvoicePdf(invoice(change)))!), verbosity: 0 })
  const pdf = await promise
  // Pages of pdf.js are counted from 1. They are read side by side, and `Promise.all` below
  // returns them in page order.
  const pages = Array.from({ length: pdf.numPages }, async (_, index) => {
    const { items } = await (await pdf.getPage(index + 1)).getTextContent()
    // Not every piece of content carries text, hence the check for `str`. Runs of white space,
    // non-breaking spaces included, become one space, so the expected texts can be written with
    // plain single spaces.
    return items
      .map((piece) => ('str' in piece ? piece.str : ''))
      .join(' ')
      .replace(/\s+/g, ' ')
  })
  return Promise.all(pages)
}

// Has to be the first test that makes a document: once the typeface has come it is kept, and the
// failures tried here would no longer occur.
test('no paper is made that nobody could read: it asks for the typeface until that has come', async () => {
  // Two ways to fail: an answer with an error status, and no answer at all. They are functions so
  // that the rejection arises only when it is asked for.
  for (const answer of [async () => new Response('', { status: 404 }), () => Promise.reject(new Error('no network'))]) {
    network.mockImplementation(answer)
    await expect(read()).rejects.toThrow('Sprawdź sieć albo odśwież stronę')
  }
  network.mockImplementation(async (address) => font(address))
  // The second round must succeed without asking for the typeface again.
  for (let tries = 0; tries < 2; tries++) expect((await read())[0]).toContain('Młyn Źdźbło')
  // Four documents were asked for, but there are three requests: one for each failure, which must
  // not be remembered, and one for the first success.
  expect(network.mock.calls.filter(([address]) => address === '/fonts/Roboto-Regular.ttf')).toHaveLength(3)
})

test('an invoice names both sides, its lines, its rates and what is to be paid', async () => {
  const [page] = await read()
  // Each text spans neighbouring pieces, so the order is checked too. The lines carry 0 + 230 + 16
  // = 246 of VAT while the invoice says 239; the expected total of 239.00 proves that it is taken
  // from the invoice and not added up.
  for (const text of [
    'Młyn Źdźbło NIP: 5252248481 90-001 Łódź',
    'Data wystawienia: 02.01.2027 Data sprzedaży: 01.01.2027 Termin płatności: 09.01.2027',
    '1 Żurek szt. 1 100.00 100.00 zw. 0.00 100.00 2 Wino szt. 1 1 000.00 1 000.00 23% 230.00 1 230.00',
    // rates by their height, and under them the invoice's own sums
    '1 8% 200.00 16.00 216.00 2 23% 1 000.00 230.00 1 230.00 3 zwolniona 100.00 0.00 100.00 RAZEM 1 300.00 239.00 1 539.00',
    'DO ZAPŁATY: 1 539.00 PLN',
    'Forma: Przelew | Status: Zapłacono Rachunek bankowy: 12 1140 2004 0000 3002 0135 5387',
    'Strona 1 z 1',
  ])
    expect(page).toContain(text)
  // what the seller has noted for himself stays with him
  expect(page).not.toMatch(/ADNOTACJE|KAUCJA|KORYGUJĄCA|KSeF|undefined|null|Stały klient/)
})

// Each case gives a name, the fields changed in the base invoice and the texts expected on the
// first page. The numbers belong together: deposits of 10 and 5 raise 1539 to 1554; the corrected
// wine goes from 1230 to 1107, hence -123; a final invoice of 1080 less an advance of 324 leaves
// 756; 39 paid of 1539 leaves 1500; two pieces at 615 gross make 1230; and 32 gross at 8% is
// 29.62962963 net, printed as 29.63.
test.each<[string, object, string[]]>([
  [
    'a private buyer with deposits',
    {
      buyer_name: 'Jan Gęś',
      buyer_nip: null,
      fp: true,
      deposit_amount: 15,
      deposit_items: [{ amount: 10 }, { amount: 5 }],
    },
    ['Jan Gęś 90-001', 'Kaucja 10.00 PLN', 'DO ZAPŁATY: 1 554.00 PLN', 'FP (faktura do paragonu): Tak'],
  ],
  [
    'a correction',
    {
      invoice_type: 'KOR',
      corrected_invoice_number: 'FV/1',
      corrected_invoice_date: '2026-12-30',
      correction_reason: 'Zwrot',
      items: [
        item('Wino', '23', 1000, 230, { before_correction: true }),
        item('Wino', '23', 900, 207, { rabat_kwota: 100 }),
      ],
      amount_net: -100,
      amount_vat: -23,
      amount_gross: -123,
    },
    [
      'FAKTURA KORYGUJĄCA',
      'Nr: FV/1 z dnia 30.12.2026 Przyczyna: Zwrot',
      '1 Wino szt. 1 1 000.00 1 000.00 23% 230.00 1 230.00 PO KOREKCIE',
      '1 Wino Rabat: 100.00 szt. 1 900.00 900.00 23% 207.00 1 107.00 RÓŻNICA',
      'RAZEM -100.00 -23.00 -123.00 KWOTA ZMNIEJSZENIA: 123.00 PLN Podpis',
    ],
  ],
  [
    'a final invoice',
    {
      invoice_type: 'ROZ',
      items: [item('Wesele', '8', 1000, 80)],
      advances: [
        {
          invoice_number: 'ZAL/1',
          ksef_number: '525-1',
          vat_rate: '8',
          amount_net: 300,
          amount_vat: 24,
          amount_gross: 324,
        },
      ],
      amount_net: 700,
      amount_vat: 56,
      amount_gross: 756,
    },
    ['ZAL/1 (KSeF: 525-1) 300.00 24.00 324.00', '1 8% 700.00 56.00 756.00 RAZEM', 'DO ZAPŁATY: 756.00 PLN'],
  ],
  [
    'a part paid in another currency',
    {
      currency_code: 'EUR',
      exchange_rate: 4.3,
      exchange_rate_day: '2026-12-31',
      payment_status: 'partial',
      amount_paid: 39,
      amount_remaining: 1500,
    },
    ['Podatek w PLN', 'Wpłacono: 39.00 EUR | Pozostało: 1 500.00 EUR', '1 EUR = 4.3000 PLN (31.12.2026, NBP)'],
  ],
  [
    'a margin, which is taxed inside the price',
    {
      annotations: ['margin'],
      margin_procedure_type: 'P_PMarzy_3_1',
      items: [item('Piec', '23', 1000, 230, { quantity: 2, price_gross: 615 })],
    },
    ['Ilość Cena Wartość 1 Piec szt. 2 615.00 1 230.00 DO ZAPŁATY', 'Towary używane'],
  ],
  [
    'quantities and prices as they are, and those worked out from a gross price in grosz',
    {
      items: [
        item('Schab', '5', 96.15, 4.81, { quantity: 3.205, price_net: 30 }),
        item('Serwetki', '23', 125, 28.75, { quantity: 10000, price_net: 0.0125 }),
        item('Pizza', '8', 29.63, 2.37, { price_net: 29.62962963, price_gross: 32 }),
      ],
    },
    ['Schab szt. 3.205 30.00 96.15', 'Serwetki szt. 10 000 0.0125 125.00', 'Pizza szt. 1 29.63 29.63'],
  ],
  [
    'an invoice that KSeF has',
    { ksef_invoice_reference: '525-1', ksef_reference_number: 'SE-1', ksef_verification_url: 'https://ksef.example/1' },
    ['KSeF: 525-1', '525-1 Zeskanuj, aby zweryfikować w KSeF'],
  ],
  [
    'an invoice handed out before KSeF has given its number',
    { ksef_reference_number: 'SE-1', ksef_verification_url: 'https://ksef.example/1' },
    ['OFFLINE Zeskanuj, aby zweryfikować w KSeF'],
  ],
])('%s', async (_, change, texts) => {
  // Set again after the reset, so that a case also works when it is run on its own.
  network.mockImplementation(async (address) => font(address))
  // Only the first page is looked at, so a case has to fit on it.
  const [page] = await read(change)
  for (const text of texts) expect(page).toContain(text)
})

// Sixty lines are more than one page holds, which puts the page break inside the table.
test('a long invoice goes on under the same head, and is signed once', async () => {
  network.mockImplementation(async (address) => font(address))
  const pages = await read({
    items: Array.from({ length: 60 }, (_, index) => item(`Danie ${index + 1}.`, '8', 10, 0.8)),
  })
  expect(pages.length).toBeGreaterThan(1)
  // Exactly two, so the lines must fit on two pages, and the second repeats the head of the table.
  expect(pages.filter((page) => page.includes('Nazwa towaru lub usługi'))).toHaveLength(2)
  // No line may be lost or printed twice at the page break.
  expect(pages.join(' ').match(/Danie \d+\./g)).toHaveLength(60)
  // Compares with a list of the last page alone, so signatures on an earlier page fail as much as
  // missing ones.
  expect(pages.filter((page) => page.includes('Podpis'))).toEqual([pages.at(-1)])
  expect(pages.at(-1)).toContain(`Strona ${pages.length} z ${pages.length}`)
})
