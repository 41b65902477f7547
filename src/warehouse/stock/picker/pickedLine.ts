import type { OfferedProduct } from './useProductsForInvoice'

/** A line of a document, from a stock product. */
export interface PickedLine {
  id: string
  name: string
  unit: string
  /** net, for a unit */
  price: number
  /** what a unit costs with VAT, where that is the price */
  price_gross?: number | null
  quantity: number
  /** one of the codes of invoices */
  vat_rate: string
}

export const VAT_CODES = [
  ['23', '23%'],
  ['8', '8%'],
  ['5', '5%'],
  ['0 KR', '0% krajowa'],
  ['0 WDT', '0% WDT'],
  ['0 EX', '0% eksport'],
  ['zw', 'zw.'],
  ['np I', 'np I'],
  ['oo', 'oo'],
] as const

/** The stock knows one rate of 0, invoices several; for goods sold at home it is the first of them. */
const codeOf = (rate: number | null) => (rate === 0 ? '0 KR' : String(rate ?? 23))

/** While somebody types, a quantity or a price can be missing. */
export type DraftLine = Omit<PickedLine, 'quantity' | 'price'> & { quantity: number | null; price: number | null }

/** With the price and the rate at which the product is sold, or at which it was bought last. */
export const lineOf = ({ id, name, unit, ...product }: OfferedProduct, isBought = false): PickedLine => ({
  id,
  name,
  unit,
  price: (!isBought && product.sell_price_net) || product.last_purchase_price || product.average_purchase_price || 0,
  quantity: 1,
  vat_rate: codeOf(isBought ? product.purchase_vat_rate : product.vat_rate),
})

/** What the line comes to: nobody picks none of a product. */
export const settled = (line: DraftLine): PickedLine => ({
  ...line,
  quantity: line.quantity || 1,
  price: line.price ?? 0,
})
