/*
 * Builds the tables of the invoice: its lines, the advances it settles, the tax summed by rate,
 * and the deposits. Figures are turned into text first, because the three larger tables pass their
 * written rows to fitted along with the column definitions. Cells are matched to columns by
 * position alone, so a change to one must be made in the other. A margin invoice takes its own way
 * through: shorter lines, advances with the gross amount only, and no summary of rates.
 */
import {
  fitted,
  type PaperColumn,
  type PaperParts,
  paperPrice,
  paperQuantity,
  type PdfContent,
  type PdfFont,
} from '@/core/documents'
import { groupBy } from '@/core/groupBy'
import { round2 } from '@/core/money'
import { sumByVatRate } from '../shared/amounts'
import type { LineAmounts } from '../shared/invoiceLine'
import { money } from './formats'
import { currencyOf, type InvoiceDocument } from './invoiceDocument'
import { rateInFull, rateOf } from './labels'

/**
 * The order net, VAT, gross is relied on by sumColumns and by the destructuring in figuresOf.
 */
const amounts = ({ amount_net, amount_vat, amount_gross }: LineAmounts) =>
  [money(amount_net), money(amount_vat), money(amount_gross)] as const

type Item = InvoiceDocument['items'][number]

const named: PaperColumn[] = [
  { title: 'Lp.', width: 4 },
  { title: 'Nazwa towaru lub usługi' },
  { title: 'Jm.', width: 10 },
  { title: 'Ilość', money: true },
]
const taxed: PaperColumn[] = [
  ...named,
  { title: 'Cena netto', money: true },
  { title: 'Wartość netto', money: true },
  { title: 'Stawka VAT', money: true },
  { title: 'Kwota VAT', money: true },
  { title: 'Wartość brutto', money: true },
]
/** A margin is taxed inside the price, and the buyer sees nothing of it. */
const withMargin: PaperColumn[] = [...named, { title: 'Cena', money: true }, { title: 'Wartość', money: true }]

const hasMargin = ({ annotations }: InvoiceDocument) => annotations?.includes('margin') ?? false

/**
 * Gives the cells from the quantity onwards, in the order of the columns that follow 'Jm.'. The
 * last one must be the gross value, since items prints the last figure in bold.
 */
function figuresOf(item: Item, isMargin: boolean): string[] {
  const { quantity, price_net, price_gross, amount_gross } = item
  if (isMargin) {
    // Without a stored gross price, the unit price is worked out from the line: 21.60 for 2 pieces
    // gives 10.80. A quantity of zero gives 0 instead of a division by zero.
    const price = price_gross ?? (quantity ? amount_gross / quantity : 0)
    return [paperQuantity(quantity), paperPrice(price), money(amount_gross)]
  }
  const [net, vat, gross] = amounts(item)
  return [paperQuantity(quantity), paperPrice(price_net), net, rateOf(item.vat_rate), vat, gross]
}

/** A discount is not in the price of one unit, so it stands beside the line. */
const nameOf = ({ name, rabat_kwota: discount }: Item): PdfContent =>
  discount ? [name, { text: `\nRabat: ${money(discount)}`, fontSize: 7 }] : name

/** The lines; of a correction, how they stood and how they stand now. */
export function items(invoice: InvoiceDocument, { caption, rows }: PaperParts, font: PdfFont): PdfContent[] {
  const isMargin = hasMargin(invoice)
  const written = invoice.items.map((item) => figuresOf(item, isMargin))
  // The three empty strings stand in for number, name and unit, so that the figures fall under
  // their own columns. Lines from before and after a correction are fitted together, which gives
  // both tables the same columns.
  const columns = fitted(
    font,
    isMargin ? withMargin : taxed,
    written.map((figures) => ['', '', '', ...figures]),
  )
  // Figures are looked up by the item's place in the whole invoice, before the other half is
  // filtered out, while the printed numbers start again from 1 in each table. The comparison is
  // strict, so before_correction has to be a real boolean.
  const table = (title: string, isBefore: boolean): PdfContent[] => {
    const own = invoice.items.flatMap((item, place) =>
      item.before_correction === isBefore ? [{ item, figures: written[place]! }] : [],
    )
    return [
      caption(title),
      rows(
        columns,
        own.map(({ item, figures }, place) => [
          String(place + 1),
          nameOf(item),
          item.unit ?? '',
          ...figures.slice(0, -1),
          { text: figures.at(-1)!, bold: true },
        ]),
      ),
    ]
  }
  // One line marked as standing before the correction is enough to split the list in two. The
  // invoice type plays no part in this choice.
  return invoice.items.some((item) => item.before_correction)
    ? [...table('PRZED KOREKTĄ', true), ...table('PO KOREKCIE', false)]
    : table('POZYCJE FAKTURY', false)
}

const sumColumns: PaperColumn[] = [
  { title: 'Kwota netto', money: true },
  { title: 'Kwota podatku', money: true },
  { title: 'Kwota brutto', money: true },
]

/** The advances that a final invoice takes off, one line for each of their invoices. */
export function advances(invoice: InvoiceDocument, { caption, rows }: PaperParts, font: PdfFont): PdfContent[] {
  if (invoice.advances.length === 0) return []
  // Parts with the same invoice number are added into one row: gross amounts of 108 and 123 under
  // one number print as 231. The KSeF number is read from the first part, so the parts of one
  // invoice are expected to share it.
  const lines = [...groupBy(invoice.advances, ({ invoice_number }) => invoice_number)].map(([number, parts]) => {
    const sum = (name: keyof LineAmounts) => parts.reduce((total, part) => total + part[name], 0)
    const { ksef_number: ksef } = parts[0]!
    return [
      ksef ? `${number} (KSeF: ${ksef})` : number,
      ...amounts({ amount_net: sum('amount_net'), amount_vat: sum('amount_vat'), amount_gross: sum('amount_gross') }),
    ]
  })
  const columns = fitted(font, [{ title: 'Faktura zaliczkowa' }, ...sumColumns], lines)
  // Keeps the first and last cells, the invoice number and the gross amount, when there is a
  // margin. The same function cuts both the columns and the rows, so they stay aligned.
  const shown = <Cell>(cells: Cell[]) => (hasMargin(invoice) ? [cells[0]!, cells.at(-1)!] : cells)
  return [
    caption(invoice.corrected_invoice_id ? 'ZMIANA ROZLICZONYCH ZALICZEK' : 'ROZLICZONE ZALICZKI'),
    rows(shown(columns), lines.map(shown)),
  ]
}

/** What each rate comes to: per cents first, by their height, then the other rates as they come. */
export function ratesOfVat(invoice: InvoiceDocument, { caption, rows }: PaperParts, font: PdfFont): PdfContent[] {
  // '8' sorts as 8 and '23' as 23, lowest first, while 'zw' or '0 WDT' count as Infinity and go
  // last. The comparison below tests for equality first because Infinity minus Infinity is NaN; as
  // the sort is stable, equal heights keep their order.
  const height = (code: string) => (/^\d+$/.test(code) ? Number(code) : Infinity)
  if (hasMargin(invoice)) return []
  // A missing or zero exchange rate leaves the zloty column out altogether, even for an invoice in
  // a foreign currency.
  const { exchange_rate: exchange } = invoice
  const sums = sumByVatRate(invoice)
  // whatever the currency, the tax is also told in zloty
  const inZloty = (vats: number[]) =>
    currencyOf(invoice) !== 'PLN' && exchange
      ? [money(vats.reduce((total, vat) => round2(total + round2(vat * exchange)), 0))]
      : []
  const lines = sums
    .toSorted(({ vat_rate: one }, { vat_rate: other }) =>
      height(one) === height(other) ? 0 : height(one) - height(other),
    )
    .map((rate, place) => [
      String(place + 1),
      rateInFull(rate.vat_rate),
      ...amounts(rate),
      ...inZloty([rate.amount_vat]),
    ])
  // Each tax is converted and rounded before it is added, so the total agrees with the rows above
  // it. At a rate of 4.2, two taxes of 1.02 give 4.28 + 4.28 = 8.56, whereas converting their sum
  // of 2.04 would give 8.57.
  const inZlotyTotal = inZloty(sums.map(({ amount_vat }) => amount_vat))
  // The totals are the invoice's own amounts, not a sum of the rows. The foot is also passed to
  // fitted, since its figures may be the widest in the table.
  const foot = ['', 'RAZEM', ...amounts(invoice), ...inZlotyTotal]
  const columns = fitted(
    font,
    [
      { title: 'Lp.', width: 4 },
      { title: 'Stawka podatku' },
      ...sumColumns,
      ...inZlotyTotal.map(() => ({ title: 'Podatek w PLN', money: true })),
    ],
    [...lines, foot],
  )
  // When lines from before the correction are present, the caption presents the sums as a
  // difference.
  const isDifference = invoice.items.some((item) => item.before_correction)
  return [
    caption(isDifference ? 'RÓŻNICA WEDŁUG STAWEK PODATKU VAT' : 'PODSUMOWANIE STAWEK PODATKU VAT'),
    rows(columns, lines, foot),
  ]
}

/**
 * The section depends on deposit_amount, where null and zero both leave it out, while the rows
 * come from deposit_items. An item without a description is called 'Kaucja'.
 */
export function deposits(invoice: InvoiceDocument, { caption, rows }: PaperParts): PdfContent[] {
  if (!invoice.deposit_amount) return []
  return [
    caption('KAUCJA ZA OPAKOWANIA ZWROTNE'),
    rows(
      [{ title: 'Opis' }, { title: 'Kwota', width: 35, money: true }],
      (invoice.deposit_items ?? []).map(({ description, amount }) => [
        description || 'Kaucja',
        `${money(amount)} ${currencyOf(invoice)}`,
      ]),
    ),
  ]
}
