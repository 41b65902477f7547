/*
 * Loads a page of employees and the branches offered as a filter, both through cached queries that
 * wait until the permissions are known. The list query turns the address's values into backend
 * arguments and reshapes the rows for the table. The branch query picks its source by how far the
 * user may see.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { useAuth } from '@/auth'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { fetchRows } from '@/core/queries'
import { loadOrganizationBranches } from '../profile/employment/useOrganizationBranches'
import type { Shown } from './useListAddress'

export const EMPLOYEES_PAGE_SIZE = 20

/**
 * Merges into the schema's Shapes interface, so that the branches column of this procedure is
 * typed as a list of names.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    'get_organization_employees_paginated.branches': { name: string }[]
  }
}

export interface EmployeeListRow {
  id: string
  email: string | null
  full_name: string | null
  phone: string | null
  position: string | null
  employment_status: string
  avatar_url: string | null
  branches: { name: string }[]
}

/**
 * The branch comes out of the address, where any text can stand. Only text in the form of a UUID
 * of version 1 to 5 is sent on; 'all' or a mangled id becomes null.
 */
const isId = (text: string) => /^[\da-f]{8}-[\da-f]{4}-[1-5][\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/i.test(text)

/** Who is listed is the backend's word: it knows how far the caller's rights reach. */
async function loadEmployeesPage(organizationId: string, { search, status, branch, page }: Shown) {
  const rows = await fetchRows(
    backendClient.call('get_organization_employees_paginated', {
      p_organization_id: organizationId,
      p_limit: EMPLOYEES_PAGE_SIZE,
      p_offset: (page - 1) * EMPLOYEES_PAGE_SIZE,
      p_search: search.trim() || null,
      p_status: status === 'all' ? null : status,
      p_branch_id: isId(branch) ? branch : null,
    }),
  )
  // The total comes with the rows, so it is read from the first one and is 0 when the page is
  // empty. It is taken out of each row because the table has no use for it.
  return {
    employees: rows.map(({ employee_id, job_position, total_count: _total, ...row }): EmployeeListRow => ({
      ...row,
      id: employee_id,
      position: job_position,
    })),
    total: rows[0]?.total_count ?? 0,
  }
}

export function useEmployees(shown: Shown) {
  const { currentOrganization } = useOrganization()
  const { loading } = usePermissions()
  const { search, status, branch, page } = shown
  return useQuery({
    queryKey: ['employees-paginated', currentOrganization?.id, page, search, status, branch],
    queryFn: () => loadEmployeesPage(currentOrganization!.id, shown),
    enabled: Boolean(currentOrganization) && !loading,
    placeholderData: keepPreviousData,
    staleTime: 60_000,
  })
}

/** The branches by which the user may narrow the list. */
async function loadBranchFilterOptions(organizationId: string, userId: string, isLimited: boolean) {
  if (!isLimited) return loadOrganizationBranches(organizationId)
  const assigned = await fetchRows(
    backendClient
      .from('employee_branches')
      .select([{ branches: ['id', 'name', 'display_order'] }])
      .eq('user_id', userId)
      .eq('organization_id', organizationId),
  )
  // toSorted returns a new array, and a branch without a display order sorts as 0.
  return assigned
    .flatMap(({ branches }) => branches ?? [])
    .toSorted((one, other) => (one.display_order ?? 0) - (other.display_order ?? 0))
}

export function useBranchFilter() {
  const userId = useAuth().user?.id
  const { currentOrganization } = useOrganization()
  const { loading, getEmployeeVisibilityScope } = usePermissions()
  const scope = getEmployeeVisibilityScope('employees')
  const { data } = useQuery({
    queryKey: ['branches-list', currentOrganization?.id, userId, loading],
    // Both assertions hold because the query is enabled only with an organisation and a user. With
    // the scope 'own' it does not run, and the filter gets an empty list.
    queryFn: () => loadBranchFilterOptions(currentOrganization!.id, userId!, scope === 'branch'),
    enabled: Boolean(currentOrganization && userId) && !loading && scope !== 'own',
    staleTime: 5 * 60_000,
  })
  return { isOwnOnly: scope === 'own', branches: data ?? [] }
}
