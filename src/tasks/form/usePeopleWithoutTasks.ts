import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'

/** Who works in a branch but may not open tasks; right after the right was given, the form must know of it. */
export const usePeopleWithoutTasks = (branchId: string | null) =>
  useQuery({
    queryKey: ['people-without-tasks', branchId],
    queryFn: () => fetchRows(backendClient.call('get_people_without_tasks', { p_branch_id: branchId })),
    enabled: Boolean(branchId),
    staleTime: 0,
    select: (rows) => rows.map(({ user_id }) => user_id),
  }).data
