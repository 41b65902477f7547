/*
 * Plays the staff's duties: an evening checklist in the market branch, and now and then a task
 * given to both branches. The template is written early on day 1, before the first evening works
 * through it. The books hold the expected outcome, a flag for every evening's checklist and one
 * for every task, which turns true only after the second branch has reported.
 */
import { randomUUID } from 'node:crypto'
import type { Agenda } from '../agenda'
import { given } from '../person'
import { closing, rotaOf } from '../rota'
import type { World } from '../world'

/**
 * The texts double as item ids: the template stores them as `id`, and `tick` sends the same
 * strings back to mark an item.
 */
const jobs = ['piec', 'gaz', 'drzwi']

/** The owner writes down what is to be done each evening in the shop with tables. */
async function writeChecklist({ company, tills }: World): Promise<void> {
  const { client } = await company.owner.comesIn()
  const place = { organization_id: company.organization, branch_id: tills.market.branch.id }
  const items = jobs.map((text, index) => ({ id: text, text, requires_photo: false, order: index + 1 }))
  await given(
    client
      .from('checklist_templates')
      .insert({ ...place, name: 'Zamknięcie', schedule_type: 'daily', schedule_config: {}, items })
      .select(['id']),
  )
}

/** Whoever works in the evening ticks one job after the other; now and then the last one is forgotten. */
async function tick(world: World, { day, number }: Agenda): Promise<void> {
  const { books, company } = world
  const { client } = await rotaOf(world, number).evening.comesIn()
  await client.call('generate_checklist_instances', { p_organization_id: company.organization })
  const list = await given(client.from('checklist_instances').select(['id']).eq('scheduled_date', day).single())
  // On days 5, 11, 17 and so on the last job is left out, and closing the list is then expected to
  // fail.
  const done = number % 6 === 5 ? jobs.slice(0, -1) : jobs
  for (const p_item_id of done)
    await given(client.call('mark_checklist_item', { p_instance_id: list.id, p_item_id, p_done: true }))
  const isDone = done.length === jobs.length
  // Not wrapped in `given`, because a refusal is a valid answer here: an error has to appear
  // exactly when a job was left undone.
  const { error } = await client.call('complete_checklist', { p_instance_id: list.id })
  books.compare(`the checklist of ${day} can be closed`, isDone, error === null)
  books.checklists.push(isDone)
}

/** A job for both shops, which counts as done once both have said so. */
async function give({ company, books, tills }: World, id: string, { day }: Agenda): Promise<void> {
  const { client } = await company.owner.comesIn()
  const task = { id, organization_id: company.organization, title: `Witryna ${day}`, due_date: day }
  // Despite its name, `error` holds the whole answer; the error proper is its `error` field.
  const error = await client.call('save_task', {
    p_task: { ...task, assignment_type: 'multi', visibility: 'both' },
    p_branch_ids: Object.values(tills).map(({ branch }) => branch.id),
    p_calendar_ids: null,
  })
  if (error.error) throw new Error(error.error.message)
  books.tasks.set(id, false)
}

async function report(world: World, task_id: string, where: 'market' | 'station', { number }: Agenda): Promise<void> {
  const rota = rotaOf(world, number)
  const { client, id: user_id } = await (where === 'market' ? rota.morning : rota.station).comesIn()
  const place = { organization_id: world.company.organization, branch_id: world.tills[where].branch.id }
  await given(
    client
      .from('task_responses')
      .insert({ ...place, task_id, user_id, response_type: 'complete', message: 'Zrobione' })
      .select(['id']),
  )
}

export function planTasks(world: World, agenda: Agenda): void {
  if (agenda.number === 1) agenda.at('05:12', () => writeChecklist(world))
  agenda.at('19:30', () => tick(world, agenda))
  // Tasks fall on days 1, 6, 11 and so on before `closing`. The market reports on all of them, the
  // station only on odd days, so the task of day 6 stays false in the books while that of day 11
  // becomes true.
  if (agenda.number % 5 !== 1 || agenda.number >= closing) return
  const id = randomUUID()
  agenda.at('08:00', () => give(world, id, agenda))
  agenda.at('10:30', () => report(world, id, 'market', agenda))
  // at the station somebody forgets it now and then
  if (agenda.number % 2 === 1)
    agenda.at('11:30', async () => {
      await report(world, id, 'station', agenda)
      world.books.tasks.set(id, true)
    })
}
