import type { Procedures } from '@/core/client/schema'
import { upsellPercent } from '../shared/upselling'

export type UpsellRow = Procedures['get_pos_upselling_report']['rows']['row']
export type UpsellOrder = Procedures['get_pos_upselling_orders_detail']['rows']['row']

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
