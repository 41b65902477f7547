/*
 * Reads the rewards of one programme, newest first, and keeps them in the query cache under the
 * programme's id.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { fetchRows } from '@/core/queries'

export type Reward = Row<'loyalty_rewards'>

export const useLoyaltyRewards = (programId: string) =>
  useQuery({
    queryKey: ['loyalty-rewards', programId],
    // Rewards with the same created_at are ordered by id, so that the list does not change its
    // order between two reads.
    queryFn: () =>
      fetchRows(
        backendClient
          .from('loyalty_rewards')
          .select()
          .eq('program_id', programId)
          .order('created_at', 'desc')
          .order('id'),
      ),
    staleTime: 60_000,
  })
