import { round2 } from '@/core/money'
import type { SelectedVariant } from '@/pos/catalog'

/** The product chosen in one step of a set. */
export interface SetSelection {
  step_id: string
  product_id: string
  variant_id: string | null
}

export interface CartLineAddon {
  /** the catalogue's add-on; orders of delivery platforms bring references of their own */
  addon_id: string | null
  name: string
  /** for each unit of the line */
  quantity: number
  /** of one, or of a kilogram */
  unit_price: number
  /** what it adds to one unit of the line: nothing for free units, its weight's price for a weighed one */
  total_price: number
  free_quantity: number
  vat_rate: number
  inventory_product_id: string | null
  inventory_deduction_qty: number | null
}

export interface PackagingFeeItem {
  packaging_id: string
  packaging_name: string
  quantity: number
  unit_price: number
  total_price: number
  vat_rate: number
  is_optional: boolean
  /** listed, but not charged on top */
  include_in_price: boolean
}

export interface DepositItem {
  deposit_type_id: string
  deposit_name: string
  quantity: number
  unit_amount: number
  total_amount: number
}

/** One line of the sale screen's cart. Amounts are gross, in zloty. */
export interface CartLine {
  /** the set of a set line; a text of its own, or nothing, for what a delivery platform sold outside the catalogue */
  product_id: string | null
  product_name: string
  is_set?: boolean
  set_selections?: SetSelection[]
  variant_id: string | null
  variant_name: string | null
  variant_path?: string[]
  variant_path_names?: string | null
  variant_path_prices?: SelectedVariant[] | null
  /** of one unit, without add-ons, packaging fees and deposits */
  variant_price: number
  /** stands in place of variant_price wherever a unit price is read */
  custom_price?: number
  /** total_price before the cashier first changed the price */
  original_price?: number
  quantity: number
  /** kilograms of a weighed product or variant, whose quantity is 1: stock goes down by them */
  weight?: number
  /** with add-ons and the packaging fees charged on top, without deposits */
  total_price: number
  vat_rate: number
  inventory_product_id: string | null
  inventory_deduction_qty: number | null
  addons: CartLineAddon[]
  sup_items?: PackagingFeeItem[]
  sup_total?: number
  declined_sup?: string[]
  deposit_items?: DepositItem[]
  deposit_total?: number
  /** a deposit or a voucher: it stands on no fiscal receipt */
  exclude_from_fiscal?: boolean
  /** what a platform charges for bringing and wrapping: nobody cooks it */
  is_fee?: boolean
  /** what a platform calls the dish that is sold as this product */
  sent?: { platformItemId: string | null; name: string }
  course_number?: number
  section_number?: number
  section_name?: string | null
  plate_group?: number | null
  notes?: string
  /** a stored line of the open order: it can no longer be changed */
  isSentToKitchen?: boolean
  orderItemId?: string
  /** of a round that this device could not send: the line in its queue, until an order has it */
  waitingItemId?: string
  isPaid?: boolean
}

/** No order has the line yet: its round waits on this device for the network. */
export const isWaiting = ({ waitingItemId, orderItemId }: Pick<CartLine, 'waitingItemId' | 'orderItemId'>): boolean =>
  waitingItemId !== undefined && orderItemId === undefined

export const unitPriceOf = (line: Pick<CartLine, 'custom_price' | 'variant_price'>): number =>
  round2(line.custom_price ?? line.variant_price)

/** What an add-on adds to one unit of its line; a weight takes the place of the quantity. */
export const addonCharge = (
  addon: Pick<CartLineAddon, 'unit_price' | 'quantity' | 'free_quantity'>,
  weight?: number,
): number => round2(addon.unit_price * (weight ?? Math.max(0, addon.quantity - addon.free_quantity)))

/** total_price of a line as its other fields stand. The stored order comes to the same. */
export const lineTotal = (
  line: Pick<CartLine, 'custom_price' | 'variant_price' | 'quantity' | 'addons' | 'sup_total'>,
): number =>
  round2(
    (unitPriceOf(line) + line.addons.reduce((sum, { total_price }) => sum + total_price, 0)) * line.quantity +
      (line.sup_total ?? 0),
  )
