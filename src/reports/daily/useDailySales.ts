import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { getPolishToday } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'
import type { DaySales } from './branchDays'
import { comparedDays } from './comparedDays'

const MINUTE = 60_000

/** Today is read again every minute, a day that is over only when somebody comes back to it. */
const freshness = (isRunning: boolean) =>
  isRunning ? { staleTime: MINUTE, refetchInterval: MINUTE } : { staleTime: 5 * MINUTE }

/** What each branch sold on a day, what the goods cost, and what it sold on that date in the two years before. */
export function useDailySales(day: string, branchIds: readonly string[]) {
  const organizationId = useOrganization().currentOrganization?.id
  const scope = [organizationId, day, branchIds.join(',')]
  const enabled = Boolean(organizationId) && branchIds.length > 0
  const now = freshness(day === getPolishToday())
  const soldOn = (days: string[]) =>
    fetchRows(backendClient.call('get_daily_sales', { p_organization_id: organizationId!, p_days: days }))
  const sales = useQuery({ queryKey: ['pos-day-orders', ...scope], queryFn: () => soldOn([day]), enabled, ...now })
  const costs = useQuery({
    queryKey: ['pos-day-costs', ...scope],
    queryFn: () => fetchRows(backendClient.call('get_daily_costs', { p_organization_id: organizationId!, p_day: day })),
    enabled,
    ...now,
  })
  const earlier = useQuery({
    queryKey: ['pos-daily-yoy-all-branches', ...scope],
    queryFn: () => soldOn(comparedDays(day)),
    enabled,
    staleTime: 10 * MINUTE,
  })
  return { sales, costs, earlier }
}

/** What a branch sold in each hour, by the hour. */
export const useHourlySales = (branchId: string | undefined, day: string) =>
  useQuery({
    queryKey: ['pos-day-hours', branchId, day],
    queryFn: async () => {
      const hours = await fetchRows(backendClient.call('get_hourly_sales', { p_branch_id: branchId!, p_day: day }))
      return Object.fromEntries(hours.map(({ hour, total_amount }) => [hour, total_amount]))
    },
    enabled: Boolean(branchId),
    ...freshness(day === getPolishToday()),
  })

export type EarlierSales = ReturnType<typeof useDailySales>['earlier']

export const soldBy = (sold: readonly DaySales[], branchId: string, day: string): number =>
  sold.find((one) => one.branch_id === branchId && one.day === day)?.total_amount ?? 0
