/*
 * Holds the rules of a set without any screen: what a choice in a step is, what it costs, when the
 * set is complete and how it becomes a line of the bill. A tapped product becomes a pending choice
 * with its surcharge, then a selection, with or without a configured variant. The price starts
 * from that of the set and adds the extras of each selection. The dialog and the finished line use
 * the same price function, so both show the same sum.
 */
import { round2 } from '@/core/money'
import { formatMoney } from '@/core/ui/numbers'
import { offerOfStep } from '@/pos/catalog'
import type { CartLine } from '../../records/cartLine'
import type { SaleProduct, SaleSet, SaleSetStep, SaleStartData } from '../../records/startData'
import type { ConfiguredAddon } from '../addons/addons'
import type { VariantConfiguratorResult } from '../configurator/result'

/** What was chosen in one step of a set. */
export interface SetStepSelection {
  stepId: string
  stepName: string
  productId: string
  productName: string
  /** what the product costs on top of the set */
  extraPrice: number
  variantId?: string
  variantName?: string
  /**
   * Names and prices are copied at the time of choosing.
   */
  variantAddons?: readonly Pick<ConfiguredAddon, 'name' | 'quantity' | 'unitPrice' | 'totalPrice'>[]
  variantAddonsTotalPrice?: number
}

/** A product of a step whose variant is still to be chosen. */
export type PendingSetVariant = Pick<
  SetStepSelection,
  'stepId' | 'stepName' | 'productId' | 'productName' | 'extraPrice'
> & { isIncludedInPrice: boolean }

/** In the order in which they were made. */
export type SetSelections = ReadonlyMap<string, SetStepSelection>

export const pendingOf = (step: SaleSetStep, { id, name }: Pick<SaleProduct, 'id' | 'name'>): PendingSetVariant => ({
  stepId: step.id,
  stepName: step.name,
  productId: id,
  productName: name,
  extraPrice: surchargeOf(step, id),
  isIncludedInPrice: step.is_included_in_price,
})

/**
 * Without a variant the result has no variant fields at all, and those who read it fall back to no
 * add-ons and a total of 0. The pending flag isIncludedInPrice is left behind, as the surcharge
 * already reflects it. An empty receipt name gives way to the full path of names.
 */
export function selectionOf(
  { stepId, stepName, productId, productName, extraPrice }: PendingSetVariant,
  variant?: VariantConfiguratorResult,
): SetStepSelection {
  const product = { stepId, stepName, productId, productName, extraPrice }
  if (!variant) return product
  const addons = variant.addons ?? []
  return {
    ...product,
    variantId: variant.leafVariantId,
    variantName: variant.receiptPathNames || variant.pathNames,
    variantAddons: addons.map(({ name, quantity, unitPrice, totalPrice }) => ({
      name,
      quantity,
      unitPrice,
      totalPrice,
    })),
    variantAddonsTotalPrice: round2(addons.reduce((sum, { totalPrice }) => sum + totalPrice, 0)),
  }
}

/**
 * Surcharge and add-ons of one step together: 5 for the product and 2.50 for its add-ons give
 * 7.50.
 */
const extraOf = ({ extraPrice, variantAddonsTotalPrice = 0 }: SetStepSelection) =>
  round2(extraPrice + variantAddonsTotalPrice)

/**
 * A set at 40 with extras of 7.50 in one step and 0 in another costs 47.50. Rounding after the sum
 * removes the remains of floating-point addition.
 */
export const priceOfSet = (set: SaleSet, selections: SetSelections): number =>
  round2([...selections.values()].reduce((sum, selection) => sum + extraOf(selection), set.sell_price_gross))

/**
 * Two portions of one add-on and one of another read as "Sos x2, Ser"; a single portion gets no
 * count.
 */
export const addonNames = ({ variantAddons = [] }: SetStepSelection): string =>
  variantAddons.map(({ name, quantity }) => (quantity > 1 ? `${name} x${quantity}` : name)).join(', ')

/**
 * A product that the step does not list, or lists without an extra price, costs nothing extra.
 */
export const surchargeOf = (step: SaleSetStep, productId: string): number =>
  step.is_included_in_price ? 0 : (step.products.find(({ product_id }) => product_id === productId)?.extra_price ?? 0)

/** The products of a step, by its categories; those without any drop out. */
export const offeredIn = (
  step: SaleSetStep,
  { categories, products }: Pick<SaleStartData, 'categories' | 'products'>,
) =>
  offerOfStep(step.categories, categories, products)
    .filter((offer) => offer.products.length > 0)
    .map((offer) => ({ ...offer.place.pos_product_categories, id: offer.place.category_id, products: offer.products }))

/**
 * Optional steps may stay empty. The order of the selections plays no part.
 */
export const isComplete = (set: SaleSet, selections: SetSelections): boolean =>
  set.steps.every(({ id, is_required }) => !is_required || selections.has(id))

/**
 * Gives for example "Danie: Pizza (32 cm) + Sos x2", with the extra in brackets at the end where
 * there is one to show. Missing parts are empty or false and are filtered out before joining.
 */
function describe(step: SaleSetStep, selection: SetStepSelection): string {
  const { productName, variantName } = selection
  const addons = addonNames(selection)
  const extra = extraOf(selection)
  return [
    `${step.name}: ${productName}`,
    variantName && ` (${variantName})`,
    addons && ` + ${addons}`,
    !step.is_included_in_price && extra > 0 && ` (+${formatMoney(extra)})`,
  ]
    .filter(Boolean)
    .join('')
}

/** The whole set as one line of the bill. */
export function setLine(set: SaleSet, selections: SetSelections): CartLine {
  // The set is a single piece, so unit price and total are the same, and add-ons are already
  // inside the price; the line's own list of add-ons stays empty. The VAT rate falls back to 23
  // only when the set has none, while a rate of 0 is kept.
  const price = priceOfSet(set, selections)
  return {
    product_id: set.id,
    product_name: set.name,
    is_set: true,
    set_selections: [...selections.values()].map(({ stepId, productId, variantId }) => ({
      step_id: stepId,
      product_id: productId,
      variant_id: variantId ?? null,
    })),
    variant_id: null,
    variant_name: set.steps
      .flatMap((step) => {
        // The text follows the order of the set's steps, whereas set_selections follows the Map.
        // Steps without a selection leave no trace.
        const selection = selections.get(step.id)
        return selection ? describe(step, selection) : []
      })
      .join(', '),
    variant_price: price,
    quantity: 1,
    total_price: price,
    vat_rate: set.vat_rate ?? 23,
    inventory_product_id: null,
    inventory_deduction_qty: null,
    addons: [],
    course_number: 1,
  }
}
