import { at, entriesAt, parseLeadingNumber, textOf } from '../../payload/entries'
import type { Adapter, PlatformCall } from './adapter'

/** An instant as a text, or as seconds or milliseconds since 1970. */
export function instantOf(...values: unknown[]): Date | null {
  for (const value of values) {
    const date =
      typeof value === 'number'
        ? new Date(value > 1e11 ? value : value * 1000)
        : typeof value === 'string' && new Date(value)
    if (date && !Number.isNaN(date.getTime())) return date
  }
  return null
}

/** The call of a platform that says in one record what happened to an order, with or without the order itself. */
export function readCall(body: unknown): PlatformCall {
  const order = entriesAt({ list: [at(body, 'order')] }, 'list')[0] ?? null
  return {
    store: textOf(at(body, 'store_id'), order?.store_id) ?? '',
    orderId: textOf(at(body, 'order_id'), order?.id) ?? '',
    at: instantOf(at(body, 'event_time'), order?.updated_at),
    state: textOf(at(body, 'status'), order?.status),
    order,
  }
}

const amountOf = (value: unknown, unit: number) =>
  value === undefined || value === null ? null : Math.round(parseLeadingNumber(value) * (100 / unit)) / 100

/** The columns of an order that names everything at its top; its total counts like its prices, in złote or in grosze. */
export const flatOrder =
  (column: string, totalIn: 'złote' | 'grosze'): Adapter['readOrder'] =>
  (order) => ({
    order_type: textOf(order.order_type, order.fulfillment_type, order.type),
    customer_name: textOf(order.customer_name, at(order, 'customer', 'name')),
    delivery_address: textOf(order.delivery_address, at(order, 'delivery', 'address')),
    delivery_instructions: textOf(order.delivery_instructions, order.delivery_notes),
    total_amount: amountOf(order.total, totalIn === 'grosze' ? 100 : 1),
    delivery_fee: amountOf(order.delivery_fee, 1),
    tip_amount: amountOf(order.tip, 1),
    [`${column}_placed_at`]: instantOf(order.placed_at, order.created_at)?.toISOString() ?? null,
    estimated_ready_for_pickup_at: instantOf(order.estimated_pickup_time)?.toISOString() ?? null,
  })

/** The columns that five of the six tables share but for their beginning. */
export const directOrder = (column: string, name = column) => ({
  column,
  account: `${name}_credentials_id`,
  payload: 'raw_webhook_payload',
  pickedUp: 'actual_pickup_at',
  promised: 'estimated_ready_for_pickup_at',
  signedBy: 'x-signature',
  readCall,
})
