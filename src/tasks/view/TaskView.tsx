/*
 * Shows a task in full: its description, a list of details, its photos and the threads of its
 * branches. The task comes in as a prop, while the branch states are loaded here and passed to
 * `Threads`. That part decides which threads the reader may open and hands the selected one to the
 * ticket panel.
 */
import { Check } from 'lucide-react'
import { useState } from 'react'
import { useSignedIn } from '@/core/signedIn'
import { getPolishToday, writeDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Dot, Loaded } from '@/core/ui'
import { useTaskBranches } from '../records/branches'
import { TaskPhotos } from '../records/photos/TaskPhotos'
import { STATUS_TEXTS } from '../records/status'
import { TaskTicketPanel } from './TaskTicketPanel'
import { threadStatusOf } from './threadStatus'
import { type ShownTask, type TaskBranchStatus, useTaskBranchStatuses } from './useTask'
import { useWriteInstant } from './useWriteInstant'

/** What is asked, how far it is, and a thread for each branch. */
export function TaskView({ task }: { task: ShownTask }) {
  const { t } = useLanguage()
  // Loaded apart from the task, so the description and details do not wait for the threads.
  const statuses = useTaskBranchStatuses(task.id)
  return (
    <div className="k-task">
      {task.description && <p>{task.description}</p>}
      <Details task={task} />
      {task.task_attachments.length > 0 && (
        <section aria-label={t('tasks.attachments')}>
          <small>
            {t('tasks.attachments')} ({task.task_attachments.length})
          </small>
          <TaskPhotos photos={task.task_attachments} />
        </section>
      )}
      <Loaded from={statuses}>{(all) => <Threads task={task} statuses={all} />}</Loaded>
    </div>
  )
}

function Details({ task }: { task: ShownTask }) {
  const { t, currentLanguage } = useLanguage()
  const writeInstant = useWriteInstant()
  const { worker, creator, contractor_names: contractor, task_calendars: calendar } = task
  // Days written like '2027-03-01' sort as text in calendar order, so a plain comparison is
  // enough. It is strict: a task due today is not late yet. Finished tasks and those without a day
  // are never late.
  const isLate = task.status !== 'done' && task.due_date !== null && task.due_date < getPolishToday()
  // Pairs of a label's name and its value, in display order. `as const` keeps the names literal,
  // so that the label keys built from them below can be checked. A contractor's missing name or
  // number is filtered out before joining, which avoids a stray comma.
  const details = [
    ['state', t(STATUS_TEXTS[task.status])],
    ['due', task.due_date && <span data-late={isLate || undefined}>{writeDay(task.due_date, currentLanguage)}</span>],
    ['branch', task.assignment_type === 'single' ? task.branches?.name : t('tasks.severalBranches')],
    ['assignedTo', worker && (worker.full_name || worker.email)],
    ['createdBy', creator && (creator.full_name || creator.email)],
    [
      'calendar',
      calendar && (
        <>
          <Dot colour={calendar.color} /> {calendar.name}
        </>
      ),
    ],
    [
      'contractor',
      contractor && [contractor.company_name, contractor.nip && `NIP: ${contractor.nip}`].filter(Boolean).join(', '),
    ],
    ['createdAt', writeInstant(task.created_at)],
    ['completedAt', task.completed_at && writeInstant(task.completed_at)],
  ] as const
  // An entry with an empty or null value is left out together with its label.
  return (
    <dl>
      {details.map(
        ([name, value]) =>
          value && (
            <div key={name}>
              <dt>{t(`tasks.details.${name}`)}</dt>
              <dd>{value}</dd>
            </div>
          ),
      )}
    </dl>
  )
}

function Threads({ task, statuses }: { task: ShownTask; statuses: readonly TaskBranchStatus[] }) {
  const { t } = useLanguage()
  const me = useSignedIn().user?.id
  const { branches, seesAll } = useTaskBranches()
  const [chosen, setChosen] = useState<string | null>(null)
  // Whoever sees all branches counts as a giver too, not just the creator. Givers get every
  // thread, others those of their own branches.
  const isGiver = seesAll || task.created_by === me
  const own = new Set(branches.map(({ id }) => id))
  const threads = isGiver ? statuses : statuses.filter(({ branch_id }) => own.has(branch_id))
  // Only the branch id is kept in state, so after a reload the thread shown is the fresh one. With
  // nothing chosen yet, or a choice that is no longer listed, the first thread opens; with no
  // threads at all, `open` is undefined and the notice below is shown.
  const open = threads.find(({ branch_id }) => branch_id === chosen) ?? threads[0]
  if (!open) return <p className="k-soft mt-6">{t('tasks.notYourBranch')}</p>
  // The wording depends on the reader: the same thread can wait for the giver or for the branch,
  // and `awaitsMe` marks it for the one whose turn it is.
  const stateOf = (thread: TaskBranchStatus) => {
    const { text, awaitsMe } = threadStatusOf(thread, me, isGiver)
    return (
      <span data-tone={awaitsMe ? 'wait' : undefined}>
        {thread.has_completed && <Check aria-hidden />}
        {t(text)}
      </span>
    )
  }
  // A single thread needs no buttons, just its state. `thread === open` works because `open` is
  // taken from the same array. The `key` on the panel makes React build it anew for each branch,
  // so no local state carries over from one thread to another.
  return (
    <>
      {threads.length === 1 ? (
        <p className="k-thread">{stateOf(open)}</p>
      ) : (
        <>
          <fieldset className="k-threads" aria-label={t('tasks.branchStates')}>
            {threads.map((thread) => (
              <button
                key={thread.branch_id}
                type="button"
                aria-pressed={thread === open}
                onClick={() => setChosen(thread.branch_id)}
              >
                <b>{thread.branch_name}</b>
                {stateOf(thread)}
              </button>
            ))}
          </fieldset>
          <small>{t('tasks.ownThreads')}</small>
        </>
      )}
      <TaskTicketPanel key={open.branch_id} taskId={task.id} thread={open} />
    </>
  )
}
