// @vitest-environment node
import { readFileSync } from 'node:fs'
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs'
import { expect, test, vi } from 'vitest'
import { generateUpoPdf, type ReceivedInvoice } from './generateUpoPdf'
import { generateOfficialInvoicePdfBlob, generateOfficialUpoPdfBlob } from './officialKsefPdf'

// What the drawing code fetches by a path such as '/name' is read from the public folder instead,
// so no server is needed. The path is relative to the working directory, so the tests must start
// from the root of the project.
vi.stubGlobal('fetch', async (address: string) => new Response(readFileSync(`public${address}`)))

/** The text of the whole document, as a reader copies it. */
async function read(pdf: Blob | null): Promise<string> {
  // A missing PDF fails here at once. Verbosity 0 keeps the reader's warnings out of the test
  // output.
  const file = await getDocument({ data: new Uint8Array(await pdf!.arrayBuffer()), verbosity: 0 }).promise
  // The pages are read side by side, but Promise.all returns them in page order. Pieces without
  // `str` carry no text and count as empty.
  const pages = Array.from({ length: file.numPages }, async (_, index) => {
    const { items } = await (await file.getPage(index + 1)).getTextContent()
    return items.map((piece) => ('str' in piece ? piece.str : '')).join(' ')
  })
  // Line breaks and gaps between cells become single spaces, so an expected text may run across
  // several cells or lines.
  return (await Promise.all(pages)).join(' ').replace(/\s+/g, ' ')
}

/**
 * The smallest invoice that the cases share; `fa` adds what each is about. The buyer has an EU
 * number instead of a NIP and no name, which exercises the other branch of the party block.
 */
const invoice = (fa: string) =>
  `<Faktura><Podmiot1><DaneIdentyfikacyjne><NIP>5265877635</NIP><Nazwa>Młyn pod Sową</Nazwa></DaneIdentyfikacyjne></Podmiot1>
  <Podmiot2><DaneIdentyfikacyjne><KodUE>DE</KodUE><NrVatUE>123456789</NrVatUE></DaneIdentyfikacyjne></Podmiot2>
  <Fa><P_1>2027-01-15</P_1><P_2>FV 1</P_2>${fa}</Fa></Faktura>`

// Each case gives its name, the elements put into `Fa`, and texts that must appear in the print.
// The figures agree with each other: -10.00 and -2.30 make -12.30, and 1230 with a deposit of 5
// makes 1235. In the last case the rate of exchange stands on the line of the invoice, yet is
// expected among the details.
test.each([
  [
    'a correction, before and after',
    `<P_13_1>-10.00</P_13_1><P_14_1>-2.30</P_14_1><P_15>-12.30</P_15><RodzajFaktury>KOR</RodzajFaktury>
    <PrzyczynaKorekty>Zwrot</PrzyczynaKorekty><DaneFaKorygowanej><NrFaKorygowanej>FV 0</NrFaKorygowanej></DaneFaKorygowanej>
    <FaWiersz><P_7>Mąka</P_7><P_8B>2</P_8B><P_9A>11</P_9A><P_10>2</P_10><P_11>20</P_11><P_12>23</P_12><StanPrzed>1</StanPrzed></FaWiersz>
    <FaWiersz><P_7>Mąka</P_7><P_8B>1</P_8B><P_9A>10</P_9A><P_11>10</P_11><P_12>23</P_12></FaWiersz>`,
    [
      'Faktura korygująca FV 1',
      'Nr: FV 0 Przyczyna: Zwrot',
      'Mąka Rabat: 2.00 przed korektą',
      'DO ZAPŁATY: -12.30 PLN',
    ],
  ],
  [
    'deposits on top, and no exemption',
    `<KodWaluty>EUR</KodWaluty><P_13_1>1000</P_13_1><P_14_1>230</P_14_1><P_15>1230</P_15>
    <Adnotacje><Zwolnienie><P_19N>1</P_19N></Zwolnienie></Adnotacje>
    <Rozliczenie><Obciazenia><Kwota>5</Kwota><Powod>Kaucja</Powod></Obciazenia><DoZaplaty>1235</DoZaplaty></Rozliczenie>`,
    ['23% 1 000.00 230.00 1 230.00', 'Kaucja +5.00', 'Kwota brutto: 1 230.00 EUR', '1 235.00 EUR', '(P_19N) Nie'],
  ],
  [
    'what the law has it say',
    `<KodWaluty>EUR</KodWaluty><P_13_11>100</P_13_11><P_15>100</P_15>
    <Adnotacje><Zwolnienie><P_19>1</P_19><P_19A>art. 113 ust. 1</P_19A></Zwolnienie>
    <PMarzy><P_PMarzy>1</P_PMarzy><P_PMarzy_3_1>1</P_PMarzy_3_1></PMarzy></Adnotacje>
    <FakturaZaliczkowa><NrFaZaliczkowej>ZAL 7</NrFaZaliczkowej></FakturaZaliczkowa>
    <FaWiersz><P_7>Piec</P_7><P_8B>1</P_8B><P_9B>100</P_9B><P_11A>100</P_11A><KursWaluty>4.25</KursWaluty></FaWiersz>`,
    [
      'VAT ID: DE123456789',
      'FAKTURY ZALICZKOWE ZAL 7',
      'Kurs waluty: 4.25 PLN',
      'marża 0.00 100.00',
      'Podstawa zwolnienia (P_19) art. 113 ust. 1',
      'towary używane',
    ],
  ],
])('an invoice is drawn from its document: %s', async (_, fa, texts) => {
  // Number and address are the same for each case, so the check below also covers the heading and
  // the verification block.
  const pdf = await generateOfficialInvoicePdfBlob(invoice(fa), { nrKSeF: '526-1', qrCode: 'https://qr.example/1' })
  const text = await read(pdf)
  for (const part of [...texts, 'KSeF: 526-1', 'https://qr.example/1']) expect(text).toContain(part)
})

test('the code stands on the sheet of the invoice while there is room, and large numbers on one line', async () => {
  // 10000 pieces at 0.0125 make 125, and eight such lines make the net total of 1000. The price
  // must keep its four decimals, and the unit 'szt' is expected although the line names none.
  const line =
    '<FaWiersz><P_7>Serwetki</P_7><P_8B>10000</P_8B><P_9A>0.0125</P_9A><P_11>125</P_11><P_12>23</P_12></FaWiersz>'
  // All five flags say '2', printed as 'Nie'. Such short values get the table with two pairs in a
  // row, which takes less height.
  const flags = ['P_16', 'P_17', 'P_18', 'P_18A', 'P_23'].map((name) => `<${name}>2</${name}>`).join('')
  const xml = invoice(
    `<P_13_1>1000</P_13_1><P_14_1>230</P_14_1><P_15>1230</P_15><Adnotacje>${flags}</Adnotacje>${line.repeat(8)}`,
  )
  const text = await read(
    await generateOfficialInvoicePdfBlob(xml, { nrKSeF: '526-1', qrCode: 'https://qr.example/1' }),
  )
  // 'Strona 1 z 1' is the proof that code, table and annotations together fit on one sheet.
  for (const part of [
    '8 Serwetki szt 10 000 0.0125 125.00',
    'P_18A (mechanizm podzielonej płatności) Nie',
    'Strona 1 z 1',
  ])
    expect(text).toContain(part)
})

test('a receipt says when KSeF has taken the invoice in; what is none is refused', async () => {
  // The prefix and the attribute must not keep an element from being found. Half past eleven at
  // night in UTC is already half past midnight of the next day in Poland, as winter time is one
  // hour ahead, so both date and hour are put to the test.
  const upo = `<x:Potwierdzenie><x:NumerReferencyjnySesji>SO-1</x:NumerReferencyjnySesji><x:Dokument>
    <x:NumerKSeFDokumentu a="1">526-1</x:NumerKSeFDokumentu><x:DataNadaniaNumeruKSeF>2027-01-15T23:30:00Z</x:DataNadaniaNumeruKSeF>
    </x:Dokument></x:Potwierdzenie>`
  // The stored KSeF number differs from the one in the XML on purpose: 526-1 must win while there
  // is XML, and 526-0 may appear only without it.
  const stored = { invoice_number: 'FV 1', ksef_reference_number: 'EE-1', ksef_invoice_reference: '526-0' }
  const own = await read(await generateUpoPdf(stored as ReceivedInvoice, upo))
  // Both kinds of receipt must show the same facts, the signed one and the plain one.
  for (const text of [await read(await generateOfficialUpoPdfBlob(upo)), own])
    for (const part of ['526-1', '16.01.2027 00:30:00', 'SO-1']) expect(text).toContain(part)
  expect(await read(await generateUpoPdf(stored as ReceivedInvoice))).toContain('Numer KSeF 526-0')
  // Each refusal is told apart by a word of its message, so a failure for some other reason does
  // not pass.
  await expect(generateOfficialUpoPdfBlob('<html/>')).rejects.toThrow('UPO')
  await expect(generateOfficialInvoicePdfBlob('<html/>', { nrKSeF: '' })).rejects.toThrow('faktura')
})
