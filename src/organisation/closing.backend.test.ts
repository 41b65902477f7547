/*
 * Checks against a test database that a closed organisation is neither served to guests nor
 * handled by two background jobs. The seed gives it a menu, a review form, a loyalty programme, an
 * invoice due today and an alert setting, so that each has something to show or do. The same
 * probes then run in both closed states and once more after reopening.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { asService } from '#backend/auth/accounts'
import { twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import alertLetters from '../haccp/backend/jobs/alert-letters'
import recurringInvoices from '../invoices/backend/jobs/recurring-invoices'

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => void (house = await twoOrganisations()))
afterAll(() => house?.close())

it('a company in the trash, or switched off, takes no order, issues nothing and writes to nobody', async () => {
  const { north, seed, backend } = house
  const { organization, branch, admin } = north
  const run = asService(backend)
  await seed(`
    insert into qr_menu_configs (organization_id, branch_id, is_active) values ('${organization}', '${branch}', true);
    insert into review_collection_forms (organization_id, branch_id, is_active, token) values ('${organization}', '${branch}', true, 'r_1');
    insert into loyalty_programs (organization_id, name, slug, is_active, type) values ('${organization}', 'Klub', 'klub', true, 'stamps');
    insert into recurring_invoices (organization_id, branch_id, is_active, next_generation_date, currency_code)
      values ('${organization}', '${branch}', true, (now() at time zone 'Europe/Warsaw')::date, 'PLN');
    update staff.people set email = 'ada@north.example' where id = '${admin.uid}';
    insert into haccp_alert_settings (organization_id, alert_type, email_notification) values ('${organization}', 'temperature', true)`)
  const guest = createData(await house.connection(null))
  // Gives one boolean for each public entrance, in the order menu, review form, loyalty programme;
  // true means that a guest gets in.
  const open = async () => {
    const menu = (await guest.call('qr_menu_get_menu', { p_branch_id: branch })).data as { error?: string }
    const form = (await guest.call('get_review_form_for_collection', { p_token_or_slug: 'r_1' })).data!
    const program = (await guest.call('loyalty_get_program_by_slug', { p_slug: 'klub' })).data
    return [!menu.error, form.length > 0, program !== null]
  }
  // Each call adds a fresh unread alert before both jobs run, so there is something to write
  // about. The result is the total number of letters so far, not those of this call alone.
  const letters = async () => {
    await seed(`insert into haccp_alerts (organization_id, branch_id, alert_type, title, is_read)
      values ('${organization}', '${branch}', 'temperature', 'Lodówka', false)`)
    await alertLetters.work({ backend, due: new Date(), run })
    await recurringInvoices.work({ backend, due: new Date(), run })
    return (await run('select from haccp_alert_letters')).length
  }
  // An invoice of a closed company must be passed over, not tried and put off, so no `retry_at`
  // may appear.
  const failures = () => run('select from recurring_invoices where retry_at is not null')
  // The second closing sets the status back to active, so that there the deletion alone has to
  // keep the company shut.
  for (const closing of [`status = 'inactive'`, `status = 'active', deleted_at = now()`]) {
    await seed(`update organizations set ${closing} where id = '${organization}'`)
    expect([await open(), await letters(), await failures()]).toEqual([[false, false, false], 0, []])
  }
  // The counter-check: with the same seeded rows everything opens again, so the refusals above
  // came from the closing and not from incomplete data. Three alerts have been added by the end,
  // hence more than zero and no exact number.
  await seed(`update organizations set deleted_at = null where id = '${organization}'`)
  expect(await open()).toEqual([true, true, true])
  expect(await letters()).toBeGreaterThan(0)
})
