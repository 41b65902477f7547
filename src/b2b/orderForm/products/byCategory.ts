const polish = new Intl.Collator('pl')

interface Placed {
  categoryId?: string
  categoryName?: string
}

/** Categories by their names, those without one last; products by their names within. */
export function byCategory<Item extends Placed>(
  items: readonly Item[],
  nameOf = (item: Item) => (item as { name?: string }).name ?? '',
) {
  return items.toSorted(
    (a, b) =>
      Number(!a.categoryId) - Number(!b.categoryId) ||
      polish.compare(a.categoryName ?? '', b.categoryName ?? '') ||
      (a.categoryId ?? '').localeCompare(b.categoryId ?? '') ||
      polish.compare(nameOf(a), nameOf(b)),
  )
}
