import type { QRMenuAddon, QRMenuCartItem, QRMenuProduct, QRMenuVariant } from '../records'

/** How many of each add-on go with one unit, by its id. */
export type AddonCounts = Readonly<Record<string, number>>

export const MOST_UNITS = 99

export const defaultVariant = ({ variants }: QRMenuProduct): QRMenuVariant | null =>
  variants.find(({ is_default }) => is_default) ?? variants[0] ?? null

/** A tap counts up, and from the most that there may be back to none. */
export function tapAddon(counts: AddonCounts, { id, max_quantity }: QRMenuAddon): AddonCounts {
  const count = counts[id] ?? 0
  return { ...counts, [id]: count >= (max_quantity ?? 1) ? 0 : count + 1 }
}

const chargeOf = ({ free_quantity, sell_price_gross }: QRMenuAddon, count: number) =>
  Math.max(0, count - (free_quantity ?? 0)) * (sell_price_gross ?? 0)

/** A size's price takes the place of the dish's own. */
export const basePrice = ({ sell_price_gross }: QRMenuProduct, variant: QRMenuVariant | null) =>
  variant?.sell_price_gross ?? sell_price_gross ?? 0

export const unitPrice = (product: QRMenuProduct, variant: QRMenuVariant | null, counts: AddonCounts) =>
  (variant?.addons ?? []).reduce(
    (sum, addon) => sum + chargeOf(addon, counts[addon.id] ?? 0),
    basePrice(product, variant),
  )

/** What the list says of a dish's price; nothing when there is none to say. */
export function priceLabel({ variants, sell_price_gross }: QRMenuProduct): { from: boolean; price: number } | null {
  const prices = variants.flatMap((variant) => variant.sell_price_gross ?? [])
  if (prices.length) return { from: true, price: Math.min(...prices) }
  return sell_price_gross === null || sell_price_gross === undefined ? null : { from: false, price: sell_price_gross }
}

interface Choice {
  variant: QRMenuVariant | null
  counts: AddonCounts
  quantity: number
  note: string
}

/** The dish as it was chosen, with everything that the cart, the checkout and the order need to know of it. */
export function cartItemOf(product: QRMenuProduct, { variant, counts, quantity, note }: Choice): QRMenuCartItem {
  const unit_price = unitPrice(product, variant, counts)
  return {
    id: crypto.randomUUID(),
    product_id: product.id,
    product_name: product.name,
    variant_id: variant?.id ?? null,
    variant_name: variant?.name ?? null,
    variant_path_names: variant?.name ?? null,
    quantity,
    unit_price,
    total_price: unit_price * quantity,
    notes: note.trim() || null,
    addons: (variant?.addons ?? [])
      .filter(({ id }) => counts[id])
      .map((addon) => ({
        addon_id: addon.id,
        addon_name: addon.name,
        quantity: counts[addon.id]!,
        unit_price: addon.sell_price_gross ?? 0,
        total_price: chargeOf(addon, counts[addon.id]!),
      })),
  }
}
