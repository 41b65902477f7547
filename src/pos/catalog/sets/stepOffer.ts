import { categoryWithDescendants } from '../records/descendants'
import type { Category, Product, VariantRestriction } from '../records/records'

interface Offer {
  category_id: string
  /** none, or an empty list: every product */
  selected_product_ids?: readonly string[] | null
  variant_restrictions?: Record<string, VariantRestriction> | null
}

type Dish = Pick<Product, 'id' | 'category_id'> & { has_variants?: boolean }

/** Whether the step allows none of a dish's variants, perhaps because those that it allowed were deleted. */
export const hasNoneLeft = (
  { id, has_variants }: Omit<Dish, 'category_id'>,
  restrictions: Offer['variant_restrictions'],
) => has_variants === true && restrictions?.[id]?.variant_ids?.length === 0

/**
 * What guests choose from in a step of a set, by its categories: the products of each and of all below it, or the chosen
 * ones of them. Where categories overlap, the first one decides. The editor and the till both go by this.
 */
export function offerOfStep<Entry extends Dish, Place extends Offer>(
  places: readonly Place[],
  categories: readonly Pick<Category, 'id' | 'parent_category_id'>[],
  products: readonly Entry[],
): { place: Place; products: Entry[] }[] {
  const offered = places.map((place) => ({ place, products: [] as Entry[] }))
  const wholes = places.map(({ category_id }) => categoryWithDescendants(categories, category_id))
  for (const product of products) {
    const first = wholes.findIndex((whole) => product.category_id !== null && whole.has(product.category_id))
    const { selected_product_ids: chosen, variant_restrictions } = places[first] ?? {}
    const isOffered = (!chosen?.length || chosen.includes(product.id)) && !hasNoneLeft(product, variant_restrictions)
    if (first >= 0 && isOffered) offered[first]!.products.push(product)
  }
  return offered
}

/** The steps that a guest must pass and cannot, since nothing is left in them. */
export const emptySteps = <Step extends { is_required: boolean; categories: readonly Offer[] }>(
  steps: readonly Step[],
  categories: readonly Pick<Category, 'id' | 'parent_category_id'>[],
  products: readonly Dish[],
): Step[] =>
  steps.filter(
    (step) =>
      step.is_required &&
      offerOfStep(step.categories, categories, products).every(({ products: left }) => !left.length),
  )
