/*
 * Reads, through React Query, what a partner's page lists and what a partner manager may do. The
 * first hook loads referrals, commissions and payouts side by side and hands them over as one
 * object, so the three arrive, fail and refresh together under one key per partner. The second
 * gets a single row of access flags for the user.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchAllPages, fetchRows } from '@/core/queries'

/** The partner's customers, what they have brought him, and what he was paid. */
export const usePartnerLists = (partnerId: string) =>
  useQuery({
    queryKey: ['partner-lists', partnerId],
    queryFn: async () => {
      // Each list sorts by its date first and by id last. Rows with the same timestamp thus keep
      // one order across page requests; without the id a row could show up on two pages or on
      // none.
      const [referrals, commissions, payouts] = await Promise.all([
        fetchAllPages((from, to) =>
          backendClient
            .from('partner_referrals')
            .select(['id', 'customer_email', 'customer_name', 'status', 'referred_at'])
            .eq('partner_id', partnerId)
            .order('referred_at', 'desc')
            .order('id')
            .range(from, to),
        ),
        fetchAllPages((from, to) =>
          backendClient
            .from('partner_commissions')
            .select(['id', 'period_start', 'subscription_amount', 'commission_percent', 'commission_amount', 'status'])
            .eq('partner_id', partnerId)
            .order('created_at', 'desc')
            .order('id')
            .range(from, to),
        ),
        fetchAllPages((from, to) =>
          backendClient
            .from('partner_payouts')
            .select(['id', 'paid_at', 'amount', 'payout_method', 'notes'])
            .eq('partner_id', partnerId)
            .order('paid_at', 'desc')
            .order('id')
            .range(from, to),
        ),
      ])
      return { referrals, commissions, payouts }
    },
  })

export type PartnerLists = NonNullable<ReturnType<typeof usePartnerLists>['data']>

/** Whether the user is one of the partners who manage the others, and whether he owes the code for it. */
export const usePartnerAdminAccess = (userId: string | undefined) =>
  useQuery({
    queryKey: ['partner-admin-access', userId],
    // The id is not sent: it only keys the cache and holds the query back until a user is known.
    // The answer is expected to have a row, and the first one is used.
    queryFn: async () => (await fetchRows(backendClient.call('get_partner_admin_access', {})))[0]!,
    enabled: userId !== undefined,
  })
