/*
 * Generates a month of past orders, with some extensions and three paused evenings. Everything is
 * derived from the order's index by remainders instead of chance, so two runs on the same day with
 * the same menu give the same rows. The orders are inserted first because the acts need their ids.
 * The menu must not be empty.
 */
import type { Sample } from '#backend/sample/sample'

const MINUTE = 60_000
const DAY = 24 * 60 * MINUTE
const DAYS = 30
const PER_DAY = 4

const platforms = ['wolt', 'uber_eats', 'glovo', 'pyszne', 'bolt_food']
const guests = ['Ewa L.', 'Tomasz B.', 'Joanna', 'Piotr S.', 'Alicja M.', 'Robert G.', 'Natalia']
/**
 * Repetition sets the share: five in seven are completed.
 */
const ends = ['completed', 'completed', 'completed', 'completed', 'completed', 'rejected', 'cancelled']

/** The last month behind the aggregator: orders that waited for shorter and longer, and the evenings when it was too much. */
export async function fillPast(
  { insert, organization: organization_id, branches: [branch_id], people }: Sample,
  connection: string,
  menu: readonly { name: string; price: number }[],
): Promise<void> {
  const link = { organization_id, branch_id, hubrise_connection_id: connection }
  const evening = (daysAgo: number) => new Date(new Date().setHours(17, 0, 0, 0) - daysAgo * DAY).getTime()
  const at = (start: number, minutes: number) => new Date(start + minutes * MINUTE).toISOString()

  const orders = Array.from({ length: DAYS * PER_DAY }, (_, index) => {
    // Four orders an evening, 47 minutes apart, starting with yesterday. Index 5 falls two days
    // ago, in the second place, at 17:47.
    const arrived = evening(1 + Math.floor(index / PER_DAY)) + (index % PER_DAY) * 47 * MINUTE
    // Steps of 5 through seven entries reach each of them before repeating, and spread the
    // failures: index 1 is rejected, index 4 cancelled.
    const state = ends[(index * 5) % ends.length]!
    const dish = menu[index % menu.length]!
    const quantity = 1 + (index % 2)
    const isTaken = state !== 'rejected'
    // Between 0.4 and 6.4 minutes; index 1 waits 0.4 + 7 / 2 = 3.9.
    const waited = 0.4 + ((index * 7) % 13) / 2
    return {
      ...link,
      hubrise_order_id: `sample-${1000 + index}`,
      hubrise_status: state,
      platform: platforms[index % platforms.length],
      platform_display_id: String(300 + index),
      service_type: 'delivery',
      customer_name: guests[index % guests.length],
      total_amount: dish.price * quantity,
      created_at: at(arrived, 0),
      platform_placed_at: at(arrived, 0),
      expected_time: at(arrived, 30),
      raw_payload: { items: [{ product_name: dish.name, quantity: String(quantity), price: `${dish.price} PLN` }] },
      ...(isTaken && { accepted_at: at(arrived, waited), accepted_by: people[index % 3 ? 'cashier' : 'manager'] }),
      ...(state === 'completed' && { picked_up_at: at(arrived, 22 + ((index * 11) % 19)) }),
      ...(state === 'rejected' && { deny_reason: 'Brak składników' }),
    }
  })
  // The ids are matched to the orders by position: each ninth one, from index 0, gets ten minutes
  // more.
  const ids = await insert('hubrise_orders', orders)
  await insert(
    'delivery_acts',
    ids.flatMap((order_id, index) =>
      index % 9 === 0
        ? [{ organization_id, branch_id, order_id, act: 'time', added_minutes: 10, outcome: 'taken' }]
        : [],
    ),
  )
  // The pause starts 150 minutes after 17:00, at 19:30, and ends at 20:00, which matches its
  // duration of 30.
  await insert(
    'hubrise_status_log',
    [3, 10, 17].flatMap((daysAgo) => [
      {
        ...link,
        action: 'paused',
        reason: 'Za dużo zamówień',
        performed_by_name: 'Magda Kowalczyk',
        duration_minutes: 30,
        created_at: at(evening(daysAgo), 150),
      },
      { ...link, action: 'resumed', source: 'clock', created_at: at(evening(daysAgo), 180) },
    ]),
  )
}
