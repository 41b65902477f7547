/*
 * Tests the backend functions for former employees on a test database: who may call them, what
 * blanking removes and what erasing leaves behind. Calls run in the name of a person, so that
 * rights are part of the test, while the setup uses exec and the closing checks use service. The
 * tests share one house and its owner, and each makes leavers of its own.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Claims, DatabaseError, service } from '#backend/database/database'
import { testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'

let database: Awaited<ReturnType<typeof testDatabase>>
let cafe: House
let owner: Claims
beforeAll(async () => {
  database = await testDatabase()
  cafe = await makeHouse(database, 'Café')
  owner = await makePerson(database, cafe, 'admin')
})
// If testDatabase fails, database is still unset; the ?. keeps this step from adding an error of
// its own.
afterAll(() => database?.close())

/** The rows of a statement, or the code with which it is refused. */
const as = (person: Claims, sql: string) =>
  database.run<Record<string, unknown>>(person, sql).catch((error: unknown) => {
    // A refusal becomes a plain value that a test can compare; any other error still fails the
    // test.
    if (error instanceof DatabaseError) return error.code
    throw error
  })
/**
 * The functions called this way take the person first and the company second.
 */
const call = (who: Claims, name: string, { uid }: { uid: string }) =>
  as(who, `select * from ${name}('${uid}', '${cafe.organization}')`)

/** Has a PESEL, a contract by whose rate an hour was paid, and a shift at the till. */
async function makeLeaver() {
  const person = await makePerson(database, cafe, { employees: ['can_edit'] })
  // Fills organization_id and user_id, so these two columns must stand side by side in this order
  // in each insert below.
  const place = `'${cafe.organization}', '${person.uid}'`
  // The chained statement passes the contract's id to the rate and the rate's id to the timesheet.
  // Erasing thus meets hours that point to a rate, which in turn points to a contract.
  await database.exec(`
    update staff.employments set full_name = 'Jan Lis', pesel = '90010112345', address_city = 'Łódź' where user_id = '${person.uid}';
    with contract as (
      insert into employee_contracts (organization_id, user_id, contract_type, start_date, salary_amount)
        values (${place}, 'umowa_zlecenie', '2012-01-01', 100) returning id),
    rate as (
      insert into contract_hourly_rates (contract_id, organization_id, user_id, rate_name, hourly_rate)
        select id, ${place}, 'Kuchnia', 30 from contract returning id)
    insert into timesheets (organization_id, user_id, branch_id, clock_in, clock_out, hourly_rate_id)
      select ${place}, '${cafe.branch}', '2012-01-02 08:00', '2012-01-02 16:00', id from rate;
    insert into pos_cashier_shifts (organization_id, user_id, branch_id, status) values (${place}, '${cafe.branch}', 'closed');
    insert into employee_documents (organization_id, user_id, file_name, file_path, file_size) values (${place}, 'a', 'a', 1)`)
  return person
}

it('shows administrators whom they still keep data of, and lets them blank it', async () => {
  const [jan, manager] = [await makeLeaver(), await makePerson(database, cafe, { employees: ['can_view', 'can_edit'] })]
  // Jan is still a member, so even the owner is refused; 42501 is the Postgres code for
  // insufficient privilege.
  expect(await call(owner, 'get_former_employee', jan)).toBe('42501')
  // Ending the membership is the step that turns Jan into a former employee.
  await as(owner, `delete from organization_members where user_id = '${jan.uid}'`)
  // The search is in small letters and still has to find "Jan Lis".
  const list = `select full_name from get_former_employees('${cafe.organization}', 'lis', 20, 0)`
  expect([await as(owner, list), await as(manager, list)]).toEqual([[{ full_name: 'Jan Lis' }], '42501'])
  expect(await call(owner, 'get_former_employee', jan)).toMatchObject([{ pesel: '90010112345', address: 'Łódź' }])
  // The manager may view and edit employees, yet that right does not reach those who have left.
  for (const name of ['get_former_employee', 'blank_former_employee', 'erase_former_employee'])
    expect(await call(manager, name, jan)).toBe('42501')
  await call(owner, 'blank_former_employee', jan)
  expect(await call(owner, 'get_former_employee', jan)).toMatchObject([
    { full_name: 'Jan Lis', pesel: null, address: null },
  ])
  // Jan left just now, so the time of keeping is not over. P0001 is the Postgres code for an
  // exception raised by a function.
  expect(await call(owner, 'erase_former_employee', jan)).toBe('P0001')
})

it('erases somebody ten years after the year in which he left, but for what the books add up', async () => {
  const [jan, eva] = [await makeLeaver(), await makeLeaver()]
  const guest = await makeLeaver()
  const bistro = await makeHouse(database, 'Bistro')
  // The memberships go first, because the update picks only rows that already have a left_on.
  // Leaving in March 2014 counts from the end of 2014, so the ten years ran out with 2024. Eva
  // joins the second house beforehand and so still works somewhere.
  await database.exec(`
    insert into organization_members (user_id, organization_id) values ('${eva.uid}', '${bistro.organization}');
    delete from organization_members where organization_id = '${cafe.organization}' and user_id in ('${jan.uid}', '${eva.uid}');
    update staff.employments set left_on = '2014-03-01' where organization_id = '${cafe.organization}' and left_on is not null`)
  // One row means success. A refusal would be a code of five characters, whose length is 5, and
  // would fail here.
  for (const person of [jan, eva]) expect(await call(owner, 'erase_former_employee', person)).toHaveLength(1)

  // a guest's card keeps the account until it goes itself
  await database.exec(`
    update auth.users set email = 'gosc@example.com', app_metadata = '{"guest": true}' where id = '${guest.uid}';
    with program as (
      insert into loyalty_programs (organization_id, name, slug) values ('${bistro.organization}', 'Klub', 'klub') returning id),
    customer as (insert into loyalty_customers (user_id, email) values ('${guest.uid}', 'gosc@example.com') returning id)
    insert into loyalty_memberships (program_id, customer_id) select program.id, customer.id from program, customer;
    delete from organization_members where user_id = '${guest.uid}';
    update staff.employments set left_on = '2014-03-01' where user_id = '${guest.uid}'`)
  // A function, so that the account is looked up anew after each step; only the number of rows
  // matters.
  const addresses = () => database.run(service, `select from auth.users where email = 'gosc@example.com'`, [])
  await call(owner, 'erase_former_employee', guest)
  expect(await addresses()).toHaveLength(1)
  // No second call to erase follows: removing the membership alone has to let the account go.
  await database.exec('delete from loyalty_memberships')
  expect(await addresses()).toEqual([])

  // The list of ids is added at the end, so each statement must stop at the column to compare.
  const left = (sql: string) => database.run(service, `${sql} in ('${jan.uid}', '${eva.uid}')`)
  expect(await left('select organization_id from staff.employments where user_id')).toEqual([
    { organization_id: bistro.organization },
  ])
  expect(await left('select id from employee_documents where user_id')).toEqual([])
  // The contracts of both stay as rows, but without their pay.
  expect(await left('select salary_amount from employee_contracts where user_id')).toEqual([
    { salary_amount: null },
    { salary_amount: null },
  ])
  // One timesheet each remains, so the hours still add up.
  expect(await left('select total_hours from timesheets where user_id')).toHaveLength(2)
  // Eva keeps her name because of her other employer; Jan has none left and loses his.
  expect(await left(`select id = '${eva.uid}' as eva from staff.people where full_name is not null and id`)).toEqual([
    { eva: true },
  ])
})
