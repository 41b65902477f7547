/*
 * Checks in a real database how far a person's rights reach: whom he finds in the list of
 * employees, what he reads of a profile, and what he may change or delete. One database, one house
 * and one administrator are made before the tests and shared by them. Nothing in the tests clears
 * the rows away, so those that count whole tables or the whole staff depend on what ran before.
 * The people under test act through ask, while database.exec prepares the rows.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Claims, type DatabaseError, service } from '#backend/database/database'
import { type TestDatabase, testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'

type Person = Awaited<ReturnType<typeof makePerson>>

let database: TestDatabase
let house: House
let boss: Person
beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  boss = await makePerson(database, house, 'admin')
})
// The database is still undefined if the setup failed before it was assigned, hence the optional
// call.
afterAll(() => database?.close())

/**
 * Makes a person with the given rights, then sets the name and the scope by user id. Without
 * arguments he has no rights and the scope 'own'. The name is pasted into the SQL as it is, so one
 * with an apostrophe would break the statement.
 */
async function employee(name: string, rights: Record<string, string[]> = {}, scope = 'own') {
  const made = await makePerson(database, house, rights)
  await database.exec(`
    update staff.employments set full_name = '${name}' where user_id = '${made.uid}';
    update user_permissions set employee_visibility_scope = '${scope}' where user_id = '${made.uid}'`)
  return made
}

const ask = async <Row>(person: Claims, sql: string): Promise<Row[]> => database.run<Row>(person, sql)

/**
 * Returns the names on the first page of two people together with the total of all matches, so the
 * two can differ. The total is read from the first row; an empty page has none and counts as 0.
 */
const listed = async (person: Claims, { search = null as string | null, status = 'active' } = {}) => {
  const rows = await ask<{ full_name: string; total_count: number }>(
    person,
    `select * from get_organization_employees_paginated('${house.organization}', 2, 0,
       ${search === null ? 'null' : `'${search}'`}, '${status}', null)`,
  )
  return [rows.map(({ full_name }) => full_name), rows[0]?.total_count ?? 0]
}

it('lists people by name as far as the reader’s rights reach, and finds them without accents', async () => {
  const elsewhere = await makeHouse(database)
  await database.exec(`update staff.employments set full_name = 'Ćma Boss' where user_id = '${boss.uid}'`)
  const till = await employee('Aaa Till')
  const lead = await employee('Żaneta Lis', { employees: ['can_view'] }, 'branch')
  const alone = await employee('Łukasz Żak', { employees: ['can_view'] })
  const other = await employee('Dana Far')
  const away = await employee('Adam Former')
  // Each of the three is left out for another reason: a till is not listed as a person, a former
  // employee has another status, and somebody without a branch is out of reach for a right limited
  // to the branch.
  await database.exec(`
    update staff.employments set is_pos_terminal = true where user_id = '${till.uid}';
    update staff.employments set employment_status = 'inactive' where user_id = '${away.uid}';
    delete from employee_branches where user_id = '${other.uid}'`)

  // Four people match: Ćma, Dana, Łukasz and Żaneta, of whom the page shows two. Ćma comes before
  // Dana only if Ć is sorted as a letter next to C; by character code it would come after D.
  expect(await listed(boss)).toEqual([['Ćma Boss', 'Dana Far'], 4])
  expect(await listed(boss, { search: 'zak lukasz' })).toEqual([['Łukasz Żak'], 1])
  // The percent sign has to be searched for as a plain character; as a pattern it would match
  // everybody.
  expect(await listed(boss, { search: '%' })).toEqual([[], 0])
  expect(await listed(boss, { status: 'inactive' })).toEqual([['Adam Former'], 1])
  // The branch gives three: Ćma, Łukasz and Żaneta herself, without Dana, who has no branch.
  expect(await listed(lead)).toEqual([['Ćma Boss', 'Łukasz Żak'], 3])
  expect(await listed(alone)).toEqual([['Łukasz Żak'], 1])
  expect(await listed(other)).toEqual([[], 0])
  expect(await listed(await makePerson(database, elsewhere, 'admin'))).toEqual([[], 0])
})

it('shows a phone number to whoever may open the profile, and the name to all colleagues', async () => {
  const cook = await employee('Iga Cook')
  const [waiter, lead] = [
    await employee('Jan Waiter'),
    await employee('Lena Lead', { employees: ['can_view'] }, 'branch'),
  ]
  await database.exec(`update staff.employments set phone = '600 100 200' where user_id = '${cook.uid}'`)
  // Everybody reads the same row with the same query, so a difference in the answer comes from the
  // reader alone. The waiter still gets the row, with the phone as null.
  const told = (person: Claims) => ask(person, `select full_name, phone from profiles where id = '${cook.uid}'`)
  expect(await told(waiter)).toEqual([{ full_name: 'Iga Cook', phone: null }])
  for (const person of [cook, lead, boss])
    expect(await told(person)).toEqual([{ full_name: 'Iga Cook', phone: '600 100 200' }])
})

it('names the position of the contract that is in force', async () => {
  const person = await employee('Ula Rondel')
  // The three contracts follow each other without a gap: days -60 to -31, -30 to 30, and from 31
  // on without an end. Counted from the current date, today lies in the second one whenever the
  // test runs. The position in the employment differs from all three, to show that it is neither
  // displayed nor searched while a contract is in force.
  await database.exec(`
    update staff.employments set position = 'stażystka' where user_id = '${person.uid}';
    insert into employee_contracts (organization_id, user_id, contract_type, position, start_date, end_date)
    select '${house.organization}', '${person.uid}', 'inne', position, current_date + first_day, current_date + last_day
    from (values ('pomoc', -60, -31), ('kucharka', -30, 30), ('szefowa kuchni', 31, null)) jobs (position, first_day, last_day)`)
  const position = async (search: string) =>
    (
      await ask(
        boss,
        `select job_position from get_organization_employees_paginated('${house.organization}', 9, 0,
        '${search}', null, null)`,
      )
    ).at(0)
  expect(await position('kucharka rondel')).toEqual({ job_position: 'kucharka' })
  expect(await position('stażystka rondel')).toBeUndefined()
})

it('frees the plans of somebody who leaves, and keeps his name on what he did', async () => {
  const [cook, waiter] = [await employee('Iga Cook'), await employee('Jan Waiter', { employees: ['can_view'] }, 'all')]
  const belongs = `'${house.organization}', '${house.branch}', '${cook.uid}'`
  await database.exec(`
    insert into schedules (organization_id, branch_id, user_id, date) values (${belongs}, '2126-06-01');
    insert into timesheets (organization_id, branch_id, user_id, clock_in) values (${belongs}, '2026-06-01 08:00');
    insert into tasks (organization_id, title, assigned_to) values ('${house.organization}', 'Mop', '${cook.uid}')`)
  const free = async (person: Claims, whom: Person) =>
    (
      await ask<{ success: boolean }>(
        person,
        `select success from jsonb_to_record(
           cleanup_employee_references('${whom.uid}', '${house.organization}')) answer (success boolean)`,
      )
    )[0]!.success
  // The task itself may remain: count(assigned_to) skips nulls, so a task without a person counts
  // as 0. The shifts are counted over the whole table, so no other test may leave any behind.
  const plans = () =>
    ask(
      boss,
      `select (select count(*)::int from schedules) as shifts, (select count(assigned_to)::int from tasks) as tasks`,
    )

  expect(await free(waiter, cook)).toBe(false)
  expect(await free(boss, boss)).toBe(false)
  // Both refusals, to a reader without the right to edit and to the administrator freeing himself,
  // must have left the plans untouched.
  expect(await plans()).toEqual([{ shifts: 1, tasks: 1 }])
  expect(await free(boss, cook)).toBe(true)
  expect(await plans()).toEqual([{ shifts: 0, tasks: 0 }])

  // A delete that row rules keep from a row raises no error and just removes nothing; the returned
  // id proves that the membership is gone.
  const leave = `delete from organization_members where user_id = '${cook.uid}' returning id`
  expect(await ask(boss, leave)).toHaveLength(1)
  expect(await ask(boss, 'select full_name from timesheets join profiles on profiles.id = timesheets.user_id')).toEqual(
    [{ full_name: 'Iga Cook' }],
  )
})

it('gives somebody the positions of his own company alone, by whoever may change his data', async () => {
  const waiter = await employee('Ola Waiter')
  const elsewhere = await makeHouse(database)
  const [own] = await ask<{ id: string }>(
    boss,
    `insert into organization_positions (organization_id, position_name) values ('${house.organization}', 'Kelner') returning id`,
  )
  // The foreign position bears the same name on purpose, so that only its company sets it apart.
  const [foreign] = await ask<{ id: string }>(
    await makePerson(database, elsewhere, 'admin'),
    `insert into organization_positions (organization_id, position_name) values ('${elsewhere.organization}', 'Kelner') returning id`,
  )
  // Turns the outcome into one value, 'set' or the database's error code, where 42501 means
  // insufficient privilege. The ids given replace the earlier ones as a whole; with none the array
  // is '{}' and all positions are taken away.
  const set = (person: Claims, ...ids: string[]) =>
    ask(person, `select set_employee_positions('${house.organization}', '${waiter.uid}', '{${ids.join(',')}}')`).then(
      () => 'set',
      (error: unknown) => (error as DatabaseError).code,
    )
  expect(await set(waiter, own!.id)).toBe('42501')
  expect(await set(boss, own!.id, foreign!.id)).toBe('42501')
  expect(await set(boss, own!.id)).toBe('set')
  expect(await ask(boss, 'select position_id from employee_positions')).toEqual([{ position_id: own!.id }])
  expect(await set(boss)).toBe('set')
  expect(await ask(boss, 'select position_id from employee_positions')).toEqual([])
})

it('keeps the papers of others from whoever may only delete, and clears away what a deleted row has named', async () => {
  const [cook, lead] = [
    await employee('Iga Cook'),
    await employee('Lena Lead', { employees: ['can_view', 'can_edit'] }, 'all'),
  ]
  const remover = await employee('Rafał Own', { employees: ['can_view', 'can_delete'] })
  const folder = `${house.organization}/${cook.uid}`
  // Lists what is stored under the cook's folder in both buckets, with the folder and its slash
  // cut off the path.
  const stored = (person: Claims) =>
    ask<{ path: string }>(person, `select path from files.objects where path like '${folder}/%' order by path`).then(
      (rows) => rows.map(({ path }) => path.slice(folder.length + 1)),
    )
  const file = (bucket: string, name: string) =>
    ask(
      service,
      `insert into files."${bucket}" (bucket, path, content, size, type, cache_seconds)
      values ('${bucket}', '${folder}/${name}', gen_random_uuid(), 1, 'image/png', 0)`,
    )
  await file('employee-avatars', 'me.png')
  for (const name of ['avatar/old.png', 'documents/kept.png', 'documents/gone.png']) {
    await file('employee-documents', name)
    await database.exec(`insert into employee_documents (organization_id, user_id, file_name, file_path, file_size)
      values ('${house.organization}', '${cook.uid}', '', '${folder}/${name}', 1)`)
  }
  const papers = (person: Claims, action: string) =>
    ask<{ path: string }>(person, `${action} from files."employee-documents" where path like '${folder}/%'`)
  expect(await papers(remover, 'select path')).toEqual([])
  expect(await papers(lead, 'select path')).toHaveLength(3)

  await ask(lead, `delete from employee_documents where file_path like '%/gone.png'`)
  // Deleting the document's row took its file along. When the membership goes, the two pictures
  // follow, while the remaining document is kept.
  expect(await stored(service)).toEqual(['avatar/old.png', 'documents/kept.png', 'me.png'])
  await database.exec(`delete from organization_members where user_id = '${cook.uid}'`)
  expect(await stored(service)).toEqual(['documents/kept.png'])
})
