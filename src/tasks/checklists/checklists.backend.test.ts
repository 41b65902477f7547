/*
 * Runs the rules for checklists against a real test database: how templates become lists, who may
 * mark, reset or delete them, and what happens to their photos. One organisation is set up for all
 * tests, with a manager who holds every task permission and two employees, ola and jan, who may
 * only view. Tests act through these people's connections, and use direct SQL for what takes days
 * to come about. Templates are emptied before each test, so none builds on another.
 */
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest'
import { service } from '#backend/database/database'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { createFiles } from '@/core/client/files'
import forgetChecklists from '../backend/jobs/forget-checklists'
import type { ScheduleConfig } from './records/checklist'
import type { ScheduleType } from './records/schedule'

type Worker = Awaited<ReturnType<typeof as>>

let house: Awaited<ReturnType<typeof twoOrganisations>>
let manager: Worker
let ola: Worker
let jan: Worker
beforeAll(async () => {
  house = await twoOrganisations()
  manager = await as(await house.north.employee({ tasks: ['can_view', 'can_create', 'can_edit', 'can_delete'] }))
  ola = await as(await house.north.employee({ tasks: ['can_view'] }))
  jan = await as(await house.north.employee({ tasks: ['can_view'] }))
})
afterAll(() => house?.close())
// Tests count lists from zero, which relies on the lists going together with their templates.
beforeEach(() => ask('delete from checklist_templates'))

/**
 * Runs SQL under `service` and not as one of the people, to move dates back and to look into
 * tables directly.
 */
const ask = <Row = Record<string, unknown>>(sql: string) => house.backend.database.run<Row>(service, sql, [])

/**
 * Joins a person's data, calls and files in one object, so a test can say who acts and compare
 * with that person's uid.
 */
async function as(person: Person) {
  const connection = await house.connection(person)
  return { ...person, ...createData(connection), files: createFiles(connection)('checklist-attachments') }
}

/**
 * The text serves as id too, so tests name an item by its words. One that contains 'zdjęcie'
 * requires a photo, and the order counts from 1.
 */
const items = (...texts: string[]) =>
  texts.map((text, index) => ({ id: text, text, requires_photo: text.includes('zdjęcie'), order: index + 1 }))

/**
 * Inserts as the manager and returns the new id. A refused insert fails the expectation inside, so
 * the promise rejects; the test for impossible schedules builds on that.
 */
async function template(
  jobs = items('piec', 'gaz'),
  schedule: { type: ScheduleType; config?: ScheduleConfig } = { type: 'daily' },
) {
  const { data, error } = await manager
    .from('checklist_templates')
    .insert({
      organization_id: house.north.organization,
      branch_id: house.north.branch,
      name: 'Zamknięcie',
      schedule_type: schedule.type,
      schedule_config: schedule.config ?? {},
      items: jobs,
    })
    .select(['id'])
    .single()
  expect(error).toBeNull()
  return data!.id
}

const openDay = (worker = ola) =>
  worker.call('generate_checklist_instances', { p_organization_id: house.north.organization })

/**
 * Newest day first, so index 0 is today's list and index 1 yesterday's.
 */
const lists = async () => {
  const { data } = await ola.from('checklist_instances').select().order('scheduled_date', 'desc')
  return data!
}

/**
 * Makes a template and today's list from it, the starting point of most tests on marking.
 */
async function todaysList(jobs?: ReturnType<typeof items>) {
  const templateId = await template(jobs)
  await openDay()
  const [list] = await lists()
  return { id: list!.id, templateId }
}

const mark = (worker: Worker, list: string, item: string, change: object) =>
  worker.call('mark_checklist_item', { p_instance_id: list, p_item_id: item, ...change })

// Three requests at once must not make a list twice.
it('makes each list once, also for the days on which nobody asked', async () => {
  await template()
  // Acts as if the lists had last been made three days earlier: those three days and today make
  // the expected four.
  await ask('update checklist_templates set made_until = made_until - 3')
  await Promise.all([openDay(ola), openDay(jan), ask('select access.make_checklists()')])
  expect(await lists()).toHaveLength(4)
  // a list that was deleted does not come back with the next look at the day
  await ola
    .from('checklist_instances')
    .delete()
    .eq('id', (await lists())[0]!.id)
  await openDay()
  expect(await lists()).toHaveLength(3)
})

// Seven days in a row hold each day of the week once, so the counts are the same whenever the test
// runs. No setting for the days gives five lists, an empty choice gives none.
it.each<[ScheduleType, ScheduleConfig, number]>([
  ['weekly', {}, 5],
  ['weekly', { days_of_week: [0, 6] }, 2],
  ['weekly', { days_of_week: [] }, 0],
  ['one_time', {}, 1],
])('makes %s lists %j on %i days of seven', async (type, config, expected) => {
  await template(undefined, { type, config })
  await ask('update checklist_templates set made_until = made_until - 6')
  await openDay()
  expect(await lists()).toHaveLength(expected)
})

// The window of 31 days holds a 15th whatever day the test runs on.
it('makes a monthly list on its day alone', async () => {
  await template(undefined, { type: 'monthly', config: { day_of_month: 15 } })
  await ask('update checklist_templates set made_until = made_until - 30')
  await openDay()
  // a short month has two of these days within 31
  expect(new Set((await lists()).map(({ scheduled_date }) => scheduled_date.slice(8)))).toEqual(new Set(['15']))
})

// The first look has already gone over today and made nothing, so the change of schedule has to
// open today once more.
it('makes the list that a template switched to "once" promises for today', async () => {
  const id = await template(undefined, { type: 'weekly', config: { days_of_week: [] } })
  await openDay()
  expect(await lists()).toEqual([])
  await manager.from('checklist_templates').update({ schedule_type: 'one_time', schedule_config: {} }).eq('id', id)
  await openDay()
  expect(await lists()).toHaveLength(1)
})

// The cast gets a value past the compiler that only the database can refuse.
it('refuses a schedule that nothing could be made of', async () => {
  await expect(template(undefined, { type: 'monthly', config: { day_of_month: 'x' as never } })).rejects.toThrow()
})

it('loses no tick of two people, and keeps who ticked when somebody else comments', async () => {
  const { id } = await todaysList(items('piec', 'gaz', 'okna'))
  // Both marks are sent at the same time; if one overwrote the whole set of marks, the other would
  // be lost.
  await Promise.all([mark(ola, id, 'piec', { p_done: true }), mark(jan, id, 'gaz', { p_done: true })])
  // The comment carries no p_done, so the tick and its done_by must stay with ola.
  await mark(jan, id, 'piec', { p_comment: 'Jeszcze ciepły' })
  const [list] = await lists()
  expect(list).toMatchObject({ status: 'in_progress', completed_at: null })
  // Sorted first, because it is not settled which of the two marks arrives first.
  expect(list!.completed_items.toSorted((one, other) => one.item_id.localeCompare(other.item_id))).toMatchObject([
    { item_id: 'gaz', done: true, done_by: jan.uid },
    { item_id: 'piec', done: true, done_by: ola.uid, comment: 'Jeszcze ciepły' },
  ])
  // Ticking the last open item finishes the list, and whoever ticked it is stored as the one who
  // completed it.
  expect((await mark(ola, id, 'okna', { p_done: true })).data).toBe(true)
  expect((await lists())[0]).toMatchObject({ status: 'completed', completed_by: ola.uid })
  // somebody whose screen is older
  expect((await mark(jan, id, 'piec', { p_done: false })).error).not.toBeNull()
})

it('ticks what needs a photo only with one, which goes with its list', async () => {
  const { id } = await todaysList(items('zdjęcie blatu', 'gaz'))
  const { organization } = house.north
  const path = `checklist-photos/${organization}/${id}/1.png`
  const photo = new Blob(['x'], { type: 'image/png' })
  expect((await mark(ola, id, 'zdjęcie blatu', { p_done: true })).error).not.toBeNull()
  // Naming a path is not enough: the same call passes only after the file has been uploaded.
  expect((await mark(ola, id, 'zdjęcie blatu', { p_done: true, p_photo: path })).error).not.toBeNull()
  expect((await ola.files.upload(path, photo, { overwrite: true })).error).toBeNull()
  expect((await mark(ola, id, 'zdjęcie blatu', { p_done: true, p_photo: path })).error).toBeNull()
  expect((await jan.files.signedUrl(path, 60)).error).toBeNull()
  const stranger = await as(await house.north.employee({ tasks: ['can_view'] }, crypto.randomUUID()))
  expect((await stranger.files.signedUrl(path, 60)).error).not.toBeNull()
  // Jan may look at the photo but not replace the one that ola uploaded.
  expect((await jan.files.upload(path, photo, { overwrite: true })).error).not.toBeNull()

  // A reset takes back marks, start and status, and removes the stored photo with them.
  expect((await ola.call('reset_checklist', { p_instance_id: id })).error).toBeNull()
  expect((await lists())[0]).toMatchObject({ status: 'pending', completed_items: [], started_at: null })
  expect(await ask(`select from files.objects where bucket = 'checklist-attachments'`)).toEqual([])
  // The list still exists after the reset, so its path takes a photo again. Deleting the template
  // then takes list and photo along.
  await ola.files.upload(path, photo)
  await manager.from('checklist_templates').delete().eq('branch_id', house.north.branch)
  // one that was still on its way has nothing left to prove
  expect((await ola.files.upload(path, photo)).error).not.toBeNull()
  expect(await ask(`select from files.objects where bucket = 'checklist-attachments'`)).toEqual([])
})

it('leaves what is finished, and what earlier days have left, to those who may delete', async () => {
  const { id } = await todaysList(items('gaz'))
  // Copies today's list to the day before, without marks, as the generator is not asked for past
  // days here.
  await ask(`insert into checklist_instances (organization_id, template_id, branch_id, scheduled_date, items)
    select organization_id, template_id, branch_id, scheduled_date - 1, items from checklist_instances`)
  const yesterdays = (await lists())[1]!.id
  const remove = (worker: Worker, list: string) => worker.from('checklist_instances').delete().eq('id', list)
  const reset = (worker: Worker) => worker.call('reset_checklist', { p_instance_id: yesterdays })
  // A comment alone, without a tick, already makes the earlier list a record that ola may not
  // delete. 42501 is the PostgreSQL code for a missing privilege.
  await mark(jan, yesterdays, 'gaz', { p_comment: 'Zawór cieknie' })
  expect((await remove(ola, yesterdays)).error).toMatchObject({ code: '42501' })
  await mark(jan, id, 'gaz', { p_done: true })
  await mark(jan, yesterdays, 'gaz', { p_done: true })
  expect((await remove(ola, id)).error).toMatchObject({ code: '42501' })
  expect((await reset(ola)).error).toMatchObject({ code: '42501' })
  expect((await lists()).map(({ status }) => status)).toEqual(['completed', 'completed'])
  // The manager's reset empties yesterday's list, and after that even ola may delete it.
  expect((await reset(manager)).error).toBeNull()
  // one that nobody needs today
  expect((await remove(ola, yesterdays)).error).toBeNull()
  expect((await remove(manager, id)).error).toBeNull()
  expect(await lists()).toEqual([])
})

it('forgets finished lists with their photos after 60 days, and none that waits', async () => {
  const { id } = await todaysList(items('gaz'))
  // Adds a list finished 59 days ago, just inside the limit, and one of 90 days ago that is still
  // pending.
  await ask(`insert into checklist_instances (organization_id, template_id, branch_id, scheduled_date, status, completed_at)
    select organization_id, template_id, branch_id, scheduled_date - days, earlier.status, now() - make_interval(days => days)
    from checklist_instances, (values (59, 'completed'), (90, 'pending')) earlier (days, status)`)
  // No mark names this photo; it belongs to the list only through the id in its path.
  await ola.files.upload(
    `checklist-photos/${house.north.organization}/${id}/1.png`,
    new Blob(['x'], { type: 'image/png' }),
  )
  await mark(ola, id, 'gaz', { p_done: true })
  // The list is still scheduled for today, so its removal shows that the age counts from
  // completed_at.
  await ask(`update checklist_instances set completed_at = now() - interval '61 days' where id = '${id}'`)
  await forgetChecklists.work({ backend: house.backend, due: new Date(), run: (sql) => ask(sql) })
  expect((await lists()).map(({ status }) => status)).toEqual(['completed', 'pending'])
  expect(await ask(`select from files.objects where bucket = 'checklist-attachments'`)).toEqual([])
})

it('takes a changed template over into today, but moves no tick to another job', async () => {
  const { id, templateId } = await todaysList(items('piec', 'gaz', 'okna'))
  // Yesterday's copy has to keep the old wording through every change of the template.
  await ask(`insert into checklist_instances (organization_id, template_id, branch_id, scheduled_date, items)
    select organization_id, template_id, branch_id, scheduled_date - 1, items from checklist_instances`)
  await mark(ola, id, 'gaz', { p_done: true })
  const change = (jobs: ReturnType<typeof items>) =>
    manager.from('checklist_templates').update({ items: jobs }).eq('id', templateId)
  const texts = async () => (await lists()).map((list) => list.items.map(({ text }) => text).join())
  // In today's list piec, which nobody ticked, gives way to okap, while gaz stays because it is
  // ticked although the template no longer has it.
  await change(items('okap', 'okna'))
  expect(await texts()).toEqual(['okap,gaz,okna', 'piec,gaz,okna'])
  await mark(ola, id, 'okna', { p_done: true })
  // Gaz and okna are ticked but okap is open, so the list cannot be finished yet.
  expect((await ola.call('complete_checklist', { p_instance_id: id })).error).not.toBeNull()
  // Taking okap out of the template removes the last open item, and the list can be finished. A
  // note of blanks is stored as null.
  await change(items('okna'))
  expect((await ola.call('complete_checklist', { p_instance_id: id, p_notes: ' ' })).error).toBeNull()
  expect((await lists())[0]).toMatchObject({ status: 'completed', notes: null })
})

it('copies templates to other branches, all or none, once', async () => {
  const other = crypto.randomUUID()
  await house.seed(
    `insert into branches (id, name, organization_id) values ('${other}', 'Wodna', '${house.north.organization}')`,
  )
  // The manager is assigned to the second branch as well, since the templates are copied there.
  await house.seed(`insert into employee_branches (user_id, branch_id, organization_id)
    values ('${manager.uid}', '${other}', '${house.north.organization}')`)
  const first = await template()
  const old = await template()
  // Each call gets a fresh id unless a test passes one, and so counts as a new request.
  const copy = (template: string, deletes = false, worker = manager, id = crypto.randomUUID()) =>
    worker.call('copy_checklist_templates', {
      p_template_ids: [template],
      p_branch_ids: [other],
      p_delete_existing: deletes,
      p_id: id,
    })
  const there = async () => ask(`select id from checklist_templates where branch_id = '${other}'`)
  await copy(old)
  // The refused call asked to delete what is there; the copy of `old` must survive it.
  expect((await copy(first, true, ola)).error).toMatchObject({ code: '42501' })
  expect(await there()).toHaveLength(1)
  const id = crypto.randomUUID()
  // The same id is sent twice, as after a lost answer. Both calls answer 1, yet the branch ends
  // with one template: the earlier copy was replaced and nothing was added by the repeat.
  expect(await copy(first, true, manager, id)).toMatchObject({ data: 1 })
  expect(await copy(first, true, manager, id)).toMatchObject({ data: 1 })
  expect(await there()).toHaveLength(1)
})
