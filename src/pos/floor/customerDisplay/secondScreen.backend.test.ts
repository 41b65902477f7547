/*
 * Checks who may read a guest screen's set-up, who may fetch the secret in its link and who may
 * ask a branch's tills what they show. The questions go to a backend holding two organisations,
 * with north as the owner of the branch and south's admin as the outsider. All tests share that
 * one house, and the first replaces the branch's secret, so the last one reads the secret afresh
 * instead of using a fixed value.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { nobody, service } from '#backend/database/database'
import { twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => void (house = await twoOrganisations()))
afterAll(() => house?.close())

it('shows the second screen to whoever has its link, and to nobody who only knows the branch', async () => {
  const { organization, branch, employee } = house.north
  await house.seed(`
    insert into customer_display_config (organization_id, branch_id, greeting_text)
    values ('${organization}', '${branch}', 'Hej') on conflict (branch_id) do update set greeting_text = 'Hej'`)
  const cashierOfNorth = await employee({ pos: ['pos_can_access_sales'] })
  const [guest, stranger, cashier] = await Promise.all(
    [null, house.south.admin, cashierOfNorth].map(async (person) => createData(await house.connection(person))),
  )
  // Hands back the whole answer, so that one helper serves both the cashier, whose data is used,
  // and the stranger, whose error is.
  const secret = async (by: typeof guest) => by!.call('get_display_secret', { p_branch_id: branch })
  // Asks as the guest without a sign-in, so only the secret passed in can make the difference.
  const show = async (p_secret: string) =>
    (await guest!.call('get_customer_display', { p_branch_id: branch, p_secret })).data

  const { data: known } = await secret(cashier)
  const shown = await show(known!)
  expect(shown).toMatchObject({ greeting_text: 'Hej', media: expect.any(Array) })
  // What a screen reads must not contain the secret itself.
  expect(shown).not.toHaveProperty('broadcast_secret')
  // A wrong secret gives empty data, while asking for the secret as another organisation's admin
  // is an error: 42501 is PostgreSQL's code for insufficient privilege.
  expect([await show(randomUUID()), (await secret(stranger)).error?.code]).toEqual([null, '42501'])
  // Reading the table directly may fail or find no rows; both count as seeing nothing.
  for (const { from } of [guest!, stranger!])
    expect((await from('customer_display_config').select(['branch_id'])).data ?? []).toEqual([])

  // a link in wrong hands is taken back
  await house.seed(`update customer_display_config set broadcast_secret = 'new' where branch_id = '${branch}'`)
  // The same secret that opened the display above now finds nothing, because the row holds another
  // one.
  expect(await show(known!)).toBeNull()
})

// Each row holds a right, the number of branches offered, and a flag for the tills: the last
// number only says whether any employee is listed, not how many.
it.each([
  ['pos_can_access_customer', 1, 0],
  ['pos_can_access_sales', 1, 1],
  ['pos_can_access_kitchen', 0, 0],
])('lets whoever has the right %s set up guests’ screens in %i branch, and follow its tills: %i', async (...row) => {
  const [right, branches, tills] = row
  const { organization, branch, employee } = house.north
  const { call } = createData(await house.connection(await employee({ pos: [right] })))
  const offered = await call('get_my_display_branches', { p_organization_id: organization })
  const followed = await call('get_my_display_branch_employees', { p_branch_id: branch })
  expect([offered.data!.length, followed.data!.length > 0]).toEqual([branches, tills > 0])
})

it('lets a screen with its secret ask the tills of its branch, and nobody else', async () => {
  const { branch, employee } = house.north
  const { database } = house.backend
  const cashier = await employee({ pos: ['pos_can_access_sales'] })
  // Puts the question to the database under the claims of the given person, or of nobody, for the
  // topic that a screen and its tills share.
  const may = async (action: string, secret: string, person?: typeof cashier) => {
    const claims = person ? { role: 'authenticated' as const, ...person } : nobody
    const topic = `customer-display-call-${branch}-${secret}`
    const [answer] = await database.run<{ may: boolean }>(claims, 'select realtime.may($1, $2)', [action, topic])
    return answer!.may
  }
  const [{ secret } = { secret: '' }] = await database.run<{ secret: string }>(
    service,
    'select access.display_secret($1) as secret',
    [branch],
  )
  // Without a sign-in, the secret allows sending a call but not listening to the calls of others.
  expect([await may('send', secret), await may('send', randomUUID()), await may('listen', secret)]).toEqual([
    true,
    false,
    false,
  ])
  expect(await may('listen', secret, cashier)).toBe(true)
})
