/*
 * Reads the numbers of a branch's tables into a map by table id, undefined until they are loaded.
 * They count as fresh for five minutes, so a renumbered table may keep its old number meanwhile.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'

/** By the tables' ids; read once a guest has ordered. */
export const useTableNumbers = (branchId: string, isNeeded: boolean) =>
  useQuery({
    queryKey: ['qr-table-numbers', branchId],
    queryFn: async () => {
      const tables = await fetchRows(
        backendClient.from('pos_tables').select(['id', 'table_number']).eq('branch_id', branchId),
      )
      return new Map(tables.map(({ id, table_number }) => [id, table_number]))
    },
    enabled: isNeeded,
    staleTime: 5 * 60_000,
  }).data
