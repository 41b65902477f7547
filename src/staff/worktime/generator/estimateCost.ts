/*
 * Prices planned hours by the employees' contracts. estimateCost picks the day that decides, reads
 * the contracts running on it and hands them with the minutes to costOf, which sums hourly pay and
 * monthly salaries apart. Salaries enter whole, whatever the number of hours planned.
 */
import { backendClient } from '@/core/client/backendClient'
import { getPolishToday } from '@/core/dates'

interface Contract {
  user_id: string
  payment_type: 'monthly' | 'hourly'
  salary_amount: number | null
  /** The highest first. */
  contract_hourly_rates: { hourly_rate: number; is_active: boolean }[]
}

/** Pay by the hour counts by the lowest rate in use. */
export function costOf(contracts: readonly Contract[], minutesOf: ReadonlyMap<string, number>) {
  const cost = { variableCost: 0, hourlyCount: 0, fixedCost: 0, monthlyCount: 0, missingRate: 0 }
  for (const { user_id, payment_type, salary_amount, contract_hourly_rates: rates } of contracts) {
    if (payment_type === 'monthly') {
      cost.monthlyCount++
      cost.fixedCost += salary_amount ?? 0
      continue
    }
    cost.hourlyCount++
    // With rates 40 and 35 active and 30 not, findLast gives 35, so 390 minutes cost 6.5 × 35 =
    // 227.5. If none is active, the first one is used.
    const rate = rates.findLast(({ is_active }) => is_active) ?? rates[0]
    if (rate) cost.variableCost += ((minutesOf.get(user_id) ?? 0) / 60) * rate.hourly_rate
    else cost.missingRate++
  }
  return cost
}

/** What the planned hours cost by the contracts then in force; null for who may not see them. */
export async function estimateCost(
  organizationId: string,
  working: readonly { user_id: string; plannedMinutes: number }[],
  from: string,
) {
  const today = getPolishToday()
  // A plan that starts in the past is priced by today's contracts, one that starts later by those
  // of its first day.
  const day = from > today ? from : today
  const { data } = await backendClient
    .from('employee_contracts')
    .select([
      'user_id',
      'payment_type',
      'salary_amount',
      'start_date',
      'end_date',
      { contract_hourly_rates: ['hourly_rate', 'is_active'] },
    ])
    .eq('organization_id', organizationId)
    .in(
      'user_id',
      working.map(({ user_id }) => user_id),
    )
    .lte('start_date', day)
    .nested('contract_hourly_rates', (rate) => rate.order('hourly_rate', 'desc'))
  const inForce = data?.filter(({ end_date }) => end_date === null || end_date >= day)
  if (!inForce?.length) return null
  return costOf(inForce, new Map(working.map(({ user_id, plannedMinutes }) => [user_id, plannedMinutes])))
}
