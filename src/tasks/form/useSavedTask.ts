/*
 * Reads one task together with its branches, worker, calendars and attachments in a single
 * request. useSavedTask keeps the answer only while something uses it, since gcTime is 0, and
 * loadSavedTask reads past the cache. StoredTask follows from the selected columns, so changing
 * them changes the type everywhere.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'

const person = ['full_name', 'email'] as const

export const loadSavedTask = (id: string) =>
  fetchData(
    backendClient
      .from('tasks')
      .select([
        '*',
        { branches: ['name'] },
        { 'worker:assigned_to': person },
        { task_branch_assignments: ['branch_id', { branches: ['name'] }] },
        { task_calendar_assignments: ['calendar_id'] },
        { task_attachments: ['id', 'file_name', 'file_path', 'file_size', 'mime_type'] },
      ])
      .eq('id', id)
      .single(),
  )
export type StoredTask = Awaited<ReturnType<typeof loadSavedTask>>

/** A task as its form changes it, read anew each time. */
export const useSavedTask = (id: string, enabled: boolean) =>
  useQuery({ queryKey: ['saved-task', id], queryFn: () => loadSavedTask(id), enabled, gcTime: 0 })
