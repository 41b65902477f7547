import type { TaskListRow } from './useTaskList'

type Answered = Pick<TaskListRow, 'created_by' | 'last_response_user_id'>

/** Who gave the task waits until somebody answers; everybody else owes an answer until he gave the last one. */
export const awaits = ({ created_by, last_response_user_id }: Answered, me: string | undefined): boolean =>
  last_response_user_id !== me && (created_by !== me || last_response_user_id !== null)

type Timed = Pick<TaskListRow, 'due_date' | 'created_at'>

const dueAt = ({ due_date, created_at }: Timed) => Date.parse(due_date ?? created_at)

export const sortByDue = <Task extends Timed>(tasks: readonly Task[]): Task[] =>
  tasks.toSorted((one, other) => dueAt(one) - dueAt(other))

export type AnswerTab = 'needs_response' | 'waiting' | 'archived'

/** The tasks of one tab, in their order: finished ones as the archive has them. */
export const tasksOf = (tab: AnswerTab, tasks: readonly TaskListRow[], me: string | undefined) =>
  tab === 'archived' ? tasks : sortByDue(tasks.filter((task) => awaits(task, me) === (tab === 'needs_response')))

type Placed = Pick<TaskListRow, 'assignment_type' | 'branch_id' | 'branch_name'>

type TaskCard<Task> = { key: string; name: string; tasks: Task[] }

/** One card for what several branches do, then one for each branch in the order of `branches`. */
export function sortTasksIntoBranchCards<Task extends Placed>(
  tasks: readonly Task[],
  branches: readonly { id: string }[],
  names: { several: string; none: string },
): TaskCard<Task>[] {
  const cards = new Map<string, TaskCard<Task>>()
  for (const task of tasks) {
    const isShared = task.assignment_type === 'multi'
    const key = isShared ? 'multi' : (task.branch_id ?? 'none')
    const name = isShared ? names.several : (task.branch_name ?? names.none)
    const card = cards.get(key) ?? { key, name, tasks: [] }
    card.tasks.push(task)
    cards.set(key, card)
  }
  const places = new Map(branches.map(({ id }, place) => [id, place]))
  const placeOf = ({ key }: TaskCard<Task>) => (key === 'multi' ? -1 : (places.get(key) ?? Infinity))
  return [...cards.values()].toSorted((one, other) => (placeOf(one) < placeOf(other) ? -1 : 1))
}
