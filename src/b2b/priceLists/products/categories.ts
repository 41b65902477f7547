import type { PriceRow } from '../../prices/usePrices'

export interface PricedCategory {
  id: string | null
  /** null where there is a category whose name is hidden */
  name: string | null
  /** among the stock's categories */
  place: number
  rows: PriceRow[]
}

const LAST = 9999
const byName = (a: PriceRow, b: PriceRow) =>
  (a.partner_products?.name ?? '').localeCompare(b.partner_products?.name ?? '', 'pl')

/** Prices by the category of their product, in the order of the stock's categories; those without one stand last. */
export function inCategories(rows: readonly PriceRow[]): PricedCategory[] {
  const found = new Map<string | null, PricedCategory>()
  for (const row of rows) {
    const { category_id = null, category_name: name = null, category_sort_order: place } = row.partner_products ?? {}
    const known = found.get(category_id)
    if (known) known.rows.push(row)
    else found.set(category_id, { id: category_id, name, rows: [row], place: category_id ? (place ?? LAST) : Infinity })
  }
  return [...found.values()]
    .toSorted((a, b) => (a.place === b.place ? 0 : a.place - b.place))
    .map((category) => ({ ...category, rows: category.rows.toSorted(byName) }))
}
