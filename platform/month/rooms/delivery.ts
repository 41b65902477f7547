import type { Agenda } from '../agenda'
import { dishOf } from '../company/menu'
import { given } from '../person'
import type { Bill } from '../till/bill'
import type { Server } from '../server'
import type { World } from '../world'

const dishes: Bill['dishes'] = [
  ['sandwich', 2],
  ['bread', 1],
]

/** A guest orders at the platform; the till takes the order, rings it up as the platform pays it, and calls the courier. */
async function deliver({ server, tills, books }: World<Server>): Promise<void> {
  const { branch } = tills.market
  const { client } = branch.till
  await server.wolt.takesOrder(
    branch.id,
    dishes.map(([dish, quantity]) => {
      const { product, price } = dishOf(dish)
      return { ref: branch.menu[dish].product, name: product, price: price / 100, quantity }
    }),
  )
  const waiting = await given(client.call('get_delivery_dashboard', { p_branch_id: branch.id }))
  books.compare('orders of the platform that wait for an answer', 1, waiting.pending_orders?.length)
  const [order] = waiting.pending_orders!
  const order_id = order!.external_order_id
  const taken = await given(client.invoke('wolt-manage', { body: { action: 'accept_order', order_id } }))
  books.compare('the platform hears that its order is accepted', { success: true }, taken)
  const rungUp = { table: 'wolt_orders' as const, id: order!.id, total: order!.total_amount! }
  await tills.market.sells({ dishes, methods: ['delivery'], platform: 'wolt', rungUp })
  const ready = await given(client.invoke('wolt-manage', { body: { action: 'mark_ready', order_id } }))
  books.compare('and that it is ready', { success: true }, ready)
  const after = await given(client.call('get_delivery_dashboard', { p_branch_id: branch.id }))
  books.compare('orders left to ring up', [0, 0], [after.accepted_count ?? 0, after.pending_orders?.length ?? 0])
}

export function planDelivery(world: World<Server>, agenda: Agenda): void {
  const { id, organization } = world.tills.market.branch
  if (agenda.number === 1) agenda.at('05:25', () => world.server.wolt.link(organization, id))
  if (agenda.number % 3 === 2) agenda.at('17:45', () => deliver(world))
}
