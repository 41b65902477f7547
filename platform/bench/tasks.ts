import type { createData } from '@/core/client/data'
import type { House } from '#backend/testing/people'

export interface Restaurant extends House {
  orders: string[]
  /** products that are changed, and variants of others that are sold */
  written: string[]
  sold: { id: string; pos_product_id: string }[]
}

type Client = ReturnType<typeof createData>
type Answered = PromiseLike<{ error: { message: string; status: number } | null }>

const anyOf = <Item>(list: Item[]) => list[Math.floor(Math.random() * list.length)]!

const keyMark = 'sale '
const newKey = () => keyMark + crypto.randomUUID()

/** The same request again would find the sale that it made the first time. */
export const anew = <Given>(value: Given): Given | string =>
  typeof value === 'string' && value.startsWith(keyMark) ? newKey() : value

/** The smallest of them. */
export const readOne = 'read one order'

const menu = 'read the menu: 100 products with variants'
const newestOrders = 'read the newest 50 orders with lines and add-ons'

/** What a screen reads anew when it was cut off. */
export const screenReads = [newestOrders, readOne]

/** What a till does with every guest, however many came before. */
export const sale = 'take an order of ten lines, by procedure'

/** What the tills of a restaurant do all day. */
export const tasks: Record<string, (client: Client, restaurant: Restaurant) => Answered> = {
  [readOne]: (client, { orders }) => client.from('pos_orders').select().eq('id', anyOf(orders)).single(),

  [menu]: (client, { branch }) =>
    client
      .from('pos_products')
      .select(['*', { pos_product_variants: ['*'] }])
      .eq('branch_id', branch)
      .order('display_order'),

  [newestOrders]: (client, { branch }) =>
    client
      .from('pos_orders')
      .select(['*', { pos_order_items: ['*', { pos_order_item_addons: ['*'] }] }])
      .eq('branch_id', branch)
      .order('created_at', 'desc')
      .limit(50),

  'write the state of an order': (client, { orders }) =>
    client.from('pos_orders').update({ kitchen_status: 'preparing' }).eq('id', anyOf(orders)),

  'write a product with ten variants, by procedure': (client, { organization, branch, written }) =>
    client.call('save_pos_product', {
      p_product: {
        id: anyOf(written),
        organization_id: organization,
        branch_id: branch,
        name: 'Margherita',
        variants: Array.from({ length: 10 }, (_, size) => ({ name: `${size + 20} cm`, sell_price_gross: size })),
      },
    }),

  [sale]: (client, { branch, sold }) =>
    client.call('create_pos_order', {
      p_branch_id: branch,
      p_payment_method: 'cash',
      p_idempotency_key: newKey(),
      p_items: Array.from({ length: 10 }, () => {
        const { id, pos_product_id } = anyOf(sold)
        return { product_id: pos_product_id, variant_id: id, quantity: 2, vat_rate: 8 }
      }) as never,
    }),
}
