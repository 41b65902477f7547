/*
 * Draws an invoice as a column of sections, each a function from the parsed document to a list of
 * PDF content. A section with nothing to say returns an empty list and so leaves neither caption
 * nor gap. writeKsefInvoice fixes their order, hands the same document, parts and font to each,
 * and passes the result to writePaper. Payment and register data have two possible places: beside
 * the verification code when there is one, otherwise in the plain flow.
 */
import {
  ensureRoom,
  fitted,
  mm,
  paperAmount,
  type PaperParts,
  paperPrice,
  paperQuantity,
  type PdfContent,
  type PdfFont,
  qrCode,
  writePaper,
} from '@/core/documents'
import {
  formatBankAccount,
  formatKsefFlag,
  getKsefInvoiceTypeLabel,
  getKsefPaymentFormLabel,
  getKsefSubjectRoleLabel,
  getKsefVatRateLabel,
} from '../reader/labels'
import type { KsefSubject, ParsedKsefInvoice } from '../reader/parsedInvoice'
import { eitherFlag, membersOf, ratesOf, settledParts, taxed, totalOf } from './content'

/**
 * The font is needed where column widths depend on the texts, as in `items`; the other sections
 * leave the argument out.
 */
type Section = (invoice: ParsedKsefInvoice, parts: PaperParts, font: PdfFont) => PdfContent[]

/**
 * Drops both false and empty text, and tells the compiler that what remains is a string.
 */
const isLine = (line: string | false): line is string => Boolean(line)
/**
 * Entries without a value vanish with their name: [['KRS', '123'], ['BDO', '']] gives just 'KRS:
 * 123'.
 */
const linesOf = (entries: (readonly [name: string, value: string])[]) =>
  entries.filter(([, value]) => value).map(([name, value]) => `${name}: ${value}`)

/**
 * At most one identifier is printed: the NIP wins over the VAT ID, and the remark that there is
 * none appears only when both are missing and the document says so. The country is named only when
 * it is not Poland.
 */
function partyOf(role: string, subject: KsefSubject) {
  const { nip, vatId, brakId, country, addressLine1, addressLine2, clientNumber } = subject
  return {
    role,
    name: subject.name || '-',
    lines: [
      nip ? `NIP: ${nip}` : vatId ? `VAT ID: ${vatId}` : brakId && 'Brak identyfikatora',
      [addressLine1, addressLine2].filter(Boolean).join(', '),
      country !== 'PL' && `Kraj: ${country}`,
      clientNumber && `Nr klienta: ${clientNumber}`,
    ].filter(isLine),
  }
}

/**
 * Seller and buyer share one block, while each third party gets a block of its own below them,
 * under the label of its role.
 */
const parties: Section = ({ seller, buyer, thirdParties }, parts) => [
  parts.parties([partyOf('SPRZEDAWCA', seller), partyOf('NABYWCA', buyer)]),
  ...thirdParties.map((other) => parts.parties([partyOf(getKsefSubjectRoleLabel(other.rola).toUpperCase(), other)])),
]

/**
 * The reason of the correction is enough to print this section, even when no corrected invoice is
 * named.
 */
const corrected: Section = ({ invoice }, { caption }) => {
  // Date and KSeF number join the line only when known: 'Nr: FV 0 z dnia 2027-01-10 (KSeF:
  // 526-0)', or merely 'Nr: FV 0'.
  const lines = [
    ...invoice.corrected.map(({ number, ksefNumber, date }) =>
      [`Nr: ${number}`, date && `z dnia ${date}`, ksefNumber && `(KSeF: ${ksefNumber})`].filter(Boolean).join(' '),
    ),
    ...linesOf([['Przyczyna', invoice.correctionReason]]),
  ]
  if (lines.length === 0) return []
  return [caption('FAKTURA KORYGUJĄCA DO'), { stack: lines, fontSize: 9, margin: [0, 0, 0, mm(6)] }]
}

const advances: Section = ({ invoice }, { caption }) =>
  invoice.advances.length
    ? [caption('FAKTURY ZALICZKOWE'), { stack: invoice.advances, fontSize: 9, margin: [0, 0, 0, mm(6)] }]
    : []

const details: Section = ({ invoice }, { caption, framed, facts }) => {
  // A rate is shown only beside a foreign currency, so for PLN it stays empty and is filtered out
  // below. With only one end of the period known, that date stands alone, without a dash.
  const entries: (readonly [string, string])[] = [
    ['Data wystawienia', invoice.invoiceDate],
    ['Data sprzedaży', invoice.saleDate],
    ['Waluta', invoice.currency],
    ['Kurs waluty', invoice.currency !== 'PLN' && invoice.exchangeRate ? `${invoice.exchangeRate} PLN` : ''],
    ['Okres fakturowania', [invoice.periodFrom, invoice.periodTo].filter(Boolean).join(' - ')],
    ['Miejsce wystawienia', invoice.placeOfIssue],
  ]
  const known = entries.filter(([, value]) => value).map(([name, value]) => [`${name}:`, value] as const)
  return [caption('SZCZEGÓŁY FAKTURY'), framed(facts(known, 0))]
}

const items: Section = ({ lineItems }, { caption, rows }, font) => {
  const lines = lineItems.map((line, index) => {
    // VAT and gross come from `taxed`, since a line may be given by its net or by its gross
    // amount.
    const { vat, gross } = taxed(line)
    // The cells follow the order of `columns` below, so a change to one needs the same change in
    // the other. Discount and the mark of a line before correction go under the description, on
    // lines of their own; a discount of zero is left out.
    return [
      String(index + 1),
      [line.description, line.discount && `Rabat: ${paperAmount(line.discount)}`, line.isBefore && 'przed korektą']
        .filter(Boolean)
        .join('\n'),
      line.unit,
      paperQuantity(line.quantity),
      paperPrice(line.unitPriceNet),
      paperAmount(line.lineNetAmount),
      getKsefVatRateLabel(line.vatRate),
      paperAmount(vat),
      paperAmount(gross),
    ]
  })
  // Columns without a width are left to `fitted`, which gets the finished texts and the font. That
  // is why the lines are formed before the columns.
  const columns = [
    { title: 'Lp.', width: 5 },
    { title: 'Nazwa towaru lub usługi' },
    { title: 'Jm.', width: 8 },
    { title: 'Ilość', money: true },
    { title: 'Cena netto', money: true },
    { title: 'Wartość netto', money: true },
    { title: 'Stawka VAT', money: true },
    { title: 'Kwota VAT', money: true },
    { title: 'Wartość brutto', money: true },
  ]
  return [caption('POZYCJE FAKTURY', 30), rows(fitted(font, columns, lines), lines)]
}

const rates: Section = ({ invoice }, { caption, rows }) => {
  const sums = ratesOf(invoice)
  if (sums.length === 0) return []
  // Only net and VAT of this sum are printed. The gross in the last row is the total that the
  // document itself states, so it agrees with the amount due section.
  const total = totalOf(sums)
  return [
    caption('PODSUMOWANIE STAWEK PODATKU VAT', 30),
    rows(
      [
        { title: 'Lp.', width: 8 },
        { title: 'Stawka podatku' },
        { title: 'Kwota netto', width: 32, money: true },
        { title: 'Kwota podatku', width: 32, money: true },
        { title: 'Kwota brutto', width: 32, money: true },
      ],
      sums.map(({ rate, net, vat, gross }, index) => [
        String(index + 1),
        rate === 'zw' ? 'zwolnione' : rate,
        ...[net, vat, gross].map(paperAmount),
      ]),
      ['', 'RAZEM', ...[total.net, total.vat, invoice.grossTotal].map(paperAmount)],
    ),
  ]
}

const settlement: Section = (document, { caption, rows }) => {
  const settled = settledParts(document)
  if (settled.length === 0) return []
  // The assertion holds as long as settledParts gives an empty list for a document without a
  // settlement; the return above depends on that.
  const { totalCharges, totalDeductions } = document.settlement!
  // The sign is written apart from the amount so that additions show a plus: 5 becomes '+5.00' and
  // -3 becomes '-3.00'. The sum row, which appears only from two parts on, has no plus.
  const signed = (amount: number) => (amount < 0 ? '-' : '+') + paperAmount(Math.abs(amount))
  return [
    caption('ROZLICZENIE (KAUCJE / OPŁATY DODATKOWE)', 30),
    rows(
      [{ title: 'Opis' }, { title: 'Kwota', width: 32, money: true }],
      settled.map(({ reason, amount }) => [reason, signed(amount)]),
      settled.length > 1 ? ['SUMA', paperAmount(totalCharges - totalDeductions)] : undefined,
    ),
  ]
}

/**
 * When the amount due equals the gross total, one figure is enough. Otherwise the way to it is
 * shown: with a gross of 1230 and a deposit of 5, 'DO ZAPŁATY' says 1 235.00 and the gross of 1
 * 230.00 stands with it. An amount to settle of zero is left out.
 */
const due: Section = ({ invoice, settlement: settled }, { sum }) => [
  ensureRoom(20),
  sum(
    'DO ZAPŁATY:',
    paperAmount(invoice.amountDue),
    invoice.currency,
    invoice.amountDue === invoice.grossTotal
      ? []
      : [
          ['Kwota brutto:', `${paperAmount(invoice.grossTotal)} ${invoice.currency}`],
          ...(settled?.amountToSettle
            ? [['Do rozliczenia:', `${paperAmount(settled.amountToSettle)} ${invoice.currency}`] as const]
            : []),
        ],
  ),
]

const payment: Section = ({ payment: said }, { caption }) => {
  const { zaplacono, dataZaplaty, deadline, form, bankAccount, swift, description } = said
  // Only the codes '1' and '2' say something; any other value gives empty text, and linesOf then
  // drops the status. An empty date adds no brackets.
  const status =
    zaplacono === '1' ? `Zapłacono${dataZaplaty && ` (${dataZaplaty})`}` : zaplacono === '2' ? 'Brak zapłaty' : ''
  // The free description is printed only when there is no code for the form of payment, and SWIFT
  // only together with an account.
  const lines = linesOf([
    ['Status', status],
    ['Forma płatności', form ? getKsefPaymentFormLabel(form) : description],
    ['Termin płatności', deadline],
    ['Rachunek bankowy', bankAccount && formatBankAccount(bankAccount)],
    ['SWIFT/BIC', bankAccount && swift],
  ])
  return lines.length ? [caption('PŁATNOŚĆ'), { stack: lines, fontSize: 9, margin: [0, 0, 0, mm(6)] }] : []
}

const annotations: Section = ({ adnotacje: says }, { caption, rows }) => {
  // A flag that the document leaves out stays empty and gets no row, which differs from a flag
  // that says 'Nie'. The kind of margin, when known, takes the place of a mere yes or no.
  const entries: (readonly [string, string])[] = [
    ['P_16 (metoda kasowa)', says.p16 && formatKsefFlag(says.p16)],
    ['P_17 (samofakturowanie)', says.p17 && formatKsefFlag(says.p17)],
    ['P_18 (odwrotne obciążenie)', says.p18 && formatKsefFlag(says.p18)],
    ['P_18A (mechanizm podzielonej płatności)', says.p18a && formatKsefFlag(says.p18a)],
    ['Zwolnienie z VAT (P_19N)', eitherFlag(says.p19, says.p19n) ?? ''],
    ['Podstawa zwolnienia (P_19)', says.exemptionBasis],
    ['P_23 (WDT/świadczenie usług)', says.p23 && formatKsefFlag(says.p23)],
    ['Procedura marży (P_PMarzyN)', says.marginKind || (eitherFlag(says.pMarzy, says.pMarzyN) ?? '')],
  ]
  const known = entries.filter(([, value]) => value)
  if (known.length === 0) return []
  const [label, value] = [{ title: 'Adnotacja' }, { title: 'Wartość', width: 80, money: true }]
  // words need their own line, a mere yes or no stands beside another one
  if (known.some(([, said]) => said.length > 3))
    return [
      caption('ADNOTACJE', 30),
      rows(
        [label, value],
        known.map(([...row]) => row),
      ),
    ]
  // The list runs down the left half and goes on in the right one. With five entries half is 3, so
  // the rows pair 1 with 4 and 2 with 5, and 3 gets two blank cells to keep four in each row.
  const half = Math.ceil(known.length / 2)
  // Both pairs use the same two widths, so the halves line up: 63 and 20, twice.
  const [name, flag] = [
    { ...label, width: 63 },
    { title: value.title, width: 20 },
  ]
  return [
    caption('ADNOTACJE', 30),
    rows(
      [name, flag, name, flag],
      known.slice(0, half).map((row, place) => [...row, ...(known[half + place] ?? ['', ''])]),
    ),
  ]
}

const descriptions: Section = ({ additionalDescriptions }, { caption, rows }) => {
  // A value that membersOf can take apart becomes one row for each member, with underscores in the
  // names turned into spaces. Any other value stays a single row under its own key.
  const lines = additionalDescriptions.flatMap(
    ({ key, value }) =>
      membersOf(value)?.map(([name, member]) => [name.replaceAll('_', ' '), member]) ?? [[key, value]],
  )
  if (lines.length === 0) return []
  return [caption('DODATKOWY OPIS'), rows([{ title: 'Pole', width: 50 }, { title: 'Wartość' }], lines)]
}

const registers: Section = ({ footer }, { caption }) => {
  // Kept to short lines, as this section may stand in the narrow column beside the verification
  // code.
  const lines = linesOf([
    ['Pełna nazwa', footer.pelnaNazwa],
    ['KRS', footer.krs],
    ['REGON', footer.regon],
    ['BDO', footer.bdo],
  ])
  return lines.length ? [caption('DANE REJESTROWE', 20), { stack: lines, fontSize: 9, margin: [0, 0, 0, mm(6)] }] : []
}

/** By its code, anybody finds the invoice in KSeF. It stands beside what is short, so that it needs no sheet of its own. */
const verification = (code: string, number: string, url: string, beside: PdfContent[]): PdfContent[] => [
  ensureRoom(45),
  {
    unbreakable: true,
    columns: [
      { stack: beside, width: '*' },
      { image: code, width: mm(30) },
      {
        stack: [
          { text: 'Sprawdź, czy Twoja faktura znajduje się w KSeF', bold: true, fontSize: 9 },
          { text: number || 'OFFLINE', fontSize: 8, margin: [0, mm(1), 0, mm(1)] },
          { text: url, fontSize: 7 },
        ],
        width: mm(54),
      },
    ],
    columnGap: mm(4),
    margin: [0, 0, 0, mm(6)],
  },
]

/** The bytes of an invoice as KSeF has it, drawn from its document alone. `url`: where it can be verified. */
export async function writeKsefInvoice(
  document: ParsedKsefInvoice,
  number: string,
  url?: string | null,
): Promise<Uint8Array> {
  const { invoiceNumber, invoiceType } = document.invoice
  // Runs the sections in the order of the list. flatMap joins their content, so an empty section
  // leaves no trace.
  const write = (sections: Section[], parts: PaperParts, font: PdfFont) =>
    sections.flatMap((section) => section(document, parts, font))
  // Without an address, or when the code cannot be drawn, this is null: the invoice is printed all
  // the same, and payment and registers move into the plain flow.
  const code = url ? await qrCode(url).catch(() => null) : null
  // The amount due comes before payment and code, and the annotations and descriptions close the
  // document. The document's own KSeF number goes under the heading only when it is not empty.
  return writePaper(
    {
      title: `Faktura ${invoiceNumber}`,
      author: document.seller.name,
      foot: 'Wizualizacja faktury z Krajowego Systemu e-Faktur (KSeF)',
      numbered: true,
    },
    (parts, font) => [
      parts.head(getKsefInvoiceTypeLabel(invoiceType), invoiceNumber, number ? `KSeF: ${number}` : undefined),
      ...write([parties, corrected, advances, details, items, rates, settlement, due], parts, font),
      ...(code && url
        ? verification(code, number, url, write([payment, registers], parts, font))
        : write([payment, registers], parts, font)),
      ...write([annotations, descriptions], parts, font),
    ],
  )
}
