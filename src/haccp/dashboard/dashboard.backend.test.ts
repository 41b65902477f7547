/*
 * Runs `get_haccp_dashboard_stats` on a database with two organisations. Rows on both sides of
 * each limit are seeded for a branch of the north, then the function is read as its admin and as
 * the admin of the south, for the same branch.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { twoOrganisations } from '#backend/testing/twoOrganisations'

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => {
  house = await twoOrganisations()
})
// The house is undefined if the setup failed, and the `?.` keeps that first error from being
// followed by a second one.
afterAll(() => house?.close())

it('counts what a branch did today, what waste weighs, and documents that end or have ended', async () => {
  const { organization, branch, admin } = house.north
  // Fills the first three columns, which the waste, delivery and DDD tables share; documents and
  // alerts have no branch in their rows.
  const ids = `gen_random_uuid(), '${organization}', '${branch}'`
  // SQL text that the database works out itself, so the day is that of Warsaw whatever the zone of
  // the session or of the machine running the test.
  const today = `(now() at time zone 'Europe/Warsaw')::date`
  // `end` is put in as SQL, not as a quoted value, so it can be a sum of days or `null`.
  const document = (end: string, active = true) => `(gen_random_uuid(), '${organization}', 'x', ${end}, ${active})`
  await house.seed(`
    insert into haccp_waste_records (id, organization_id, branch_id, quantity, unit, record_date) values
      (${ids}, 1.25, 'kg', now()), (${ids}, 3, 'pcs', now()), (${ids}, 500, 'g', now()), (${ids}, 2, 'kg', now() - interval '8 days');
    insert into haccp_delivery_controls (id, organization_id, branch_id, overall_status, delivery_date) values
      (${ids}, 'rejected', now()), (${ids}, 'accepted', now()),
      (${ids}, 'accepted', ${today}::timestamp at time zone 'Europe/Warsaw' - interval '1 minute');
    insert into haccp_ddd_protocols (id, organization_id, branch_id, next_service_date) values
      (${ids}, null), (${ids}, ${today} - 1), (${ids}, ${today}), (${ids}, ${today} + 9);
    insert into haccp_documents (id, organization_id, title, valid_to, is_active) values
      ${[document(`${today} - 1`), document(today), document(`${today} + 30`), document(`${today} + 31`), document(today, false), document('null')].join(',')};
    insert into haccp_alerts (id, organization_id, severity, is_read) values
      (gen_random_uuid(), '${organization}', 'critical', false), (gen_random_uuid(), '${organization}', 'warning', false),
      (gen_random_uuid(), '${organization}', 'critical', true)`)
  // The next service date is compared within SQL, which spares the test from turning a database
  // date into a JavaScript one.
  const read = async (person: typeof admin) =>
    house.backend.database.run<Record<string, unknown>>(
      { role: 'authenticated', ...person },
      `select waste_week_kg::float as waste, deliveries_today, deliveries_rejected, expiring_documents, alerts_unread,
         alerts_critical, next_ddd = ${today} as ddd_today from get_haccp_dashboard_stats($1)`,
      [branch],
    )
  // The delivery one minute before midnight in Warsaw belongs to yesterday, which leaves 2.
  // Documents count if they ended yesterday, end today or end in 30 days; those with 31 days, no
  // end or no longer active do not, which makes 3. The critical alert that was read is in neither
  // count of alerts. Of the service dates, today is next, not yesterday.
  expect(await read(admin)).toEqual([
    {
      waste: 3.3,
      deliveries_today: 2,
      deliveries_rejected: 1,
      expiring_documents: 3,
      alerts_unread: 2,
      alerts_critical: 1,
      ddd_today: true,
    },
  ])
  // A stranger to the organisation gets a row of zeros for the same branch, not an error.
  expect(await read(house.south.admin)).toMatchObject([{ waste: 0, deliveries_today: 0, alerts_unread: 0 }])
})
