/*
 * Converts the raw payload of an order into cart lines in two passes. The catalogue maps are read
 * first, because the deals need `refMap` to become sets; that pass also reports which items it
 * used up. The remaining items become ordinary lines through the same maps, with their options
 * converted by `toHubriseAddon`.
 */
import { at, type Entry, entriesAt, hubriseItems, parseLeadingNumber, quantityOf, textOf } from '@/delivery'
import { type CartLine, lineTotal } from '../records/cartLine'
import { buildSetItemsFromHubriseDeals } from './buildSetItemsFromHubriseDeals'
import { readHubriseAddons, readHubriseItems } from './catalogue'
import { toHubriseAddon } from './hubriseAddon'
import type { DeliveryOrderToLoad } from './platformOrders'

/** An order of the aggregator as lines of the till: offers as sets first, then everything else. */
export async function toHubriseLines(order: DeliveryOrderToLoad): Promise<CartLine[]> {
  const rawItems = hubriseItems(order.raw_webhook_payload)
  const connectionId = order.credential_id
  if (rawItems.length === 0) return []
  // Without a connection there is no catalogue to ask, so the maps stay empty and the items are
  // sold by the names and prices in the payload.
  const [refMap, addonMap] = connectionId
    ? await Promise.all([readHubriseItems(connectionId), readHubriseAddons(connectionId)])
    : [new Map(), new Map()]
  const deals = at(order.raw_webhook_payload, 'deals')
  const { setItems, consumed } = connectionId
    ? await buildSetItemsFromHubriseDeals({ connectionId, rawItems, deals, refMap })
    : { setItems: [], consumed: new Set<Entry>() }

  // `consumed` holds the item objects themselves, so this works by identity: the set builder must
  // get this very `rawItems` array, not copies, or a dish would be charged in its set and again
  // alone.
  const single = rawItems.filter((item) => !consumed.has(item))
  const lines = single.map((item): CartLine => {
    const entry = refMap.get(textOf(item.sku_ref) ?? '')
    const product = entry?.pos_products
    const variant = entry?.pos_product_variants
    // The variant's rate goes before the product's. `??` keeps a rate of 0, which `||` would turn
    // into 23.
    const vat_rate = variant?.vat_rate ?? product?.vat_rate ?? 23
    const notes = textOf(item.customer_notes)
    const line = {
      product_id: product?.id ?? `hubrise_${textOf(item.sku_ref, item.product_name) ?? ''}`,
      product_name: textOf(product?.name, item.product_name) ?? '?',
      variant_id: variant?.id ?? null,
      variant_name: textOf(variant?.name, item.sku_name) ?? '',
      variant_price: parseLeadingNumber(item.price),
      quantity: quantityOf(item.quantity),
      vat_rate,
      inventory_product_id: variant?.inventory_product_id ?? null,
      inventory_deduction_qty: variant?.inventory_deduction_qty ?? null,
      addons: entriesAt(item, 'options')
        .filter((option) => !option.removed)
        .map((option) => toHubriseAddon(option, addonMap, vat_rate)),
      ...(notes && { notes }),
    }
    // The total is taken last, since it depends on the finished line with its add-ons.
    return { ...line, total_price: lineTotal(line) }
  })
  return [...setItems, ...lines]
}
