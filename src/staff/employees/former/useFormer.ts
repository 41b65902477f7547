/*
 * Reads people who have left an organisation through backend procedures: a searchable, paged list,
 * and one person's record with two actions on it. Both reads carry the organisation in their cache
 * key. Blanking reads the open record again, while erasing only marks the cached lists stale.
 */
import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { useOrganization } from '@/core/organisation'
import { fetchData, fetchRows } from '@/core/queries'
import type { EmployeeHere } from '../documents/kinds'

export const FORMER = '/dashboard/employees/former'
export const FORMER_PAGE_SIZE = 20

export type FormerRow = Procedures['get_former_employees']['rows']['row']
export type FormerEmployee = Procedures['get_former_employee']['rows']['row']

/** Who has left the company, the last first. */
export function useFormerEmployees(search: string, page: number) {
  const { currentOrganization, isAdministrator } = useOrganization()
  // Pages count from 1, so page 3 skips (3 - 1) * 20 = 40 rows. The rows shown before stay as a
  // placeholder while another page or search loads.
  return useQuery({
    queryKey: ['former-employees', currentOrganization?.id, search, page],
    queryFn: () =>
      fetchRows(
        backendClient.call('get_former_employees', {
          p_organization_id: currentOrganization!.id,
          p_search: search.trim() || null,
          p_limit: FORMER_PAGE_SIZE,
          p_offset: (page - 1) * FORMER_PAGE_SIZE,
        }),
      ),
    enabled: Boolean(currentOrganization) && isAdministrator,
    placeholderData: keepPreviousData,
  })
}

export function useFormerEmployee({ userId, organizationId }: EmployeeHere) {
  const cache = useQueryClient()
  const person = { p_user_id: userId, p_organization_id: organizationId }
  const found = useQuery({
    queryKey: ['former-employee', organizationId, userId],
    queryFn: async () => (await fetchRows(backendClient.call('get_former_employee', person)))[0]!,
    // identity numbers stay no longer than the page that shows them
    gcTime: 0,
  })
  return {
    found,
    blank: async () => {
      await fetchData(backendClient.call('blank_former_employee', person))
      await found.refetch()
    },
    erase: async () => {
      await fetchData(backendClient.call('erase_former_employee', person))
      // This key is a prefix of the list's key, so it reaches the cached lists of all searches and
      // pages.
      void cache.invalidateQueries({ queryKey: ['former-employees'] })
    },
  }
}
