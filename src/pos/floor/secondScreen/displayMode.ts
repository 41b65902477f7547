import { chosenVariant } from '@/core/soldNames'
import type { CustomerDisplayItem, CustomerDisplayMessage } from '../customerDisplay/messages'

type CartUpdate = Extract<CustomerDisplayMessage, { type: 'cart_update' }>

/** What the guest sees. */
export type DisplayMode =
  | { mode: 'idle' }
  | ({ mode: 'active_order' } & Pick<CartUpdate, 'items' | 'total' | 'discount_name' | 'discount_amount'>)
  | { mode: 'thank_you'; orderNumber?: number | string | undefined }

/**
 * Follows the till. It empties its bill right after a sale: the thanks stay until their time is up, or until the next guest
 * orders.
 */
export function nextMode(now: DisplayMode, message: CustomerDisplayMessage | 'thanked'): DisplayMode {
  if (message === 'thanked') return now.mode === 'thank_you' ? { mode: 'idle' } : now
  if (message.type === 'ping') return now
  if (message.type === 'checkout_complete') return { mode: 'thank_you', orderNumber: message.order_number }
  if (message.type === 'cart_update' && message.items.length > 0) {
    const { items, total, discount_name, discount_amount } = message
    return {
      mode: 'active_order',
      items,
      total,
      ...(discount_name && { discount_name }),
      ...(discount_amount && { discount_amount }),
    }
  }
  return now.mode === 'thank_you' ? now : { mode: 'idle' }
}

/** Messages are checked only for what a bill cannot do without. */
export const addonsOf = ({ addons }: CustomerDisplayItem) =>
  (Array.isArray(addons) ? addons : []).filter((addon) => typeof addon?.name === 'string')

/** What the guest chose of the dish, such as its size; nothing where there is no choice. */
export const variantOf = ({ variant_path_names, variant_name }: CustomerDisplayItem): string | null =>
  chosenVariant(variant_path_names || variant_name)

/** How large the lines are: variants and add-ons take room, too. */
export function sizeOf(items: readonly CustomerDisplayItem[]): 'large' | 'medium' | 'small' | 'tiny' {
  const lines = items.reduce((sum, item) => sum + 1 + (variantOf(item) ? 0.4 : 0) + 0.5 * addonsOf(item).length, 0)
  return lines <= 6 ? 'large' : lines <= 10 ? 'medium' : lines <= 16 ? 'small' : 'tiny'
}
