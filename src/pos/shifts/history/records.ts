import type { Row } from '@/core/client/tables'
import { translate } from '@/core/texts'

export const orderColumns = [
  'id',
  'order_number',
  'status',
  'subtotal',
  'discount_amount',
  'discount_name',
  'discount_type',
  'discount_value',
  'discount_note',
  'total_amount',
  'deposit_total',
  'payment_method',
  'payments',
  'source',
  'receipt_number',
  'fiscal_number',
  'notes',
  'created_at',
  'created_by',
  'branch_id',
  'contractor_id',
  'contractor_nip',
  'contractor_name',
  'customer_phone',
  'delivery_address',
  'delivery_instructions',
  'is_voided',
  'voided_at',
  'void_reason',
  'void_photo_url',
  'deviations',
  'rebooked_at',
  'rebooked_by',
  'rebooked_from',
] as const

export const itemColumns = [
  'id',
  'pos_product_id',
  'variant_id',
  'product_name',
  'variant_name',
  'variant_path_names',
  'quantity',
  'unit_price',
  'addons_price',
  'total_price',
  'vat_rate',
  'exclude_from_fiscal',
  'deposit_total',
] as const

export const addonColumns = [
  'id',
  'addon_id',
  'addon_name',
  'quantity',
  'unit_price',
  'total_price',
  'vat_rate',
] as const
export const depositColumns = [
  'id',
  'deposit_type_id',
  'deposit_name',
  'quantity',
  'unit_amount',
  'total_amount',
] as const

export type HistoryItem = Pick<Row<'pos_order_items'>, (typeof itemColumns)[number]> & {
  addons: Pick<Row<'pos_order_item_addons'>, (typeof addonColumns)[number]>[]
  deposits: Pick<Row<'pos_order_item_deposits'>, (typeof depositColumns)[number]>[]
}

/** An order as the history shows it. */
export type HistoryOrder = Pick<Row<'pos_orders'>, (typeof orderColumns)[number]> & {
  creator_name: string | null
  rebooker_name: string | null
  customer_nip: string | null
  customer_name: string | null
  /** for whom a delivery is */
  guest_name: string | null
  /** also when another receipt of a bill paid in parts has a number */
  is_confirmed_by_hand: boolean
  items: HistoryItem[]
}

/** Not even in part: it owes no receipt. */
export const isUnpaid = ({ status, payment_method }: Pick<HistoryOrder, 'status' | 'payment_method'>) =>
  status !== 'completed' && status !== 'paid' && payment_method === ''

/** An order's sales invoice. */
export interface OrderInvoice {
  invoiceId: string
  invoiceNumber: string
}

/** What the guest paid: the goods with their deposits. */
export const orderValue = ({ total_amount, deposit_total }: Pick<HistoryOrder, 'total_amount' | 'deposit_total'>) =>
  total_amount + deposit_total

/** Somebody said that the receipt came out, for the printer did not. */
export const CONFIRMED_BY_HAND = 'MANUAL-OK'

export const receiptLabel = (receiptNumber: string) =>
  receiptNumber === CONFIRMED_BY_HAND ? translate('posHistory.confirmedByHand') : receiptNumber

export const isPaidInParts = ({ payments }: Pick<HistoryOrder, 'payments'>) =>
  Array.isArray(payments) && payments.length > 0
