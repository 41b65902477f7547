/*
 * Runs the two database functions behind the banners against a database with two organisations,
 * and pins which rows each person gets. The setup is shared: a cook who may view tasks and HACCP,
 * and a waiter who may view tasks only. Rows go in through house.seed and are read back through
 * `as`, which takes the place of a signed-in person.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'

let house: Awaited<ReturnType<typeof twoOrganisations>>
let cook: Person
let waiter: Person
beforeAll(async () => {
  house = await twoOrganisations()
  cook = await house.north.employee({ tasks: ['can_view'], haccp: ['can_view'] })
  waiter = await house.north.employee({ tasks: ['can_view'] })
  // An update reaches only rows that exist, so this comes after both employees have been made.
  await house.seed(`update user_permissions set employee_visibility_scope = 'branch' where module_name = 'tasks'`)
})
// `house` is still undefined if the setup failed before it was assigned.
afterAll(() => house?.close())

const as = (person: Person, sql: string, values: string[] = []) =>
  house.backend.database.run<Record<string, unknown>>({ role: 'authenticated', ...person }, sql, values)

it('tells of open tasks that others gave to the user or to his branch, until he has seen them', async () => {
  const { organization, branch, admin } = house.north
  const nobody = { uid: null }
  // `more` fills the last two columns, branch and status; by default an open task in the shared
  // branch.
  const task = (title: string, to: { uid: string | null }, by: Person, more = `'${branch}', 'todo'`) =>
    `(gen_random_uuid(), '${organization}', '${title}', ${to.uid ? `'${to.uid}'` : 'null'}, '${by.uid}', ${more})`
  await house.seed(`
    insert into tasks (id, organization_id, title, assigned_to, created_by, branch_id, status) values
      ${[
        task('for the cook', cook, admin),
        task('for the branch', nobody, admin),
        task('for several branches', nobody, admin, `null, 'todo'`),
        task('for another branch', nobody, admin, `gen_random_uuid(), 'todo'`),
        task('for the waiter', waiter, admin),
        task('his own', cook, cook),
        task('done', cook, admin, `'${branch}', 'done'`),
      ].join(',')};
    insert into task_branch_assignments (organization_id, task_id, branch_id)
      select organization_id, id, '${branch}' from tasks where title = 'for several branches'`)
  // Sorted here, so the test does not depend on the order in which the function returns tasks.
  const waiting = async (person: Person) =>
    (await as(person, 'select title from get_unacknowledged_tasks($1)', [organization]))
      .map(({ title }) => String(title))
      .toSorted()

  // Four of the seven stay out: the one for another branch, the waiter's, the one the cook made
  // himself and the one that is done.
  expect(await waiting(cook)).toEqual(['for several branches', 'for the branch', 'for the cook'])
  expect(await waiting(house.south.admin)).toEqual([])
  await as(
    cook,
    `insert into task_acknowledgements (task_id, user_id, organization_id)
     select task_id, $2, $1 from get_unacknowledged_tasks($1) where title <> 'for the cook'`,
    [organization, cook.uid],
  )
  expect(await waiting(cook)).toEqual(['for the cook'])
  // Acknowledgements count for one person: the two branch tasks that the cook has settled still
  // wait for the waiter.
  expect(await waiting(waiter)).toEqual(['for several branches', 'for the branch', 'for the waiter'])
})

it('lists the newest alerts of the branches whose readings the user sees, and counts all', async () => {
  const { organization, branch } = house.north
  // The running number is both the temperature and the age in minutes, so the newest reading is
  // the one with temperature 1.
  const readings = (place: string, count: number, alert = true, dealtWith = false) => `
    insert into haccp_temperature_readings (id, organization_id, branch_id, temperature, reading_time, is_alert,
      alert_acknowledged)
    select gen_random_uuid(), '${organization}', '${place}', minute, now() - minute * interval '1 minute', ${alert},
      ${dealtWith} from generate_series(1, ${count}) minute;`
  // The second branch takes the organisation's id as its own, so that the readings can name it. In
  // the first branch 55 alerts wait, beside one reading without an alert and one dealt with; the
  // second has 3.
  await house.seed(`insert into branches (id, name, organization_id)
    values ('${organization}', 'Another branch', '${organization}');
    ${readings(branch, 55)} ${readings(branch, 1, false)} ${readings(branch, 1, true, true)} ${readings(organization, 3)}`)
  const alerts = (person: Person, user = person) =>
    as(person, 'select * from get_unacknowledged_temperature_alerts($1, $2)', [organization, user.uid])

  const rows = await alerts(cook)
  // At most 50 rows come back, while total_count still says 55.
  expect([rows.length, rows[0]]).toMatchObject([50, { temperature: 1, branch_name: 'North', total_count: 55 }])
  // The admin sees both branches: 55 + 3 = 58.
  expect((await alerts(house.north.admin))[0]).toMatchObject({ total_count: 58 })
  // Lacking the right to HACCP, or belonging to the other organisation, gives an empty list and no
  // error.
  expect([await alerts(waiter), await alerts(house.south.admin)]).toEqual([[], []])
  // Asking in the name of another user is refused; 42501 is PostgreSQL's code for insufficient
  // privilege.
  await expect(alerts(waiter, cook)).rejects.toMatchObject({ code: '42501' })
})
