/*
 * Loads one task for its page, and the state of each of its branches, as two separate queries.
 * Both are bound to the current organization and wait until it is known. The exported types are
 * derived from what the loaders return, so a change to a query shows up wherever its result is
 * used.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchData, fetchRows } from '@/core/queries'

const person = ['full_name', 'email'] as const

const loadTask = (id: string, organizationId: string) =>
  fetchData(
    backendClient
      .from('tasks')
      .select([
        '*',
        { branches: ['name'] },
        { 'worker:assigned_to': person },
        { 'creator:created_by': person },
        { contractor_names: ['company_name', 'nip'] },
        { task_calendars: ['name', 'color'] },
        { task_attachments: ['id', 'file_name', 'file_path', 'file_size', 'mime_type', 'created_at'] },
      ])
      .eq('id', id)
      .eq('organization_id', organizationId)
      .single(),
  )
export type ShownTask = Awaited<ReturnType<typeof loadTask>>

/** A task with all that its page names. */
export function useTask(id: string | undefined) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['task', id, organizationId],
    // The exclamation marks hold because enabled keeps the query from running until both ids are
    // there.
    queryFn: () => loadTask(id!, organizationId!),
    enabled: Boolean(id && organizationId),
  })
}

/** How far each branch of a task is. */
export function useTaskBranchStatuses(taskId: string) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['task-branch-statuses', taskId],
    queryFn: () =>
      fetchRows(
        backendClient.call('get_task_branch_statuses', { p_task_id: taskId, p_organization_id: organizationId! }),
      ),
    enabled: Boolean(organizationId),
    staleTime: 30_000,
  })
}
/**
 * One row of the list; NonNullable takes away the undefined that data has before the first load.
 */
export type TaskBranchStatus = NonNullable<ReturnType<typeof useTaskBranchStatuses>['data']>[number]
