/*
 * Runs the settings' database rules against a real backend with two organisations, north and
 * south. Each test acts as a certain person through as(), so permissions are tested along with the
 * results. The tests share one database that is not reset between them, so rows left by an earlier
 * test are still there for the next.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'

let house: Awaited<ReturnType<typeof twoOrganisations>>
let manager: Person
let cashier: Person
/**
 * A second branch of north, made in beforeAll, which serves as the target when discounts are
 * copied.
 */
const otherBranch = randomUUID()
beforeAll(async () => {
  // Must come first, as the employees and the seeded branch below belong to this house.
  house = await twoOrganisations()
  manager = await house.north.employee({ pos: ['pos_can_access_config'] })
  cashier = await house.north.employee({ pos: ['pos_can_access_sales'] })
  await house.seed(
    `insert into branches (id, name, organization_id) values ('${otherBranch}', 'Other', '${house.north.organization}')`,
  )
})
// The optional call covers a failed start, when house was never assigned; otherwise a second error
// would hide the first.
afterAll(() => house?.close())

/**
 * Gives a data client with the rights of that person, unlike house.seed, which prepares rows
 * without acting as anyone.
 */
async function as(person: Person) {
  return createData(await house.connection(person))
}

it('gives a branch its first payment methods once, and none to strangers', async () => {
  const { organization, branch } = house.north
  const place = { p_organization_id: organization, p_branch_id: branch }
  const { from, call } = await as(cashier)
  // Two calls at once imitate two tills that open together. The defaults must still appear once,
  // giving three rows and not six.
  await Promise.all([call('init_default_payment_methods', place), call('init_default_payment_methods', place)])
  const methods = await from('pos_payment_methods').select(['code', 'is_cash_based']).order('display_order')
  expect(methods.data).toEqual([
    { code: 'cash', is_cash_based: true },
    { code: 'card', is_cash_based: false },
    { code: 'blik', is_cash_based: false },
  ])

  const stranger = await as(house.south.admin)
  // PostgreSQL's code 42501 means insufficient privilege: even an admin is refused in a foreign
  // organisation.
  expect((await stranger.call('init_default_payment_methods', place)).error?.code).toBe('42501')
  const manages = await as(manager)
  // A default method that was deleted on purpose must not return with the next call, so cash and
  // card are the two that remain.
  await manages.from('pos_payment_methods').delete().eq('code', 'blik')
  await manages.call('init_default_payment_methods', place)
  expect((await from('pos_payment_methods').count()).data).toBe(2)
})

it('settles with delivery platforms by one method, also when another one is refused', async () => {
  const { organization: organization_id, branch: branch_id } = house.north
  const { from } = await as(manager)
  // Each method is inserted already marked as delivery platform, so each successful insert should
  // take the mark from the one before.
  const add = (code: string) =>
    from('pos_payment_methods').insert({ organization_id, branch_id, code, name: code, is_delivery_platform: true })
  // Lists the codes that carry the mark now. The cash and card rows left by the test above are
  // filtered out, as they have none.
  const marked = async () =>
    (await from('pos_payment_methods').select(['code']).eq('is_delivery_platform', true)).data!.map(({ code }) => code)
  await add('platforms')
  // The refused duplicate must undo everything it began. Had the old mark been removed and not
  // restored, the next check would find an empty list.
  expect((await add('platforms')).error?.message).toContain('duplicate key')
  expect(await marked()).toEqual(['platforms'])
  await add('couriers')
  expect(await marked()).toEqual(['couriers'])
  // Moving the mark has to work for an update as well as for an insert.
  await from('pos_payment_methods').update({ is_delivery_platform: true }).eq('code', 'platforms')
  expect(await marked()).toEqual(['platforms'])
})

it('copies discounts behind those of other branches, to all of them or to none', async () => {
  const { organization: organization_id, branch } = house.north
  const { from, call } = await as(house.north.admin)
  const discount = { organization_id, discount_type: 'fixed', value: 5 } as const
  // “second” is inserted before “first” on purpose, so the copies can only come out right if
  // display_order is followed. The inactive one and the one with a note show that these settings
  // are copied too.
  await from('pos_discounts').insert([
    { ...discount, branch_id: branch, name: 'second', display_order: 4, is_active: false },
    { ...discount, branch_id: branch, name: 'first', display_order: 1, note_enabled: true },
    { ...discount, branch_id: otherBranch, name: 'known', display_order: 7 },
  ])
  // Turns each row of the target branch into a bare list of values, in the order of the selected
  // columns, to keep the comparisons short.
  const there = async () =>
    (
      await from('pos_discounts')
        .select(['name', 'display_order', 'is_active', 'note_enabled'])
        .eq('branch_id', otherBranch)
        .order('display_order')
    ).data!.map((row) => Object.values(row))
  const known = ['known', 7, true, false]

  const copy = { p_branch_id: branch, p_target_branch_ids: [otherBranch] }
  // The right to open the configuration is not enough for copying: the manager is refused where
  // the admin succeeds below.
  expect((await (await as(manager)).call('copy_pos_discounts', copy)).error?.code).toBe('42501')
  // One permitted branch and one of the other organisation. The whole call must fail, and the
  // check after it shows that the permitted branch got nothing either.
  const astray = { ...copy, p_target_branch_ids: [otherBranch, house.south.branch] }
  expect((await call('copy_pos_discounts', astray)).error).not.toBeNull()
  expect(await there()).toEqual([known])

  expect((await call('copy_pos_discounts', copy)).error).toBeNull()
  // Copies are numbered on from the highest place in the target: after 7, the discounts from
  // places 1 and 4 get 8 and 9. The gap between them is not kept.
  expect(await there()).toEqual([known, ['first', 8, true, true], ['second', 9, false, false]])
})

it('lets a manager change the settings of his branch, and no cashier', async () => {
  const change = async (person: Person) => {
    const { from } = await as(person)
    // Asking for exactly one changed row back means that an update which matches nothing can't
    // pass as saved.
    const { error } = await from('pos_branch_settings')
      .update({ allow_price_editing: true })
      .eq('branch_id', house.north.branch)
      .select(['id'])
      .single()
    return error?.code ?? 'saved'
  }
  // The settings row must exist first, since the change is an update and would otherwise find
  // nothing to alter.
  await house.seed(
    `insert into pos_branch_settings (organization_id, branch_id)
     values ('${house.north.organization}', '${house.north.branch}')`,
  )
  expect([await change(cashier), await change(manager)]).toEqual(['42501', 'saved'])
})
