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

/** Those of the seen rounds that wait no more: what is added to them later calls anew. */
export function takenOf(tables: TableWithStatus[], seen: ReadonlySet<string>): string[] {
  const waiting = new Set(callsOf(tables).map(({ key }) => key))
  const orders = new Set(tables.flatMap(ordersOf).map(({ id }) => id))
  return [...seen].filter((key) => orders.has(key.split(':')[0]!) && !waiting.has(key))
}

/** Whether something of the order stands at the pass. */
export const isReady = (order: TableOrder): boolean => roundsOf(order).length > 0 || order.kitchen_status === 'ready'
