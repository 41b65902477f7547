import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

async function loadBranchEmployees(branchId: string) {
  const rows = await fetchRows(backendClient.call('get_branch_employees_secure', { p_branch_id: branchId }))
  return rows
    .map(({ user_id: id, full_name: name, ...row }) => ({ id, name, ...row }))
    .toSorted((one, other) => (one.name ?? '').localeCompare(other.name ?? '', 'pl'))
}

export type BranchEmployee = Awaited<ReturnType<typeof loadBranchEmployees>>[number]

/** Who works in a branch, by name; the backend says who that is for the caller. */
export function useBranchEmployees(branchId: string | null) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['branch-employees', organizationId, branchId],
    queryFn: () => loadBranchEmployees(branchId!),
    enabled: Boolean(organizationId && branchId),
    staleTime: 2 * 60_000,
  })
}

/** Whom the form of an entry offers: who works in the branch, and whose entry it is, also when he has left. */
export function useOfferedEmployees(
  branchId: string | null,
  entry?: { user_id: string; profiles: { full_name: string | null } | null },
) {
  const { data: working } = useBranchEmployees(branchId)
  const isListed = !entry || working?.some(({ id }) => id === entry.user_id)
  return {
    working,
    employees: [
      ...(working ?? []),
      ...(isListed ? [] : [{ id: entry.user_id, name: entry.profiles?.full_name ?? null }]),
    ],
  }
}
