import type { Procedures } from '@/core/client/schema'
import { groupBy } from '@/core/groupBy'
import { upsellPercent } from '../shared/upselling'

export type UpsellRow = Procedures['get_pos_upselling_report']['rows']['row']
export type UpsellOrder = Procedures['get_pos_upselling_orders_detail']['rows']['row']

/** What was counted in several parts of a period, as one. */
export const addUp = (parts: readonly UpsellRow[][]): UpsellRow[] =>
  [...groupBy(parts.flat(), ({ employee_id, branch_id }) => `${employee_id} ${branch_id}`).values()].map((own) => {
    const total_main_orders = own.reduce((sum, row) => sum + row.total_main_orders, 0)
    const orders_with_upsell = own.reduce((sum, row) => sum + row.orders_with_upsell, 0)
    const upsell_pct = upsellPercent(orders_with_upsell, total_main_orders)
    return { ...own[0]!, total_main_orders, orders_with_upsell, upsell_pct }
  })

/** So the backend calls whom it cannot name; nobody can speak with him about his upselling. */
const UNKNOWN = 'Nieznany'

/** The best first, those of the same share as they came. */
export const listedRows = (rows: readonly UpsellRow[], search: string): UpsellRow[] =>
  rows
    .filter(
      ({ employee_name }) =>
        employee_name !== UNKNOWN && employee_name.toLowerCase().includes(search.trim().toLowerCase()),
    )
    .toSorted((one, other) => other.upsell_pct - one.upsell_pct)

export function summaryOf(rows: readonly UpsellRow[], threshold: number) {
  const main = rows.reduce((sum, { total_main_orders }) => sum + total_main_orders, 0)
  const upsold = rows.reduce((sum, { orders_with_upsell }) => sum + orders_with_upsell, 0)
  return {
    main,
    upsold,
    share: upsellPercent(upsold, main),
    below: rows.filter(({ upsell_pct }) => upsell_pct < threshold).length,
  }
}

export type OrderKind = 'upsold' | 'missed' | 'auto'

export const kindOf = ({ has_full_upsell, is_auto_pass }: UpsellOrder): OrderKind =>
  is_auto_pass ? 'auto' : has_full_upsell ? 'upsold' : 'missed'
