import type { translate } from '@/core/texts'
import type { DeliveryCategory, DeliveryItem } from '../catalogue/useMenuReads'

export interface ItemOption {
  id: string
  name: string
  /** the dish that a size belongs to: many dishes have a "32 cm" */
  dish: string | null
  category: string
  isActive: boolean
}

/** Everything in the delivery menu that a rule can name, by category and name. */
export function toItemOptions(
  items: readonly DeliveryItem[],
  categories: readonly DeliveryCategory[],
  t: typeof translate,
): ItemOption[] {
  const names = new Map(categories.map(({ id, name }) => [id, name]))
  return items
    .map((item) => ({
      id: item.id,
      name:
        item.name_override ||
        (item.item_type === 'variant'
          ? item.pos_product_variants?.name || t('deliveryMenu.size')
          : item.pos_products?.name || t('deliveryMenu.product')),
      dish: item.item_type === 'variant' ? (item.pos_products?.name ?? null) : null,
      category: names.get(item.hubrise_category_id ?? '') ?? t('deliveryMenu.rules.noCategory'),
      isActive: item.is_active,
    }))
    .toSorted(
      (one, other) =>
        one.category.localeCompare(other.category, 'pl') ||
        one.name.localeCompare(other.name, 'pl') ||
        (one.dish ?? '').localeCompare(other.dish ?? '', 'pl'),
    )
}
