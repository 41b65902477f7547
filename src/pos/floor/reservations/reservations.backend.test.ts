/*
 * Tests against a real database that a table cannot be booked twice for overlapping times, that a
 * cancelled booking frees its table, and that another house's tables stay closed. The helpers
 * build a house with a host who may manage bookings, and make tables and bookings in it. Most
 * cases share one test database and take a fresh table each, so their bookings never meet. The
 * last one starts its own server, because it needs two transactions open at once.
 */
import { afterAll, beforeAll, describe, expect, it } from 'vitest'
import { type Claims, type Database, type Run, service } from '#backend/database/database'
import { openPostgres } from '#backend/database/postgres'
import { testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'
import { findPostgres, startPostgres } from '#backend/testing/postgresServer'

/**
 * What is left out falls back to 18:00 for 90 minutes on 2027-02-12, pending.
 */
interface Booking {
  table: string
  time?: string
  minutes?: number
  day?: string
  status?: string
}

async function restaurant(database: Database) {
  const house = await makeHouse(database)
  const host = await makePerson(database, house, {
    pos: ['pos_can_access_reservations', 'pos_can_manage_reservations'],
  })
  const table = () => newTable(database, house)
  // Returns a function that waits for a `run`, so the caller decides in whose name and in which
  // transaction the booking is made.
  const book =
    ({ table: taken, time = '18:00', minutes = 90, day = '2027-02-12', status = 'pending' }: Booking) =>
    async (run: Run): Promise<string> => {
      const [made] = await run<{ id: string }>(
        `insert into pos_table_reservations (organization_id, branch_id, table_id, customer_name, party_size,
          reservation_date, reservation_time, duration_minutes, status)
        values ($1, $2, $3, 'Maj', 2, $4, $5, $6, $7) returning id`,
        [house.organization, house.branch, taken, day, time, minutes, status],
      )
      return made!.id
    }
  return { house, host, table, book }
}

async function newTable(database: Database, { organization, branch }: House): Promise<string> {
  // Runs as the service, not as the host. One statement makes a room and a table in it; the random
  // number keeps tables from clashing.
  const [made] = await database.run<{ id: string }>(
    service,
    `with plan as (insert into pos_floor_plans (organization_id, branch_id, name) values ($1, $2, 'Sala') returning id)
    insert into pos_tables (organization_id, branch_id, floor_plan_id, table_number)
    select $1, $2, id, gen_random_uuid()::text from plan returning id`,
    [organization, branch],
  )
  return made!.id
}

const collision = { message: 'Rezerwacja koliduje z inną rezerwacją na ten stolik' }
/**
 * Turns success and failure alike into a text, so a promise that nobody awaits yet cannot become
 * an unhandled rejection.
 */
const outcome = (work: Promise<unknown>) =>
  work.then(
    () => 'done',
    (error: Error) => error.message,
  )

describe('a reservation', () => {
  let database: Awaited<ReturnType<typeof testDatabase>>
  let place: Awaited<ReturnType<typeof restaurant>>
  // Each call is a transaction of its own, so what one call has written is committed before the
  // next begins.
  const as = <Result>(who: Claims, work: (run: Run) => Promise<Result>) => database.transaction(who, work)
  beforeAll(async () => {
    database = await testDatabase()
    place = await restaurant(database)
  })
  // The database is undefined if opening it failed, and closing must not hide that error behind
  // another.
  afterAll(() => database?.close())

  // The first booking runs from 18:00 to 19:30. Touching it is allowed: 16:30 plus 90 minutes ends
  // at 18:00 exactly. Starting at 19:29 overlaps by one minute and is refused.
  it.each([
    ['begins when another one ends', { time: '19:30' }, true],
    ['ends when another one begins', { time: '16:30' }, true],
    ['begins before another one ends', { time: '19:29' }, false],
    ['lies around another one', { time: '17:00', minutes: 240 }, false],
    ['is of another day', { day: '2027-02-13' }, true],
    ['runs past midnight into another one', { day: '2027-02-11', time: '23:00', minutes: 480 }, false],
  ])('that %s', async (_, booking, fits) => {
    const { host, table, book } = place
    const taken = await table()
    // Only the midnight case moves the first booking, to 06:00 on 12 February: 23:00 on the 11th
    // plus 480 minutes ends at 07:00 on the 12th, one hour into it.
    await as(host, book({ table: taken, ...('minutes' in booking && booking.minutes === 480 && { time: '06:00' }) }))
    const second = as(host, book({ table: taken, ...booking }))
    if (fits) await expect(second).resolves.toBeTypeOf('string')
    else await expect(second).rejects.toMatchObject(collision)
  })

  it('that is cancelled gives its table away and can still be changed', async () => {
    const { host, table, book } = place
    const taken = await table()
    const first = await as(host, book({ table: taken }))
    const change = (what: string) =>
      as(host, (run) => run(`update pos_table_reservations set ${what} where id = $1`, [first]))
    await change(`status = 'cancelled'`)
    // The same table and hour as before, so this succeeds only if the cancelled booking no longer
    // counts.
    await as(host, book({ table: taken }))
    await change(`notes = 'Zadzwoni jutro'`)
    // A note may still change, but the status may not go back, as the table now belongs to the
    // second booking.
    await expect(change(`status = 'seated'`)).rejects.toMatchObject({ message: 'ktoś już zmienił stan tej rezerwacji' })
  })

  it('takes no table of another house, and does not tell whether it is free', async () => {
    const other = await restaurant(database)
    const theirs = await other.table()
    await as(other.host, other.book({ table: theirs }))
    // Their table is taken at 18:00 and free at 12:00. Both attempts must fail with the same code,
    // PostgreSQL's for insufficient privilege, or the difference would tell which hours are
    // booked.
    for (const time of ['18:00', '12:00'])
      await expect(as(place.host, place.book({ table: theirs, time }))).rejects.toMatchObject({ code: '42501' })
    // Asking the function directly gives nothing away either: it answers false although that very
    // time is taken.
    const asked = await as(place.host, (run) =>
      run(`select check_reservation_overlap($1, '2027-02-12', '18:00', 90) as taken`, [theirs]),
    )
    expect(asked).toEqual([{ taken: false }])
  })
})

const programs = findPostgres()
// Skipped where no PostgreSQL programs are found.
it.skipIf(!programs)('is made once when two people book the same table at the same moment', async () => {
  // Without fsync the server does not wait for the disk, which is fine for data that is thrown
  // away after the test.
  const server = await startPostgres(programs!, ['fsync=off'])
  // More than one connection is essential here: with a single one, the second booking could not
  // start while the first transaction is open.
  const database = await openPostgres({ url: server.url, connections: 3, statementSeconds: 20 }, () => {})
  try {
    const { host, table, book } = await restaurant(database)
    const taken = await table()
    let second: Promise<string> | undefined
    // The second booking, at 19:00, starts while the first is written but not committed. It must
    // not be awaited in here: if it waits for the first transaction to end, neither would ever
    // finish. The pause of 300 ms gives it time to reach the database before the commit.
    await database.transaction(host, async (run) => {
      await book({ table: taken })(run)
      second = outcome(database.transaction(host, book({ table: taken, time: '19:00' })))
      await new Promise((resolve) => setTimeout(resolve, 300))
    })
    // Awaited only after the commit; the second must then see the first booking and be refused.
    expect(await second).toBe(collision.message)
  } finally {
    // Connections are closed before the server under them stops, also when the test has failed.
    await database.close()
    await server.stop()
  }
})
