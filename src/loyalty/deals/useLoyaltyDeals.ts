/*
 * Loads a program's deals joined with their usage counts, and offers the changes made straight
 * from the list. Deals and counts come from two requests, merged by the deal's id. Deleting and
 * switching pass on the key of this list and that of the rotation preview, which also depends on
 * deals.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { fetchData, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { useLoyaltyChange } from '../shared/useLoyaltyChange'

/**
 * Adds the result of this call to the shared schema types. It is checked only at compile time, so
 * it has to match what the backend returns.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    loyalty_get_deal_stats: Record<string, { count: number; total_discount: number }>
  }
}

export type Deal = Row<'loyalty_deals'>

export interface CountedDeal extends Deal {
  redemptions_count: number
  /** grosze */
  total_discount_amount: number
}

/** The programme's deals in their order, each with how often it was used. */
export const useLoyaltyDeals = (programId: string) =>
  useQuery({
    queryKey: ['loyalty-deals', programId],
    queryFn: async (): Promise<CountedDeal[]> => {
      const deals = await fetchRows(
        backendClient
          .from('loyalty_deals')
          .select()
          .eq('program_id', programId)
          .order('display_order')
          .order('created_at')
          .order('id'),
      )
      // Without deals there is nothing to count, so the second request is spared.
      if (deals.length === 0) return []
      // the list is worth showing without them
      const { data: counted } = await backendClient.call('loyalty_get_deal_stats', { p_program_id: programId })
      // The counts are keyed by deal id. A deal without an entry gets 0 for both numbers, and so
      // do all deals when the counts are missing.
      return deals.map((deal) => ({
        ...deal,
        redemptions_count: counted?.[deal.id]?.count ?? 0,
        total_discount_amount: counted?.[deal.id]?.total_discount ?? 0,
      }))
    },
    staleTime: 60_000,
  })

export function useDeleteDeal() {
  const { t } = useLanguage()
  return useLoyaltyChange(
    (id: string) => fetchData(backendClient.from('loyalty_deals').delete().eq('id', id)),
    ['loyalty-deals', 'loyalty-rotation-preview'],
    t('loyalty.deals.deleted'),
  )
}

/**
 * Writes only is_active, so the other columns of the deal stay as they are.
 */
export function useToggleDeal() {
  const { t } = useLanguage()
  return useLoyaltyChange(
    ({ id, is_active }: Pick<Deal, 'id' | 'is_active'>) =>
      fetchData(backendClient.from('loyalty_deals').update({ is_active }).eq('id', id)),
    ['loyalty-deals', 'loyalty-rotation-preview'],
    ({ is_active }) => t(is_active ? 'loyalty.deals.switchedOn' : 'loyalty.deals.switchedOff'),
  )
}
