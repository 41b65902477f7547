/*
 * Runs get_organization_invoices_paginated against a test database to check its order, paging,
 * search and access rules. The rows are inserted as the service, while the listing is called with
 * the claims of a particular person, so that the rights of that person apply. Both tests share one
 * database and house, and the second counts on invoices left by the first, so their order matters.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Claims, type Database, service } from '#backend/database/database'
import { testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'

let database: Database
let house: House
let office: Claims
beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  office = await makePerson(database, house, 'admin')
})
afterAll(() => database.close())

/**
 * Inserts an invoice dated a number of days before today in Warsaw, but always created now. That
 * gap between the two dates is what the case of B/3 below relies on.
 */
const sell = (number: string, row: { daysAgo: number; buyer?: string; gross?: number; branch?: string; by?: string }) =>
  database.run(
    service,
    `insert into invoices (organization_id, branch_id, invoice_number, invoice_date, buyer_name, amount_gross, created_by, created_at)
     values ($1, $2, $3, (now() at time zone 'Europe/Warsaw')::date - $4::integer, $5, $6, $7, now())`,
    [
      house.organization,
      row.branch ?? house.branch,
      number,
      row.daysAgo,
      row.buyer ?? 'Hotel',
      row.gross ?? 100,
      row.by ?? null,
    ],
  )
/**
 * Builds named arguments from the filters: { p_limit: 2, p_offset: 2 } becomes p_limit => $2,
 * p_offset => $3, after the organisation as $1. The result is the invoice numbers followed by the
 * total of the first row, or [undefined] when no row comes back.
 */
const list = async (caller: Claims, filters: Record<string, unknown> = {}) => {
  const names = Object.keys(filters)
  const rows = await database.run<{ invoice_number: string; total_count: number }>(
    caller,
    `select * from get_organization_invoices_paginated($1${names.map((name, at) => `, ${name} => $${at + 2}`).join('')})`,
    [house.organization, ...(Object.values(filters) as string[])],
  )
  return [...rows.map(({ invoice_number }) => invoice_number), rows[0]?.total_count]
}

it('lists the newest first, page by page, and finds number, buyer and amount', async () => {
  await sell('A/1', { daysAgo: 9, buyer: 'Młyn Źdźbło', gross: 1234.5 })
  for (const number of ['A/2', 'A/3', 'A/4']) await sell(number, { daysAgo: 8 })
  await sell('A/5', { daysAgo: 2 })
  // A/2 to A/4 share a date and come back in the reverse of the order in which they were inserted.
  expect(await list(office)).toEqual(['A/5', 'A/4', 'A/3', 'A/2', 'A/1', 5])
  expect(await list(office, { p_limit: 2, p_offset: 2 })).toEqual(['A/3', 'A/2', 5])
  // The total stays 5 although this page holds a single row.
  expect(await list(office, { p_limit: 2, p_offset: 4 })).toEqual(['A/1', 5])
  // Covers letters without their Polish marks, words from different fields, and an amount with a
  // decimal comma.
  for (const words of ['zdzblo', 'a/1 młyn', '1234,50'])
    expect(await list(office, { p_search_query: words })).toEqual(['A/1', 1])
})

it('shows nobody more than his branches, his own records and his days', async () => {
  const other = await makeHouse(database)
  // Moves the second branch into the first organisation, so that B/1 belongs to the organisation
  // but lies outside the branch of the clerk.
  await database.run(service, 'update branches set organization_id = $1 where id = $2', [
    house.organization,
    other.branch,
  ])
  const rights = { invoices: ['can_view'] }
  const [clerk, seller, recent] = [
    await makePerson(database, house, rights),
    await makePerson(database, house, { invoices: ['can_view', 'scope_own_records'] }),
    await makePerson(database, house, rights),
  ]
  await database.run(service, 'update user_permissions set date_range_limit = 3 where user_id = $1', [recent.uid])
  await sell('B/1', { daysAgo: 1, branch: other.branch })
  await sell('B/2', { daysAgo: 5, by: seller.uid })
  // written today for an earlier day
  await sell('B/3', { daysAgo: 6, by: recent.uid })
  expect(await list(clerk, { p_search_query: 'B/' })).toEqual(['B/2', 'B/3', 2])
  expect(await list(seller)).toEqual(['B/2', 1])
  // With a limit of 3 days, A/5 is recent enough by its date; B/3 is 6 days old but was entered
  // today by this person. B/2, 5 days old and somebody else's, stays hidden.
  expect(await list(recent)).toEqual(['A/5', 'B/3', 2])
  expect(await list(await makePerson(database, house, { pos: ['can_view'] }))).toEqual([undefined])
  expect(await list(await makePerson(database, other, 'admin'))).toEqual([undefined])
})
