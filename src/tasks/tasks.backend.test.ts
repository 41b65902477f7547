/*
 * Runs the SQL functions, access rules and clean-up job of the tasks module against a database
 * holding two organisations, with each query made in the name of one person. The people and their
 * permissions are built once and shared, while tasks, answers and files are emptied before each
 * test. A test usually creates tasks with `give`, acts through `answer` or plain SQL, and reads
 * the outcome back with `stateOf` or `listed`. Changes to people, branches and permissions outlive
 * the test that makes them, so later tests run on top of them.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest'
import { service } from '#backend/database/database'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import forgetTasks from './backend/jobs/forget-tasks'

let house: Awaited<ReturnType<typeof twoOrganisations>>
let boss: Person
let cook: Person
let waiter: Person
let helper: Person
/**
 * Fixed when the module loads, because the seed, the people and the expectations must all name the
 * same second branch.
 */
const harbour = randomUUID()

beforeAll(async () => {
  house = await twoOrganisations()
  const { north, seed } = house
  await seed(
    `insert into branches (id, name, organization_id) values ('${harbour}', 'Harbour', '${north.organization}')`,
  )
  // The cook gets the default branch, which the tests use as `north.branch`, and the waiter gets
  // the harbour, so the two stand for two branches of one organisation.
  boss = north.admin
  cook = await north.employee({ tasks: ['can_view'] })
  waiter = await north.employee({ tasks: ['can_view'] }, harbour)
  await seed(`update user_permissions set employee_visibility_scope = 'branch' where module_name = 'tasks'`)
  // Created after the update above on purpose: that update widens everybody who already exists to
  // the scope 'branch', and the helper has to keep the narrower one he is created with.
  helper = await north.employee({ tasks: ['can_view'] })
  // as the module is when it was only switched on
  await seed(`update user_permissions set scope_all_branches = true where user_id = '${helper.uid}'`)
})
// If the set-up fails before `house` is assigned, the optional call keeps this hook from throwing
// a second error on top of the real one.
afterAll(() => house?.close())
beforeEach(() =>
  house.seed(
    'delete from tasks; delete from task_responses; delete from task_branch_assignments; delete from files.objects',
  ),
)

/**
 * Runs the statement with the rights of the person, so what comes back is what that person may see
 * or do. The cast on `values` only satisfies the type; nulls are passed on as they are.
 */
const as = (person: Person, sql: string, values: unknown[] = []) =>
  house.backend.database.run<Record<string, unknown>>({ role: 'authenticated', ...person }, sql, values as string[])

/** A task of the boss: for both branches, or for the cook in the first. */
async function give(title: string, more: Record<string, unknown> = {}, by = boss): Promise<string> {
  // The id is chosen here rather than by the database, so the caller can use it without reading a
  // result.
  const id = randomUUID()
  const isShared = more.assignment_type === 'multi'
  // Order matters in this object: `more` comes after the defaults and can replace them, even with
  // null, while `title` comes last and always wins. A shared task gets neither `branch_id` nor
  // `assigned_to`, since spreading `false` adds nothing.
  const task = {
    id,
    organization_id: house.north.organization,
    assignment_type: 'single',
    visibility: 'both',
    ...(!isShared && { branch_id: house.north.branch, assigned_to: cook.uid }),
    ...more,
    title,
  }
  // The second value is a Postgres array literal such as `{a,b}` with the branches of a shared
  // task, or null for a task of one branch.
  await as(by, 'select save_task($1, $2, null)', [
    JSON.stringify(task),
    isShared ? `{${house.north.branch},${harbour}}` : null,
  ])
  return id
}
/**
 * Pass an `id` when the test later deletes the answer or sends it again; otherwise a new one is
 * made for each call.
 */
const answer = (person: Person, task: string, branch: string, type = 'comment', id = randomUUID()) =>
  as(person, `select write_task_response($1, $2, $3, $4, 'Text', '{}', '[]')`, [id, task, branch, type])
/**
 * Read as the boss, who sees both branches. The completion time is reduced to whether there is
 * one, so that no test depends on the clock.
 */
const stateOf = async (task: string) =>
  (await as(boss, 'select status, completed_at is not null as is_timed from tasks where id = $1', [task]))[0]
/**
 * Returns the titles in the order the database gives them, so one comparison checks both who sees
 * a task and how the list is sorted. The organisation is the northern one even when the reader
 * belongs to the southern.
 */
const listed = async (
  person: Person,
  { archived = false, search = null as string | null, branch = null as string | null, limit = 50, offset = 0 } = {},
) =>
  (
    await as(person, 'select title from get_organization_tasks_paginated($1, $2, $3, $4, $5, $6)', [
      house.north.organization,
      limit,
      offset,
      search,
      archived,
      branch,
    ])
  ).map(({ title }) => title)

it('is done once every branch has said so, and open again when the last one takes it back', async () => {
  const { branch } = house.north
  const task = await give('Extinguishers', { assignment_type: 'multi' })
  const [first, second] = [randomUUID(), randomUUID()]
  await answer(cook, task, branch, 'complete', first)
  expect(await stateOf(task)).toEqual({ status: 'todo', is_timed: false })
  await answer(waiter, task, harbour, 'complete', second)
  expect(await stateOf(task)).toEqual({ status: 'done', is_timed: true })

  // Taking back one of the two answers does not reopen the task. Only when the second goes as well
  // do the status and the completion time return to their start.
  await as(cook, 'delete from task_responses where id = $1', [first])
  expect(await stateOf(task)).toMatchObject({ status: 'done' })
  await as(waiter, 'delete from task_responses where id = $1', [second])
  expect(await stateOf(task)).toEqual({ status: 'todo', is_timed: false })
})

it('asks the branches anew when a finished task is opened again by hand', async () => {
  const { branch, organization } = house.north
  const task = await give('Fridge')
  await answer(cook, task, branch, 'complete')
  // Reopening by hand makes the earlier 'complete' answer stop counting, although nobody deleted
  // it: the thread reports `has_completed` as false.
  await as(boss, `update tasks set status = 'todo' where id = $1`, [task])
  const threads = () => as(cook, 'select has_completed from get_task_branch_statuses($1, $2)', [task, organization])
  expect([await threads(), await stateOf(task)]).toMatchObject([[{ has_completed: false }], { status: 'todo' }])
  const again = randomUUID()
  await answer(cook, task, branch, 'complete', again)
  expect(await stateOf(task)).toMatchObject({ status: 'done' })
  await as(cook, 'delete from task_responses where id = $1', [again])
  expect(await stateOf(task)).toMatchObject({ status: 'todo' })
})

it('shows a thread to its branch and to who gave the task, and lets nobody write for another branch or person', async () => {
  const { branch, organization } = house.north
  const task = await give('Photos', { assignment_type: 'multi' })
  const own = randomUUID()
  await answer(cook, task, branch, 'comment', own)
  await answer(waiter, task, harbour)
  const seen = async (person: Person) =>
    (await as(person, 'select branch_name from get_task_responses($1, $2, null)', [task, organization])).length
  // Two messages exist, one for each branch. The boss gave the task and reads both, the cook and
  // the waiter read their own branch's, and the other organisation reads none.
  expect([await seen(boss), await seen(cook), await seen(waiter), await seen(house.south.admin)]).toEqual([2, 1, 1, 0])
  // 42501 is the Postgres code for insufficient privilege. The second call uses the right branch
  // but the id of the cook's message, so a known id must not let anyone replace another person's
  // text.
  await expect(answer(waiter, task, branch, 'complete')).rejects.toMatchObject({ code: '42501' })
  await expect(answer(waiter, task, harbour, 'comment', own)).rejects.toMatchObject({ code: '42501' })
  // sent once more because no answer came
  await answer(cook, task, branch, 'comment', own)
  // Repeating an answer with the same id and author succeeds and leaves one message, so a client
  // may send again after a lost reply.
  expect(await seen(cook)).toBe(1)
  const single = await give('For one branch')
  // Even the boss is refused here, because the task was not given to the harbour.
  await expect(answer(boss, single, harbour)).rejects.toMatchObject({ code: '42501' })
})

it('shows the photos of a message to those who read it, whatever others name in theirs', async () => {
  const { branch, organization } = house.north
  const task = await give('Photos', { assignment_type: 'multi' })
  // The first path is a photo of the task itself, the second one a photo belonging to an answer.
  // Both start with the organisation and the task.
  const [shown, hidden] = [`${organization}/${task}/1.jpg`, `${organization}/${task}/responses/1_0.jpg`]
  const store = (person: Person, path: string) =>
    as(
      person,
      `insert into files."task-photos" (bucket, path, content, size, type, cache_seconds)
        values ('task-photos', $1, gen_random_uuid(), 1, 'image/jpeg', 1)`,
      [path],
    )
  await store(boss, shown)
  await store(cook, hidden)
  // Both people name the cook's photo in their messages. The waiter's mention must not open it to
  // him, or anybody could read a file by guessing its path.
  for (const [person, place] of [
    [cook, branch],
    [waiter, harbour],
  ] as const)
    await as(person, `select write_task_response($1, $2, $3, 'comment', 'Text', '{}', $4)`, [
      randomUUID(),
      task,
      place,
      JSON.stringify([{ file_name: '1', file_path: hidden, file_size: 1, mime_type: 'image/jpeg' }]),
    ])
  const seen = async (person: Person) =>
    (await as(person, 'select path from files."task-photos" order by path')).map(({ path }) => path)
  expect([await seen(boss), await seen(cook), await seen(waiter)]).toEqual([[shown, hidden], [shown, hidden], [shown]])
})

it('shows what several branches do to everybody there, also to those who see their own tasks alone', async () => {
  const { branch, organization } = house.north
  const single = await give('For the cook')
  const shared = await give('For all', { assignment_type: 'multi' })
  await give('For the other branch', { branch_id: harbour, assigned_to: waiter.uid })
  const leaver = await give('Of somebody who left', { assigned_to: null })
  // Three tasks stay hidden from the helper: the cook's, the waiter's in the other branch, and the
  // one assigned to nobody.
  expect(await listed(helper)).toEqual(['For all'])
  // A `select` without columns still returns one row for each match, which is enough for counting.
  const threads = (task: string) => as(helper, 'select from get_task_branch_statuses($1, $2)', [task, organization])
  expect([(await threads(shared)).length, (await threads(single)).length]).toEqual([2, 0])
  await answer(waiter, shared, harbour)
  // The helper sees the state of both threads but not what the harbour wrote in its own.
  expect(await as(helper, 'select from get_task_responses($1, $2, null)', [shared, organization])).toEqual([])
  await answer(helper, shared, branch, 'complete')
  await expect(answer(helper, shared, harbour, 'complete')).rejects.toMatchObject({ code: '42501' })
  await expect(answer(helper, leaver, branch)).rejects.toMatchObject({ code: '42501' })
  const widen = (scope: string) =>
    house.seed(`update user_permissions set employee_visibility_scope = '${scope}' where user_id = '${helper.uid}'`)
  // The wider scope adds the unassigned task of his branch, while the one assigned to the cook
  // stays hidden.
  await widen('branch_public')
  expect(await listed(helper)).toEqual(['Of somebody who left', 'For all'])
  // Permissions are not reset between tests, so the scope has to be put back by hand.
  await widen('own')
})

it('lists first what waits for the reader, then by day, and each finds what he may see', async () => {
  const { branch } = house.north
  await give('Later', { due_date: '2027-03-01' })
  const answered = await give('Answered', { due_date: '2027-01-01' })
  await answer(cook, answered, branch)
  await give('100% clean', { due_date: '2027-02-01' })
  await give('Everywhere', { assignment_type: 'multi', due_date: '2027-04-01' })
  await give('In the calendar', { visibility: 'calendar', due_date: '2027-01-01' })
  // 'Answered' has the earliest day, yet comes last for the cook because his branch has already
  // replied. For the boss the same reply is what waits, so it comes first. The others follow by
  // day: February, March, April. The calendar task appears in neither list.
  expect(await listed(cook)).toEqual(['100% clean', 'Later', 'Everywhere', 'Answered'])
  expect(await listed(boss)).toEqual(['Answered', '100% clean', 'Later', 'Everywhere'])
  expect(await listed(cook, { limit: 2, offset: 2 })).toEqual(['Everywhere', 'Answered'])
  expect(await listed(waiter)).toEqual(['Everywhere'])
  expect(await listed(boss, { branch: harbour })).toEqual(['Everywhere'])
  // Search text is taken literally. As a `like` wildcard, '_' would match every title; here it
  // finds none, as no title contains an underscore.
  expect(await listed(boss, { search: '0%' })).toEqual(['100% clean'])
  expect(await listed(boss, { search: '_' })).toEqual([])
  expect(await listed(house.south.admin)).toEqual([])
  // The boss saw four tasks; the finished one moves to the archive and three remain.
  await as(boss, `update tasks set status = 'done' where id = $1`, [answered])
  expect([await listed(boss, { archived: true }), (await listed(boss)).length]).toEqual([['Answered'], 3])
})

it('saves what is named and no more, with the branches that are given', async () => {
  const task = await give('Windows', { assignment_type: 'multi', description: 'Both sides' })
  const save = (person: Person, changes: object, branches: string | null = null) =>
    as(person, 'select save_task($1, $2, null)', [JSON.stringify({ id: task, ...changes }), branches])
  await answer(waiter, task, harbour, 'complete')
  // the branch that was still missing is no longer asked
  await save(boss, { title: 'Doors' }, `{${harbour}}`)
  // The harbour had already finished, so removing the other branch completes the task. The
  // description was not named in the change and therefore keeps its old value.
  const [saved] = await as(boss, 'select title, description, status from tasks where id = $1', [task])
  expect(saved).toEqual({ title: 'Doors', description: 'Both sides', status: 'done' })
  await expect(save(waiter, { title: 'Mine' })).rejects.toMatchObject({ code: '42501' })
  const manager = await house.north.employee({ tasks: ['can_view', 'can_edit'] }, harbour)
  // Empty changes with a list of branches alter the branches alone. With both asked again, the
  // harbour's manager may not drop the branch he does not work in, even though he has `can_edit`.
  await save(boss, {}, `{${house.north.branch},${harbour}}`)
  await expect(save(manager, {}, `{${harbour}}`)).rejects.toMatchObject({ code: '42501' })
  await as(boss, 'delete from tasks where id = $1', [task])
  // P0002 is the Postgres code for no data found. `save_task` also creates tasks, but a partial
  // change to a deleted one must fail.
  await expect(save(boss, { title: 'Gone' })).rejects.toMatchObject({ code: 'P0002' })
})

it('tells who gives tasks which colleagues would not see them', async () => {
  const { north, south } = house
  // Has rights in another module only, so he is the one colleague expected below. The exact
  // comparison also means that no earlier test may leave such a person in this branch.
  const newcomer = await north.employee({ schedules: ['can_view'] })
  const manager = await north.employee({ tasks: ['can_view', 'can_create'] })
  const blind = (person: Person) => as(person, 'select user_id from get_people_without_tasks($1)', [north.branch])
  expect(await blind(manager)).toEqual([{ user_id: newcomer.uid }])
  // Those who may not give tasks here get an empty list, not an error.
  for (const stranger of [cook, south.admin]) expect(await blind(stranger)).toEqual([])
})

it('offers administrators who work in no branch to whoever gives tasks there', async () => {
  const { north, south } = house
  const manager = await north.employee({ tasks: ['can_view', 'can_create'] })
  const offered = (person: Person) =>
    as(person, 'select user_id from get_administrators_without_branch($1)', [north.branch])
  expect(await offered(manager)).toEqual([{ user_id: north.admin.uid }])
  for (const stranger of [cook, south.admin]) expect(await offered(stranger)).toEqual([])
  // Once the administrator belongs to the branch, he is no longer offered separately. This row
  // stays for the tests that follow.
  await house.seed(`insert into employee_branches (user_id, branch_id, organization_id)
    values ('${north.admin.uid}', '${north.branch}', '${north.organization}')`)
  expect(await offered(manager)).toEqual([])
})

it('forgets finished tasks after 60 days, with their photos', async () => {
  const { organization } = house.north
  const [old, fresh, open] = [await give('Old'), await give('Fresh'), await give('Open')]
  // 61 and 59 days lie on either side of the limit, and the third task is not finished at all. The
  // insert then gives each task one photo, with the task's id as the second part of its path.
  await house.seed(`
    update tasks set status = 'done', completed_at = now() - interval '61 days' where id = '${old}';
    update tasks set status = 'done', completed_at = now() - interval '59 days' where id = '${fresh}';
    insert into files.objects (bucket, path, content, size, type, cache_seconds, organization_id, subject)
      select 'task-photos', '${organization}/' || id || '/1.jpg', gen_random_uuid(), 1, 'image/jpeg', 1, '${organization}', id
      from tasks`)
  const run = ((sql: string) => house.backend.database.run(service, sql)) as never
  await forgetTasks.work({ backend: house.backend, run, due: new Date() })
  // `split('/')[1]` takes the task's id out of the path. Sets are compared because the query
  // promises no order.
  const left = (await house.backend.database.run<{ path: string }>(service, 'select path from files.objects')).map(
    ({ path }) => path.split('/')[1],
  )
  expect(new Set(left)).toEqual(new Set([fresh, open]))
})
