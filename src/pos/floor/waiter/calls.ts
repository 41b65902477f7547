import type { TableOrder, TableWithStatus } from '../tables/useTables'

/** A round that waits to be taken to its guests. */
export interface Call {
  key: string
  table: TableWithStatus
  order: TableOrder
  round: number
}

const roundsOf = ({ kitchen_status, ready_sections }: TableOrder) =>
  kitchen_status === 'delivered' ? [] : (ready_sections ?? [])

export const ordersOf = ({ current_order, earlier_orders }: TableWithStatus): TableOrder[] =>
  current_order ? [...earlier_orders, current_order] : earlier_orders

export const callsOf = (tables: TableWithStatus[]): Call[] =>
  tables.flatMap((table) =>
    ordersOf(table).flatMap((order) =>
      roundsOf(order).map((round) => ({ key: `${order.id}:${round}`, table, order, round })),
    ),
  )

/** Whether something of the order stands at the pass. */
export const isReady = (order: TableOrder): boolean => roundsOf(order).length > 0 || order.kitchen_status === 'ready'
