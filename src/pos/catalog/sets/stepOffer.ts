import { categoryWithDescendants } from '../records/descendants'
import type { Category, Product } from '../records/records'

interface Offer {
  category_id: string
  /** none, or an empty list: every product */
  selected_product_ids?: readonly string[] | null
}

/**
 * What guests choose from in a step of a set, by its categories: the products of each and of all below it, or the chosen
 * ones of them. Where categories overlap, the first one decides. The editor and the till both go by this.
 */
export function offerOfStep<Entry extends Pick<Product, 'id' | 'category_id'>, Place extends Offer>(
  places: readonly Place[],
  categories: readonly Pick<Category, 'id' | 'parent_category_id'>[],
  products: readonly Entry[],
): { place: Place; products: Entry[] }[] {
  const offered = places.map((place) => ({ place, products: [] as Entry[] }))
  const wholes = places.map(({ category_id }) => categoryWithDescendants(categories, category_id))
  for (const product of products) {
    const first = wholes.findIndex((whole) => product.category_id !== null && whole.has(product.category_id))
    const chosen = places[first]?.selected_product_ids
    if (first >= 0 && (!chosen?.length || chosen.includes(product.id))) offered[first]!.products.push(product)
  }
  return offered
}

/** The steps that a guest must pass and cannot, since nothing is left in them. */
export const emptySteps = <Step extends { is_required: boolean; categories: readonly Offer[] }>(
  steps: readonly Step[],
  categories: readonly Pick<Category, 'id' | 'parent_category_id'>[],
  products: readonly Pick<Product, 'id' | 'category_id'>[],
): Step[] =>
  steps.filter(
    (step) =>
      step.is_required &&
      offerOfStep(step.categories, categories, products).every(({ products: left }) => !left.length),
  )
