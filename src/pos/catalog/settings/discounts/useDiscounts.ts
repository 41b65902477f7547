import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import type { Entries } from '../entries/useEntryChanges'

export const discountEntries = { table: 'pos_discounts', list: ['pos-discounts'] } satisfies Entries

export const useDiscounts = (branchId: string) =>
  useQuery({
    queryKey: ['pos-discounts', branchId],
    queryFn: () =>
      fetchRows(
        backendClient.from('pos_discounts').select().eq('branch_id', branchId).order('display_order').order('name'),
      ),
    enabled: branchId !== '',
    staleTime: 5 * 60_000,
  })
