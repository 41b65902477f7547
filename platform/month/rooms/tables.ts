import { randomUUID } from 'node:crypto'
import { createClient } from '@/core/client/client'
import type { Agenda } from '../agenda'
import { sum } from '../books'
import { type DishName, dishOf } from '../company/menu'
import { given } from '../person'
import type { Bill } from '../till/bill'
import { type OpenBill, sendRound, settle } from '../till/tables'
import type { World } from '../world'

/** The owner lets guests order by the code on their table. */
export async function openGuestMenu({ company, tills }: World): Promise<void> {
  const { client } = await company.owner.comesIn()
  const { id, organization } = tills.market.branch
  const menu = { branch_id: id, organization_id: organization, is_active: true, orders_enabled: true }
  await given(
    client
      .from('qr_menu_configs')
      .upsert({ ...menu, payment_at_table_enabled: true }, { onConflict: ['branch_id'] })
      .select(['id']),
  )
}

/** A guest without any account reads the menu on his phone and orders; he pays at the till. */
export async function orderByPhone({ server, tills }: World, table: string): Promise<OpenBill> {
  const guest = createClient({ url: server.url, key: 'public-key' })
  const { branch } = tills.market
  const place = { p_branch_id: branch.id, p_table_id: table }
  const menu = await given(guest.call('qr_menu_get_menu', place))
  const session = await given(guest.call('qr_menu_create_session', place))
  if ('error' in menu || 'error' in session) throw new Error('The menu does not open')
  const dishes: [DishName, number][] = [
    ['sandwich', 2],
    ['largeCoffee', 1],
  ]
  const order = await given(
    guest.call('qr_menu_submit_order', {
      ...place,
      p_session_token: session.session_token,
      p_items: dishes.map(([dish, quantity]) => {
        const { product, variant } = branch.menu[dish]
        const offered = menu.products.find(({ id }) => id === product)!
        const chosen = offered.variants.find(({ id }) => id === variant)
        const price = (chosen ?? offered).sell_price_gross!
        return {
          product_id: product,
          product_name: offered.name,
          variant_id: variant,
          variant_name: chosen?.name ?? null,
          variant_path_names: chosen?.name ?? null,
          quantity,
          unit_price: price,
          total_price: price * quantity,
          notes: null,
          addons: [],
        }
      }),
      p_customer_name: 'Gość',
      p_notes: null,
      p_payment_method: null,
      p_idempotency_key: randomUUID(),
      p_total_amount: sum(dishes.map(([dish, quantity]) => dishOf(dish).price * quantity)) / 100,
    }),
  )
  if ('error' in order) throw new Error(`The guest cannot order: ${order.error}`)
  return { order: order.order_id, table, dishes, isGuests: true }
}

export function planTables(world: World, agenda: Agenda): void {
  const { market } = world.tills
  const { tables } = market.branch
  const first: Bill['dishes'] = [
    ['sandwich', 2],
    ['water', 1],
  ]
  let bill: OpenBill
  agenda.at('12:30', async () => void (bill = await sendRound(market, tables[0]!, first)))
  agenda.at('12:50', async () => void (bill = await sendRound(market, tables[0]!, [['smallCoffee', 2]], bill)))
  agenda.at('13:20', () =>
    settle(
      market,
      bill,
      agenda.number % 2
        ? [{ lines: [0, 1, 2], method: 'card' }]
        : [
            { lines: [1], method: 'cash' },
            { lines: [0, 2], method: 'blik' },
          ],
    ),
  )

  if (agenda.number === 1) agenda.at('05:15', () => openGuestMenu(world))
  let ordered: OpenBill
  agenda.at('15:10', async () => void (ordered = await orderByPhone(world, tables[1]!)))
  agenda.at('15:40', () => settle(market, ordered, [{ lines: [0, 1], method: 'cash' }]))
}
