/*
 * Fills a database with orders, platform messages and reservations of various ages and phone
 * spellings, then checks which of them lose their guest data. The clearing job runs first and goes
 * by age; forget_guest_phone follows and goes by number. The second check builds on what the first
 * has left, so their order matters. Sums must survive both.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import type { Backend } from '#backend/backend'
import { type Claims, service } from '#backend/database/database'
import { testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'
import forgetting from './jobs/forget-buyers'

let database: Awaited<ReturnType<typeof testDatabase>>
let house: House
let owner: Claims
beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  owner = await makePerson(database, house, 'admin')
})
afterAll(() => database?.close())

/**
 * A function, because the house exists only after beforeAll has run.
 */
const place = () => `'${house.organization}', '${house.branch}'`
/**
 * Makes a sale and the platform message that belongs to it in one statement: the inserted sale
 * hands its id to the message. Both get the same age, and the message takes the order number as
 * its id.
 */
const order = (number: number, phone: string, ago: string, status = 'paid') => `
  with sold as (
    insert into pos_orders (organization_id, branch_id, order_number, status, created_at, total_amount, customer_name,
        customer_phone, delivery_address)
      values (${place()}, ${number}, '${status}', now() - interval '${ago}', 50, 'Ola', '${phone}', 'Polna 3') returning id)
  insert into hubrise_orders (organization_id, branch_id, hubrise_order_id, created_at, total_amount, customer_name, raw_payload,
      pos_order_id)
    select ${place()}, '${number}', now() - interval '${ago}', 50, 'Ola', '{"phone": "${phone}"}', id from sold;`
/**
 * Each flag needs all of its fields, so false says that at least one is gone, not that every one
 * is.
 */
const kept = async () =>
  database.run(
    service,
    `select order_number as order, sale.customer_name is not null and sale.delivery_address is not null and customer_phone is not null
         as sale, sent.customer_name is not null and raw_payload <> '{}' as message, sale.total_amount::float8 as sum
       from pos_orders sale join hubrise_orders sent on pos_order_id = sale.id order by 1`,
    [],
  )

it('empties who ordered and booked after three years or at once for one number, and keeps the sales', async () => {
  // Only the first order, at 40 months, is past the default of three years, and so is the
  // reservation from 1300 days ago. The fourth number differs in its last digit. The fifth sale
  // has no phone of its own, so its sale flag is false from the start.
  await database.exec(`
    ${order(1, '+48 600 100 200', '40 months')} ${order(2, '600-100-200', '1 month')} ${order(3, '600100200', '1 hour', 'open')}
    ${order(4, '600 100 201', '1 month')} ${order(5, '+48 600 100 200', '1 month')}
    -- what a platform has sent names the number in its message alone, and its way to the door twice
    update pos_orders set customer_phone = null, notes = 'Polna 3, kod 12' where order_number = 5;
    insert into hubrise_orders (organization_id, branch_id, hubrise_order_id, hubrise_status, customer_name, raw_payload)
      values (${place()}, 'denied', 'rejected', 'Ola', '{"phone": "+48 600 100 200"}'),
        (${place()}, 'waiting', 'new', 'Ola', '{"phone": "+48 600 100 200"}');
    insert into pos_table_reservations (organization_id, branch_id, customer_name, customer_phone, party_size, reservation_date,
        reservation_time) values (${place()}, 'Ola', '600100200', 2, current_date - 9, '18:00'),
      (${place()}, 'Jan', '600100209', 2, current_date - 1300, '18:00')`)
  // The job reads nothing from the backend but this setting, and null makes it fall back to its
  // default.
  const backend = { settings: { get: () => null } } as unknown as Backend
  await forgetting.work({ backend, run: (sql, values) => database.run(service, sql, values ?? []), due: new Date() })
  const all = { sale: true, message: true, sum: 50 }
  const none = { sale: false, message: false, sum: 50 }
  const byPlatform = { sale: false, message: true }
  expect(await kept()).toMatchObject([none, all, all, all, byPlatform])

  const forget = (who: Claims, phone: string) =>
    database.run(who, 'select forget_guest_phone($1, $2) as count', [house.organization, phone])
  const cashier = await makePerson(database, house, { pos: ['pos_can_access_sales'] })
  await expect(forget(cashier, '600100200')).rejects.toMatchObject({ code: '42501' })
  // Part of a number is refused, since it could fit many guests.
  await expect(forget(owner, '600')).rejects.toThrow('cały numer')
  // Different spellings of the number are treated as one. The second and fifth orders lose their
  // data, while the open third one and the neighbouring number keep theirs.
  expect(await forget(owner, '+48 600 100 200')).toEqual([{ count: 4 }])
  // the one that is being cooked is still to be delivered
  expect(await kept()).toMatchObject([none, none, all, all, none])
  // The notes of the fifth order repeated the address. An empty select list still returns a row
  // per match, so an empty array proves that none is left.
  expect(await database.run(service, 'select from pos_orders where notes is not null', [])).toEqual([])
  // One name was cleared by age and the other by number; the column gets an empty text, not null.
  expect(await database.run(service, `select customer_name from pos_table_reservations`, [])).toEqual([
    { customer_name: '' },
    { customer_name: '' },
  ])
  // Messages without a sale are judged by their own status: the rejected one is emptied, and the
  // new one is kept.
  const unsold = `select hubrise_order_id as order, customer_name from hubrise_orders where pos_order_id is null order by 1`
  expect(await database.run(service, unsold, [])).toEqual([
    { order: 'denied', customer_name: null },
    { order: 'waiting', customer_name: 'Ola' },
  ])
})
