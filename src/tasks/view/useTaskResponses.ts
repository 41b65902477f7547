/*
 * Reads a branch's thread and writes to it. Adding and updating share one path: new photos are
 * stored first, then a single backend call writes the message together with its kept and new
 * photos. Each mutation runs inside a wrapper that turns a failure of the work into a notice and
 * false, so callers need no catch for it. Files of dropped photos are removed last, after the rows
 * no longer need them.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { removeStorageFiles } from '@/core/files'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { storeTaskPhoto, type StoredPhoto, TASK_PHOTOS } from '../records/photos/taskPhotos'
import type { ListedPhoto } from '../records/photos/TaskPhotos'
import { useRenewTasks } from '../records/useTaskWrites'

/**
 * Adds the shapes of the photo lists to the client's schema, keyed by function name and the column
 * or parameter concerned.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    'get_task_responses.attachments': ListedPhoto[]
    'write_task_response.p_photos': StoredPhoto[]
  }
}

const loadResponses = (taskId: string, organizationId: string, branchId: string) =>
  fetchRows(
    backendClient.call('get_task_responses', {
      p_task_id: taskId,
      p_organization_id: organizationId,
      p_branch_id: branchId,
    }),
  )
export type TaskResponse = Awaited<ReturnType<typeof loadResponses>>[number]

/** What was written in a branch's thread, newest first. */
export function useTaskResponses(taskId: string, branchId: string) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['task-responses', taskId, branchId],
    queryFn: () => loadResponses(taskId, organizationId!, branchId),
    enabled: Boolean(organizationId),
    staleTime: 30_000,
  })
}

export type Answer = {
  /** Chosen before: sent again because no answer came, it stays one message. */
  id: string
  /**
   * Also part of the folder in which the answer's photos are stored.
   */
  task_id: string
  branch_id: string
  response_type: string
  message: string
  /**
   * Only newly chosen files; photos that the message already has are passed separately as kept.
   */
  photos: readonly File[]
}

/** Writes to a thread; each says how it went and answers whether it is done. */
export function useTaskResponseMutations() {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  const renew = useRenewTasks()

  // Runs the work and tells how it went. The tasks are renewed only after success, and true comes
  // back only once that renewal has finished, so an editor waiting for it closes after that.
  const attempt = async (success: string, work: () => Promise<unknown>): Promise<boolean> => {
    try {
      await work()
    } catch (error) {
      console.error(error)
      notify.error(`${t('tasks.error')}: ${failureText(error)}`)
      return false
    }
    notify.success(success)
    await renew()
    return true
  }
  const write = async ({ photos, ...answer }: Answer, kept: readonly ListedPhoto[]) => {
    const stored: StoredPhoto[] = []
    // Stored one after another, before the message is written: if one fails, the call below is not
    // made. The place ends up in the suffix, so three photos get _0, _1 and _2.
    for (const [place, photo] of photos.entries())
      stored.push(await storeTaskPhoto(`${organizationId}/${answer.task_id}/responses`, photo, `_${place}`))
    await fetchData(
      backendClient.call('write_task_response', {
        p_id: answer.id,
        p_task_id: answer.task_id,
        p_branch_id: answer.branch_id,
        p_response_type: answer.response_type,
        p_message: answer.message,
        p_kept: kept.map(({ id }) => id),
        p_photos: stored,
      }),
    )
  }
  /** What stays behind is in nobody's way and goes with the task. */
  const removeFiles = (photos: readonly ListedPhoto[]) =>
    removeStorageFiles(
      TASK_PHOTOS,
      photos.map(({ file_path }) => file_path),
    ).catch(console.error)

  return {
    addResponse: (answer: Answer) => attempt(t('tasks.responseAdded'), () => write(answer, [])),
    updateResponse: (former: TaskResponse, answer: Answer, kept: readonly ListedPhoto[]) =>
      attempt(t('tasks.responseUpdated'), async () => {
        // The write has to come first. Were the files removed before it and the write failed, the
        // message would still list photos whose files are gone.
        await write(answer, kept)
        await removeFiles(former.attachments.filter((photo) => !kept.includes(photo)))
      }),
    deleteResponse: ({ id, attachments }: TaskResponse) =>
      attempt(t('tasks.responseDeleted'), async () => {
        // The files are touched only after this call has succeeded. A failure to remove them is
        // merely logged, so the deletion still counts as done.
        await fetchData(backendClient.from('task_responses').delete().eq('id', id).select(['id']).single())
        await removeFiles(attachments)
      }),
  }
}
