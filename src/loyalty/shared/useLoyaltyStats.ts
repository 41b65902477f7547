/*
 * Fetches a programme's headline counts and turns the nullable, snake_case answer into plain
 * numbers for callers. The procedure's result type is declared here and merged into the client's
 * schema.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'

declare module '@/core/client/schema' {
  interface Shapes {
    loyalty_get_admin_stats: Partial<
      Record<'total_customers' | 'new_this_week' | 'total_redemptions' | 'stamps_this_week', number | null>
    > | null
  }
}

/** A points programme counts the week's points in place of its stamps. */
export const useLoyaltyStats = (programId: string) =>
  useQuery({
    queryKey: ['loyalty-stats', programId],
    queryFn: async () => {
      const counted = await fetchData(backendClient.call('loyalty_get_admin_stats', { p_program_id: programId }))
      // A null answer, an absent field and a null field all become 0.
      return {
        totalCustomers: counted?.total_customers ?? 0,
        newThisWeek: counted?.new_this_week ?? 0,
        totalRedemptions: counted?.total_redemptions ?? 0,
        stampsThisWeek: counted?.stamps_this_week ?? 0,
      }
    },
    staleTime: 5 * 60_000,
  })
