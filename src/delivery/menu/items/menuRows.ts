import type { DeliveryItem } from '../catalogue/useMenuReads'
import type { PlatformId } from '../platforms'

export type NamedItem = Pick<DeliveryItem, 'item_type' | 'name_override' | 'pos_products' | 'pos_product_variants'>

/** What the till calls it: a size with its product's name in front. */
export function posName({ item_type, pos_products, pos_product_variants }: NamedItem): string {
  const names = [pos_products?.name, item_type === 'variant' && pos_product_variants?.name]
  return names.filter(Boolean).join(' ')
}

/** What guests read. */
export const shownName = (item: NamedItem): string => item.name_override || posName(item) || '—'

type Priced = Pick<DeliveryItem, 'item_type' | 'price_delivery' | 'pos_products' | 'pos_product_variants'>

/** A choice below another one costs what both do, which its own amount at the till does not say. */
export const isBelow = ({ pos_product_variants }: Pick<DeliveryItem, 'pos_product_variants'>): boolean =>
  Boolean(pos_product_variants?.parent_variant_id)

function posPrice(item: Priced): number | null {
  const { item_type, pos_products, pos_product_variants } = item
  if (isBelow(item)) return null
  return (item_type === 'variant' ? pos_product_variants?.sell_price_gross : pos_products?.sell_price_gross) || null
}

/** Its own price, 0 for what is free; without one the till's. */
export const deliveryPrice = (item: Priced): number | null => item.price_delivery ?? posPrice(item)

interface ShownPrice {
  /** in złote */
  price: number | null
  /** sizes cost different amounts: this is the least */
  isFrom: boolean
  /** it differs from the base price */
  isOwn: boolean
}

/** What guests pay on a platform, or its base price: that of the dish, or the least of its sizes. */
export function priceOn(platform: PlatformId | null, item: DeliveryItem, sizes: readonly DeliveryItem[]): ShownPrice {
  const sold = (sizes.length > 0 ? sizes : [item]).filter((one) => deliveryPrice(one) !== null)
  if (sold.length === 0) return { price: null, isFrom: false, isOwn: false }
  const base = sold.map((one) => deliveryPrice(one)!)
  const prices = sold.map((one, index) => {
    const own = platform && one.platform_prices[platform]
    return own ? own / 100 : base[index]!
  })
  const price = Math.min(...prices)
  return { price, isFrom: prices.some((one) => one !== price), isOwn: price !== Math.min(...base) }
}

/** The least that the till takes for it. */
export function leastPosPrice(item: DeliveryItem, sizes: readonly DeliveryItem[]): number | null {
  const prices = (sizes.length > 0 ? sizes : [item]).flatMap((one) => posPrice(one) ?? [])
  return prices.length > 0 ? Math.min(...prices) : null
}

export interface MenuRow {
  item: DeliveryItem
  /** what guests choose between when they order it */
  sizes: DeliveryItem[]
}

const byPlace = (one: MenuRow, other: MenuRow) => one.item.sort_order - other.item.sort_order || byName(one, other)

export const byName = ({ item: one }: Pick<MenuRow, 'item'>, { item: other }: Pick<MenuRow, 'item'>): number =>
  (one.name_override || posName(one)).localeCompare(other.name_override || posName(other), 'pl')

/**
 * The rows of each category by its id. Sizes stand under their product, but those that are sold as products of their own; a
 * product that has only such ones has no row.
 */
export function rowsByCategory(items: readonly DeliveryItem[]): Map<string, MenuRow[]> {
  const sizes = new Map<string, DeliveryItem[]>()
  for (const item of items)
    if (item.item_type === 'variant' && item.pos_product_id)
      sizes.set(item.pos_product_id, [...(sizes.get(item.pos_product_id) ?? []), item])
  const rows = new Map<string, MenuRow[]>()
  for (const item of items) {
    const all = item.item_type === 'product' ? (sizes.get(item.pos_product_id ?? '') ?? []) : []
    const offered = all.filter(({ export_as_product }) => !export_as_product)
    const isRow = item.item_type === 'product' ? all.length === 0 || offered.length > 0 : item.export_as_product
    const category = item.hubrise_category_id
    if (isRow && category) rows.set(category, [...(rows.get(category) ?? []), { item, sizes: offered }])
  }
  for (const list of rows.values()) list.sort(byPlace)
  return rows
}

/** The ids with one of them a place up or down; nothing when it stands at the end already. */
export function moved(ids: readonly string[], id: string, by: -1 | 1): string[] | null {
  const from = ids.indexOf(id)
  const to = from + by
  if (from < 0 || to < 0 || to >= ids.length) return null
  return ids.with(from, ids[to]!).with(to, id)
}
