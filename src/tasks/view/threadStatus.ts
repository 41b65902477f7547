import type { TextKey } from '@/core/texts'
import type { TaskBranchStatus } from './useTask'

type Thread = Pick<TaskBranchStatus, 'has_completed' | 'response_count' | 'latest_response_user'>

/** Whose turn it is in a branch's thread: the key of its text, and whether the viewer has to act. */
export function threadStatusOf(
  { has_completed, response_count, latest_response_user }: Thread,
  me: string | undefined,
  /** The viewer gave the task, or looks after all branches. */
  isGiver: boolean,
): { text: TextKey; awaitsMe: boolean } {
  if (has_completed) return { text: 'tasks.done', awaitsMe: false }
  if (response_count === 0)
    return isGiver ? { text: 'tasks.awaitsBranch', awaitsMe: false } : { text: 'tasks.newForBranch', awaitsMe: true }
  if (latest_response_user !== me) return { text: 'tasks.awaitsYou', awaitsMe: true }
  return { text: isGiver ? 'tasks.waitsForBranchAnswer' : 'tasks.waitsForCreatorAnswer', awaitsMe: false }
}
