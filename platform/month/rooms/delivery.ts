/*
 * Takes orders of the delivery platforms through the market's till, from placing to ready, and
 * compares at each stage what the platform, the cook and the dashboard get to see. What the
 * cashier rings up comes from the payload stored with the order, not from the values it was placed
 * with. The shop has to be linked to the platforms before the first order. A run expects one
 * waiting order at its start and none at its end, so runs must not overlap.
 */
import { readPayloadDetails } from '@/delivery/payload/details'
import { readPayloadCartItems } from '@/delivery/payload/cartItems'
import type { Agenda } from '../agenda'
import { dishOf } from '../company/menu'
import { given } from '../person'
import type { PlatformName } from '../platforms'
import type { Bill } from '../till/bill'
import type { Server } from '../server'
import type { World } from '../world'

/**
 * Used both for the order at the platform and for the sale at the till, so the two cannot drift
 * apart.
 */
const dishes: Bill['dishes'] = [
  ['sandwich', 2],
  ['bread', 1],
]
/**
 * The functions are spelled with hyphens, while the platform's key and its table keep the
 * underscore: uber_eats goes with uber-eats-manage and uber_eats_orders.
 */
const managers = { wolt: 'wolt-manage', uber_eats: 'uber-eats-manage', glovo: 'glovo-manage' } as const

/**
 * A guest with an allergy orders at the platform; the till takes the order, rings it up as the platform pays it, and calls the
 * courier.
 */
async function deliver({ server, tills, books }: World<Server>, platform: PlatformName): Promise<void> {
  const { branch } = tills.market
  const { client } = branch.till
  const placed = await server.platforms[platform].place({
    shop: branch.id,
    allergy: 'orzechy',
    wish: 'Domofon 12',
    dishes: dishes.map(([dish, quantity]) => {
      const { product, price } = dishOf(dish)
      return { ref: branch.menu[dish].product, name: product, price, quantity }
    }),
  })
  const waiting = await given(client.call('get_delivery_dashboard', { p_branch_id: branch.id }))
  // Exactly one, which is also why the first entry can be taken as the order just placed.
  books.compare(`orders of ${platform} that wait for an answer`, 1, waiting.pending_orders?.length)
  const [order] = waiting.pending_orders!
  // The platform knows the order by this id; the row in our own table is found by order.id.
  const order_id = order!.external_order_id
  const tell = (action: 'accept_order' | 'mark_ready') =>
    given(client.invoke(managers[platform], { body: { action, order_id } }))
  books.compare(`${platform} hears that its order is accepted`, { success: true }, await tell('accept_order'))

  const table = `${platform}_orders` as const
  const [sent] = await given(client.from(table).select(['raw_webhook_payload']).eq('id', order!.id))
  const read = { source: platform, raw_webhook_payload: sent!.raw_webhook_payload }
  const notes = readPayloadCartItems(read).map((dish) => [...dish.allergens, dish.notes])
  // Empty notes are dropped before joining: 'Domofon 12', an allergen 'orzechy' and a dish without
  // a note give 'Domofon 12; orzechy'.
  const instructions = [readPayloadDetails(read).orderInstructions, ...notes.flat()].filter(Boolean).join('; ')
  const rungUp = { table, id: order!.id, total: order!.total_amount!, instructions }
  const { order: sale } = await tills.market.sells({ dishes, methods: ['delivery'], platform, rungUp })
  const tickets = await given(client.call('get_kitchen_orders', { p_branch_id: branch.id }))
  // The whole ticket is searched as text, whichever field holds the words. If the sale has no
  // ticket, the text is an empty string and both checks come out false instead of throwing.
  const told = JSON.stringify((tickets as { id: string }[]).find(({ id }) => id === sale) ?? '')
  books.compare('the cook reads of the allergy', [true, true], [told.includes('orzechy'), told.includes('Domofon 12')])

  books.compare(`${platform} hears that it is ready`, { success: true }, await tell('mark_ready'))
  // One message for the acceptance and one for being ready; a repeated one would make it 3.
  books.compare(`what ${platform} was told`, 2, placed.told.length)
  const after = await given(client.call('get_delivery_dashboard', { p_branch_id: branch.id }))
  books.compare('orders left to ring up', [0, 0], [after.accepted_count ?? 0, after.pending_orders?.length ?? 0])
}

export function planDelivery(world: World<Server>, agenda: Agenda): void {
  const { id, organization } = world.tills.market.branch
  if (agenda.number === 1)
    agenda.at('05:25', async () => world.server.platforms.link(await world.company.owner.comesIn(), organization, id))
  // Days 2, 5, 8 and so on, so the link made on day 1 is there in time.
  if (agenda.number % 3 === 2)
    agenda.at('17:45', async () => {
      // One after another: run side by side, the orders would spoil each other's counts on the
      // shared dashboard.
      for (const platform of ['wolt', 'uber_eats', 'glovo'] as const) await deliver(world, platform)
    })
}
