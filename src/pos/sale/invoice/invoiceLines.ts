import { grossToNet, round2 } from '@/core/money'
import { receiptPositions } from '../checkout/receipt/receiptLines'
import { grossOf } from '@/pos/fiscal'
import { toInvoiceVatCode } from '../formats/invoiceCodes'
import type { CartLine } from '../records/cartLine'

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

/** An add-on that costs something has a line of its own. */
function nameOf({ product_name, variant_path_names, variant_name, addons }: CartLine): string {
  const variant = variant_path_names || variant_name
  const free = addons.filter(({ total_price }) => total_price === 0).map(({ name }) => name)
  return `${product_name}${variant ? ` > ${variant}` : ''}${free.length ? ` (+ ${free.join(', ')})` : ''}`
}

/** An order that comes to `total` zloty, line by line as on its receipt. VAT is a part of what each line costs in all. */
export function invoiceLinesOf(lines: readonly CartLine[], total: number): InvoiceLine[] {
  const named = lines.map((line) => ({ ...line, product_name: nameOf(line), variant_name: null }))
  const others = lines.reduce((sum, line) => sum + (line.exclude_from_fiscal ? line.total_price : 0), 0)
  return receiptPositions(lines, named, round2(total - others)).map((position) => {
    const { name, quantity, vatRate } = position
    const vat_rate = toInvoiceVatCode(vatRate)
    const amount_gross = grossOf(position) / 100
    const amount_net = grossToNet(amount_gross, vat_rate)
    return {
      name,
      quantity,
      unit: 'szt.',
      price_net: round2(amount_net / quantity),
      vat_rate,
      amount_net,
      amount_vat: round2(amount_gross - amount_net),
      amount_gross,
    }
  })
}

const sum = (lines: readonly InvoiceLine[], amount: 'amount_net' | 'amount_vat' | 'amount_gross') =>
  round2(lines.reduce((reached, line) => reached + line[amount], 0))

export const sumsOf = (lines: readonly InvoiceLine[]) => ({
  amount_net: sum(lines, 'amount_net'),
  amount_vat: sum(lines, 'amount_vat'),
  amount_gross: sum(lines, 'amount_gross'),
})
