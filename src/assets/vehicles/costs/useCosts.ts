/*
 * Reads a vehicle's costs in two depths: sums by kind from a backend function, and the single
 * expenses of one kind in pages. Both query keys begin with 'vehicle-expenses' and the vehicle's
 * id, so invalidating that prefix reaches both.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import type { Days } from '@/core/ui'

export const PAGE_SIZE = 20

/** By kind, the kind of the newest cost first. */
export const useCosts = (vehicleId: string) =>
  useQuery({
    queryKey: ['vehicle-expenses', vehicleId],
    queryFn: () => fetchRows(backendClient.call('get_vehicle_costs', { p_vehicle_id: vehicleId })),
    staleTime: 60_000,
  })

type Kind = 'inne'

async function readCostsOf(vehicleId: string, kind: string, days: Days | null, page: number) {
  const all = backendClient
    .from('expenses')
    .select(['id', 'expense_date', 'invoice_number', 'description', 'amount_gross', { expense_items: ['description'] }])
    .eq('vehicle_id', vehicleId)
  // 'inne' also gathers the expenses with no type at all, which a plain comparison would leave out
  // because null equals nothing.
  const ofKind =
    kind === 'inne'
      ? all.or((expense) => expense.eq('expense_vehicle_type', 'inne').is('expense_vehicle_type', null))
      : all.eq('expense_vehicle_type', kind as Kind)
  const inDays = days ? ofKind.gte('expense_date', days.from).lte('expense_date', days.to) : ofKind
  // Several expenses may share a date, so the id settles their order and none slips between pages.
  // Both ends of the range count: page 2 reads rows 20 to 39.
  const { data, count, error } = await inDays
    .order('expense_date', 'desc')
    .order('id')
    .range((page - 1) * PAGE_SIZE, page * PAGE_SIZE - 1)
    .count()
  if (error) throw error
  return { expenses: data, total: count }
}

export const useCostsOf = (vehicleId: string, kind: string, days: Days | null, page: number) =>
  useQuery({
    queryKey: ['vehicle-expenses', vehicleId, kind, days, page],
    queryFn: () => readCostsOf(vehicleId, kind, days, page),
    staleTime: 60_000,
    placeholderData: keepPreviousData,
  })
