import type { PriceType, Variant } from './records'

/** What is read of each variant that a guest chose, from the top of the tree down to the last choice. */
export type ChosenVariant = Pick<Variant, 'id' | 'name' | 'sell_price_gross'> &
  Partial<Pick<Variant, 'price_type' | 'receipt_name' | 'include_in_receipt'>>

interface PriceBreakdown {
  basePrice: number
  /** one for each variant below the first */
  adjustments: { name: string; amount: number; type: PriceType }[]
  totalPrice: number
}

/** What a cart line remembers of each chosen variant. */
export interface SelectedVariant {
  id: string
  name: string
  price: number
  type: PriceType
  receipt_name: string | null
  include_in_receipt: boolean
}

export function calculateVariantPrice(chain: readonly ChosenVariant[]): PriceBreakdown {
  const [first, ...lower] = chain
  const basePrice = first?.sell_price_gross ?? 0
  const adjustments = lower.map(({ name, sell_price_gross, price_type }) => ({
    name,
    amount: sell_price_gross ?? 0,
    type: price_type ?? 'additive',
  }))
  const price = adjustments.reduce(
    (running, { amount, type }) => (type === 'replacement' ? amount : running + amount),
    basePrice,
  )
  return { basePrice, adjustments, totalPrice: Math.max(price, 0) }
}

export const toSelectedVariants = (chain: readonly ChosenVariant[]): SelectedVariant[] =>
  chain.map(({ id, name, sell_price_gross, price_type, receipt_name, include_in_receipt }) => ({
    id,
    name,
    price: sell_price_gross ?? 0,
    type: price_type ?? 'additive',
    receipt_name: receipt_name ?? null,
    include_in_receipt: include_in_receipt ?? true,
  }))

export const formatVariantPath = (chain: readonly Pick<Variant, 'name'>[], separator = ' / '): string =>
  chain.map(({ name }) => name).join(separator)

/** The chosen variants as the receipt names them; some are left out there. */
export const buildVariantReceiptName = (chain: readonly ChosenVariant[], separator = ' / '): string =>
  chain
    .filter(({ include_in_receipt }) => include_in_receipt !== false)
    .map(({ name, receipt_name }) => receipt_name || name)
    .join(separator)

/** "12.50 PLN" for a price, "+3.00 PLN" for a surcharge, "w cenie" for none. */
export function formatVariantPriceLabel(amount: number, type: PriceType | null | undefined, currency = 'PLN'): string {
  const value = `${Math.abs(amount).toFixed(2)} ${currency}`
  if (type === 'replacement') return value
  if (amount === 0) return 'w cenie'
  return `${amount > 0 ? '+' : '-'}${value}`
}
