/*
 * Reads the active tables of one branch for choosing where a booking sits. The query waits until
 * organization and branch are known, and the hook hands out its bare data, which is undefined
 * until a first answer has come.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

export type BookableTable = Pick<Row<'pos_tables'>, 'id' | 'table_number' | 'name' | 'seats'>

/** The tables in use of all rooms of the branch, as people count: 2 before 10. */
export function useBookableTables(branchId: string) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['pos-tables', organizationId, branchId, 'bookable'],
    queryFn: async (): Promise<BookableTable[]> => {
      // The "!" below holds because the query is not enabled without an organization.
      const tables = await fetchRows(
        backendClient
          .from('pos_tables')
          .select(['id', 'table_number', 'name', 'seats'])
          .eq('organization_id', organizationId!)
          .eq('branch_id', branchId)
          .eq('is_active', true),
      )
      // Table numbers are text, so without the numeric option "10" would come before "2".
      return tables.toSorted((one, other) =>
        one.table_number.localeCompare(other.table_number, 'pl', { numeric: true }),
      )
    },
    enabled: Boolean(organizationId && branchId),
    staleTime: 60_000,
  }).data
}
