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
