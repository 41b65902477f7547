/*
 * Checks what a till may learn from the loyalty functions by calling them in the database as
 * particular people. Each test builds its own houses and staff in one shared database, and sets up
 * rows with `exec`, while `run` makes the call under test in the name of a person. The first test
 * depends on its order: a second guest with the same phone is added and removed again before the
 * later lookups.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { testDatabase } from '#backend/testing/database'
import { makeHouse, makePerson } from '#backend/testing/people'

let database: Awaited<ReturnType<typeof testDatabase>>
// `void` makes the hook resolve to nothing; vitest would treat a returned function as a teardown.
beforeAll(async () => void (database = await testDatabase()))
afterAll(() => database?.close())

it('finds a member by phone, e-mail or code, for the tills of the own organisation alone', async () => {
  const [house, other] = [await makeHouse(database), await makeHouse(database)]
  const [cashier, stranger] = [
    await makePerson(database, house, { pos: ['pos_can_access_sales'] }),
    await makePerson(database, other, { pos: ['pos_can_access_sales'] }),
  ]
  await database.exec(`
    with program as (
      insert into loyalty_programs (organization_id, name, slug) values ('${house.organization}', 'Klub', 'klub') returning id
    ), customer as (
      insert into loyalty_customers (code, full_name, phone, email)
        values ('PIZZA12345', 'Ewa Lis', '+48600700800', 'Ewa@example.com') returning id
    )
    insert into loyalty_memberships (organization_id, program_id, customer_id)
      select '${house.organization}', program.id, customer.id from program, customer`)
  // Asks about the first house whoever the caller is, so the stranger asks about an organisation
  // not his own. Nobody found gives undefined.
  const find = async (asked: string, caller = cashier) => {
    const [row] = await database.run<{ found: { full_name: string } | null }>(
      caller,
      'select loyalty_find_customer($1, $2) as found',
      [asked, house.organization],
    )
    return row!.found?.full_name
  }
  const phones = ['600 700 800', '+48 600-700-800', '48600700800', '0048 600700800']
  for (const asked of [...phones, 'ewa@EXAMPLE.com', 'https://klub.example/?k=pizza12345'])
    expect(await find(asked), asked).toBe('Ewa Lis')
  expect(await find('600 700 801')).toBeUndefined()
  // 42501 is the Postgres code for insufficient privilege: a stranger gets an error, not an empty
  // answer.
  await expect(find('600 700 800', stranger)).rejects.toMatchObject({ code: '42501' })

  await database.exec(`
    with other as (insert into loyalty_customers (code, full_name, phone) values ('PIZZA54321', 'Jan Lis', '+48600700800') returning id)
    insert into loyalty_memberships (organization_id, program_id, customer_id)
      select organization_id, program_id, other.id from loyalty_memberships, other`)
  // Calls the function directly because `find` would reduce the answer to a name, and two guests
  // with one phone give no name, only `several`.
  const [both] = await database.run(cashier, 'select loyalty_find_customer($1, $2) as found', [
    '600 700 800',
    house.organization,
  ])
  expect(both).toEqual({ found: { several: true } })
  expect(await find('PIZZA54321')).toBe('Jan Lis')
  // Leaves one guest with this phone, which the last lookup of the test needs to get a name.
  await database.exec(`delete from loyalty_customers where code = 'PIZZA54321'`)

  // Has the same permission as the cashier; being marked as a terminal is what makes the lookup
  // fail.
  const sharedTill = await makePerson(database, house, { pos: ['pos_can_access_sales'] })
  await database.exec(`update staff.employments set is_pos_terminal = true where user_id = '${sharedTill.uid}'`)
  await expect(find('600 700 800', sharedTill)).rejects.toMatchObject({ code: '42501' })

  const curious = await makePerson(database, house, { pos: ['pos_can_access_sales'] })
  // Sixty misses, from 600 700 100 to 600 700 159, are let through and the next lookup is refused,
  // even for an existing number. The cashier can still search afterwards, so the limit holds per
  // person.
  for (let tried = 0; tried < 60; tried++) await find(`600 700 ${100 + tried}`, curious)
  await expect(find('600 700 800', curious)).rejects.toThrow('Zbyt wiele prób')
  expect(await find('600 700 800')).toBe('Ewa Lis')
})

it('takes the coupon of the company in which the cashier sells at present', async () => {
  const houses = [await makeHouse(database), await makeHouse(database)]
  const cashier = await makePerson(database, houses[0]!, { pos: ['pos_can_access_sales'] })
  const { uid } = cashier
  // Both companies get a coupon with the same code, so only its name tells whose was taken. The
  // person is a member and admin in both, which rules out rights as the reason for the choice.
  for (const [place, { organization }] of houses.entries())
    await database.exec(`
      insert into organization_members (organization_id, user_id) values ('${organization}', '${uid}') on conflict do nothing;
      insert into user_roles (organization_id, user_id, role) values ('${organization}', '${uid}', 'admin') on conflict do nothing;
      with program as (
        insert into loyalty_programs (organization_id, name, slug) values ('${organization}', 'Klub', 'klub-${place}') returning id)
      insert into loyalty_coupons (program_id, name, code, discount_value) select id, 'Kupon ${place}', 'WITAJ10', 10 from program`)
  for (const [place, { organization }] of houses.entries()) {
    // The call passes just the code, so the company has to come from this column.
    await database.exec(`update staff.people set organization_id = '${organization}' where id = '${uid}'`)
    const [row] = await database.run(cashier, `select loyalty_validate_code('WITAJ10') ->> 'name' as name`, [])
    expect(row).toEqual({ name: `Kupon ${place}` })
  }
})
