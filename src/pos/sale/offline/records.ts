import type { CartLine } from '../records/cartLine'
import type { OrderDetails, OrderItemInput, OrderPaymentInput } from '../records/orderPayload'

/**
 * A sale or a kitchen round that the backend could not be given. Sent later by create_pos_order with the same key, the same
 * lines and the same payments, it is the same sale also where the first attempt had arrived.
 */
export interface PendingOrder {
  id: string
  organization_id: string
  branch_id: string
  terminal_id: string
  user_id: string
  /** open for a partial payment or a kitchen round */
  status: 'open' | 'completed'
  /** without deposits */
  total_amount: number
  /** code of the method, "mixed" with payments, or empty for a kitchen round */
  payment_method: string
  payments?: OrderPaymentInput[] | null
  contractor_id?: string
  contractor_nip?: string
  contractor_name?: string
  discount_id?: string
  discount_amount?: number
  discount_name?: string
  discount_type?: string
  discount_value?: number
  discount_note?: string
  table_id?: string
  shift_id?: string
  /** who sold it */
  cashier_id?: string
  /** the open order that it goes on with */
  existing_order_id?: string
  is_partial_payment?: true
  loyalty_membership_id?: string
  /** address, locator, and the card payments that were taken for it */
  details?: OrderDetails
  kitchen_status: 'pending'
  notes: 'Offline order' | 'Offline kitchen order'
  /** of a kitchen round, as the table's bill shows them while it waits */
  lines?: readonly CartLine[]
  idempotency_key?: string

  synced: boolean
  /** when it was sold, ISO 8601 */
  created_at: string
  /** as printed; "MANUAL-OK" when the cashier saw it come out */
  receipt_number?: string
  fiscal_number?: string
  attempts?: number
  sync_error?: string
  permanently_failed?: boolean
  /** how often it was refused because whoever was signed in may not sell there */
  forbidden?: number
  /** the order that came of it */
  remote_id?: string
  remote_receipt_id?: string | null
  /** who gave it up although no order came of it */
  closed_by?: string
}

/** A line as create_pos_order takes it, with what it came to. */
export interface PendingOrderItem extends OrderItemInput {
  /** in the order of the sale's lines */
  id: string
  order_id: string
  synced: boolean
  unit_price: number
  addons_price: number
  total_price: number
  sup_total: number
  deposit_total: number
  /** the line of a kitchen round that this pays, where the round had not been sent either */
  waiting_item_id?: string
  /** the order's line that came of it */
  remote_id?: string
}

/** A printed receipt of a stored order that the backend does not know of yet. */
export interface PendingReceiptUpdate {
  id: string
  order_id: string
  /** the payment's; without it, the first that is missing */
  receipt_id?: string | null
  receipt_number: string | null
  fiscal_number: string | null
  /** of the receipt, where it differs from the order's */
  total_amount: number | null
  created_at: string
  attempts: number
  synced: boolean
  last_error?: string
}

/** One replay of what waits. */
export interface SyncLogEntry {
  id?: number
  /** its end, ISO 8601 */
  timestamp: string
  synced: number
  failed: number
}

export type NewPendingOrder = Omit<PendingOrder, 'id' | 'synced' | 'created_at'>
export type NewPendingOrderItem = Omit<PendingOrderItem, 'id' | 'order_id' | 'synced'>
