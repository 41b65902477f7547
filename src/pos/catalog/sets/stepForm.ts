import type { Insert, Update } from '@/core/client/tables'
import { categoryWithDescendants } from '../records/descendants'
import type { Category, Product, VariantRestriction } from '../records/records'
import { offerOfStep } from './stepOffer'
import type { SetStep } from './useSets'

/** What is allowed of each restricted product, by its id. */
export type Restrictions = Record<string, VariantRestriction>

/**
 * A step as `save_pos_set_step` takes it: with an id it is changed, without one added. A list that is named is complete,
 * one that is not stays as it is.
 */
export type SavedSetStep = Update<'pos_set_steps'> & {
  categories?: Omit<Insert<'pos_set_step_categories'>, 'id' | 'step_id'>[]
  products?: Omit<Insert<'pos_set_step_products'>, 'id' | 'step_id'>[]
}

declare module '@/core/client/schema' {
  interface Shapes {
    'pos_set_step_categories.variant_restrictions': Restrictions
    'save_pos_set_step.p_step': SavedSetStep
  }
}

/** What a step offers, as it is edited. */
export interface StepOffer {
  /** in the order in which they were ticked */
  selectedCategoryIds: string[]
  productPrices: Record<string, number | null>
  /** Only for categories that are limited to some of their products. */
  selectedProductsByCategory: Record<string, string[]>
  variantRestrictions: Record<string, Restrictions>
}

export interface StepForm extends StepOffer {
  name: string
  step_number: number | null
  is_included_in_price: boolean
  is_required: boolean
}

export const newStep = (stepsCount: number): StepForm => ({
  name: '',
  step_number: stepsCount + 1,
  is_included_in_price: true,
  is_required: true,
  selectedCategoryIds: [],
  productPrices: {},
  selectedProductsByCategory: {},
  variantRestrictions: {},
})

export const editedStep = (step: SetStep): StepForm => ({
  name: step.name,
  step_number: step.step_number,
  is_included_in_price: step.is_included_in_price,
  is_required: step.is_required,
  selectedCategoryIds: step.categories.map(({ category_id }) => category_id),
  productPrices: Object.fromEntries(step.products.map(({ product_id, extra_price }) => [product_id, extra_price])),
  selectedProductsByCategory: Object.fromEntries(
    step.categories.flatMap(({ category_id, selected_product_ids: chosen }) =>
      chosen?.length ? [[category_id, chosen]] : [],
    ),
  ),
  variantRestrictions: Object.fromEntries(
    step.categories.flatMap(({ category_id, variant_restrictions }) =>
      variant_restrictions ? [[category_id, variant_restrictions]] : [],
    ),
  ),
})

/** What is written of a step besides where it belongs. */
export function stepRecord(form: StepForm): SavedSetStep {
  const step_number = form.step_number || 1
  return {
    name: form.name,
    step_number,
    display_order: step_number,
    is_included_in_price: form.is_included_in_price,
    is_required: form.is_required,
    categories: form.selectedCategoryIds.map((category_id) => ({
      category_id,
      selected_product_ids: form.selectedProductsByCategory[category_id]?.length
        ? form.selectedProductsByCategory[category_id]
        : null,
      variant_restrictions: form.variantRestrictions[category_id] ?? null,
    })),
    products: form.is_included_in_price
      ? []
      : Object.entries(form.productPrices).map(([product_id, price]) => ({ product_id, extra_price: price ?? 0 })),
  }
}

type Placed = Pick<Category, 'id' | 'parent_category_id'>
type Listed = Pick<Product, 'id' | 'category_id'>

/** The products of a category and of all below it. */
export function productsIn<Entry extends Listed>(
  categories: readonly Placed[],
  products: readonly Entry[],
  categoryId: string,
): Entry[] {
  const within = categoryWithDescendants(categories, categoryId)
  return products.filter(({ category_id }) => category_id !== null && within.has(category_id))
}

/** What guests choose from, in the order of the products. */
export function offeredProducts<Entry extends Listed>(
  { selectedCategoryIds, selectedProductsByCategory }: StepOffer,
  categories: readonly Placed[],
  products: readonly Entry[],
): Entry[] {
  const places = selectedCategoryIds.map((category_id) => ({
    category_id,
    selected_product_ids: selectedProductsByCategory[category_id],
  }))
  const offered = new Set(offerOfStep(places, categories, products).flatMap((offer) => offer.products))
  return products.filter((product) => offered.has(product))
}

/** Allows a variant or an add-on, or no longer does. What allows everything is not kept. */
export function toggleRestriction(
  restrictions: Restrictions = {},
  productId: string,
  list: keyof VariantRestriction,
  id: string,
  all: readonly string[],
): Restrictions | undefined {
  const { [productId]: restriction = {}, ...others } = restrictions
  const { [list]: kept = all, ...rest } = restriction
  const allowed = kept.filter((one) => all.includes(one))
  const next = allowed.includes(id) ? allowed.filter((one) => one !== id) : [...allowed, id]
  const changed: VariantRestriction = next.length === all.length ? rest : { ...rest, [list]: next }
  const left = Object.keys(changed).length ? { ...others, [productId]: changed } : others
  return Object.keys(left).length ? left : undefined
}
