/*
 * Reads discounts at two levels: sums per employee and branch for a period, and the single bills
 * behind one such sum. A row of the first reading supplies the branch and user for the second.
 * Both are cached by what they were asked for and count as fresh for a minute.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { momentsOf, type Period } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { fetchAllPages, fetchRows } from '@/core/queries'

const FRESH_MS = 60_000

/** What each employee took off in each branch. */
export function useDiscounts({ from, to }: Period, branchIds: readonly string[]) {
  // Unknown until the organisation has loaded; the query waits for it, which is why the call below
  // can assert that it is there.
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['discount-report', organizationId, from, to, branchIds.join(',')],
    queryFn: () =>
      fetchRows(
        backendClient.call('sum_discounts', { p_organization_id: organizationId!, p_date_from: from, p_date_to: to }),
      ),
    enabled: Boolean(organizationId) && branchIds.length > 0,
    staleTime: FRESH_MS,
  })
}
export type GivenDiscounts = NonNullable<ReturnType<typeof useDiscounts>['data']>[number]

const PAGE = 200

const readOrders = ({ from, to }: Period, branchId: string, userId: string | null) => {
  // Bills carry a moment, not a day, so the two days are turned into the first and last moment to
  // compare with.
  const { start, end } = momentsOf(from, to)
  return fetchAllPages((first, last) => {
    const discounted = backendClient
      .from('pos_orders')
      .select([
        'id',
        'order_number',
        'created_at',
        'subtotal',
        'total_amount',
        'discount_amount',
        'discount_name',
        'discount_type',
        'discount_value',
        'discount_note',
        { pos_order_items: ['id', 'product_name', 'variant_name', 'quantity', 'total_price'] },
      ])
      .eq('branch_id', branchId)
      .gt('discount_amount', 0)
      .in('status', ['completed', 'paid'])
      .eq('is_voided', false)
      .gte('created_at', start)
      .lte('created_at', end)
    // In SQL nothing equals null, so bills without a creator need their own test. The id as second
    // sort key settles bills made at the same moment; without a fixed order, a bill could be
    // repeated or skipped between pages.
    return (userId ? discounted.eq('created_by', userId) : discounted.is('created_by', null))
      .nested('pos_order_items', (item) => item.order('id'))
      .order('created_at', 'desc')
      .order('id', 'desc')
      .range(first, last)
  }, PAGE)
}
export type DiscountedOrder = Awaited<ReturnType<typeof readOrders>>[number]

/** The bills behind what somebody took off. */
export const useDiscountedOrders = (period: Period, { branch_id, user_id }: GivenDiscounts) =>
  useQuery({
    queryKey: ['discount-report-orders', branch_id, user_id, period.from, period.to],
    queryFn: () => readOrders(period, branch_id, user_id),
    staleTime: FRESH_MS,
  })
