import { round2 } from '@/core/money'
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

export const ordersOf = ({ current_order, other_orders }: TableWithStatus): TableOrder[] =>
  current_order ? [...other_orders, current_order] : other_orders

/** What nobody has paid yet, the table's present bill first. */
export const openOrdersOf = ({ current_order, other_orders }: TableWithStatus): TableOrder[] =>
  [...(current_order ? [current_order] : []), ...other_orders].filter(({ status }) => status === 'open')

/** What guests still have to pay of these. */
export const leftOf = (orders: readonly TableOrder[]): number =>
  round2(
    orders.reduce(
      (sum, { total_amount, deposit_total, pos_order_payments: payments }) =>
        sum + Math.max(0, total_amount + deposit_total - payments.reduce((paid, { amount }) => paid + amount, 0)),
      0,
    ),
  )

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
