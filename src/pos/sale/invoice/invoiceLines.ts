import { grossToNet, round2 } from '@/core/money'
import type { Row } from '@/core/client/tables'
import { isVatExempt, toInvoiceVatCode } from '../formats/invoiceCodes'

/** A line of an invoice as it is stored. */
export interface InvoiceLine {
  name: string
  quantity: number
  unit: string
  price_net: number
  vat_rate: string
  amount_net: number
  amount_vat: number
  amount_gross: number
}

type SoldItem = Pick<
  Row<'pos_order_items'>,
  | 'product_name'
  | 'variant_name'
  | 'variant_path_names'
  | 'quantity'
  | 'total_price'
  | 'vat_rate'
  | 'exclude_from_fiscal'
> & { pos_order_item_addons: Pick<Row<'pos_order_item_addons'>, 'addon_name'>[] }

export interface SoldOrder {
  discount_amount: number
  pos_order_items: SoldItem[]
}

const nameOf = ({ product_name, variant_path_names, variant_name, pos_order_item_addons }: SoldItem) => {
  const variant = variant_path_names || variant_name
  const addons = pos_order_item_addons.map(({ addon_name }) => addon_name).filter(Boolean)
  return `${product_name}${variant ? ` > ${variant}` : ''}${addons.length ? ` (+ ${addons.join(', ')})` : ''}`
}

/** The amounts of a line that costs this much, VAT included. */
function amountsOf(gross: number, vatRate: string): Pick<InvoiceLine, 'amount_net' | 'amount_vat' | 'amount_gross'> {
  const net = isVatExempt(vatRate) ? gross : grossToNet(gross, vatRate)
  return { amount_net: net, amount_vat: round2(gross - net), amount_gross: gross }
}

/** What of an order is a sale, line by line. Packaging that was charged on top is a part of its line's price. */
export const mapPosOrderToInvoiceLines = ({ pos_order_items }: SoldOrder): InvoiceLine[] =>
  pos_order_items
    .filter(({ exclude_from_fiscal }) => !exclude_from_fiscal)
    .map((item) => {
      const vat_rate = toInvoiceVatCode(item.vat_rate ?? 23)
      const price = item.total_price / item.quantity
      const price_net = isVatExempt(vat_rate) ? round2(price) : grossToNet(price, vat_rate)
      const amount_gross = round2(item.total_price)
      const amount_net = isVatExempt(vat_rate) ? amount_gross : round2(price_net * item.quantity)
      return {
        name: nameOf(item),
        quantity: item.quantity,
        unit: 'szt.',
        price_net,
        vat_rate,
        amount_net,
        amount_vat: round2(amount_gross - amount_net),
        amount_gross,
      }
    })

const grossOf = (lines: readonly InvoiceLine[]) => round2(lines.reduce((sum, line) => sum + line.amount_gross, 0))

/** Takes a discount off all lines in proportion; the dearest one takes what rounding leaves over. */
export function spreadOrderDiscount(lines: readonly InvoiceLine[], discount: number): InvoiceLine[] {
  const total = grossOf(lines)
  if (discount <= 0 || total === 0) return [...lines]
  const cuts = lines.map((line) => round2((discount * line.amount_gross) / total))
  const dearest = lines.reduce((best, line, index) => (line.amount_gross > lines[best]!.amount_gross ? index : best), 0)
  cuts[dearest] = round2(cuts[dearest]! + discount - cuts.reduce((sum, cut) => sum + cut, 0))
  return lines.map((line, index) => {
    const amounts = amountsOf(round2(line.amount_gross - cuts[index]!), line.vat_rate)
    return { ...line, ...amounts, price_net: round2(amounts.amount_net / line.quantity) }
  })
}

export const sumsOf = (lines: readonly InvoiceLine[]) => ({
  amount_net: round2(lines.reduce((sum, line) => sum + line.amount_net, 0)),
  amount_vat: round2(lines.reduce((sum, line) => sum + line.amount_vat, 0)),
  amount_gross: grossOf(lines),
})
