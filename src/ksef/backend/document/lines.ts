/*
 * Writes the rows of an invoice, either as lines of a sale or, for an advance, as lines of an
 * order. The two exported writers exclude each other by way of isAdvance: one returns nothing
 * exactly where the other has work, so the caller can call both. Both number their rows only after
 * sorting the state before a correction ahead of the state after it, and both take the rate
 * elements and the GTU code from the same helpers.
 */
import { round2 } from '@/core/money'
import { documentRate } from './rates'
import type { InvoiceSource } from './source'
import { amount, decimal, group, text } from './xmlWriter'

type Item = InvoiceSource['items'][number]

/** What the price of the units leaves out, with VAT where that price has it. */
function discountOf({ rabat_kwota: discount, price_gross: price, quantity, amount_gross }: Item, fromGross: boolean) {
  // The stored discount holds only beside a net price. Beside a gross one it is worked out anew: 3
  // units at 10.00 that came to 27.00 give 3.00. Without a gross price there is nothing to
  // compare, hence null.
  if (!discount || !fromGross) return discount
  return price === null ? null : round2(price * quantity - amount_gross)
}

/** An advance is for an order: its lines say what was ordered. */
export const isAdvance = ({ invoice }: InvoiceSource): boolean => invoice.invoice_type.endsWith('ZAL')

/**
 * The ending goes before _XII, so an order line gets P_12Z or P_12Z_XII. A margin has no rate to
 * name, and its null line yields no elements.
 */
const rateElements = (item: Item, source: InvoiceSource, ending: '' | 'Z') =>
  Object.entries(documentRate(item.vat_rate, source).line ?? {}).map(([name, code]) =>
    text(name === 'P_12' ? `P_12${ending}` : `P_12${ending}_XII`, code as string),
  )

/**
 * Accepts GTU_01 to GTU_13 and drops any other value.
 */
const gtu = (item: Item) => (/^GTU_(0[1-9]|1[0-3])$/.test(item.gtu ?? '') ? item.gtu : null)

function saleLine(item: Item, place: number, source: InvoiceSource): string {
  const { invoice } = source
  const isMargin = documentRate(item.vat_rate, source).sum === '11'
  // One switch picks the whole family of fields: P_9B with P_11A, or P_9A with P_11. A margin line
  // counts as gross even without a gross price; its unit price is then the amount divided by the
  // quantity, 100.00 / 3 giving 33.33333333, and a quantity of 0 gives 0 and no division. Its VAT
  // is not shown.
  const fromGross = item.price_gross !== null || isMargin
  const discount = discountOf(item, fromGross)
  return group(
    'FaWiersz',
    text('NrWierszaFa', place + 1),
    text('P_7', item.name, 512),
    text('PKWiU', item.pkwiu, 50),
    text('CN', item.cn, 50),
    text('P_8A', item.unit),
    decimal('P_8B', item.quantity, 6),
    fromGross
      ? decimal('P_9B', item.price_gross ?? (item.quantity ? item.amount_gross / item.quantity : 0), 8)
      : decimal('P_9A', item.price_net, 8),
    Boolean(discount) && decimal('P_10', discount, 2),
    fromGross ? amount('P_11A', item.amount_gross) : amount('P_11', item.amount_net),
    fromGross && !isMargin && amount('P_11Vat', item.amount_vat),
    rateElements(item, source, ''),
    text('GTU', gtu(item)),
    invoice.currency_code !== 'PLN' && decimal('KursWaluty', invoice.exchange_rate, 6),
    item.before_correction && text('StanPrzed', 1),
  )
}

/**
 * Unlike a sale line, an ordered one states its net price, net amount and VAT whatever kind of
 * price the item has.
 */
const orderLine = (item: Item, place: number, source: InvoiceSource): string =>
  group(
    'ZamowienieWiersz',
    text('NrWierszaZam', place + 1),
    text('P_7Z', item.name, 512),
    text('PKWiUZ', item.pkwiu, 50),
    text('CNZ', item.cn, 50),
    text('P_8AZ', item.unit),
    decimal('P_8BZ', item.quantity, 6),
    decimal('P_9AZ', item.price_net, 8),
    amount('P_11NettoZ', item.amount_net),
    amount('P_11VatZ', item.amount_vat),
    rateElements(item, source, 'Z'),
    text('GTUZ', gtu(item)),
    item.before_correction && text('StanPrzedZ', 1),
  )

/** How a correction's lines stood, then how they stand. */
const inOrder = ({ items }: InvoiceSource) => [
  ...items.filter((item) => item.before_correction),
  ...items.filter((item) => !item.before_correction),
]

/**
 * Row numbers run on through both states: two lines before a correction and two after it are
 * numbered 1 to 4.
 */
export const saleLines = (source: InvoiceSource): string[] =>
  isAdvance(source) ? [] : inOrder(source).map((item, place) => saleLine(item, place, source))

/** What was ordered. A correction of the advance leaves an event's order as it was, and says so by naming it twice. */
function orderedIn(source: InvoiceSource): Item[] {
  // Without an event's order the invoice's own lines stand in, and these already carry their
  // before_correction marks. The copies of an event's order are new objects, so the source is not
  // changed.
  const { ordered = [], corrected } = source
  if (ordered.length === 0) return inOrder(source)
  return [...(corrected ? ordered.map((item) => ({ ...item, before_correction: true })) : []), ...ordered]
}

export function order(source: InvoiceSource): string {
  if (!isAdvance(source)) return ''
  const ordered = orderedIn(source)
  // Rows of the former state are listed but not counted, so an order of 1230.00 that is named
  // twice is still worth 1230.00.
  const worth = ordered.reduce((sum, item) => sum + (item.before_correction ? 0 : item.amount_gross), 0)
  return group(
    'Zamowienie',
    amount('WartoscZamowienia', worth),
    ordered.map((item, place) => orderLine(item, place, source)),
  )
}
