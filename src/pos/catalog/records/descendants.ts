import type { Category } from './records'

/** The category itself and everything below it. */
export function categoryWithDescendants(
  categories: readonly Pick<Category, 'id' | 'parent_category_id'>[],
  categoryId: string,
): Set<string> {
  const found = new Set([categoryId])
  // a set also hands out what is added while it is read
  for (const above of found)
    for (const { id, parent_category_id } of categories) if (parent_category_id === above) found.add(id)
  return found
}
