/*
 * Reads and erases what the backend holds about one membership: the member with the guest's
 * contact details, the cards, the stamps and the taken rewards. Every function takes the
 * membership id, and each query keeps its answer under its own key with that id, so the parts of
 * the profile load and fail apart from each other.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'

/** Null when nobody has this membership. */
export const useMember = (id: string) =>
  useQuery({
    queryKey: ['loyalty-membership-detail', id],
    queryFn: () =>
      fetchData(
        backendClient
          .from('loyalty_memberships')
          .select(['*', { loyalty_customers: ['full_name', 'phone', 'email'] }])
          .eq('id', id)
          .maybeSingle(),
      ),
  })

/** With the cards and, in no other programme, all that is known of the guest. */
export const eraseMember = (id: string) => fetchData(backendClient.from('loyalty_memberships').delete().eq('id', id))

export const useCards = (id: string) =>
  useQuery({
    queryKey: ['loyalty-cards', id],
    // Newest first, which Profile relies on to find the latest active card. The id settles the
    // order of cards made at the same moment, so rows do not swap places between two reads.
    queryFn: () =>
      fetchRows(
        backendClient.from('loyalty_cards').select().eq('membership_id', id).order('created_at', 'desc').order('id'),
      ),
  })

/**
 * Stands apart from its hook so that Stamp can be derived from what it returns.
 */
const readStamps = (id: string) =>
  fetchRows(
    backendClient
      .from('loyalty_stamps')
      .select(['id', 'source', 'stamped_at', { pos_orders: ['order_number', 'total_amount'] }, { branches: ['name'] }])
      .eq('membership_id', id)
      .order('stamped_at', 'desc')
      .order('id'),
  )
/**
 * Follows the select above: a column added there appears here by itself.
 */
export type Stamp = Awaited<ReturnType<typeof readStamps>>[number]

export const useStamps = (id: string) => useQuery({ queryKey: ['loyalty-stamps', id], queryFn: () => readStamps(id) })

export const useRedemptions = (id: string) =>
  useQuery({
    queryKey: ['loyalty-redemptions', id],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('loyalty_redemptions')
          .select(['id', 'code', 'status', 'redeemed_at', { loyalty_rewards: ['name'] }])
          .eq('membership_id', id)
          .order('redeemed_at', 'desc')
          .order('id'),
      ),
  })
