/*
 * Checks that the cash rules kept by the database hold, by running SQL as different people and
 * comparing balances. The same tests run on an embedded database and, where PostgreSQL programs
 * are found, on a real server. Each engine gets one database, one house and one administrator for
 * all its tests, while the tests make their own registers. Small helpers add registers and
 * movements and read balances; the tests then cover concurrent use, transfers, removal and what a
 * person may see.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, describe, expect, it } from 'vitest'
import { type Claims, type Database, service } from '#backend/database/database'
import { openPostgres } from '#backend/database/postgres'
import { testDatabase } from '#backend/testing/database'
import { dice } from '#backend/testing/dice'
import { type House, makeHouse, makePerson } from '#backend/testing/people'
import { findPostgres, startPostgres } from '#backend/testing/postgresServer'
import { isReceiptType } from './records'

const programs = findPostgres()

async function postgres() {
  // Durability doesn't matter for a throwaway server, so fsync is off. The short deadlock_timeout
  // makes PostgreSQL look for a deadlock after 10 ms of waiting, which keeps the crowded test from
  // stalling.
  const server = await startPostgres(programs!, ['fsync=off', 'deadlock_timeout=10ms'])
  // Eight connections let the eight people of the first test work truly side by side.
  const database = await openPostgres({ url: server.url, connections: 8, statementSeconds: 30 }, () => {})
  // The connections are closed before the server under them is stopped.
  return { database, close: () => database.close().then(() => server.stop()) }
}

async function embedded() {
  const database = await testDatabase()
  return { database, close: () => database.close() }
}

/**
 * The server entry exists only when programs were found, which is what the assertion in postgres()
 * relies on.
 */
const engines = [{ engine: 'embedded', open: embedded }, ...(programs ? [{ engine: 'server', open: postgres }] : [])]

/**
 * Brings a float back to whole cents: 0.3 - 0.1 gives 0.19999999999999998, and this makes it 0.2.
 */
const round = (amount: number) => Math.round(amount * 100) / 100

describe.each(engines)('cash on the $engine database', ({ open }) => {
  let database: Database
  let close: () => Promise<unknown>
  let house: House
  let manager: Claims
  const other = randomUUID()
  // Uses run, which is declared further down; that works because the callback starts after the
  // describe body has finished.
  beforeAll(async () => {
    ;({ database, close } = await open())
    house = await makeHouse(database)
    manager = await makePerson(database, house, 'admin')
    await run(
      service,
      `insert into branches (id, organization_id, name) values ($1, $2, 'Wodna')`,
      other,
      house.organization,
    )
  })
  // If opening the database failed, close was never set, hence the optional call.
  afterAll(() => close?.())

  // The cast only satisfies the type; numbers and nulls are handed on unchanged.
  const run = <Row = object>(who: Claims, sql: string, ...values: (string | number | null)[]) =>
    database.run<Row>(who, sql, values as string[])
  const register = async (branch: string, initial = 0) => {
    const id = randomUUID()
    await run(
      manager,
      `insert into cash_registers (id, organization_id, branch_id, name, initial_balance) values ($1, $2, $3, 'Kasa', $4)`,
      id,
      house.organization,
      branch,
      initial,
    )
    return id
  }
  const book = async (id: string, kind: string, amount: number, day = '2026-12-05') => {
    const movement = randomUUID()
    await run(
      manager,
      `insert into cash_transactions (id, cash_register_id, transaction_type, amount, transaction_date, description)
        values ($1, $2, $3, $4, $5, 'x')`,
      movement,
      id,
      kind,
      amount,
      day,
    )
    return movement
  }
  // The balance arrives as text and is turned into a number for comparing.
  const balance = async (id: string) =>
    Number(
      (await run<{ is: string }>(service, 'select current_balance as is from cash_registers where id = $1', id))[0]!.is,
    )

  // Eight people take 125 steps each, which makes the thousand.
  it('is right after a thousand movements by eight people at once, and on its way in one place only', async () => {
    // Two registers share a branch and the third is in another one, so random pairs cover moves
    // both within and between branches. The odd 50.05 brings cents into the opening balance.
    const registers = [await register(house.branch, 100), await register(house.branch), await register(other, 50.05)]
    const days = ['2027-01-01', '2027-01-02', '2027-01-03']
    const refusals = new Set<string>()
    const person = async (seed: number) => {
      const roll = dice(seed)
      const one = <Item>(list: readonly Item[]) => list[roll(list.length)]!
      // When nothing is found, a fresh id stands in that matches no row, so the step still runs
      // and changes nothing or is refused.
      const some = async (sql: string) => (await run<{ id: string }>(service, sql))[0]?.id ?? randomUUID()
      for (let step = 0; step < 125; step++) {
        // Amounts run from 0.01 to 900.00 and can't be zero. From and to may be the same register,
        // which is one of the cases the database has to deal with.
        const [from, to, day, amount] = [one(registers), one(registers), one(days), (roll(90_000) + 1) / 100]
        // Sorting by a hash of the id and a rolled number picks a row at random. It may be half of
        // a transfer or belong to another person's step.
        const movement = () => some(`select id from cash_transactions order by md5(id::text || '${roll(999)}') limit 1`)
        const transfer = () => some(`select id from cash_branch_transfers where status = 'in_transit' limit 1`)
        // These are functions, so only the one that is picked runs. Plain booking fills two of the
        // eight places and is therefore twice as likely as any other step.
        const steps = [
          () => book(from, one(['receipt', 'payment', 'income', 'expense']), amount, day),
          () => book(from, one(['receipt', 'payment']), amount, day),
          async () =>
            run(
              manager,
              'update cash_transactions set amount = $2, transaction_date = $3 where id = $1',
              await movement(),
              amount,
              day,
            ),
          async () => run(manager, 'delete from cash_transactions where id = $1', await movement()),
          () => run(manager, 'select transfer_cash_between_registers($1, $2, $3, $4)', from, to, amount, day),
          () =>
            run(
              manager,
              'select initiate_branch_transfer($1, $2, $3, $4)',
              from,
              one([house.branch, other]),
              amount,
              day,
            ),
          async () => run(manager, 'select confirm_branch_transfer($1, $2)', await transfer(), to),
          async () => run(manager, 'select cancel_branch_transfer($1)', await transfer()),
        ]
        // Refusals are part of the game, so they are gathered and judged at the end; without the
        // catch the first one would end the whole run.
        await one(steps)().catch((error: Error) => refusals.add(error.message))
      }
    }
    // Fixed seeds repeat each person's rolls, but how the eight interleave is left to chance.
    await Promise.all([1, 2, 3, 4, 5, 6, 7, 8].map((seed) => person(seed * 7919)))

    // The having clause lets through only registers whose stored count and balance agree with
    // their movements, so a wrong register shows up as a missing id. With 100 at the start, a
    // receipt of 30 and a payment of 20, the balance must be 110.
    const sums = await run<{ id: string; movements: number }>(
      service,
      `select register.id, count(*)::int as movements
        from cash_registers register join cash_transactions on cash_register_id = register.id
        where register.id in ('${registers.join("','")}')
        group by register.id
        having count(*) = transaction_count and current_balance
          = initial_balance + sum(case when transaction_type in ('receipt', 'income') then amount else -amount end)`,
    )
    expect(sums.map(({ id }) => id).toSorted()).toEqual(registers.toSorted())
    // Guards against a hollow success in which nearly all steps were refused.
    expect(sums.reduce((sum, { movements }) => sum + movements, 0)).toBeGreaterThan(100)
    for (const id of registers) {
      const rows = await run<{ amount: string; transaction_type: string; balance_after: string }>(
        manager,
        'select * from get_cash_register_transactions_paginated($1, 10000)',
        id,
      )
      // Walks back from the current balance, newest row first. At 110 with a payment of 20 on top,
      // that row must say 110 and the next one 130; a receipt of 30 there leads back to 100. The
      // filter carries this running value along, so it depends on the order of the rows.
      let after = await balance(id)
      const wrong = rows.filter((row) => {
        const isRight = Number(row.balance_after) === after
        after = round(after - (isReceiptType(row.transaction_type) ? 1 : -1) * Number(row.amount))
        return !isRight
      })
      expect(wrong).toEqual([])
    }
    // Cash in transfers must cancel out: sending 100 books -100 and leaves 100 in transit, and
    // confirming replaces the 100 in transit by a receipt of 100. The sum is 0 either way. It
    // covers the whole database, not just these three registers.
    const [moved] = await run(
      service,
      `select (select sum(case transaction_type when 'receipt' then amount else -amount end) from cash_transactions
          where related_transaction_id is not null or branch_transfer_id is not null)
        + (select coalesce(sum(amount), 0) from cash_branch_transfers where status = 'in_transit') = 0 as whole`,
    )
    expect(moved).toEqual({ whole: true })
    // Only refusals the database gives on purpose may occur; a deadlock or a broken constraint
    // among the messages would fail here.
    const known = /permission denied|^(Wybierz|Przeniesienia|Ten transfer|Tę gotówkę) /
    expect([...refusals].filter((refusal) => !known.test(refusal))).toEqual([])
  })

  it('changes both halves of a transfer, or none, and moves cash once however often it is asked', async () => {
    const [drawer, safe, away] = [
      await register(house.branch, 500),
      await register(house.branch),
      await register(other),
    ]
    const sent = randomUUID()
    const balances = async () => [await balance(drawer), await balance(safe), await balance(away)]
    // The second call repeats the first with the same p_id and must move nothing more: 500 - 200
    // leaves 300, not 100.
    for (let times = 0; times < 2; times++)
      await run(
        manager,
        `select transfer_cash_between_registers($1, $2, 200, '2027-01-05', p_id => $3)`,
        drawer,
        safe,
        sent,
      )
    expect(await balances()).toEqual([300, 200, 0])
    // Touches one half by its link to the other, and both registers follow: 500 - 50 is 450, and
    // the safe has 50.
    await run(manager, 'update cash_transactions set amount = 50 where related_transaction_id = $1', sent)
    expect(await balances()).toEqual([450, 50, 0])
    const turned = run(manager, `update cash_transactions set transaction_type = 'receipt' where id = $1`, sent)
    await expect(turned).rejects.toThrow('Przeniesienia nie można odwrócić')
    // Deleting one half takes the other with it, so the drawer is back at 500.
    await run(manager, 'delete from cash_transactions where related_transaction_id = $1', sent)
    expect(await balances()).toEqual([500, 0, 0])

    const [transfer, returned] = [randomUUID(), randomUUID()]
    // The repeated id counts once, so two transfers of 100 leave the drawer at 300. The other
    // branch still has 0, as sent cash belongs to no register until it is confirmed.
    for (const id of [transfer, transfer, returned])
      await run(manager, `select initiate_branch_transfer($1, $2, 100, '2027-01-05', p_id => $3)`, drawer, other, id)
    expect(await balances()).toEqual([300, 0, 0])
    // A movement made by a branch transfer can't be deleted on its own, or the transfer would lose
    // its booking.
    const removed = run(manager, 'delete from cash_transactions where branch_transfer_id = $1', transfer)
    await expect(removed).rejects.toThrow('przesłano między lokalami')
    const stranger = await makePerson(database, house, { cash_registers: ['can_view', 'can_create'] })
    const confirm = (who: Claims) => run(who, 'select confirm_branch_transfer($1, $2)', transfer, away)
    // Viewing and creating don't entitle this person to take the transfer in; 42501 is
    // PostgreSQL's code for insufficient privilege.
    await expect(confirm(stranger)).rejects.toMatchObject({ code: '42501' })
    const taking = randomUUID()
    // The same taking id makes the second call a harmless repeat, while a later confirmation
    // without it is refused as somebody else's attempt.
    for (let times = 0; times < 2; times++)
      await run(manager, 'select confirm_branch_transfer($1, $2, $3)', transfer, away, taking)
    await expect(confirm(manager)).rejects.toThrow('ktoś już przyjął')
    expect(await balances()).toEqual([300, 0, 100])
    // Marking the branch as deleted sends back what was still on its way to it, so the drawer goes
    // from 300 to 400. The 100 already confirmed stays where it is.
    await run(service, 'update branches set deleted_at = now() where id = $1', other)
    expect(await balances()).toEqual([400, 0, 100])

    const [closing, last] = [randomUUID(), randomUUID()]
    await run(
      service,
      `insert into branches (id, organization_id, name) values ($1, $2, 'Rynek')`,
      closing,
      house.organization,
    )
    const till = await register(closing, 70)
    await run(
      manager,
      `select initiate_branch_transfer($1, $2, 70, '2027-01-05', p_id => $3)`,
      till,
      house.branch,
      last,
    )
    // Here the sending branch is removed outright while its 70 is in transit. Cancelling has
    // nowhere to return the cash to and is refused, but the receiving side can still take it,
    // which gives the safe its 70.
    await run(service, 'delete from branches where id = $1', closing)
    await expect(run(manager, 'select cancel_branch_transfer($1)', last)).rejects.toThrow('już nie ma')
    await run(manager, 'select confirm_branch_transfer($1, $2)', last, safe)
    expect(await balances()).toEqual([400, 70, 100])
  })

  it('keeps a register whose day was confirmed, and removes one that nobody used', async () => {
    const [used, unused] = [await register(house.branch), await register(house.branch)]
    await run(
      service,
      `insert into pos_fiscal_report_confirmations (organization_id, branch_id, cash_register_id, report_date,
          fiscal_amount, pos_calculated_amount)
        values ($1, $2, $3, '2026-12-05', 10, 10)`,
      house.organization,
      house.branch,
      used,
    )
    const remove = (id: string) => run(manager, 'delete from cash_registers where id = $1', id)
    // The confirmation refers to the register, so the deletion fails with 23503, a foreign key
    // violation.
    await expect(remove(used)).rejects.toMatchObject({ code: '23503' })
    await remove(unused)
  })

  it('shows nobody more movements than his record allows, and an administrator all', async () => {
    const drawer = await register(house.branch)
    const seller = await makePerson(database, house, {
      cash_registers: ['can_view', 'can_create', 'scope_own_records'],
    })
    const reader = await makePerson(database, house, { cash_registers: ['can_view'] })
    // Writes the limit straight into the person's permissions, as the service, so that later reads
    // pick it up.
    const limit = (days: number, who: Claims & { uid: string }) =>
      run(service, 'update user_permissions set date_range_limit = $1 where user_id = $2', days, who.uid)
    await book(drawer, 'receipt', 1234.5)
    // Dated by the clock in Warsaw, whatever time zone the database session uses, so it counts as
    // today's.
    const today = `insert into cash_transactions (cash_register_id, transaction_type, amount, transaction_date, description)
      values ($1, 'payment', 20, (now() at time zone 'Europe/Warsaw')::date, 'Lód do baru')`
    await run(seller, today, drawer)
    // Passes null as the limit, so whatever gets cut off is due to the person's own record and not
    // to the request.
    const found = async (who: Claims, search: string | null = null) =>
      (
        await run<{ amount: string }>(
          who,
          'select amount from get_cash_register_transactions_paginated($1, p_search_query => $2, p_date_range_limit => null)',
          drawer,
          search,
        )
      ).map(({ amount }) => Number(amount))
    expect(await found(manager)).toEqual([20, 1234.5])
    // The search reads an amount with a spaced thousand and a decimal comma, and finds 'Lód' from
    // ' LOD ', ignoring case, accent and outer spaces.
    expect([await found(manager, '1 234,5'), await found(manager, ' LOD ')]).toEqual([[1234.5], [20]])
    // The seller is bound to his own records and sees the one he booked, while the reader has no
    // such scope and sees both.
    expect([await found(seller), await found(reader)]).toEqual([[20], [20, 1234.5]])
    await limit(7, reader)
    expect(await found(reader)).toEqual([20])
    // Zero is a real limit and not the lack of one: even today's movement disappears.
    await limit(0, reader)
    expect(await found(reader)).toEqual([])
  })
})
