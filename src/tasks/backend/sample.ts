/*
 * Fills a sample organisation with task calendars, tasks, the answers to them and drawn photos.
 * The lists above `fill` refer to people by key and to branches and calendars by position, and
 * `fill` turns these into ids as it inserts. Parents go in before their children, because each
 * later row needs the id that the earlier insert returned. Due days and times of writing are
 * counted from now, so the sample looks current whenever it is made.
 */
import type { SampleRoom } from '#backend/sample/sample'
import { toPolishDay } from '@/core/dates'
import { sampleChecklists } from './sampleChecklists'

const DAY_MS = 86_400_000

/** The day so many days from now. */
const dayIn = (days: number) => toPolishDay(new Date(Date.now() + days * DAY_MS).toISOString())
/**
 * Used for the age of tasks and messages alike: a task with `days: 2` was created 48 hours ago, so
 * its messages need `hours` below 48 to come after it.
 */
const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3_600_000).toISOString()

/**
 * Tasks point here by position, so a new calendar belongs at the end; putting one in between would
 * move tasks to another calendar.
 */
const calendars = [
  { branch: 0, name: 'Przeglądy', color: '#f97316' },
  { branch: 0, name: 'Dostawy', color: '#3b82f6' },
  { branch: 1, name: 'Marketing', color: '#8b5cf6' },
]

/**
 * `hours` is how long ago it was written, so the smaller number is the later message. `done` makes
 * it the answer that completes the task for a branch, and `photos` holds the background colours
 * from which `drawLabel` makes pictures.
 */
type Message = { who: string; branch: number; hours: number; text: string; done?: true; photos?: string[] }
type SampleTask = {
  title: string
  text?: string
  by: string
  to?: string
  /** without one it is for both */
  branch?: number
  /**
   * Position in `calendars`. The tasks below name a calendar of their own branch, which nothing
   * here checks.
   */
  calendar?: number
  /**
   * Days from today: 0 is today and -1 yesterday, which makes the task overdue. Without it the
   * task has no due date.
   */
  due?: number
  days: number
  messages?: Message[]
}

/**
 * Messages may stand out of order in time, as in the first task, where the one from 20 hours ago
 * comes last: `created_at` carries the order, not the place in the list.
 */
const tasks: SampleTask[] = [
  {
    title: 'Przegląd gaśnic przed kontrolą',
    text: 'Sprawdźcie datę na każdej gaśnicy i przyślijcie zdjęcia etykiet. Straż przychodzi w przyszłym tygodniu.',
    by: 'owner',
    due: 3,
    days: 2,
    messages: [
      { who: 'cashier', branch: 0, hours: 30, text: 'Sala sprawdzona, obie ważne do października.' },
      { who: 'owner', branch: 0, hours: 15, text: 'Ola, brakuje mi jeszcze kuchni i baru.' },
      {
        who: 'cashier',
        branch: 0,
        hours: 4,
        text: 'Dwie w kuchni są po terminie, ta przy barze jest dobra. Zamówić nowe czy oddać do legalizacji?',
        photos: ['#b3261e', '#8c1d18', '#9c4146'],
      },
      { who: 'manager', branch: 1, hours: 20, text: 'Wszystkie cztery ważne.', done: true },
    ],
  },
  { title: 'Zdjęcia nowych witryn', by: 'manager', due: -1, days: 4 },
  { title: 'Urlopy na ferie', text: 'Wpiszcie, kto kiedy chce wolne.', by: 'owner', due: 8, days: 1 },
  { title: 'Odbierz mąkę z magazynu', by: 'owner', to: 'cashier', branch: 0, calendar: 1, due: 1, days: 1 },
  {
    title: 'Wymień zamek w szatni',
    by: 'owner',
    to: 'cashier',
    branch: 0,
    due: 6,
    days: 3,
    messages: [{ who: 'cashier', branch: 0, hours: 7, text: 'Ślusarz może w czwartek o 9. Pasuje?' }],
  },
  { title: 'Przegląd pieca', by: 'owner', to: 'cashier', branch: 0, calendar: 0, due: 0, days: 6 },
  { title: 'Deratyzacja', by: 'owner', to: 'cashier', branch: 0, calendar: 0, due: 7, days: 2 },
  { title: 'Inwentaryzacja win', by: 'owner', to: 'cashier', branch: 0, calendar: 1, due: 14, days: 2 },
  {
    title: 'Faktura za pranie obrusów',
    by: 'owner',
    to: 'manager',
    branch: 1,
    due: 2,
    days: 2,
    messages: [{ who: 'manager', branch: 1, hours: 5, text: 'Pralnia wystawi ją jutro.' }],
  },
  { title: 'Pozwolenie na ogródek', by: 'manager', to: 'manager', branch: 1, calendar: 2, due: 17, days: 5 },
  { title: 'Plakaty na walentynki', by: 'owner', to: 'manager', branch: 1, calendar: 2, due: 10, days: 1 },
  {
    title: 'Serwis ekspresu',
    by: 'owner',
    to: 'cashier',
    branch: 0,
    calendar: 0,
    due: -6,
    days: 12,
    messages: [{ who: 'cashier', branch: 0, hours: 150, text: 'Wymienione uszczelki, działa.', done: true }],
  },
]

/** A label that somebody held into the camera. */
const drawLabel = (ground: string) =>
  new Blob(
    [
      `<svg xmlns="http://www.w3.org/2000/svg" width="480" height="480"><path fill="${ground}" d="M0 0h480v480H0z"/>
       <path fill="#d9d4cc" d="M120 110h240v270H120z"/><path stroke="#33302c" stroke-width="14"
       d="M150 160h180M150 205h150M150 250h180M150 295h90"/></svg>`,
    ],
    { type: 'image/svg+xml' },
  )

export default {
  after: ['staff/employees'],
  // Tasks are inserted one after another, not as one batch, since the rows below each need the id
  // of their own task.
  async fill(sample) {
    const { insert, storeFile, organization: organization_id, branches, people } = sample
    await sampleChecklists(sample)
    const calendarIds = await insert(
      'task_calendars',
      calendars.map(({ branch, ...calendar }) => ({
        ...calendar,
        organization_id,
        branch_id: branches[branch],
        created_by: people.owner,
      })),
    )
    for (const { title, text, by, to, branch, calendar, due, days, messages = [] } of tasks) {
      // Compared with undefined because 0 is a valid position: a plain truth test would lose the
      // first calendar. The same holds for `branch` and for a `due` of 0 below.
      const calendar_id = calendar === undefined ? undefined : calendarIds[calendar]
      const [task_id] = await insert('tasks', [
        {
          organization_id,
          title,
          description: text ?? null,
          assignment_type: branch === undefined ? 'multi' : 'single',
          branch_id: branch === undefined ? null : branches[branch],
          assigned_to: to ? people[to] : null,
          created_by: people[by],
          created_at: hoursAgo(days * 24),
          due_date: due === undefined ? null : dayIn(due),
          calendar_id: calendar_id ?? null,
        },
      ])
      // A task for all branches has no `branch_id` of its own and gets one row here for each
      // branch instead; with two branches that is two rows.
      if (branch === undefined)
        await insert(
          'task_branch_assignments',
          branches.map((branch_id) => ({ task_id, branch_id })),
        )
      // The calendar is written twice, on the task itself and as an assignment, and both must name
      // the same one.
      if (calendar_id) await insert('task_calendar_assignments', [{ task_id, calendar_id }])
      for (const { who, branch: place, hours, text: message, done, photos = [] } of messages) {
        const [task_response_id] = await insert('task_responses', [
          {
            task_id,
            branch_id: branches[place],
            user_id: people[who],
            response_type: done ? 'complete' : 'comment',
            message,
            created_at: hoursAgo(hours),
          },
        ])
        // The colours are only needed to draw; what is stored is an SVG file and a row that
        // describes it.
        for (const [index, ground] of photos.entries()) {
          const file = drawLabel(ground)
          // Several photos can fall within one millisecond, so the index keeps their paths apart.
          const file_path = `${organization_id}/${task_id}/responses/${Date.now()}_${index}.svg`
          await storeFile('task-photos', file_path, file)
          // Written after the file is stored, so that a failed upload which throws leaves no row
          // pointing at nothing. The path must be the very one used for storing.
          await insert('task_response_attachments', [
            {
              task_response_id,
              file_name: `Etykieta ${index + 1}`,
              file_path,
              file_size: file.size,
              mime_type: file.type,
              uploaded_by: people[who],
            },
          ])
        }
      }
    }
  },
} satisfies SampleRoom
