import type { TableOrder, TableWithStatus } from '../tables/useTables'

/** A round that waits to be taken to its guests. */
export interface Call {
  key: string
  table: TableWithStatus
  order: TableOrder
  round: number
}

const roundsOf = (order: TableOrder | null) =>
  order?.kitchen_status === 'delivered' ? [] : (order?.ready_sections ?? [])

export const callsOf = (tables: TableWithStatus[]): Call[] =>
  tables.flatMap((table) =>
    roundsOf(table.current_order).map((round) => {
      const order = table.current_order!
      return { key: `${order.id}:${round}`, table, order, round }
    }),
  )

/** Whether something of the order stands at the pass. */
export const isReady = (order: TableOrder | null): order is TableOrder =>
  order !== null && (roundsOf(order).length > 0 || order.kitchen_status === 'ready')
