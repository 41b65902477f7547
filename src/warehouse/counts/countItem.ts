/*
 * Describes a product within a count and derives the totals of a count from a list of such
 * products.
 */
import type { Row } from '@/core/client/tables'

type Category = Pick<Row<'inventory_categories'>, 'id' | 'name' | 'color' | 'sort_order'>

type ItemRow = Pick<
  Row<'inventory_count_items'>,
  'id' | 'count_id' | 'system_quantity' | 'counted_quantity' | 'difference' | 'counted_at' | 'created_at' | 'updated_at'
>

/** A product of a stocktaking, with what the stock held when it was counted. */
export interface CountItem extends ItemRow {
  inventory_products: Pick<Row<'inventory_products'>, 'id' | 'name' | 'unit' | 'barcode'> & {
    inventory_categories: Category | null
  }
  /** Typed on this device and not sent yet. */
  isUnsent?: boolean
}

export const UNKNOWN_COLOUR = '#6366f1'

/**
 * An uncounted product gives false whatever its difference holds, and so does a difference of null
 * or 0.
 */
export const hasDifference = ({ counted_quantity, difference }: CountItem) =>
  counted_quantity !== null && Boolean(difference)

export interface Figures {
  total: number
  counted: number
  differing: number
  surpluses: number
  shortages: number
}

/**
 * Surpluses and shortages add up to differing, which is a part of counted. Four items with the
 * differences null (uncounted), 0, 2 and -1 give counted 3, differing 2, surpluses 1 and shortages
 * 1.
 */
export function figuresOf(items: readonly CountItem[]): Figures {
  const figures = { total: items.length, counted: 0, differing: 0, surpluses: 0, shortages: 0 }
  for (const item of items) {
    if (item.counted_quantity !== null) figures.counted += 1
    if (!hasDifference(item)) continue
    figures.differing += 1
    if (item.difference! > 0) figures.surpluses += 1
    else figures.shortages += 1
  }
  return figures
}
