/*
 * Turns a configuration into results and a result into a cart line. A result is priced for all its
 * pieces with their add-ons, so the line works its way back to the price of one bare piece. Weight
 * and permitted add-ons are read through the functions that the steps use, which keeps what is
 * sold in line with what was asked.
 */
import { round2 } from '@/core/money'
import {
  buildVariantReceiptName,
  calculateVariantPrice,
  formatVariantPath,
  type SelectedVariant,
  toSelectedVariants,
} from '@/pos/catalog'
import { type CartLine, lineTotal } from '../../records/cartLine'
import type { SaleProduct } from '../../records/startData'
import { type ConfiguredAddon, configuredAddons, toCartAddon } from '../addons/addons'
import { isWeighed, type SaleVariant } from '../menu'
import { addonsOf, type Configuration, newConfiguration, type Offer, optionsAt, weightOf } from './configuration'

/** What was chosen of one product. */
export interface VariantConfiguratorResult {
  leafVariantId: string
  /** the chosen variants, from the top down */
  path: SelectedVariant[]
  pathNames: string
  /** as the receipt names them */
  receiptPathNames: string
  /** of all pieces, with their add-ons */
  totalPrice: number
  vatRate: number
  inventoryProductId: string | null
  inventoryDeductionQty: number | null
  /** none chosen: no list */
  addons?: ConfiguredAddon[]
  quantity: number
  /** kilograms of a weighed variant, whose quantity is 1 */
  weight?: number
}

/**
 * Adds up the add-ons of one piece; without a list the sum is 0.
 */
const addonsPrice = (addons: readonly ConfiguredAddon[] = []) =>
  round2(addons.reduce((sum, { totalPrice }) => sum + totalPrice, 0))

function resultOf(offer: Offer, chain: readonly SaleVariant[], now: Configuration): VariantConfiguratorResult {
  // The chain must not be empty: resultsOf checks its length or appends an option before calling.
  const leaf = chain.at(-1)!
  const weight = isWeighed(leaf) ? weightOf(now) : 0
  // With a weight, the leaf is priced by its kilograms alone; otherwise the whole chain counts, as
  // in 30 + 5 = 35. It is rounded before add-ons and quantity come in.
  const price = round2(weight ? (leaf.price_per_kg ?? 0) * weight : calculateVariantPrice(chain).totalPrice)
  const addons = configuredAddons(addonsOf(offer, leaf), now.addons)
  return {
    leafVariantId: leaf.id,
    path: toSelectedVariants(chain),
    pathNames: formatVariantPath(chain),
    receiptPathNames: buildVariantReceiptName(chain),
    totalPrice: round2((price + addonsPrice(addons)) * now.quantity),
    vatRate: leaf.vat_rate ?? 23,
    inventoryProductId: leaf.inventory_product_id,
    inventoryDeductionQty: leaf.inventory_deduction_qty,
    quantity: now.quantity,
    ...(addons.length && { addons }),
    ...(weight && { weight }),
  }
}

/** One, or one for each option that was counted. */
export function resultsOf(offer: Offer, now: Configuration): VariantConfiguratorResult[] {
  const { chain, counts } = now
  if (!now.isMultiSelect) return chain.length ? [resultOf(offer, chain, now)] : []
  const options = optionsAt(offer, chain, chain.length)
  // An id that is no longer among the options gives no result. Starting from newConfiguration,
  // each option brings its own quantity and neither weight nor add-ons.
  return [...counts].flatMap(([id, quantity]) => {
    const option = options.find((one) => one.id === id)
    return option ? resultOf(offer, [...chain, option], { ...newConfiguration, quantity }) : []
  })
}

/**
 * Needs a quantity above 0, because the total is divided by it. A total of 56 for 2 pieces with
 * add-ons of 8 each gives 56 / 2 − 8 = 20.
 */
export function lineOf(product: Pick<SaleProduct, 'id' | 'name'>, result: VariantConfiguratorResult): CartLine {
  const priced = {
    variant_price: round2(result.totalPrice / result.quantity - addonsPrice(result.addons)),
    quantity: result.quantity,
    addons: result.addons?.map(toCartAddon) ?? [],
  }
  // Both names get the weight with three decimals, as in "Szynka 0.125 kg"; without a weight they
  // stay unchanged.
  const weighed = (name: string) => (result.weight ? `${name} ${result.weight.toFixed(3)} kg` : name)
  return {
    ...priced,
    product_id: product.id,
    product_name: product.name,
    variant_id: result.leafVariantId,
    variant_name: weighed(result.receiptPathNames).trim(),
    variant_path: result.path.map(({ id }) => id),
    variant_path_names: weighed(result.pathNames),
    variant_path_prices: result.path,
    total_price: lineTotal(priced),
    vat_rate: result.vatRate,
    inventory_product_id: result.inventoryProductId,
    inventory_deduction_qty: result.inventoryDeductionQty,
    course_number: 1,
    ...(result.weight && { weight: result.weight }),
  }
}
