/*
 * Runs the access rules for the customer display against a test backend: who may store its files,
 * and who may reorder its slides. Each test seeds rows with SQL, then acts through a connection of
 * an employee with given permissions. Both tests use the same organisation and branch, so rows of
 * the first may still be there in the second.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { createFiles } from '@/core/client/files'

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => {
  house = await twoOrganisations()
})
// The house is undefined if the set-up failed, and closing must not hide that error with another
// one.
afterAll(() => house?.close())

it('lets a manager change what the display of his branch shows, and no other', async () => {
  const { organization, branch, employee } = house.north
  // The other branch belongs to the same organisation, so the refusal below comes from the branch
  // and not from a foreign organisation.
  const [otherBranch, setup, otherSetup] = [randomUUID(), randomUUID(), randomUUID()]
  await house.seed(`
    insert into branches (id, name, organization_id) values ('${otherBranch}', 'Other', '${organization}');
    insert into customer_display_config (id, organization_id, branch_id)
    values ('${setup}', '${organization}', '${branch}'), ('${otherSetup}', '${organization}', '${otherBranch}')`)
  const manager = await employee({ pos: ['pos_can_access_config'] })
  const files = createFiles(await house.connection(manager))('customer-display-media')

  const picture = new Blob(['x'], { type: 'image/png' })
  // Turns each upload into one word, the error code or 'stored', so that all four can be compared
  // at once.
  const store = async (path: string) => (await files.upload(`${organization}/${path}`, picture)).error?.code ?? 'stored'
  // Files lie under the logo of a branch or the id of a display's set-up, and both kinds of path
  // are tried for both branches. 42501 is PostgreSQL's code for insufficient privilege.
  expect(
    await Promise.all(
      [`logo/${branch}.png`, `${setup}/a.png`, `logo/${otherBranch}.png`, `${otherSetup}/a.png`].map(store),
    ),
  ).toEqual(['stored', 'stored', '42501', '42501'])
})

it('lets whoever sets the display up put its slides in order, and no cashier', async () => {
  const { organization, branch, employee } = house.north
  const slides: string[] = [randomUUID(), randomUUID(), randomUUID()]
  // A set-up for this branch may exist already from the test above, hence "on conflict do
  // nothing"; the slides then look up whichever one is there.
  await house.seed(`
    insert into customer_display_config (organization_id, branch_id) values ('${organization}', '${branch}')
      on conflict do nothing;
    insert into customer_display_media (id, organization_id, branch_id, config_id, media_type, media_url, display_order)
    select slide, '${organization}', '${branch}', config.id, 'image', 'a.png', place
    from customer_display_config config, unnest('{${slides.join()}}'::uuid[]) with ordinality listed (slide, place)
    where config.branch_id = '${branch}'`)
  // Reads the slides back even after a refused call, which shows that a refusal changed nothing.
  // '2 at 0' means that the third seeded slide has display_order 0.
  const order = async (person: Person, p_media_ids: string[]) => {
    const { call, from } = createData(await house.connection(person))
    const { error } = await call('reorder_display_media', { p_media_ids })
    const { data } = await from('customer_display_media').select(['id', 'display_order']).order('display_order')
    return [error?.code, ...data!.map(({ id, display_order }) => [slides.indexOf(id), display_order].join(' at '))]
  }
  const turned = slides.toReversed()
  // The seeded places start at 1, as "with ordinality" counts, while the reordering numbers from
  // 0; so the places also tell whether it ran.
  expect(await order(await employee({ pos: ['pos_can_access_sales'] }), turned)).toEqual([
    '42501',
    '0 at 1',
    '1 at 2',
    '2 at 3',
  ])
  expect(await order(await employee({ pos: ['pos_can_access_config'] }), turned)).toEqual([
    undefined,
    '2 at 0',
    '1 at 1',
    '0 at 2',
  ])
})
