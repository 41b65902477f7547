import { cartItemOf } from '../dish/choices'
import type { QRMenuCartItem, QRMenuData } from '../records'

/** The line as the menu has it now, under the same id; nothing when it can no longer be ordered like this. */
export function offeredNow(item: QRMenuCartItem, { products }: QRMenuData): QRMenuCartItem | null {
  const product = products.find(({ id }) => id === item.product_id)
  const variant = product?.variants.find(({ id }) => id === item.variant_id) ?? null
  if (!product || (item.variant_id ? !variant : product.variants.length > 0)) return null
  const counts = Object.fromEntries(item.addons.map(({ addon_id, quantity }) => [addon_id, quantity]))
  const now = cartItemOf(product, { variant, counts, quantity: item.quantity, note: item.notes ?? '' })
  return now.addons.length === item.addons.length ? { ...now, id: item.id } : null
}
