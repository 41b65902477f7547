import type { Row } from '@/core/client/tables'

export type ListCategory = Row<'shopping_list_categories'>
export type ListItem = Row<'shopping_list_items'>

export interface ShoppingList {
  categories: ListCategory[]
  items: ListItem[]
}

export interface ListSection {
  /** null for what came from the stock and has none */
  category: ListCategory | null
  items: ListItem[]
  /** how many items have an amount, 0 included */
  filled: number
}

const sectionOf = (category: ListCategory | null, items: ListItem[]): ListSection => {
  const own = items.filter(({ category_id }) => category_id === (category?.id ?? null))
  return { category, items: own, filled: own.filter(({ quantity }) => quantity !== null).length }
}

/** The categories in their order, and at the end what has none. */
export function sectionsOf({ categories, items }: ShoppingList): ListSection[] {
  const rest = sectionOf(null, items)
  return [...categories.map((category) => sectionOf(category, items)), ...(rest.items.length ? [rest] : [])]
}

/** What is still to be filled in: only where somebody has begun, for nobody has to buy from every category. */
export const missingIn = ({ category, items, filled }: ListSection): ListItem[] =>
  category && filled > 0 ? items.filter(({ quantity }) => quantity === null) : []
