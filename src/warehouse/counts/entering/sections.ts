/*
 * Groups the items of a count by category in one pass, counting those with a quantity, and filters
 * items by a search text over name and barcode.
 */
import { matches } from '@/core/ui'
import { type CountItem, UNKNOWN_COLOUR } from '../countItem'

export interface Section {
  id: string
  /** null: products without a category */
  name: string | null
  colour: string | null
  items: CountItem[]
  counted: number
}

/**
 * Categories without an order of their own, and the items without a category, sort as 999. Equal
 * orders keep the sequence in which they first appeared, as the sort is stable.
 */
const LAST = 999

export function sectionsOf(items: readonly CountItem[]): Section[] {
  const found = new Map<string, Section & { order: number }>()
  for (const item of items) {
    const category = item.inventory_products.inventory_categories
    const id = category?.id ?? ''
    let section = found.get(id)
    if (!section) {
      // An empty colour also falls back to UNKNOWN_COLOUR; without a category there is none.
      const colour = category && (category.color || UNKNOWN_COLOUR)
      section = { id, name: category?.name ?? null, colour, items: [], counted: 0, order: category?.sort_order ?? LAST }
      found.set(id, section)
    }
    section.items.push(item)
    if (item.counted_quantity !== null) section.counted += 1
  }
  return [...found.values()].toSorted((one, other) => one.order - other.order)
}

export function searched(items: readonly CountItem[], text: string): readonly CountItem[] {
  if (!text.trim()) return items
  return items.filter(({ inventory_products: { name, barcode } }) => matches(`${name} ${barcode ?? ''}`, text))
}
