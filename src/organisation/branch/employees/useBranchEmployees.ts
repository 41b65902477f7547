/*
 * Reads the people assigned to a branch through the employee_branches table, page by page, and
 * returns each person once, sorted by name.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { fetchAllPages } from '@/core/queries'

export type BranchEmployee = Pick<
  Row<'profiles'>,
  'id' | 'full_name' | 'email' | 'phone' | 'position' | 'employment_status'
>

async function readEmployees(branchId: string, organizationId: string): Promise<BranchEmployee[]> {
  // Ordering by id keeps the pages consistent: without a fixed order a row could turn up on two
  // pages or on none.
  const rows = await fetchAllPages((from, to) =>
    backendClient
      .from('employee_branches')
      .select([{ profiles: ['id', 'full_name', 'email', 'phone', 'position', 'employment_status'] }])
      .eq('branch_id', branchId)
      .eq('organization_id', organizationId)
      .order('id')
      .range(from, to),
  )
  // Keying by profile id folds repeated assignments of one person into a single entry; rows
  // without a profile are dropped.
  const employees = new Map(rows.flatMap(({ profiles }) => (profiles ? [[profiles.id, profiles]] : [])))
  // Polish collation puts "Łucja" after "Lena" and before "Maria".
  return [...employees.values()].toSorted((one, other) =>
    (one.full_name ?? '').localeCompare(other.full_name ?? '', 'pl'),
  )
}

/** Who works in the branch, by name. People are assigned on their own page. */
export const useBranchEmployees = (branchId: string | undefined, organizationId: string | undefined) =>
  useQuery({
    queryKey: ['branch_employees', branchId, organizationId],
    queryFn: () => readEmployees(branchId!, organizationId!),
    enabled: Boolean(branchId && organizationId),
    staleTime: 2 * 60_000,
  })
