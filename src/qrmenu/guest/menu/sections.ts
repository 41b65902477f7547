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
