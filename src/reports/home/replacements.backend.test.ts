/*
 * Checks against a real PostgreSQL that one person cannot take over two overlapping shifts, even
 * when both answers run at the same time. One employee asks for replacements for two shifts;
 * another accepts the second while the transaction that accepts the first is still open.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { expect, it, onTestFinished } from 'vitest'
import { service } from '#backend/database/database'
import { findPostgres, testDatabaseOnServer } from '#backend/testing/postgresServer'
import { twoOrganisations } from '#backend/testing/twoOrganisations'

const programs = findPostgres()
// Skipped where no PostgreSQL programs are found.
it.skipIf(!programs)('nobody takes over two shifts of the same hours, on two phones at once neither', async () => {
  const house = await twoOrganisations(() => testDatabaseOnServer(programs!))
  onTestFinished(() => house.close())
  const { organization, branch, employee } = house.north
  const [asks, takes] = [await employee({}), await employee({})]
  const { database } = house.backend
  const requests: string[] = []
  // The two overlap from 12:00 to 16:00, so whoever takes one is not free for the other.
  for (const [from, until] of [
    ['08:00', '16:00'],
    ['12:00', '20:00'],
  ]) {
    const [shift] = await database.run<{ id: string }>(
      service,
      `insert into schedules (organization_id, branch_id, user_id, date, start_time, end_time)
       values ($1, $2, $3, current_date + 3, $4, $5) returning id`,
      [organization, branch, asks.uid, from!, until!],
    )
    // Asked as the requester himself, while the shift above was put in as the service.
    const [asked] = await database.run<{ id: string }>(
      { role: 'authenticated', ...asks },
      `insert into shift_replacements (organization_id, schedule_id, requester_id) values ($1, $2, $3) returning id`,
      [organization, shift!.id, asks.uid],
    )
    requests.push(asked!.id)
  }
  const caller = { role: 'authenticated', ...takes } as const
  const take = 'select answer_replacement_request($1, true)'
  let second: Promise<unknown> | undefined
  await database.transaction(caller, async (run) => {
    await run(take, [requests[0]!])
    // Not awaited here, as it may have to wait for this transaction to end. The catch turns the
    // refusal into its message, which is compared below; a success would yield rows and fail the
    // test.
    second = database.run(caller, take, [requests[1]!]).catch((error: Error) => error.message)
    // Gives the second call time to start before the first commits. Without it they might merely
    // run one after the other.
    await wait(200)
  })
  expect(await second).toBe('Masz w tym czasie inny wpis w grafiku')
})
