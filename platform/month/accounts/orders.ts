/*
 * Reads the orders that the café placed, once as each company's owner, and expects both to see the
 * same orders in the states that the books imply.
 */
import type { Order } from '../books'
import { given } from '../person'
import type { World } from '../world'

/**
 * Delivered and billed are both completed to the product; the other states keep their names.
 */
const stateOf = ({ state }: Order) => (state === 'delivered' || state === 'billed' ? 'completed' : state)

/** Both companies go on seeing what became of each order between them. */
export async function checkOrders({ company, cafe, books }: World): Promise<void> {
  for (const { owner, name } of [company, cafe]) {
    const { client } = await owner.comesIn()
    const listed = await given(
      client.from('inter_org_orders').select(['id', 'status']).eq('buyer_org_id', cafe.organization),
    )
    books.compareEach(
      `orders between the two companies as ${name} sees them`,
      books.orders.map((ordered) => [ordered.id, stateOf(ordered)]),
      listed.map(({ id, status }) => [id, status]),
    )
  }
}
