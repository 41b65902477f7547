/*
 * Ends the partnership with the café and checks what follows from it. On the day of parting a
 * fresh order is placed and then called off together with the partnership, and the café's letters
 * are read; a day later another order has to be refused. The orders in world.books tell which ones
 * should be called off, and their state is changed to match.
 */
import type { Agenda } from '../agenda'
import { given } from '../person'
import { parting } from '../rota'
import type { World } from '../world'
import { order } from './trade'

/** The bakery ends the partnership: what the café has just ordered is called off, and the café reads so in a letter. */
async function part({ company, cafe, books, server }: World): Promise<void> {
  const { client } = await company.owner.comesIn()
  const partners = client.from('organization_partnerships').select(['id'])
  // The company may also be partnered with itself, for orders between its branches; asking for the
  // café as target leaves one row, which single() insists on.
  const { id } = await given(partners.eq('target_org_id', cafe.organization).single())
  // Picked before the call, while the books still show these orders as sent; orders in other
  // states are not expected to end.
  const waiting = books.orders.filter(({ state }) => state === 'sent')
  const calledOff = await given(client.call('end_partnership', { p_partnership_id: id }))
  books.compare(
    'orders that end with the partnership',
    waiting.map((ordered) => ordered.id),
    calledOff.map(({ order_id }) => order_id),
  )
  for (const ordered of waiting) ordered.state = 'cancelled'
  // One event for each order, and its letter is read before the next is sent, so each letter is
  // checked against its own number.
  for (const { order_id, order_number } of calledOff) {
    const told = { eventType: 'order_cancelled', orderId: order_id, orderNumber: order_number } as const
    const body = { ...told, targetOrgId: cafe.organization, senderOrgName: company.name }
    await given(client.invoke('notify-b2b-event', { body }))
    const letter = await server.mailTo(cafe.owner.email)
    books.compare('the letter about an order that was called off names it', true, letter.includes(order_number))
  }
}

async function orderInVain(world: World): Promise<void> {
  // Both outcomes become a word, so a refusal is a result to compare and does not stop the day.
  const outcome = await order(world).then(
    () => 'sent',
    () => 'refused',
  )
  world.books.compare('an order of a former partner', 'refused', outcome)
}

export function planParting(world: World, agenda: Agenda): void {
  if (agenda.number === parting) {
    // one delivery is on its way by then
    agenda.at('06:00', () => order(world))
    // The order of 06:00 is there by now, so that there is something to call off.
    agenda.at('06:30', () => part(world))
  }
  if (agenda.number === parting + 1) agenda.at('17:00', () => orderInVain(world))
}
