import { useQuery } from '@tanstack/react-query'
import { useEffect } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { useKnownTable } from '@/pos/floor'
import { sale, useSale } from '../cart/state'
import { useTill } from '../screen/TillProvider'

/** The bill is headed by the table that it is for. Without it the sale goes on all the same. */
export function useServedTable(): void {
  const { organizationId, branchId } = useTill()
  const tableId = useSale((state) => state.tableId)
  const known = useKnownTable(branchId, tableId)
  const { data: table = known } = useQuery({
    queryKey: ['pos-served-table', organizationId, tableId],
    queryFn: async () => {
      try {
        return await fetchData(
          backendClient
            .from('pos_tables')
            .select(['id', 'table_number', 'name', 'seats'])
            .eq('id', tableId!)
            .eq('organization_id', organizationId)
            .single(),
        )
      } catch (error) {
        console.warn('Could not fetch table:', error)
        throw error
      }
    },
    enabled: Boolean(organizationId && tableId),
    staleTime: Infinity,
  })
  useEffect(() => {
    // a reload without a network keeps the name that the sale was left with
    if (!tableId) sale.set({ tableInfo: null })
    else if (table) sale.set({ tableInfo: table })
  }, [tableId, table])
}
