import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import { useBranchEmployees } from '@/staff/worktime'

/** Who may be given a task of the branch: whoever works there, then administrators who work in no branch. */
export function useAssignees(branchId: string | null) {
  const { data: working } = useBranchEmployees(branchId)
  const { data: others = [] } = useQuery({
    queryKey: ['administrators-without-branch', branchId],
    queryFn: () => fetchRows(backendClient.call('get_administrators_without_branch', { p_branch_id: branchId })),
    enabled: Boolean(branchId),
  })
  const people = [
    ...(working ?? []),
    ...others.map(({ user_id, full_name, email }) => ({ id: user_id, name: full_name, email })),
  ]
  return { working, people: people.map(({ id, name, email }) => ({ value: id, label: name || (email ?? '') })) }
}
