/*
 * Turns the chosen add-ons, kept as a map from id to amount, into priced records and then into the
 * form that a cart line stores. The offered list supplies names, prices and stock data; the map
 * supplies only quantities and weights.
 */
import { addonCharge, type CartLineAddon } from '../../records/cartLine'
import { isWeighed, type SaleAddon } from '../menu'

export interface ChosenAddon {
  quantity: number
  /** kilograms, where the add-on is sold by weight; null until they are typed */
  weight?: number | null
}

/** By the add-on's id, in the order in which they were chosen. */
export type ChosenAddons = ReadonlyMap<string, ChosenAddon>

export interface ConfiguredAddon {
  addonId: string
  name: string
  quantity: number
  /** of one, or of a kilogram */
  unitPrice: number
  /** what it adds to one unit of the line */
  totalPrice: number
  freeQuantity: number
  vatRate: number
  inventoryProductId: string | null
  inventoryDeductionQty: number | null
}

const DEFAULT_LIMIT = 10
/**
 * Null and zero both mean the default of 10.
 */
export const limitOf = ({ max_quantity }: SaleAddon): number => max_quantity || DEFAULT_LIMIT

function configured(addon: SaleAddon, { quantity, weight }: ChosenAddon): ConfiguredAddon {
  // A missing or zero weight counts as no weight, and the price of a piece is used instead.
  const kilograms = isWeighed(addon) && weight ? weight : undefined
  const unitPrice = (kilograms ? addon.price_per_kg : addon.sell_price_gross) ?? 0
  // Free pieces are taken off in the charge, not in the quantity: 3 pieces at 4.00 with 1 free
  // keep quantity 3 and add 8.00.
  const freeQuantity = addon.free_quantity ?? 0
  return {
    addonId: addon.id,
    name: addon.name,
    quantity,
    unitPrice,
    totalPrice: addonCharge({ unit_price: unitPrice, quantity, free_quantity: freeQuantity }, kilograms),
    freeQuantity,
    vatRate: addon.vat_rate ?? 23,
    inventoryProductId: addon.inventory_product_id,
    inventoryDeductionQty: addon.inventory_deduction_qty,
  }
}

export const configuredAddons = (offered: readonly SaleAddon[], chosen: ChosenAddons): ConfiguredAddon[] =>
  offered.flatMap((addon) => {
    // The result follows the order of the offer, not of choosing, and an id that is not offered is
    // dropped.
    const one = chosen.get(addon.id)
    return one ? configured(addon, one) : []
  })

export const toCartAddon = (addon: ConfiguredAddon): CartLineAddon => ({
  addon_id: addon.addonId,
  name: addon.name,
  quantity: addon.quantity,
  unit_price: addon.unitPrice,
  total_price: addon.totalPrice,
  free_quantity: addon.freeQuantity,
  vat_rate: addon.vatRate,
  inventory_product_id: addon.inventoryProductId,
  inventory_deduction_qty: addon.inventoryDeductionQty,
})

/**
 * Looks only for an entry in the map; an empty offer passes.
 */
export const hasRequired = (offered: readonly SaleAddon[], chosen: ChosenAddons): boolean =>
  offered.every(({ id, is_required }) => !is_required || chosen.has(id))
