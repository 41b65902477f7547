/*
 * Reads reservations in two ways: the bookings of one day, or those of all days cut into pages.
 * Both build on reservationsOf, which sets the scope, the joined table and the order, and both
 * keep their results under keys that start with 'pos-reservations', the key that the writes name
 * too. For the pages, countBefore finds where today begins when no page was asked for.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { getPolishToday } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { fetchData, fetchRows } from '@/core/queries'
import type { ReservationStatus } from './statuses'

export type Reservation = Row<'pos_table_reservations'> & {
  table: Pick<Row<'pos_tables'>, 'id' | 'table_number' | 'name' | 'seats'> | null
}

/** The bookings of a day, of all tables or of one, by their hour. */
export function useReservations(branchId: string, day: string | null, tableId: string | null = null) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['pos-reservations', organizationId, branchId, tableId, day],
    queryFn: () => {
      // The "!" marks are covered by "enabled" below: without an organization or a day this does
      // not run.
      const rows = reservationsOf(organizationId!, branchId).eq('reservation_date', day!)
      return fetchRows(tableId ? rows.eq('table_id', tableId) : rows)
    },
    enabled: Boolean(organizationId && branchId && day),
    staleTime: 30_000,
  })
}

export const PAGE_SIZE = 100

/** The bookings of all days, page by page; the first page to be shown is the one with today's. */
export function useAllReservations(
  branchId: string,
  status: ReservationStatus | null,
  page: number | null,
  isWanted: boolean,
) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['pos-reservations', organizationId, branchId, 'all', status, page],
    queryFn: async () => {
      const all = () => {
        const rows = reservationsOf(organizationId!, branchId)
        return status ? rows.eq('status', status) : rows
      }
      // With 250 earlier bookings, 250 / 100 gives 2, plus 1 is page 3, which covers rows 200 to
      // 299 and so the first of today's.
      const shown =
        page ?? Math.floor((await countBefore(organizationId!, branchId, status, getPolishToday())) / PAGE_SIZE) + 1
      const { data, count, error } = await all()
        .range((shown - 1) * PAGE_SIZE, shown * PAGE_SIZE - 1)
        .count()
      if (error) throw error
      // The page goes back with the rows, since a caller that passed null cannot know which one
      // was picked.
      return { reservations: data, total: count, page: shown }
    },
    enabled: Boolean(organizationId && branchId && isWanted),
    placeholderData: keepPreviousData,
    staleTime: 30_000,
  })
}

/**
 * The id comes last in the order to settle equal dates and times; otherwise a booking could show
 * up on two pages or on none.
 */
const reservationsOf = (organizationId: string, branchId: string) =>
  backendClient
    .from('pos_table_reservations')
    .select(['*', { 'table:table_id': ['id', 'table_number', 'name', 'seats'] }])
    .eq('organization_id', organizationId)
    .eq('branch_id', branchId)
    .order('reservation_date')
    .order('reservation_time')
    .order('id')

/**
 * Must filter just as the list does, status included, or its count would point to the wrong page.
 */
function countBefore(organizationId: string, branchId: string, status: ReservationStatus | null, day: string) {
  const rows = backendClient
    .from('pos_table_reservations')
    .count()
    .eq('organization_id', organizationId)
    .eq('branch_id', branchId)
    .lt('reservation_date', day)
  return fetchData(status ? rows.eq('status', status) : rows)
}
