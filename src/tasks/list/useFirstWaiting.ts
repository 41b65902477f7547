import { useSignedIn } from '@/core/signedIn'
import { useTaskBranches } from '../records/branches'
import { sortTasksIntoBranchCards, tasksOf } from './cards'
import { useTaskList } from './useTaskList'

/** The task on top of the list among those that wait for the user; null when none does, undefined until that is known. */
export function useFirstWaiting(branchId: string | null): string | null | undefined {
  const me = useSignedIn().user?.id
  const { allBranches } = useTaskBranches()
  // what the list beside it asks for, too
  const { data, isPlaceholderData } = useTaskList({ isArchived: false, page: 1, search: '', branchId })
  if (!data || isPlaceholderData || allBranches.length === 0) return undefined
  const waiting = tasksOf('needs_response', data.tasks, me)
  return sortTasksIntoBranchCards(waiting, allBranches, { several: '', none: '' })[0]?.tasks[0]?.task_id ?? null
}
