/*
 * Tests the permission rules where the database enforces them, by running SQL in the name of
 * different people and comparing the rows or the error code that come back. One house with its
 * people and two templates is set up once and shared by the tests. They therefore depend on their
 * order: a test that takes a role or a status away from somebody gives it back before it ends,
 * because later tests need that person as he was. The template test builds up its own state step
 * by step, so its lines cannot be rearranged either.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Claims, DatabaseError, service } from '#backend/database/database'
import { testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'

type Person = Awaited<ReturnType<typeof makePerson>>

let database: Awaited<ReturnType<typeof testDatabase>>
let house: House
let owner: Person
let boss: Person
let manager: Person
let cook: Person
let stranger: Person
let template: string
let other: string

/**
 * Gives the rows on success and the bare error code when the database objects, so that one expect
 * can compare either. Other errors are thrown on, since a broken test must not pass for a refusal.
 */
const as = (person: Claims, sql: string) =>
  database.run<Record<string, unknown>>(person, sql).catch((error: unknown) => {
    if (error instanceof DatabaseError) return error.code
    throw error
  })
/**
 * PostgreSQL's code for insufficient privilege. An update whose row policy merely hides the rows
 * gives an empty list instead, and the tests keep the two apart.
 */
const refused = '42501'

/**
 * The modules come as a PostgreSQL array literal such as {dashboard,tasks}; unnest turns it into
 * one row for each module, all with access and the right to edit.
 */
const makeTemplate = async (name: string, modules: string) => {
  const [row] = await database.run<{ id: string }>(
    service,
    `insert into permission_templates (organization_id, name) values ('${house.organization}', '${name}') returning id`,
  )
  await database.exec(`insert into template_modules (organization_id, template_id, module_name, has_access, can_edit)
    select '${house.organization}', '${row!.id}', name, true, true from unnest('${modules}'::text[]) name`)
  return row!.id
}

beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  owner = await makePerson(database, house, 'admin')
  boss = await makePerson(database, house, 'admin')
  manager = await makePerson(database, house, { employees: ['can_view', 'can_edit'] })
  cook = await makePerson(database, house, { employees: ['can_view'], haccp: ['can_view'], dashboard: [] })
  // An administrator too, but of a second house, so what he is refused shows that the role counts
  // only in his own organization.
  stranger = await makePerson(database, await makeHouse(database, 'Bistro'), 'admin')
  template = await makeTemplate('Kucharz', '{dashboard,tasks}')
  other = await makeTemplate('Kierownik', '{employees,expenses}')
  // The templates must exist by now, because the manager's list of allowed ids is built from the
  // first one. The second stays off that list, and the cook's layout is there to be found again
  // after a template has been applied.
  await database.exec(`
    update organization_members set is_owner = true where user_id = '${owner.uid}';
    update user_permissions set can_apply_templates = true, allowed_template_ids = '{${template}}'
      where user_id = '${manager.uid}';
    update user_permissions set dashboard_layout = '[{"id":"tasks"}]'
      where user_id = '${cook.uid}' and module_name = 'dashboard'`)
})
// If the setup fails before there is a database, there is nothing to close.
afterAll(() => database?.close())

const setRole = (caller: Person, target: Person, role: string) =>
  as(caller, `select admin_upsert_user_role('${house.organization}', '${target.uid}', '${role}')`)
/**
 * Read as service, so that the result does not depend on what the person may see himself. Records
 * without access are left out.
 */
const modulesOf = async (person: Person) =>
  (
    await database.run<{ module_name: string }>(
      service,
      `select module_name from user_permissions where user_id = '${person.uid}' and has_access order by module_name`,
    )
  ).map(({ module_name }) => module_name)

it('lets administrators make others administrators, and the owner alone take it back', async () => {
  expect(await setRole(manager, manager, 'admin')).toBe(refused)
  expect(await setRole(stranger, stranger, 'admin')).toBe(refused)
  expect(await setRole(boss, stranger, 'admin')).toBe(refused)
  // An unknown role is an invalid value and not a missing right, hence another code than for the
  // refusals around it.
  expect(await setRole(boss, cook, 'super_admin')).toBe('22023')
  expect(await setRole(boss, cook, 'admin')).toHaveLength(1)
  expect(await setRole(boss, cook, 'member')).toBe(refused)
  // Besides proving the owner's right, this makes the cook a member again, as the later tests
  // expect him to be.
  expect(await setRole(owner, cook, 'member')).toHaveLength(1)
})

it('keeps the last administrator', async () => {
  // With the boss demoted, the owner is the last administrator left, which is the state that the
  // next call needs.
  expect(await setRole(owner, boss, 'member')).toHaveLength(1)
  // no lack of a right: the screen gives the reason
  expect(await setRole(owner, owner, 'member')).toBe('55000')
  // The boss acts as an administrator in the tests below, so he gets his role back.
  expect(await setRole(owner, boss, 'admin')).toHaveLength(1)
})

it('lets the owner alone shut an administrator out, and nobody the owner', async () => {
  const say = (caller: Person, target: Person, status: string) =>
    as(caller, `update profiles set employment_status = '${status}' where id = '${target.uid}' returning id`)
  for (const [caller, target] of [
    [manager, boss],
    [boss, owner],
    [owner, owner],
  ] as const)
    expect(await say(caller, target, 'inactive')).toBe(refused)
  // The returned id tells a change from an update that touched no row. The second call reopens the
  // account for the tests that follow.
  expect(await say(owner, boss, 'inactive')).toHaveLength(1)
  expect(await say(owner, boss, 'active')).toHaveLength(1)
})

it('lets nobody but an administrator write rights', async () => {
  const raise = (person: Person, target: Person) =>
    as(person, `update user_permissions set can_delete = true where user_id = '${target.uid}' returning id`)
  // Nothing is raised here: the update finds no row that the manager may change, not even his own.
  expect(await raise(manager, manager)).toEqual([])
  expect(await raise(manager, cook)).toEqual([])
  // The cook was made with three modules, employees, haccp and dashboard, and has a record for
  // each.
  expect(await raise(boss, cook)).toHaveLength(3)
})

it('gives a template as a whole and keeps what no template holds', async () => {
  const give = (caller: Person, target: Person, which = template) =>
    as(caller, `select apply_permission_template('${target.uid}', '${which}')`)
  expect(await give(manager, manager)).toBe(refused)
  // The manager may apply templates, but this one is not among his allowed ids.
  expect(await give(manager, cook, other)).toBe(refused)
  expect(await give(manager, stranger)).toBe(refused)
  expect(await give(cook, manager)).toBe(refused)
  // he sees only himself
  expect(await give(manager, cook)).toBe(refused)
  await database.exec(
    `update user_permissions set employee_visibility_scope = 'branch' where user_id = '${manager.uid}'`,
  )
  // Neither an administrator nor somebody who may apply templates himself can be given one by the
  // manager, although he now sees his branch.
  const second = await makePerson(database, house, { employees: ['can_apply_templates'] })
  for (const giver of [boss, second]) expect(await give(manager, giver)).toBe(refused)
  expect(await give(manager, cook)).toHaveLength(1)
  // The template replaces what was there: employees and haccp were open before and are no longer.
  expect(await modulesOf(cook)).toEqual(['dashboard', 'tasks'])
  expect(await as(cook, `select dashboard_layout from user_permissions where module_name = 'dashboard'`)).toEqual([
    { dashboard_layout: [{ id: 'tasks' }] },
  ])

  const giveAsAdmin = (caller: Person) =>
    as(caller, `select admin_apply_permission_template('${house.organization}', '${manager.uid}', '${template}')`)
  expect(await giveAsAdmin(stranger)).toBe(refused)
  expect(await giveAsAdmin(boss)).toHaveLength(1)
  expect(await modulesOf(manager)).toEqual(['dashboard', 'tasks'])
  expect(await as(manager, 'select template_name from user_applied_templates')).toEqual([{ template_name: 'Kucharz' }])
  // he may still give it to others, once he sees them again
  expect(await give(manager, cook)).toBe(refused)
  // Only access and sight are restored here. That giving works again proves that
  // can_apply_templates and the allowed ids outlived the template.
  await database.exec(`update user_permissions set has_access = true, can_view = true, employee_visibility_scope = 'branch'
    where user_id = '${manager.uid}' and module_name = 'employees'`)
  expect(await give(manager, cook)).toHaveLength(1)
})

it('changes one rule of the sign-in and leaves the others', async () => {
  // The rule is passed as a named argument, so the call mentions one rule and leaves the others to
  // their defaults.
  const setRule = (caller: Person, rule: string) =>
    as(caller, `select admin_update_profile_location_settings('${house.organization}', '${cook.uid}', ${rule} => true)`)
  const rules = 'require_location_for_nfc, require_device_code_for_login'
  expect(await setRule(manager, 'p_require_location_for_nfc')).toBe(refused)
  expect(await setRule(boss, 'p_require_location_for_nfc')).toHaveLength(1)
  // The second column must still be false: a rule that the call did not mention may not be
  // overwritten.
  expect(await as(boss, `select ${rules} from profiles where id = '${cook.uid}'`)).toEqual([
    { require_location_for_nfc: true, require_device_code_for_login: false },
  ])
})
