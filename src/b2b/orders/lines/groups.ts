import { groupBy } from '@/core/groupBy'

const collator = new Intl.Collator('pl')

interface Named {
  product_name: string
  category: string | null
}

export interface LineGroup<Line> {
  /** Null for products without a category, which stand last. */
  category: string | null
  lines: Line[]
}

/** Lines under the categories of the seller's products, both by name. */
export function groupsOf<Line extends Named>(lines: readonly Line[]): LineGroup<Line>[] {
  const sorted = lines.toSorted((one, other) => collator.compare(one.product_name, other.product_name))
  return [...groupBy(sorted, ({ category }) => category)]
    .map(([category, own]) => ({ category, lines: own }))
    .toSorted((one, other) =>
      one.category === null || other.category === null
        ? Number(one.category === null) - Number(other.category === null)
        : collator.compare(one.category, other.category),
    )
}
