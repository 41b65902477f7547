/*
 * Tests the rules that the database itself keeps for offering, taking and declining shifts, by
 * running SQL with the rights of each person. A refusal shows in two ways: as an error code, or as
 * an empty list when an update finds no row that it may change. The people are shared by all
 * tests, but each test seeds shifts of its own, so none depends on what another left behind.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { DatabaseError } from '#backend/database/database'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'

let house: Awaited<ReturnType<typeof twoOrganisations>>
let waiter: Person
let cook: Person
let manager: Person
let elsewhere: Person
beforeAll(async () => {
  house = await twoOrganisations()
  waiter = await house.north.employee({})
  cook = await house.north.employee({ schedules: ['can_view'] })
  manager = await house.north.employee({ schedules: ['can_view', 'can_edit'] })
  const other = randomUUID()
  await house.seed(`
    insert into branches (id, name, organization_id) values ('${other}', 'Other', '${house.north.organization}')`)
  // Belongs to the same organisation as the waiter but to another branch, which tells the branch
  // rule apart from the organisation rule.
  elsewhere = await house.north.employee({ schedules: ['can_view'] }, other)
})
afterAll(() => house?.close())

/**
 * PostgreSQL's code for insufficient privilege, also raised when a new row breaks a row security
 * policy.
 */
const refused = '42501'
/**
 * Gives the rows or the code of a database error, so that a test can compare either. Other errors
 * are thrown on; a lost connection must not pass for a refusal.
 */
const as = (person: Person, sql: string) =>
  house.backend.database
    .run<Record<string, unknown>>({ role: 'authenticated', ...person }, sql)
    .catch((error: unknown) => {
      if (error instanceof DatabaseError) return error.code
      throw error
    })

/**
 * Seeded directly and not through `as`, so the rules under test do not stand in the way. The
 * default date lies far ahead because a shift that is over cannot be taken.
 */
async function shiftOf(person: Person, date = '2099-03-01', type = 'work') {
  const id = randomUUID()
  await house.seed(`
    insert into schedules (id, organization_id, branch_id, user_id, date, start_time, end_time, schedule_type)
    values ('${id}', '${house.north.organization}', '${house.north.branch}', '${person.uid}', '${date}', '16:00', '23:00',
      '${type}')`)
  return id
}
/** Names another employee, day and branch than the shift has. */
const offer = (person: Person, shift: string) =>
  as(
    person,
    `insert into shift_replacements (organization_id, branch_id, requester_id, shift_date, schedule_id)
     values ('${house.north.organization}', '${house.south.branch}', '${person.uid}', '2098-01-01', '${shift}')
     returning id, requester_id, shift_date::text, start_time`,
  )
/**
 * Whoever may not take the shift gets an empty list and no error, since the update matches no row.
 * The condition on `pending` does the same for everybody who comes after the first.
 */
const take = (person: Person, shift: string) =>
  as(
    person,
    `update shift_replacements set status = 'accepted', replacement_id = '${person.uid}'
     where schedule_id = '${shift}' and status = 'pending' returning id`,
  )
/**
 * Asked as the manager, who can still see the shift after it has changed hands.
 */
const holderOf = (shift: string) => as(manager, `select user_id from schedules where id = '${shift}'`)

it('offers a shift for whose it is and for who plans, as it stands in the schedule', async () => {
  const shift = await shiftOf(waiter)
  expect(await offer(cook, shift)).toBe(refused)
  expect(await offer(house.south.admin, shift)).toBe(refused)
  expect(await offer(waiter, await shiftOf(waiter, '2099-03-02', 'vacation'))).toBe(refused)
  // `offer` sends the day 2098-01-01 and no start, yet the row holds the shift's own values. When
  // the manager offers, the requester is still the waiter.
  const told = { requester_id: waiter.uid, shift_date: '2099-03-01', start_time: '16:00:00' }
  expect(await offer(waiter, shift)).toEqual([expect.objectContaining(told)])
  expect(await offer(manager, shift)).toEqual([expect.objectContaining(told)])
})

it('moves an offered shift to the first colleague of the branch who takes it', async () => {
  const shift = await shiftOf(waiter)
  await offer(waiter, shift)
  // The one whose shift it is, a colleague from another branch and an admin of the other
  // organisation all try first; the request has to stay open for the cook after that.
  for (const person of [waiter, elsewhere, house.south.admin]) expect(await take(person, shift)).toEqual([])
  expect(await holderOf(shift)).toEqual([{ user_id: waiter.uid }])
  expect(await take(cook, shift)).toHaveLength(1)
  expect(await take(manager, shift)).toEqual([])
  // No statement here touches `schedules`: the new holder follows from the update of the request.
  expect(await holderOf(shift)).toEqual([{ user_id: cook.uid }])
})

it('moves no shift that is over, and one that was changed as it is now', async () => {
  const [over, changed] = [await shiftOf(waiter, '2020-03-01'), await shiftOf(waiter)]
  await offer(waiter, over)
  await offer(waiter, changed)
  expect(
    await as(manager, `update schedules set start_time = '06:00' where id = '${changed}' returning id`),
  ).toHaveLength(1)
  // The start was moved from 16:00 to 06:00 after the offer, and the cook can still take the
  // shift; the one from 2020 stays with the waiter.
  expect([await take(cook, over), await take(cook, changed)]).toEqual([[], [expect.anything()]])
  expect([await holderOf(over), await holderOf(changed)]).toEqual([[{ user_id: waiter.uid }], [{ user_id: cook.uid }]])
})

it('leaves a shift where it is planned for whose it is', async () => {
  const shift = await shiftOf(waiter)
  const change = (values: string) => as(waiter, `update schedules set ${values} where id = '${shift}' returning id`)
  // Even while holding the shift, the waiter cannot move it or hand it over directly. These
  // updates fail with a code instead of matching nothing.
  for (const values of [`date = '2020-01-01'`, `start_time = '20:00'`, `user_id = '${cook.uid}'`])
    expect(await change(values)).toBe(refused)
})

it('takes answers from who may take the shift', async () => {
  const shift = await shiftOf(waiter)
  await offer(waiter, shift)
  // The organisation and the request come from a select with the same person's rights. A request
  // hidden from that person would give an empty list, not a refusal.
  const decline = (person: Person) =>
    as(
      person,
      `insert into shift_replacement_responses (organization_id, replacement_request_id, responder_id, response)
       select organization_id, id, '${person.uid}', 'declined' from shift_replacements where schedule_id = '${shift}'
       returning response`,
    )
  expect([await decline(waiter), await decline(elsewhere)]).toEqual([refused, refused])
  // One answer for each colleague and request: the second breaks a unique constraint, PostgreSQL's
  // 23505.
  expect([await decline(cook), await decline(cook)]).toEqual([[{ response: 'declined' }], '23505'])
})
