import type { Row } from '@/core/client/tables'

export type MenuCategory = Pick<
  Row<'pos_product_categories'>,
  'id' | 'name' | 'color' | 'display_order' | 'parent_category_id'
>

/** Which categories guests see; null means all of them, and those that come later, too. */
export type CategoryChoice = readonly string[] | null

const below = (categories: readonly MenuCategory[], id: string) =>
  categories
    .filter((category) => category.parent_category_id === id)
    .sort((one, other) => one.display_order - other.display_order)

const withAllBelow = (categories: readonly MenuCategory[], id: string): string[] => [
  id,
  ...below(categories, id).flatMap((child) => withAllBelow(categories, child.id)),
]

/** Each category under the one that holds it. What a category that is switched off holds is not sold. */
export function inOrder(categories: readonly MenuCategory[]): { category: MenuCategory; level: number }[] {
  const branch = (category: MenuCategory, level: number): { category: MenuCategory; level: number }[] => [
    { category, level },
    ...below(categories, category.id).flatMap((child) => branch(child, level + 1)),
  ]
  return categories.filter(({ parent_category_id }) => !parent_category_id).flatMap((root) => branch(root, 0))
}

export const isShown = (choice: CategoryChoice, id: string) => choice === null || choice.includes(id)

/** Shows or hides a category with everything in it. Categories that are switched off keep their place, but do not count. */
export function turn(categories: readonly MenuCategory[], choice: CategoryChoice, id: string): CategoryChoice {
  const turned = withAllBelow(categories, id)
  if (isShown(choice, id)) {
    const left = (choice ?? categories.map((category) => category.id)).filter((one) => !turned.includes(one))
    return categories.some((category) => left.includes(category.id)) ? left : null
  }
  const shown = [...new Set([...(choice ?? []), ...turned])]
  return categories.every((category) => shown.includes(category.id)) ? null : shown
}
