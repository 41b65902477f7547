import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { getPolishToday, warsawClock } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

export type Table = Row<'pos_tables'>
export type Reservation = Row<'pos_table_reservations'>
export type TableOrder = Pick<
  Row<'pos_orders'>,
  'id' | 'order_number' | 'total_amount' | 'status' | 'kitchen_status' | 'ready_sections' | 'created_at'
>

export interface TableWithStatus extends Table {
  current_order: TableOrder | null
  /** today's and later ones that still count, the earliest first */
  reservations: Reservation[]
  upcoming_reservation: Reservation | null
}

const MINUTE = 60_000

/** The next one whose hour has not come yet. */
export const upcomingOf = (reservations: Reservation[], today: string, time: string) =>
  reservations.find(
    ({ reservation_date, reservation_time }) =>
      reservation_date > today || (reservation_date === today && reservation_time >= time),
  ) ?? null

/** Bookings only add to a table: without them it is served all the same. */
async function readReservations(branchId: string, today: string): Promise<Reservation[]> {
  try {
    return await fetchRows(
      backendClient
        .from('pos_table_reservations')
        .select()
        .eq('branch_id', branchId)
        .in('status', ['pending', 'confirmed', 'seated'])
        .gte('reservation_date', today)
        .order('reservation_date')
        .order('reservation_time'),
    )
  } catch (error) {
    console.warn('Could not fetch reservations:', error)
    return []
  }
}

/** All tables of a branch, those out of use included: their numbers are its own in every room. */
export function useTables(branchId: string | null) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['pos-tables', organizationId, branchId],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('pos_tables')
          .select()
          .eq('organization_id', organizationId!)
          .eq('branch_id', branchId!)
          .order('table_number'),
      ),
    enabled: Boolean(organizationId && branchId),
    staleTime: MINUTE,
  })
}

/**
 * The tables that waiters see, each with its open order and its bookings. Where no news come by themselves, they are asked
 * for; bookings come closer also when nothing changes.
 */
export function useServedTables(branchId: string | null, isLive: boolean) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['pos-tables', organizationId, branchId, 'served'],
    queryFn: async (): Promise<TableWithStatus[]> => {
      const today = getPolishToday()
      const [tables, booked] = await Promise.all([
        fetchRows(
          backendClient
            .from('pos_tables')
            .select([
              '*',
              {
                'current_order:current_order_id': [
                  'id',
                  'order_number',
                  'total_amount',
                  'status',
                  'kitchen_status',
                  'ready_sections',
                  'created_at',
                ],
              },
            ])
            .eq('organization_id', organizationId!)
            .eq('branch_id', branchId!)
            .eq('is_active', true)
            .order('table_number'),
        ),
        readReservations(branchId!, today),
      ])
      const time = new Date(warsawClock(Date.now())).toISOString().slice(11, 19)
      return tables.map((table) => {
        const reservations = booked.filter(({ table_id }) => table_id === table.id)
        return { ...table, reservations, upcoming_reservation: upcomingOf(reservations, today, time) }
      })
    },
    enabled: Boolean(organizationId && branchId),
    // whoever comes back from the till sees what others did meanwhile
    staleTime: 0,
    refetchInterval: isLive ? MINUTE : MINUTE / 6,
  })
}
