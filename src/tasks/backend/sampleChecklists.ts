/*
 * Makes two daily checklist templates for the first branch and a record of how each was filled in
 * on the five days before today. The templates are inserted first, because the records carry their
 * ids. `run` builds one record from a list and a number of days back, and derives all its times
 * from the position of the jobs.
 */
import type { Sample } from '#backend/sample/sample'
import { toPolishDay } from '@/core/dates'

const DAY_MS = 24 * 3600_000
const two = (number: number) => String(number).padStart(2, '0')

const opening = [
  'Włącz piec i okap',
  'Sprawdź temperatury w lodówkach',
  'Wyjmij ciasto z chłodni',
  'Uzupełnij stół do pizzy',
]
/**
 * The order matters: the evening that was cut short leaves out the last three, and the comment in
 * `run` is found by the first word of a job.
 */
const closing = [
  'Wyłącz piec i okap',
  'Zamknij zawory gazu',
  'Przykryj i opisz półprodukty',
  'Wyrzuć produkty po terminie',
  'Umyj deski i noże',
  'Umyj krajalnicę',
  'Umyj blat przy piecu',
  'Wymień wodę w bemarze',
  'Opróżnij kosze i załóż nowe worki',
  'Zamieć i umyj podłogę',
  'Sprawdź drzwi chłodni i mroźni',
  'Zgaś światło na zapleczu',
]
/** Of these the owner has lately wanted a photo. */
const proven = ['Zamknij zawory gazu', 'Umyj blat przy piecu']

/** How a kitchen opens and closes, and how that went in the last days. */
export async function sampleChecklists({ insert, organization, branches: [branch_id], people }: Sample): Promise<void> {
  // `templates` is matched to this list by index further down, so both must keep the same order.
  const lists = [
    { name: 'Otwarcie kuchni', jobs: opening, by: people.cashier, hour: 9 },
    { name: 'Zamknięcie kuchni', jobs: closing, by: people.manager, hour: 20 },
  ]
  const own = { organization_id: organization, branch_id }
  // Ids are the positions counted from 1, as text. `run` builds `item_id` the same way, which is
  // what ties a finished job to its item.
  const itemsOf = (jobs: string[], wanted: string[]) =>
    jobs.map((text, index) => ({ id: `${index + 1}`, text, requires_photo: wanted.includes(text), order: index + 1 }))
  const templates = await insert(
    'checklist_templates',
    lists.map(({ name, jobs }) => ({
      ...own,
      name,
      schedule_type: 'daily',
      schedule_config: {},
      items: itemsOf(jobs, proven),
      created_by: people.owner,
    })),
  )

  const run = (back: number, { jobs, by, hour }: (typeof lists)[number], template_id: string | undefined) => {
    const day = toPolishDay(new Date(Date.now() - back * DAY_MS).toISOString())
    // The minute must stay below 60. Jobs are two minutes past and then four apart, so the twelfth
    // is at 46; a sixteenth would come to 62, which is no valid time.
    const at = (minute: number) => `${day}T${two(hour)}:${two(minute)}:00Z`
    // one evening somebody left early
    const done = back === 3 && jobs === closing ? jobs.length - 3 : jobs.length
    // Three days back the closing list gives 12 - 3 = 9 finished jobs, so that record stays in
    // progress and has no time of completion.
    const isDone = done === jobs.length
    // A full list ends with its last job: for 12 jobs, 4 * 12 - 2 = 46, the same minute as index
    // 11 gives. Its items ask for no photo, unlike the template, which fits the empty
    // `photo_urls`.
    return {
      ...own,
      template_id,
      scheduled_date: day,
      status: isDone ? 'completed' : 'in_progress',
      items: itemsOf(jobs, []),
      completed_items: jobs.slice(0, done).map((text, index) => ({
        item_id: `${index + 1}`,
        done: true,
        done_at: at(4 * index + 2),
        done_by: by,
        photo_urls: [],
        comment: text.startsWith('Przykryj') && back === 1 ? 'Sos pomidorowy do czwartku.' : null,
      })),
      started_at: at(2),
      started_by: by,
      completed_at: isDone ? at(4 * done - 2) : null,
      completed_by: isDone ? by : null,
    }
  }
  // Five days with two lists give ten records. Counting starts at 1, so today gets none from here.
  await insert(
    'checklist_instances',
    [1, 2, 3, 4, 5].flatMap((back) => lists.map((list, index) => run(back, list, templates[index]))),
  )
}
