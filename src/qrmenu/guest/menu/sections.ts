import type { QRMenuCategory, QRMenuData, QRMenuProduct } from '../records'

export interface Section {
  id: string
  name: string
  color: string | null
  products: QRMenuProduct[]
  total: number
}

const place = ({ display_order }: QRMenuCategory) => display_order ?? 999

/** The whole menu by its categories, and in the end what belongs to none. */
export function sectionsOf({ categories, products }: Pick<QRMenuData, 'categories' | 'products'>): Section[] {
  return [
    ...[...categories].sort((one, other) => place(one) - place(other)),
    { id: null, name: 'Inne', color: null },
  ].flatMap(({ id, name, color }) => {
    const inside = products.filter(({ category_id }) => (category_id ?? null) === id)
    return inside.length ? [{ id: id ?? 'other', name, color, products: inside, total: inside.length }] : []
  })
}

/** What a guest sees of them after a tap on a category: also what stands in those below it. */
export function sectionsIn(
  sections: readonly Section[],
  categories: readonly QRMenuCategory[],
  chosen: string,
): Section[] {
  const parents = new Map(categories.map(({ id, parent_category_id }) => [id, parent_category_id]))
  const isWithin = (id: string | null | undefined): boolean => id === chosen || (!!id && isWithin(parents.get(id)))
  return sections.filter(({ id }) => isWithin(id))
}

/** The first dishes, with the sections that they stand in. */
export function beginning(sections: readonly Section[], most: number): Section[] {
  const shown: Section[] = []
  let left = most
  for (const section of sections) {
    if (left <= 0) break
    const products = section.products.slice(0, left)
    left -= products.length
    shown.push({ ...section, products })
  }
  return shown
}
