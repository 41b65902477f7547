import type { CategoryEntry } from '../records/categories'

/** "Napoje › Soki", one level up at most; nothing for a category that is not among them. */
export function categoryName(categories: readonly CategoryEntry[], id: string | null, between: string): string | null {
  const category = categories.find((one) => one.id === id)
  const parent = categories.find((one) => one.id === category?.parent_category_id)
  return category ? [parent?.name, category.name].filter(Boolean).join(between) : null
}
