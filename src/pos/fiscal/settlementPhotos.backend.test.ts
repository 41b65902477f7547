/*
 * Checks against a real backend who may see, replace and delete the photos kept with shifts,
 * voided sales and fiscal reports. The setup seeds one organisation with people of different
 * rights, plus a stranger from a second one. Each case uploads a photo as the cashier, lets
 * everybody try all three actions and compares the names of those who succeeded.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createFiles } from '@/core/client/files'

/**
 * Fresh ids on each run keep the seeded rows apart from those of earlier runs.
 */
const [shift, register, sold, voided, elsewhere] = Array.from({ length: 5 }, () => crypto.randomUUID())
const day = '2026-03-10'

let house: Awaited<ReturnType<typeof twoOrganisations>>
/**
 * Filled in a fixed order, which the name lists in the cases must follow, since toEqual compares
 * arrays by position.
 */
const people: Record<string, Person> = {}
beforeAll(async () => {
  house = await twoOrganisations()
  const { organization, branch, employee } = house.north
  await house.seed(
    `insert into branches (id, name, organization_id) values ('${elsewhere}', 'Other', '${organization}')`,
  )
  const sells = { pos: ['pos_can_access_sales'] }
  people.cashier = await employee(sells)
  people.colleague = await employee(sells)
  people.manager = await employee({ pos: ['pos_can_access_cashier_reports'] })
  // Same permission and organisation as the cashier but another branch; no case lists this person,
  // so selling rights alone must not be enough.
  people['who sells elsewhere'] = await employee(sells, elsewhere)
  people.stranger = house.south.admin
  // The rows that the cases hinge on: a closed shift of the cashier, one sale still valid, one
  // voided by the cashier, and a report confirmed by the cashier for `day` with its photo path
  // stored. The day after has no confirmation.
  await house.seed(`
    update user_permissions set pos_cash_scope = 'all' where user_id = '${people.manager.uid}';
    insert into cash_registers (id, organization_id, branch_id) values ('${register}', '${organization}', '${branch}');
    insert into pos_cashier_shifts (id, organization_id, branch_id, user_id, status)
      values ('${shift}', '${organization}', '${branch}', '${people.cashier.uid}', 'closed');
    insert into pos_orders (id, organization_id, branch_id, status, is_voided, voided_by) values
      ('${sold}', '${organization}', '${branch}', 'paid', false, null),
      ('${voided}', '${organization}', '${branch}', 'paid', true, '${people.cashier.uid}');
    insert into pos_fiscal_report_confirmations (organization_id, branch_id, cash_register_id, report_date, confirmed_by,
        photo_urls)
      values ('${organization}', '${branch}', '${register}', '${day}', '${people.cashier.uid}',
        '{cashier-report-attachments/${organization}/fiscal/${register}/${day}.png}')`)
})
afterAll(() => house?.close())

async function photosOf(person: Person) {
  return createFiles(await house.connection(person))('cashier-report-attachments')
}

// Each row holds a title, the path below the organisation, who may read and who may write. For the
// voided sale the colleague still sees the photo but can no longer replace it, while for the sale
// not yet voided the colleague can do both.
it.each([
  ["a shift's terminal report", `${shift}/terminal`, ['cashier', 'manager'], ['cashier', 'manager']],
  ["a voided sale's receipt", `voids/${voided}`, ['cashier', 'colleague', 'manager'], ['cashier', 'manager']],
  [
    'the receipt of a sale that is about to be voided',
    `voids/${sold}`,
    ['cashier', 'colleague', 'manager'],
    ['cashier', 'colleague', 'manager'],
  ],
  ['a confirmed report', `fiscal/${register}/${day}`, ['cashier', 'colleague', 'manager'], ['cashier', 'manager']],
  [
    'a report that nobody has confirmed',
    `fiscal/${register}/2026-03-11`,
    ['cashier', 'colleague', 'manager'],
    ['cashier', 'colleague', 'manager'],
  ],
])('the photo of %s is seen and replaced by those whom it concerns', async (_, place, readers, writers) => {
  const path = `${house.north.organization}/${place}.png`
  const photo = (content: string) => new Blob([content], { type: 'image/png' })
  const upload = async (who: Person) => (await photosOf(who)).upload(path, photo('new'), { overwrite: true })
  // The photo has to exist first, or every failed download below would prove nothing about rights.
  expect((await upload(people.cashier!)).error).toBeNull()

  const [seen, replaced, removed]: [string[], string[], string[]] = [[], [], []]
  for (const [name, person] of Object.entries(people)) {
    const files = await photosOf(person)
    if (!(await files.download(path)).error) seen.push(name)
    if (!(await upload(person)).error) replaced.push(name)
    // Judged by the files reported as removed, not by the error, so a removal that touches nothing
    // does not count.
    if ((await files.remove([path])).data?.length) removed.push(name)
    // Puts the photo back after a possible removal, so the next person meets the same starting
    // state.
    await upload(people.cashier!)
  }
  // Deleting is expected of exactly the people who may replace, hence `writers` twice.
  expect({ seen, replaced, removed }).toEqual({ seen: readers, replaced: writers, removed: writers })
})
