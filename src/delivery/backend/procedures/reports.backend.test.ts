/*
 * Checks the delivery reports against a real test database: the page of waiting times, its
 * summary, the list of pauses and who may read them. One test fills a single evening with three
 * orders and three changes of status, then compares what the SQL functions return with figures
 * worked out from those times. The steps share the same rows, so an order added for one check
 * changes the counts in the others.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { service } from '#backend/database/database'
import { testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'

let database: Awaited<ReturnType<typeof testDatabase>>
let house: House
beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
})
// The database may be undefined if the setup failed, and closing must not hide that error behind
// another.
afterAll(() => database?.close())

/**
 * The fixed offset makes each time the same instant whatever zone the session runs in.
 */
const evening = (time: string) => `2027-03-05 ${time}+01`

it('tells how long guests waited, who accepted and how surely that is known, and when no orders were taken', async () => {
  const cook = await makePerson(database, house, { pos: ['pos_can_access_kitchen'] })
  const cashier = await makePerson(database, house, { pos: ['pos_can_access_sales'] })
  // Column names come from the object's keys and values travel as parameters, both in the same
  // order. Names go into the statement as they are, so they must be written here in the test.
  const put = async (table: string, given: Record<string, string | number>) => {
    const row = { organization_id: house.organization, branch_id: house.branch, ...given }
    const places = Object.keys(row).map((_, index) => `$${index + 1}`)
    const statement = `insert into ${table} (${Object.keys(row).join(', ')}) values (${places.join(', ')}) returning id`
    return (await database.run<{ id: string }>(service, statement, Object.values(row)))[0]!.id
  }
  // The shift has no end, so it covers 19:00:59, when order b is accepted without accepted_by.
  // That is why b is expected with the source shift, and a, which names the cook, with app.
  await put('pos_cashier_shifts', { user_id: cashier.uid, opened_at: evening('17:00') })
  const order = { platform: 'bolt_food', total_amount: 40, hubrise_status: 'accepted' }
  // From 18:00 to 18:05:01 is 301 seconds, and to the pickup at 18:42 it is 42 minutes. The
  // confirmed 18:40 is 40 minutes away, 10 of them added by the two acts below, which leaves 30 as
  // promised at first.
  const known = await put('hubrise_orders', {
    ...order,
    hubrise_order_id: 'a',
    created_at: evening('18:00'),
    accepted_at: evening('18:05:01'),
    accepted_by: cook.uid,
    confirmed_time: evening('18:40'),
    picked_up_at: evening('18:42'),
  })
  for (const [time, added_minutes] of [
    ['18:10', 4],
    ['18:20', 6],
  ] as const)
    await put('delivery_acts', {
      order_id: known,
      act: 'time',
      person_id: cook.uid,
      added_minutes,
      outcome: 'taken',
      created_at: evening(time),
    })
  await put('hubrise_orders', {
    ...order,
    hubrise_order_id: 'b',
    created_at: evening('19:00'),
    accepted_at: evening('19:00:59'),
  })
  // Never accepted and from another platform: it is absent from the bolt page, whose total is 2,
  // but counts among the summary's three orders.
  await put('hubrise_orders', {
    ...order,
    platform: 'wolt',
    hubrise_order_id: 'c',
    created_at: evening('20:00'),
  })
  const days = [house.organization, house.branch, '2027-03-05', '2027-03-05']

  const page = await database.run(
    cook,
    `select hubrise_order_id, sekundy_do_akceptacji, minuty_obiecane, minuty_realizacji, wydluzen, minuty_wydluzenia,
       zrodlo_przyjal, total_count from get_delivery_times_report($1, $2, $3, $4, 'bolt', null, 50, 0)`,
    days,
  )
  expect(page).toMatchObject([
    { hubrise_order_id: 'b', sekundy_do_akceptacji: 59, zrodlo_przyjal: 'shift', total_count: 2 },
    {
      hubrise_order_id: 'a',
      sekundy_do_akceptacji: 301,
      minuty_obiecane: 30,
      minuty_realizacji: 42,
      wydluzen: 2,
      minuty_wydluzenia: 10,
      zrodlo_przyjal: 'app',
    },
  ])
  const [row] = await database.run<{ summary: object }>(
    cook,
    'select get_delivery_times_summary($1, $2, $3, $4, null) as summary',
    days,
  )
  // The median of 59 and 301 seconds is 180. Only order a has a pickup time, hence one measured.
  expect(row!.summary).toMatchObject({
    zamowien: 3,
    przyjetych: 2,
    mediana_przyjecia_sek: 180,
    z_pomiarem_realizacji: 1,
    pracownicy: [{ przyjetych: 1 }, { przyjetych: 1 }],
  })

  const connection = await put('hubrise_connections', {})
  const log = (action: string, created_at: string) =>
    put('hubrise_status_log', { hubrise_connection_id: connection, action, created_at, duration_minutes: 30 })
  // The pause really lasted 20 minutes, from 18:00 to 18:20, and not the 30 it was set for. The
  // busy entry between them must not end it.
  await log('paused', evening('18:00'))
  await log('busy', evening('18:05'))
  await log('resumed', evening('18:20'))
  const pauses = await database.run(
    cook,
    'select action, faktyczny_czas_minut from get_delivery_pauses_report($1, $2, $3, $4, 50, 0)',
    days,
  )
  expect(pauses).toEqual([
    { action: 'resumed', faktyczny_czas_minut: null },
    { action: 'busy', faktyczny_czas_minut: null },
    { action: 'paused', faktyczny_czas_minut: 20 },
  ])
  // The kitchen right alone must not open the report, so the report right is taken away
  // explicitly. The cashier, who has only the sales right, is refused too; 42501 is PostgreSQL's
  // code for insufficient privilege.
  const closed = await makePerson(database, house, { pos: ['pos_can_access_kitchen'], reports: [] })
  await database.run(service, 'update user_permissions set reports_can_access_delivery = false where user_id = $1', [
    closed.uid,
  ])
  for (const other of [cashier, closed])
    await expect(
      database.run(other, 'select * from get_delivery_pauses_report($1, $2, $3, $4, 50, 0)', days),
    ).rejects.toMatchObject({ code: '42501' })
})
