/*
 * Fetches one page of an organization's tasks and caches it per organization, page, search and
 * branch. While another page or filter loads, the previous rows stay as placeholder data, so
 * callers that need the right rows must check isPlaceholderData.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

export const TASKS_PAGE_SIZE = 50

type Shown = { isArchived: boolean; page: number; search: string; branchId: string | null }

/**
 * Page numbers start at 1: page 3 skips 100 rows. A blank search is sent as null.
 */
async function fetchTaskListPage(organizationId: string, { isArchived, page, search, branchId }: Shown) {
  const tasks = await fetchRows(
    backendClient.call('get_organization_tasks_paginated', {
      p_organization_id: organizationId,
      p_limit: TASKS_PAGE_SIZE,
      p_offset: (page - 1) * TASKS_PAGE_SIZE,
      p_search: search.trim() || null,
      p_is_archived: isArchived,
      p_branch_id: branchId,
    }),
  )
  // The total comes with the rows, so a page without rows gives 0.
  return { tasks, totalCount: tasks[0]?.total_count ?? 0 }
}

export type TaskListRow = Awaited<ReturnType<typeof fetchTaskListPage>>['tasks'][number]

/** A page of the open tasks or of the finished ones. */
export function useTaskList(shown: Shown) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['tasks-paginated', organizationId, shown],
    queryFn: () => fetchTaskListPage(organizationId!, shown),
    enabled: Boolean(organizationId),
    placeholderData: keepPreviousData,
    staleTime: 60_000,
  })
}
