/*
 * Writes a task through a single save_task call, and adds or removes its photos one at a time. A
 * new task has to be saved before addPhoto, which files each photo under the task's id.
 */
import { useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { removeStorageFiles } from '@/core/files'
import { useOrganization } from '@/core/organisation'
import { fetchData } from '@/core/queries'
import { changesOf } from '@/core/ui'
import { storeTaskPhoto, TASK_PHOTOS } from '../records/photos/taskPhotos'
import type { ListedPhoto } from '../records/photos/TaskPhotos'
import { useRenewTasks } from '../records/useTaskWrites'
import { type Entered, recordOf } from './taskForm'

/**
 * Merged into the schema's own interface, so that save_task accepts a task with only some of its
 * columns.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    'save_task.p_task': Partial<Row<'tasks'>>
  }
}

/** Writes a task with its branches, calendars and photos; each throws what went wrong. */
export function useSaveTask() {
  const client = useQueryClient()
  const organizationId = useOrganization().currentOrganization?.id
  const renew = useRenewTasks()
  return {
    /** `before` is what a saved task held: only what differs is written. The id is chosen before. */
    saveTask: async (id: string, entry: Entered, before: Entered | null) => {
      if (!organizationId) throw new Error('Brak organizacji')
      const { assignment_type } = entry
      const isSingle = assignment_type === 'single'
      const lists = changesOf<Pick<Entered, 'branch_ids' | 'calendar_ids'>>(before ?? {}, entry)
      // Both sides pass through recordOf first, so the comparison is between columns as they are
      // stored. The organisation and the assignment type are written only with a new task.
      const record = before
        ? changesOf(recordOf(before), recordOf(entry))
        : { organization_id: organizationId, assignment_type, ...recordOf(entry) }
      // A list goes as null when it is unchanged or does not fit the assignment type. An empty
      // array is truthy and is sent as it is, so unticking the last calendar differs from leaving
      // the calendars alone.
      await fetchData(
        backendClient.call('save_task', {
          p_task: { id, ...record },
          p_branch_ids: (!isSingle && lists.branch_ids) || null,
          p_calendar_ids: (isSingle && lists.calendar_ids) || null,
        }),
      )
      void renew()
    },
    addPhoto: async (task_id: string, photo: File) => {
      // The file goes first: if storing it fails, no row is left that points to nothing.
      const stored = await storeTaskPhoto(`${organizationId}/${task_id}`, photo)
      await fetchData(backendClient.from('task_attachments').insert({ ...stored, task_id }))
    },
    removePhoto: async ({ id, file_path }: ListedPhoto) => {
      // The row goes before the file, so a failure here leaves the photo whole. A file that cannot
      // be removed afterwards is only logged, as the task no longer lists it.
      await fetchData(backendClient.from('task_attachments').delete().eq('id', id).select(['id']).single())
      await removeStorageFiles(TASK_PHOTOS, [file_path]).catch(console.error)
      // The key without an id matches every saved task in the cache.
      await client.invalidateQueries({ queryKey: ['saved-task'] })
      void renew()
    },
  }
}
