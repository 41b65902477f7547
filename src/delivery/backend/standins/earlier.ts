/*
 * Rebuilds an order from what this server stored when it was told of it, so that a played platform
 * can go on with it after a restart. recallFrom binds a backend and a platform and returns the
 * lookup by order id. The row gives the stage, shop and guest, while the dishes and the wish are
 * read from the stored payload. Without a row the answer is null.
 */
import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { orderStates } from '../../orders/orderStates'
import { readPayloadCartItems } from '../../payload/cartItems'
import { readPayloadDetails } from '../../payload/details'
import type { DirectPlatform } from '../../serverFunctions'
import type { GuestOrder } from './guestOrder'
import type { Earlier } from './restaurant'

/**
 * The row as the query below names its columns, the same for each platform.
 */
interface Kept {
  shop: string
  number: string | null
  status: string
  created_at: string
  customer_name: string | null
  delivery_address: string | null
  order_type: string | null
  raw_webhook_payload: unknown
}

/**
 * Whole hundredths of a złoty: 12.50 becomes 1250, rounded to remove floating-point remainders.
 */
const grosze = (amount: number) => Math.round(amount * 100)

/**
 * A status that is neither pending nor in the history counts as 'accepted' unless it begins with
 * 'ready', in whatever case.
 */
function stageOf(platform: DirectPlatform, status: string): Earlier['stage'] {
  const { pending, history }: Record<'pending' | 'history', string[]> = orderStates[platform]
  if (pending.includes(status)) return 'waits'
  if (history.includes(status)) return 'over'
  return /^ready/i.test(status) ? 'ready' : 'accepted'
}

/**
 * A missing or unmatched kind gives an empty object, so `comes` is left out of the order instead
 * of being set to a guess.
 */
function comesOf(kind: string | null): Pick<GuestOrder, 'comes'> {
  if (/merchant|restaurant|own/i.test(kind ?? '')) return { comes: 'by own courier' }
  return /pick_?up|takeaway/i.test(kind ?? '') ? { comes: 'by the guest' } : {}
}

/** What this server was told of an order before it was started: the real platform would not have forgotten it. */
export const recallFrom =
  (backend: Backend, platform: DirectPlatform) =>
  async (id: string): Promise<Earlier | null> => {
    // Uber Eats keeps its orders in uber_eats_orders, but the columns there begin with 'uber'. For
    // the others table and columns share the platform's name, except for Glovo's order number.
    const column = platform === 'uber_eats' ? 'uber' : platform
    const number = platform === 'glovo' ? 'glovo_order_code' : `${column}_display_id`
    // The names put into the text derive from the platform, which is one of a fixed set; the order
    // id comes from outside and is bound as $1.
    const [kept] = await asService(backend)<Kept>(
      `select store_id as shop, ${number} as number, ${column}_status as status, orders.created_at, customer_name, delivery_address, order_type,
         raw_webhook_payload
       from ${platform}_orders orders join delivery_accounts account on account.id = ${column}_credentials_id
       where ${column}_order_id = $1`,
      [id],
    )
    if (!kept) return null
    const sent = { source: platform, raw_webhook_payload: kept.raw_webhook_payload }
    const wish = readPayloadDetails(sent).orderInstructions
    // Empty or null columns are left out altogether, so the receiver can tell an absent field by
    // its missing key. A dish or addon without a key is known by its name.
    return {
      stage: stageOf(platform, kept.status),
      placedAt: Date.parse(kept.created_at),
      ...(kept.number && { number: kept.number }),
      placed: {
        shop: kept.shop,
        ...comesOf(kept.order_type),
        ...(kept.customer_name && { guest: kept.customer_name }),
        ...(kept.delivery_address && { address: kept.delivery_address }),
        ...(wish && { wish }),
        dishes: readPayloadCartItems(sent).map(({ key, name, quantity, unitPrice, addons }) => ({
          ref: key ?? name,
          name,
          quantity,
          price: grosze(unitPrice),
          options: addons.map((addon) => ({
            group: 'Dodatki',
            ref: addon.key ?? addon.name,
            name: addon.name,
            quantity: addon.quantity,
            price: grosze(addon.unitPrice),
          })),
        })),
      },
    }
  }

/**
 * Asks about Uber Eats alone, and an account that is no longer active counts as not linked.
 */
export async function wasLinked(backend: Backend, shop: string): Promise<boolean> {
  const known = await asService(backend)(
    `select 1 from delivery_accounts where platform = 'uber_eats' and store_id = $1 and is_active`,
    [shop],
  )
  return known.length > 0
}
