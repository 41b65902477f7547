import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { getPolishToday, warsawClock } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

export type Table = Row<'pos_tables'>
export type Reservation = Row<'pos_table_reservations'>

const orderColumns = [
  'id',
  'order_number',
  'total_amount',
  'status',
  'kitchen_status',
  'ready_sections',
  'created_at',
] as const
export type TableOrder = Pick<Row<'pos_orders'>, (typeof orderColumns)[number]>

export interface TableWithStatus extends Table {
  current_order: TableOrder | null
  /** paid before the current one began, and not served yet */
  earlier_orders: TableOrder[]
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

/** What guests have paid for, waits for still, and ordered more after. */
const readPaidOrders = (branchId: string) =>
  fetchRows(
    backendClient
      .from('pos_orders')
      .select([...orderColumns, 'table_id'])
      .eq('branch_id', branchId)
      .gte('created_at', new Date(Date.now() - 12 * 60 * MINUTE).toISOString())
      .in('status', ['completed', 'paid'])
      .in('kitchen_status', ['pending', 'preparing', 'in_progress', 'ready'])
      .not((order) => order.is('table_id', null)),
  )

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
      const [tables, booked, paid] = await Promise.all([
        fetchRows(
          backendClient
            .from('pos_tables')
            .select(['*', { 'current_order:current_order_id': orderColumns }])
            .eq('organization_id', organizationId!)
            .eq('branch_id', branchId!)
            .eq('is_active', true)
            .order('table_number'),
        ),
        readReservations(branchId!, today),
        readPaidOrders(branchId!),
      ])
      const time = new Date(warsawClock(Date.now())).toISOString().slice(11, 19)
      return tables.map((table) => {
        const reservations = booked.filter(({ table_id }) => table_id === table.id)
        const earlier_orders = paid.filter(
          (order) => order.table_id === table.id && order.id !== table.current_order_id,
        )
        return { ...table, earlier_orders, reservations, upcoming_reservation: upcomingOf(reservations, today, time) }
      })
    },
    enabled: Boolean(organizationId && branchId),
    // whoever comes back from the till sees what others did meanwhile
    staleTime: 0,
    refetchInterval: isLive ? MINUTE : MINUTE / 6,
  })
}
