import { useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { changeKnown, startingFromThisRelease, useOrganization } from '@/core/organisation'
import { fetchData, fetchRows } from '@/core/queries'

export type Table = Row<'pos_tables'>
export type Reservation = Row<'pos_table_reservations'>

const orderColumns = [
  'id',
  'order_number',
  'total_amount',
  'deposit_total',
  'status',
  'kitchen_status',
  'ready_sections',
  'created_at',
  { pos_order_payments: ['amount'] },
] as const
export type TableOrder = Pick<Row<'pos_orders'>, Extract<(typeof orderColumns)[number], string>> & {
  pos_order_payments: Pick<Row<'pos_order_payments'>, 'amount'>[]
}

export interface TableWithStatus extends Table {
  current_order: TableOrder | null
  /** its other bills: those that nobody has paid, and paid ones that are not served yet */
  other_orders: TableOrder[]
  /** the next one; guests who are late are still expected */
  upcoming_reservation: Reservation | null
  /** its first round waits on this device for the network */
  isServedOffline?: boolean
}

const MINUTE = 60_000

/** Bookings only add to a table: without them it is served all the same. */
async function readComing(branchId: string): Promise<Reservation[]> {
  try {
    return await fetchData(backendClient.call('get_coming_reservations', { p_branch_id: branchId }))
  } catch (error) {
    console.warn('Could not fetch reservations:', error)
    return []
  }
}

const ordersAtTables = (branchId: string) =>
  backendClient
    .from('pos_orders')
    .select([...orderColumns, 'table_id'])
    .eq('branch_id', branchId)
    .not((order) => order.is('table_id', null))

/** Open until somebody pays or cancels them, whoever sits there by now. */
const readOpenOrders = (branchId: string) =>
  fetchRows(ordersAtTables(branchId).eq('status', 'open').eq('is_voided', false).order('created_at'))

/** What guests have paid for, waits for still, and ordered more after. */
const readPaidOrders = (branchId: string) =>
  fetchRows(
    ordersAtTables(branchId)
      .gte('created_at', new Date(Date.now() - 12 * 60 * MINUTE).toISOString())
      .in('status', ['completed', 'paid'])
      .in('kitchen_status', ['pending', 'preparing', 'in_progress', 'ready']),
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

const servedTables = (organizationId: string | undefined, branchId: string | null) =>
  ['pos-tables', organizationId, branchId, 'served'] as const

/** Guests were served without a network: their table is taken, though the backend cannot know it yet. */
export function useSeatGuests(branchId: string): (tableId: string) => void {
  const organizationId = useOrganization().currentOrganization?.id
  const queryClient = useQueryClient()
  return (tableId) =>
    changeKnown<TableWithStatus[]>(queryClient, servedTables(organizationId, branchId), (tables) =>
      tables.map((table) => (table.id === tableId ? { ...table, status: 'occupied', isServedOffline: true } : table)),
    )
}

/** What guests pay without a network is off their bill, though the backend cannot know it yet. */
export function usePayKnownBill(branchId: string): (orderId: string, amount: number, isSettled: boolean) => void {
  const organizationId = useOrganization().currentOrganization?.id
  const queryClient = useQueryClient()
  return (orderId, amount, isSettled) => {
    const pay = (order: TableOrder): TableOrder =>
      order.id === orderId
        ? {
            ...order,
            status: isSettled ? 'completed' : order.status,
            pos_order_payments: [...order.pos_order_payments, { amount }],
          }
        : order
    changeKnown<TableWithStatus[]>(queryClient, servedTables(organizationId, branchId), (tables) =>
      tables.map((table) => ({
        ...table,
        current_order: table.current_order && pay(table.current_order),
        other_orders: table.other_orders.map(pay),
      })),
    )
  }
}

const readServedTables = async (organizationId: string, branchId: string): Promise<TableWithStatus[]> => {
  const [tables, coming, open, paid] = await Promise.all([
    fetchRows(
      backendClient
        .from('pos_tables')
        .select(['*', { 'current_order:current_order_id': orderColumns }])
        .eq('organization_id', organizationId)
        .eq('branch_id', branchId)
        .order('table_number'),
    ),
    readComing(branchId),
    readOpenOrders(branchId),
    readPaidOrders(branchId),
  ])
  const orders = [...paid, ...open]
  // guests who still sit at a table out of use are served to the end
  const inUse = tables.filter(
    ({ is_active, current_order_id, id }) =>
      is_active || current_order_id || orders.some(({ table_id }) => table_id === id),
  )
  return inUse.map((table) => ({
    ...table,
    other_orders: orders.filter((order) => order.table_id === table.id && order.id !== table.current_order_id),
    upcoming_reservation: coming.find(({ table_id }) => table_id === table.id) ?? null,
  }))
}

const askForServed = (organizationId: string | undefined, branchId: string | null) =>
  startingFromThisRelease(servedTables(organizationId, branchId), () => readServedTables(organizationId!, branchId!))

/**
 * The tables that waiters see, each with its open order and its bookings. Where no news come by themselves, they are asked
 * for; bookings come closer also when nothing changes.
 */
export function useServedTables(branchId: string | null, isLive: boolean) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    ...askForServed(organizationId, branchId),
    enabled: Boolean(organizationId && branchId),
    // whoever comes back from the till sees what others did meanwhile
    staleTime: 0,
    refetchInterval: isLive ? MINUTE : MINUTE / 6,
  })
}

/** What this device knows of a table, also without a network; it asks nobody. */
export function useKnownTable(branchId: string, tableId: string | null) {
  const organizationId = useOrganization().currentOrganization?.id
  const { data } = useQuery({
    ...askForServed(organizationId, branchId),
    enabled: false,
    select: (tables) => {
      const table = tables.find(({ id }) => id === tableId)
      return table && { id: table.id, table_number: table.table_number, name: table.name, seats: table.seats }
    },
  })
  return data
}
