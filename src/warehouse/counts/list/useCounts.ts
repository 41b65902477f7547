/*
 * Reads the counts of a branch, newest first, and how many items of one count have a quantity. The
 * list can fall back on what is kept on the device, while the progress comes from the backend
 * alone. Both are read again at each mount.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { useOrganization } from '@/core/organisation'
import { fetchData, fetchRows } from '@/core/queries'
import { orKept } from '../count/useCount'
import { readKeptCounts } from '../unsent/database'

export function useCounts(branchId: string) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['inventory-counts', organizationId, branchId],
    // Because the network mode is "always", this runs without a connection too; otherwise the
    // query would pause and the kept counts would not be asked for.
    queryFn: () => {
      const read = fetchRows(
        backendClient
          .from('inventory_counts')
          .select()
          .eq('organization_id', organizationId!)
          .eq('branch_id', branchId)
          .order('created_at', 'desc'),
      )
      // the one that was last open here can be gone on with in a cellar
      return orKept<Row<'inventory_counts'>[]>(read, () => readKeptCounts(branchId))
    },
    networkMode: 'always',
    enabled: Boolean(organizationId && branchId),
    refetchOnMount: 'always',
  })
}

/** How far the count is that is under way. */
export const useCountStats = (countId: string) =>
  useQuery({
    queryKey: ['inventory-count-stats', countId],
    queryFn: async () => {
      // A function, so that each of the two questions begins with its own query. With 200 items,
      // 50 of them holding a quantity, the result is 200 and 50; a quantity of 0 is counted too,
      // as only null is left out.
      const items = () => backendClient.from('inventory_count_items').count().eq('count_id', countId)
      const [total, counted] = await Promise.all([fetchData(items()), fetchData(items().notNull('counted_quantity'))])
      return { total, counted }
    },
    refetchOnMount: 'always',
  })
