import { round2 } from '@/core/money'
import { type CartLine, type CartLineAddon, type SetSelection, unitPriceOf } from './cartLine'
import type { WholeBill } from './saleAmounts'

interface OrderAddonInput {
  addon_id: string | null
  addon_name: string
  /** for each unit of the line */
  quantity: number
  unit_price: number
  vat_rate: number | null
  /** what it adds to one unit of the line; without it, the unit price for every piece that is not free */
  total_price?: number
}

/** What the kitchen gets to know of a line. The backend adds packaging fees and deposits by the catalogue's links. */
interface KitchenItemInput {
  /** of a set line the set's; what a delivery platform sold outside the catalogue has none, or a text of its own */
  product_id: string | null
  product_name: string
  is_set: boolean
  set_selections: SetSelection[]
  variant_id: string | null
  variant_name: string | null
  variant_path: string[] | null
  variant_path_names: string | null
  quantity: number
  /** the gross price of one unit, without add-ons; without it, the catalogue's */
  custom_price: number | null
  vat_rate: number
  course_number: number
  section_number: number
  section_name: string | null
  plate_group: number | null
  notes: string | null
  addons: OrderAddonInput[]
  /** kilograms of a weighed product or variant */
  weight?: number
  /** optional packaging that the guest does not take */
  declined_sup?: string[]
  /** nobody cooks it: it stands on the bill alone */
  is_fee?: boolean
}

export interface OrderItemInput extends KitchenItemInput {
  /** the line of the open order that this already is */
  existing_item_id: string | null
  sort_order: number
  /** The price paid is kept when it is named here: the type may cost another, or be gone, when the order is stored. */
  sup_items: {
    packaging_id: string
    quantity: number
    include_in_price: boolean
    packaging_name?: string
    unit_price?: number
  }[]
  deposit_items: { deposit_type_id: string; quantity: number; deposit_name?: string; unit_amount?: number }[]
}

/** One part of a sale that is paid in several ways, deposits included. */
export interface OrderPaymentInput {
  method: string
  amount: number
}

/**
 * What belongs to the order besides its lines and money, stored together with it, so that no address and no card payment
 * is lost between two requests. A key that is left out changes nothing.
 */
export interface OrderDetails {
  source?: string | null
  external_order_id?: string | null
  external_display_id?: string | null
  customer_name?: string | null
  customer_phone?: string | null
  delivery_type?: string | null
  delivery_address?: string | null
  delivery_instructions?: string | null
  notes?: string | null
  locator_number?: string | null
  /** of the terminals' calls that were charged for this sale; the backend may hear of them only after it */
  transaction_keys?: string[]
  /** the delivery platform's order that this sale rings up */
  platform_order?: {
    table: PlatformOrderTable
    id: string
    /** what it came to when the till loaded it */
    total?: number
    /** another part of the bill was paid before */
    is_rest?: true
  }
  /** what the platform took off the price, in zloty */
  platform_discount?: { name: string; value: number }
  /** the open order's own discount, which the branch no longer has like this */
  keeps_discount?: true
  /** of which these lines are a part; no order holds the rest of it */
  whole_bill?: WholeBill
  /** of a part of a bill: the backend has all other lines, and knows when the last of them is paid */
  is_rest_stored?: true
  /** one for all parts of a bill: together they earn one stamp */
  visit?: string
  /** the till that prints the receipt now, or has printed it without a network: no other asks for it meanwhile */
  printing?: { till?: string; receipt_number?: string; fiscal_number?: string }
}

export type PlatformOrderTable =
  | 'uber_eats_orders'
  | 'wolt_orders'
  | 'bolt_food_orders'
  | 'glovo_orders'
  | 'pyszne_orders'
  | 'hubrise_orders'

export type InventoryWarning = string | { message?: string; product_name?: string }

export interface CreatePosOrderResult {
  order_id: string
  order_number: number
  /** the key was known: nothing was made, this is what its first call made */
  duplicate: boolean
  inventory_warnings: InventoryWarning[]
  /** in the order of p_items; the price is without add-ons and packaging */
  items: {
    id: string
    product_name: string
    variant_name: string | null
    vat_rate: number
    unit_price: number
    quantity: number
  }[]
  /** open while something remains to be paid, also what another till has added meanwhile */
  status: 'open' | 'completed'
  /** what this payment came to, without deposits */
  amount: number
  /** what it owes the guest; none for what is no sale */
  receipt_id: string | null
  /** the shift that the till named was closed on another device, and expects none of this money */
  is_shift_closed?: boolean
}

export interface SavedKitchenRound {
  order_id: string
  order_number: number
  duplicate: boolean
  items_created: number
  /** in the order of p_items */
  items: { id: string }[]
  inventory_warnings: InventoryWarning[]
}

declare module '@/core/client/schema' {
  interface Shapes {
    'create_pos_order.p_items': OrderItemInput[]
    'create_pos_order.p_payments': OrderPaymentInput[]
    'create_pos_order.p_details': OrderDetails
    create_pos_order: CreatePosOrderResult
    'save_pos_order_to_kitchen.p_items': KitchenItemInput[]
    save_pos_order_to_kitchen: SavedKitchenRound
    get_bill_state: { order_number: number; is_open: boolean; is_sent: boolean } | null
    'pos_orders.payments': OrderPaymentInput[]
    'pos_order_items.set_selections': SetSelection[]
  }
}

const uuid = /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i

export const isUuid = (text: unknown): text is string => typeof text === 'string' && uuid.test(text)

const toOrderAddon = (addon: CartLineAddon): OrderAddonInput => ({
  addon_id: isUuid(addon.addon_id) ? addon.addon_id : null,
  addon_name: addon.name,
  quantity: addon.quantity,
  unit_price: addon.unit_price,
  vat_rate: addon.vat_rate,
  total_price: round2(addon.total_price),
})

/** A line as save_pos_order_to_kitchen takes it. */
export const toKitchenItem = (line: CartLine): KitchenItemInput => ({
  product_id: line.product_id,
  product_name: line.product_name,
  is_set: line.is_set ?? false,
  set_selections: line.set_selections ?? [],
  variant_id: line.variant_id || null,
  variant_name: line.variant_name || null,
  variant_path: line.variant_path ?? (line.variant_id ? [line.variant_id] : []),
  variant_path_names: line.variant_path_names || line.variant_name || null,
  quantity: line.quantity || 1,
  custom_price: unitPriceOf(line),
  vat_rate: line.vat_rate ?? 23,
  course_number: line.course_number || 1,
  section_number: line.section_number || 1,
  section_name: line.section_name || null,
  plate_group: line.plate_group || null,
  notes: line.notes || null,
  addons: line.addons.map(toOrderAddon),
  ...(line.weight && { weight: line.weight }),
  ...(line.declined_sup?.length && { declined_sup: line.declined_sup }),
  ...(line.is_fee && { is_fee: true }),
})

/** Lines as create_pos_order takes them. */
export const toOrderItems = (lines: readonly CartLine[]): OrderItemInput[] =>
  lines.map((line, sort_order) => ({
    ...toKitchenItem(line),
    existing_item_id: line.orderItemId ?? null,
    sort_order,
    sup_items: (line.sup_items ?? []).map(
      ({ packaging_id, packaging_name, quantity, unit_price, include_in_price }) => ({
        packaging_id,
        packaging_name,
        quantity,
        unit_price,
        include_in_price: include_in_price ?? false,
      }),
    ),
    deposit_items: (line.deposit_items ?? []).map(({ deposit_type_id, deposit_name, quantity, unit_amount }) => ({
      deposit_type_id,
      deposit_name,
      quantity,
      unit_amount,
    })),
  }))
