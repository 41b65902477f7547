/*
 * Gives one list of readable lines for an order, whichever way it came. Without a `channel` the
 * payload is the platform's own and goes through `readPlatformItems`; with one it is the
 * aggregator's and is read here, field by field.
 */
import { entriesAt, parseLeadingNumber, quantityOf, textOf } from './entries'
import { hubriseItems, readPlatformItems } from './platformItems'
import type { DeliveryOrder } from '../orders/readDeliveryOrders'

/** What a guest ordered at a platform, as people read it. */
export interface SentItem {
  name: string
  variant: string | null
  quantity: number
  /** 0 where the platform tells none */
  unitPrice: number
  notes: string | null
  addons: { name: string; quantity: number }[]
}

type Sent = Pick<DeliveryOrder, 'source' | 'channel' | 'raw_webhook_payload'>

export function readSentItems({ source, channel, raw_webhook_payload: payload }: Sent): SentItem[] {
  // Platform lines have no variant, so it is null, and `options` merely changes its name to
  // `addons`.
  if (!channel)
    return readPlatformItems(source, payload).map(({ options, ...item }) => ({
      ...item,
      variant: null,
      addons: options,
    }))
  // Deleted lines are already gone, and removed options are dropped below. Prices are texts in
  // whole units, so "12.50 PLN" is 12.5 with nothing to divide.
  return hubriseItems(payload).map((item) => ({
    name: textOf(item.product_name) ?? '?',
    variant: textOf(item.sku_name),
    quantity: quantityOf(item.quantity),
    unitPrice: parseLeadingNumber(item.price),
    notes: textOf(item.customer_notes),
    addons: entriesAt(item, 'options')
      .filter(({ removed }) => !removed)
      .map(({ name, quantity }) => ({ name: textOf(name) ?? 'Dodatek', quantity: quantityOf(quantity) })),
  }))
}
