/**
 * Maps the app's names for a shift's figures to the backend's columns, and everything else here is
 * derived from that one table. The types follow from it, and so do the two conversions, which walk
 * it in opposite directions. A new figure therefore needs only one more line.
 */
const fields = {
  ordersCount: 'orders_count',
  totalSales: 'total_sales',
  cashSales: 'cash_sales',
  cardSales: 'card_sales',
  deliverySales: 'delivery_sales',
  transferSales: 'transfer_sales',
  otherSales: 'other_sales',
  cashIn: 'cash_in',
  cashOut: 'cash_out',
  cardTips: 'card_tips',
  cardCashback: 'card_cashback',
  cardRefunds: 'card_refunds',
  cardTotal: 'card_total',
  voidedCount: 'voided_count',
  voidedAmount: 'voided_amount',
  voidedCash: 'voided_cash',
  voidedCard: 'voided_card',
  voidedDelivery: 'voided_delivery',
  voidedTransfer: 'voided_transfer',
  directRegisterIn: 'direct_register_in',
  directRegisterOut: 'direct_register_out',
  cashOrdersCount: 'cash_orders_count',
  cardOrdersCount: 'card_orders_count',
  deliveryOrdersCount: 'delivery_orders_count',
  transferOrdersCount: 'transfer_orders_count',
} as const

/** What an open shift came to so far; amounts in złoty. */
export type ShiftStats = Record<keyof typeof fields, number>

declare module '@/core/client/schema' {
  interface Shapes {
    /**
     * Partial, since the backend may leave figures out; toShiftStats turns a missing one, or one
     * that is not a number, into 0, and "12.50" into 12.5.
     */
    get_shift_live_stats: Partial<Record<(typeof fields)[keyof typeof fields], number>>
  }
}

/** What the backend leaves out is nothing. */
export const toShiftStats = (told: Partial<Record<string, unknown>>): ShiftStats =>
  Object.fromEntries(Object.entries(fields).map(([name, column]) => [name, Number(told[column]) || 0])) as ShiftStats

/**
 * One object shared by all who import it, so copy it before changing a figure.
 */
export const EMPTY_SHIFT_STATS = toShiftStats({})

/** The same under the backend's names. */
export const toLiveStats = (stats: ShiftStats): Record<string, number> =>
  Object.fromEntries(Object.entries(fields).map(([name, column]) => [column, stats[name as keyof ShiftStats]]))
