/*
 * Runs the franchise procedures of the database as different people and checks who sees what.
 * `company` makes an organisation with sales, and `network` joins two of them by an invitation
 * that is still unanswered. A test that needs shared figures therefore calls `join` first. The
 * owner's figures and the member's preview of them are read through separate procedures and
 * compared with each other.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Claims, service, type Value } from '#backend/database/database'
import { testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'

let database: Awaited<ReturnType<typeof testDatabase>>
beforeAll(async () => void (database = await testDatabase()))
afterAll(() => database?.close())

/**
 * Writes one placeholder for each value, so two values give `select * from name($1, $2)`, and
 * returns the first column of each row. The procedure name goes into the SQL as it stands, so it
 * must be a literal from this test.
 */
const ask = <Result = unknown>(who: Claims, procedure: string, ...values: Value[]) =>
  database
    .run<Record<string, Result>>(
      who,
      `select * from ${procedure}(${values.map((_, index) => `$${index + 1}`).join(', ')})`,
      values,
    )
    .then((rows) => rows.map((row) => Object.values(row)[0]!))
/**
 * The date is in UTC, and the orders are stamped 10:00 UTC, far enough from midnight to fall on
 * the same date in Poland too.
 */
const today = new Date().toISOString().slice(0, 10)

/** A company with an administrator, and what its branch has sold today. */
async function company(name: string, sold: number[] = []) {
  const house = await makeHouse(database, name)
  for (const [index, amount] of sold.entries())
    await database.run(
      service,
      `insert into pos_orders (organization_id, branch_id, order_number, status, total_amount, created_at)
       values ($1, $2, $3, 'completed', $4, $5)`,
      [house.organization, house.branch, index + 1, amount, `${today}T10:00:00Z`],
    )
  return { ...house, admin: await makePerson(database, house, 'admin') }
}

/** A network with one member that shares its branch's sales. */
async function network() {
  const [owner, member] = [await company('Centrala'), await company('Piec', [100, 50.5])]
  const [id] = await ask<string>(owner.admin, 'create_franchise_network', owner.organization, 'Piece', null)
  // The spaces around the id are deliberate: an id pasted with blanks must still find the
  // organisation.
  const [membership] = await ask<string>(owner.admin, 'invite_to_franchise_network', id!, ` ${member.organization} `)
  const sales = () => database.run(owner.admin, 'select * from get_franchise_sales_summary($1, $2, $2)', [id!, today])
  // Asks as the member, by membership, what `sales` asks as the owner, by network. Both pass the
  // same day for the two date arguments.
  const ownersView = () =>
    database.run(member.admin, 'select * from get_franchisee_franchisor_view($1, $2, $2)', [membership!, today])
  // The order matters: branches can't be shared before the invitation is accepted. Sales show only
  // when a branch is named and the sales figures are switched on as well.
  const join = async () => {
    await ask(member.admin, 'respond_to_franchise_invitation', membership!, true)
    await ask(member.admin, 'set_franchise_shared_branches', membership!, [member.branch])
    await ask(member.admin, 'toggle_franchise_data_share', membership!, 'pos_sales_summary', true)
  }
  return { id: id!, membership: membership!, owner, member, sales, ownersView, join }
}

it.each(['branches', 'organizations'] as const)('shows the owner nothing of deleted %s', async (table) => {
  const { member, sales, join } = await network()
  await join()
  // One row first, so that the empty result after the deletion means something.
  expect(await sales()).toHaveLength(1)
  const id = table === 'branches' ? member.branch : member.organization
  await database.run(service, `update ${table} set deleted_at = now() where id = $1`, [id])
  expect(await sales()).toEqual([])
})

it('shows the owner what a member shares, as long as it does, and the member the same', async () => {
  const { membership, owner, member, sales, ownersView, join } = await network()
  // Compares the two views whole, not just their length, then returns the number of rows for the
  // table of states below.
  const both = async () => {
    const seen = await sales()
    expect(await ownersView()).toEqual(seen)
    return seen.length
  }
  // The invitation is still open here, so sharing a branch must fail.
  await expect(ask(member.admin, 'set_franchise_shared_branches', membership, [member.branch])).rejects.toThrow()
  await join()
  // The member's two orders, 100 and 50.5, come back as one row for the branch with a sum of
  // 150.5.
  expect(await sales()).toMatchObject([
    { branch_id: member.branch, organization_name: 'Piec', total_sales: 150.5, order_count: 2 },
  ])
  expect(await both()).toBe(1)

  // The steps build on one another, so their order can't be changed freely. Each thing switched
  // off is switched on again before the next, so that a later 0 has a single cause. Leaving comes
  // last, as it can't be undone.
  const states: [string, Claims, string, ...Value[]][] = [
    ['no branch', member.admin, 'set_franchise_shared_branches', membership, []],
    ['a branch again', member.admin, 'set_franchise_shared_branches', membership, [member.branch]],
    ['no figures', member.admin, 'toggle_franchise_data_share', membership, 'pos_sales_summary', false],
    ['figures again', member.admin, 'toggle_franchise_data_share', membership, 'pos_sales_summary', true],
    ['suspended', owner.admin, 'update_franchise_member_status', membership, 'suspended'],
    ['resumed', owner.admin, 'update_franchise_member_status', membership, 'active'],
    ['left', member.admin, 'leave_franchise_network', membership],
  ]
  const seen: [string, number][] = []
  for (const [state, who, procedure, ...values] of states) {
    await ask(who, procedure, ...values)
    seen.push([state, await both()])
  }
  expect(seen).toEqual([
    ['no branch', 0],
    ['a branch again', 1],
    ['no figures', 0],
    ['figures again', 1],
    ['suspended', 0],
    ['resumed', 1],
    ['left', 0],
  ])
  // nobody brings back who has left
  await expect(ask(owner.admin, 'update_franchise_member_status', membership, 'active')).rejects.toThrow()
  // The member can't return by accepting the old invitation a second time either.
  await expect(ask(member.admin, 'respond_to_franchise_invitation', membership, true)).rejects.toThrow()
})

it('begins anew with a new invitation, and takes one at a time', async () => {
  const { id, membership, owner, member, sales, ownersView, join } = await network()
  const invite = (target: string) => ask<string>(owner.admin, 'invite_to_franchise_network', id, target)
  // The invitation has not been answered yet, and it already blocks a second one.
  await expect(invite(member.organization)).rejects.toThrow('jest już w sieci')
  await expect(invite(owner.organization)).rejects.toThrow('własnej organizacji')
  // The last of these is a valid id, but of the network and not of an organisation.
  for (const nobody of ['abc', '', id]) await expect(invite(nobody)).rejects.toThrow('Nie ma organizacji o tym ID')
  await join()
  await ask(member.admin, 'leave_franchise_network', membership)
  const [again] = await invite(member.organization)
  await ask(member.admin, 'respond_to_franchise_invitation', again!, true)
  // The branch and the figures shared under the first membership don't carry over: after accepting
  // again the member shares nothing until it says so. `ownersView` still asks with the first
  // membership's id, and that stays empty too.
  expect([await sales(), await ownersView()]).toEqual([[], []])
})

it('is closed to everybody else, and opens nothing but what was agreed', async () => {
  const { id, membership, owner, member, sales, join } = await network()
  // The outsider has sales of its own and is a full administrator at home, so it is refused for
  // lack of a tie to this network, not for lack of a role.
  const other = await company('Obca', [999])
  await join()
  // Two employees of the member: one with a permission that has nothing to do with franchises, one
  // who may only view them.
  const waiter = await makePerson(database, member as House, { pos: ['pos_can_access_sales'] })
  const reader = await makePerson(database, member as House, { franchise: ['can_view'] })
  const day = [today, today]
  const ofOwner: [string, ...Value[]][] = [
    ['create_franchise_network', owner.organization, 'Moja', null],
    ['invite_to_franchise_network', id, other.organization],
    ['update_franchise_member_status', membership, 'suspended'],
    ['get_franchise_sales_summary', id, ...day, null],
    ['delete_franchise_network', id],
  ]
  const ofMember: [string, ...Value[]][] = [
    ['respond_to_franchise_invitation', membership, true],
    ['toggle_franchise_data_share', membership, 'pos_sales_summary', false],
    ['set_franchise_shared_branches', membership, []],
    ['leave_franchise_network', membership],
  ]
  const reads: [string, ...Value[]][] = [
    ['get_franchise_shared_branches', membership],
    ['get_franchisee_franchisor_view', membership, ...day],
  ]
  // 42501 is PostgreSQL's code for insufficient privilege. Checking it keeps a call that fails for
  // some other reason, such as a bad argument, from passing as a refusal.
  const refused = async (who: Claims, calls: [string, ...Value[]][]) => {
    for (const [procedure, ...values] of calls)
      await expect(ask(who, procedure, ...values), procedure).rejects.toMatchObject({ code: '42501' })
  }
  for (const stranger of [other.admin, waiter]) await refused(stranger, [...ofOwner, ...ofMember, ...reads])
  // Being on one side of the network gives no rights on the other: the member can't act as the
  // owner, nor the owner as the member.
  await refused(member.admin, ofOwner)
  await refused(owner.admin, [...ofMember, ...reads])
  await refused(reader, ofMember)
  // One foreign branch is enough to have the call refused, even next to the member's own.
  await refused(member.admin, [['set_franchise_shared_branches', membership, [member.branch, other.branch]]])
  // The calls above included suspending, leaving and sharing no branch. The row is still there, so
  // none of them took effect before it was refused.
  expect(await sales()).toHaveLength(1)

  const names = (who: Claims) => database.run(who, 'select name from get_franchise_organizations() order by name')
  // Each side gets the name of the other. The reader needs no more than the right to view, while
  // the waiter of the same company gets an empty list.
  expect([await names(owner.admin), await names(reader), await names(waiter), await names(other.admin)]).toEqual([
    [{ name: 'Piec' }],
    [{ name: 'Centrala' }],
    [],
    [],
  ])
  // Membership opens the procedures only. Read directly, the other side's tables give no rows in
  // either direction, and no error.
  for (const table of ['organizations', 'branches', 'pos_orders']) {
    const column = table === 'organizations' ? 'id' : 'organization_id'
    const sql = `select from ${table} where ${column} = $1`
    expect(await database.run(owner.admin, sql, [member.organization]), table).toEqual([])
    expect(await database.run(member.admin, sql, [owner.organization]), table).toEqual([])
  }
})
