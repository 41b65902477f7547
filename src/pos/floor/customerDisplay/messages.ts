/** What a till shows to its guests. */
export type CustomerDisplayMessage = { ts: number } & CustomerDisplayNews

export type CustomerDisplayNews =
  | { type: 'idle' | 'ping' }
  | { type: 'checkout_complete'; order_number?: number | string }
  | {
      type: 'cart_update'
      items: CustomerDisplayItem[]
      total: number
      discount_name?: string
      discount_amount?: number
    }

interface Amounts {
  quantity: number
  unit_price: number
  total_price: number
}

export interface CustomerDisplayItem extends Amounts {
  product_name: string
  variant_name: string | null
  variant_path_names: string | null
  addons: ({ name: string } & Amounts)[]
}

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null

const isItem = (item: unknown) =>
  isRecord(item) &&
  typeof item.product_name === 'string' &&
  typeof item.quantity === 'number' &&
  typeof item.total_price === 'number'

/** Anybody on the branch's network can write to a display. */
export function isCustomerDisplayMessage(value: unknown): value is CustomerDisplayMessage {
  if (!isRecord(value) || typeof value.ts !== 'number') return false
  if (value.type !== 'cart_update') return ['idle', 'ping', 'checkout_complete'].includes(value.type as string)
  return Array.isArray(value.items) && typeof value.total === 'number' && value.items.every(isItem)
}

/** A screen trusts only what comes with its branch's secret. */
export const sealed = (message: CustomerDisplayMessage, secret: string): unknown => ({ msg: message, secret })

export const unsealed = (payload: unknown, secret: string): unknown =>
  isRecord(payload) && payload.secret === secret ? payload.msg : undefined

/** A screen asks the tills what they show: all of them, or that of one user. */
export const isCall = (payload: unknown): payload is { call: unknown; user: unknown } =>
  isRecord(payload) && 'call' in payload
