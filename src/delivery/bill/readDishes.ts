import { type PayloadCartItem, readPayloadCartItems } from '../payload/cartItems'
import type { DeliveryOrder } from '../orders/readDeliveryOrders'
import { readMenuAddons, readMenuItems } from './aggregatorMenu'
import { type BillLine, soldAs, toUnmapped, type UnmappedLine } from './billLine'
import { buildSetItemsFromHubriseDeals } from './buildSetItemsFromHubriseDeals'
import { readMappings } from './mappings'

type Dishes = (BillLine | UnmappedLine)[]

const keysOf = (items: readonly { key: string | null }[]) => [...new Set(items.flatMap(({ key }) => key ?? []))]

/** Items that are known to the platform itself. One without a price costs what the mapping or the menu says. */
async function platformDishes(source: string, account: string | null, items: PayloadCartItem[]): Promise<Dishes> {
  const keys = keysOf(items)
  const mappings = account && keys.length > 0 ? await readMappings(source, account, keys) : null
  return items.map((item) => {
    const mapping = mappings?.get(item.key ?? '')
    const line = toUnmapped(item)
    const priced = { ...line, price: line.price || mapping?.override_price || null }
    return mapping?.pos_products ? soldAs(priced, mapping.pos_products, mapping.pos_product_variants) : priced
  })
}

/** Items of the branch's menu at the aggregator: offers as sets first, then everything else. */
async function aggregatorDishes(connectionId: string | null, items: PayloadCartItem[]): Promise<Dishes> {
  if (!connectionId) return items.map((item) => toUnmapped(item))
  const [menu, addons] = await Promise.all([
    readMenuItems(connectionId, keysOf(items)),
    readMenuAddons(connectionId, keysOf(items.flatMap((item) => item.addons))),
  ])
  const { setItems, consumed } = await buildSetItemsFromHubriseDeals({ connectionId, items, menu, addons })
  const single = items.filter((item) => !consumed.has(item))
  return [
    ...setItems,
    ...single.map((item) => {
      const entry = menu.get(item.key ?? '')
      const line = toUnmapped(item, addons)
      return entry?.pos_products ? soldAs(line, entry.pos_products, entry.pos_product_variants) : line
    }),
  ]
}

/** What a guest ordered at a platform, as far as possible as the till's own products; nothing when no dishes came. */
export function readDishes(
  order: Pick<DeliveryOrder, 'source' | 'channel' | 'credential_id' | 'raw_webhook_payload'> &
    Partial<Pick<DeliveryOrder, 'total_amount'>>,
): Promise<Dishes> {
  const items = readPayloadCartItems(order)
  return order.channel
    ? aggregatorDishes(order.credential_id, items)
    : platformDishes(order.source, order.credential_id, items)
}
