/*
 * Builds the parts of the document that hold figures: the table of lines, the VAT summary by rate,
 * the returnable deposits and the box with the amount to pay. The summary groups the lines itself
 * but takes its closing row from the invoice. Deposits are no part of the invoice's gross sum, so
 * the box adds them through the same total that decides whether their section appears.
 */
import { mm, type PdfBlock, type PdfContent } from '@/core/documents'
import { BAND, ensureRoom, sectionBand, grid, table, WIDTH } from './blocks'
import { money, quantity } from './formats'
import { currencyOf, type InvoiceDocument } from './invoiceDocument'
import { rateInFull, rateOf } from './labels'

/**
 * A line whose gross amount is zero or missing shows net plus VAT instead, with a missing VAT
 * counted as 0.
 */
export const items = (invoice: InvoiceDocument): PdfContent[] => [
  sectionBand('POZYCJE FAKTURY', 30),
  table(
    [
      { title: 'Lp.', width: 8, alignment: 'center' },
      { title: 'Nazwa towaru lub usługi' },
      { title: 'Jm.', width: 10, alignment: 'center' },
      { title: 'Ilość', width: 14, alignment: 'right' },
      { title: 'Cena netto', width: 20, alignment: 'right' },
      { title: 'Wartość netto', width: 22, alignment: 'right' },
      { title: 'Stawka VAT', width: 16, alignment: 'center' },
      { title: 'Kwota VAT', width: 18, alignment: 'right' },
      { title: 'Wartość brutto', width: 22, alignment: 'right' },
    ],
    invoice.items.map((item, index) => [
      String(index + 1),
      item.name,
      item.unit ?? '',
      quantity(item.quantity),
      money(item.price_net),
      money(item.amount_net),
      rateOf(item.vat_rate),
      money(item.amount_vat),
      money(item.amount_gross || item.amount_net + (item.amount_vat || 0)),
    ]),
    { headSize: 6 },
  ),
]

interface RateSums {
  net: number
  vat: number
  gross: number
}

/** What the lines of each rate add up to: per cents first, by their height, then the other rates as they come. */
function sumsByRate(invoice: InvoiceDocument): [code: string, RateSums][] {
  // A Map keeps the order in which codes were first met, which the sort below relies on for rates
  // that are no number.
  const sums = new Map<string, RateSums>()
  for (const { vat_rate: code, amount_net, amount_vat, amount_gross } of invoice.items) {
    const { net, vat, gross } = sums.get(code) ?? { net: 0, vat: 0, gross: 0 }
    sums.set(code, { net: net + (amount_net || 0), vat: vat + (amount_vat || 0), gross: gross + (amount_gross || 0) })
  }
  // Only codes made of digits have a height: '23' gives 23, while 'zw' gives Infinity and so comes
  // after them.
  const height = (code: string) => (/^\d+$/.test(code) ? Number(code) : Infinity)
  // Equal heights are caught first because Infinity minus Infinity is NaN, which is no order. The
  // sort is stable, so lines with 'zw', '23', '8' come out as '8', '23', 'zw', and two rates
  // without a number stay as they came.
  return [...sums].sort(([one], [other]) => (height(one) === height(other) ? 0 : height(one) - height(other)))
}

/**
 * The closing row shows the sums stored in the invoice, not those of the rows above it, so the two
 * can differ.
 */
export const vatSummary = (invoice: InvoiceDocument): PdfContent[] => [
  sectionBand('PODSUMOWANIE STAWEK PODATKU VAT', 30),
  table(
    [
      { title: 'Lp.', width: 12, alignment: 'center' },
      { title: 'Stawka podatku', width: 35, alignment: 'center' },
      { title: 'Kwota netto', width: 35, alignment: 'right' },
      { title: 'Kwota podatku', width: 35, alignment: 'right' },
      { title: 'Kwota brutto', width: 35, alignment: 'right' },
    ],
    sumsByRate(invoice).map(([code, { net, vat, gross }], index) => [
      String(index + 1),
      rateInFull(code),
      money(net),
      money(vat),
      money(gross),
    ]),
    { foot: ['', 'RAZEM', money(invoice.amount_net), money(invoice.amount_vat), money(invoice.amount_gross)] },
  ),
]

/**
 * A missing list and missing amounts count as 0.
 */
const depositTotal = ({ deposit_items: deposits }: InvoiceDocument) =>
  (deposits ?? []).reduce((sum, { amount }) => sum + (amount ?? 0), 0)

export function deposits(invoice: InvoiceDocument): PdfContent[] {
  // A total above zero also proves that the list exists, which the non-null assertion below
  // depends on.
  if (depositTotal(invoice) <= 0) return []
  return [
    sectionBand('KAUCJA ZA OPAKOWANIA ZWROTNE', 30),
    table(
      [{ title: 'Opis' }, { title: 'Kwota', width: 35, alignment: 'right' }],
      invoice.deposit_items!.map(({ description, amount }) => [
        description || 'Kaucja',
        `${money(amount)} ${currencyOf(invoice)}`,
      ]),
    ),
  ]
}

export function amountDue(invoice: InvoiceDocument): PdfContent[] {
  const currency = currencyOf(invoice)
  // A gross sum of 1539 with deposits of 10 and 5 gives 1 554.00.
  const due = `${money(invoice.amount_gross + depositTotal(invoice))} ${currency}`
  const rows: PdfBlock[] = [
    {
      columns: [
        { text: 'DO ZAPŁATY:', bold: true, width: 'auto', margin: [0, mm(1.2), 0, 0] },
        { text: due, bold: true, fontSize: 11, alignment: 'right' },
      ],
      fillColor: BAND,
    },
  ]
  // What was paid and what is left appear only under this status, whatever the amounts say.
  if (invoice.payment_status === 'partial')
    rows.push({
      text: `Wpłacono: ${money(invoice.amount_paid)} ${currency}  |  Pozostało: ${money(invoice.amount_remaining)} ${currency}`,
      alignment: 'right',
    })
  // Each row becomes a single cell of a one-column table. The left margin of 186 - 70 = 116 mm
  // leaves a box 70 mm wide at the right edge.
  return [
    ensureRoom(20),
    {
      table: { widths: ['*'], body: rows.map((row) => [row]), dontBreakRows: true },
      layout: { ...grid, paddingTop: () => mm(2.4), paddingBottom: () => mm(2.4) },
      margin: [mm(WIDTH - 70), mm(5.5), 0, 0],
    },
  ]
}
