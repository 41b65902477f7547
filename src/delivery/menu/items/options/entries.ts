import type { Addon, AddonGroup, DeliveryItem } from '../../catalogue/useMenuReads'
import { deliveryPrice, type MenuRow } from '../menuRows'

export interface ChoiceEntry {
  /** the size that can be changed and switched here; none: the dish itself */
  size: DeliveryItem | null
  price: number
  groups: { group: AddonGroup; addons: Addon[] }[]
}

/** What a guest chooses with a dish: one of its sizes, each with its add-ons and those of the dish. */
export function choiceEntries({ item, sizes }: MenuRow, groups: ReadonlyMap<string, AddonGroup[]>): ChoiceEntry[] {
  const groupsOf = ({ id }: DeliveryItem) =>
    (groups.get(id) ?? [])
      .map((group) => ({
        group,
        addons: group.hubrise_catalog_addons
          .filter(({ is_active }) => is_active)
          .toSorted((one, other) => one.sort_order - other.sort_order),
      }))
      .filter(({ addons }) => addons.length > 0)
  const own = groupsOf(item)
  if (sizes.length === 0) return [{ size: null, price: 0, groups: own }]
  return sizes.map((size) => ({ size, price: deliveryPrice(size) ?? 0, groups: [...own, ...groupsOf(size)] }))
}
