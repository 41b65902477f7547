/*
 * Reads the figures of the monthly page with React Query. useMonthlySales runs three queries side
 * by side, while useTopProducts needs an order count that comes from the months and so starts
 * after them. Each query waits until the organisation is known, which is what the `!` after its id
 * relies on.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { getPolishToday, lastDayOf, momentsOf } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'
import { yearsBefore } from '../daily/comparedDays'
import { piecesOf } from '../shared/piecesOf'

const MINUTE = 60_000

/** What each branch sold today, in each month of three years, and on the same days of last year. */
export function useMonthlySales(month: string, branchIds: readonly string[]) {
  const organizationId = useOrganization().currentOrganization?.id
  const day = getPolishToday()
  const isRunning = month === day.slice(0, 7)
  const between = (from: string, to: string) => {
    const { start, end } = momentsOf(from, to)
    return fetchRows(
      backendClient.call('get_partial_month_sales', {
        p_organization_id: organizationId!,
        p_start_date: start,
        p_end_date: end,
      }),
    )
  }
  // While the running month is shown this is read again every minute; for another month the
  // interval is false and the polling stops.
  const today = useQuery({
    queryKey: ['pos-reports', organizationId, month, branchIds.join(',')],
    // The day is asked for at each read, so a page left open past midnight goes on with the new
    // day.
    queryFn: () => between(getPolishToday(), getPolishToday()),
    enabled: Boolean(organizationId) && branchIds.length > 0,
    staleTime: MINUTE,
    refetchInterval: isRunning && MINUTE,
  })
  // The chosen month is not in the key, because one answer covers them all: on 2027-03-15 it
  // starts at 2025-01-01. Changing the month does not read it again.
  const months = useQuery({
    queryKey: ['pos-yearly-sales', organizationId],
    queryFn: () =>
      fetchRows(
        backendClient.call('get_monthly_sales_by_branch', {
          p_organization_id: organizationId!,
          p_start_date: momentsOf(`${yearsBefore(day, 2).slice(0, 4)}-01-01`, day).start,
        }),
      ),
    enabled: Boolean(organizationId) && branchIds.length > 0,
    staleTime: 5 * MINUTE,
  })
  // Runs for the running month only; a finished one is compared with a whole month out of months.
  const sameDays = useQuery({
    queryKey: ['pos-partial-lastyear', organizationId, month],
    queryFn: () => {
      const last = yearsBefore(day, 1)
      // On 2027-03-15 this reads 2026-03-01 to 2026-03-15, so a part of a month is held against an
      // equal part.
      return between(`${last.slice(0, 7)}-01`, last)
    },
    enabled: Boolean(organizationId) && isRunning,
    staleTime: 10 * MINUTE,
  })
  return { today, months, sameDays, isRunning }
}

const MOST_PRODUCTS = 10
/** as many as one answer has */
const ALL_PRODUCTS = 1000

interface SoldProduct {
  product_name: string
  quantity: number
  revenue: number
  revenue_net: number
}

/** What sold best in a month. A busy one is read in pieces, so that no till waits for it. */
export function useTopProducts(branchId: string | undefined, month: string, orderCount: number) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['pos-top-products', organizationId, month, branchId],
    queryFn: async () => {
      // The order count sets the number of pieces: for February, 100 orders make one and 16_001
      // make three.
      const pieces = piecesOf(`${month}-01`, lastDayOf(month), orderCount)
      const found = new Map<string, SoldProduct>()
      // Each piece is awaited before the next is asked for, so there is one request at a time.
      for (const { from, to } of pieces) {
        const { start, end } = momentsOf(from, to)
        // One piece needs only its first ten. With several, a product may be eleventh in each and
        // still belong to the month's ten, so each piece is asked for up to 1000.
        const sold = await fetchRows(
          backendClient.call('get_top_products_for_month', {
            p_organization_id: organizationId!,
            p_month_start: start,
            p_month_end: end,
            p_branch_id: branchId!,
            p_limit: pieces.length > 1 ? ALL_PRODUCTS : MOST_PRODUCTS,
          }),
        )
        // The pieces are added up by product name: 3 sold in one and 4 in the next make 7.
        for (const { product_name, quantity, revenue, revenue_net } of sold) {
          const known = found.get(product_name)
          found.set(product_name, {
            product_name,
            quantity: quantity + (known?.quantity ?? 0),
            revenue: revenue + (known?.revenue ?? 0),
            revenue_net: revenue_net + (known?.revenue_net ?? 0),
          })
        }
      }
      // Sorting has to wait until all pieces are added, since the order within one says little
      // about the month. It goes by gross revenue, not by quantity.
      return [...found.values()].sort((one, other) => other.revenue - one.revenue).slice(0, MOST_PRODUCTS)
    },
    enabled: Boolean(organizationId && branchId && orderCount > 0),
    staleTime: 5 * MINUTE,
  })
}
