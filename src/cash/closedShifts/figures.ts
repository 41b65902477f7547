import { round2 } from '@/core/money'
import type { Row } from '@/core/client/tables'

/** One way of paying: what came in, in how many orders, and what of it was voided. */
export interface Takings {
  amount: number
  orders: number
  voided: number
}

export interface ShiftSales {
  cash: Takings
  card: Takings
  delivery: Takings
  transfer: Takings
  other: number
  total: number
  orders: number
  voidedOrders: number
  voidedAmount: number
}

export interface DrawerCash {
  opening: number
  cashSales: number
  toSafe: number
  /** handed to guests for a higher charge to their cards */
  cashback: number
  paidIn: number
  paidOut: number
  /** null where a shift was closed without figures */
  expected: number | null
}

/** What card terminals took and gave back, as far as it is no sale. */
export interface CardExtras {
  tips: number
  cashback: number
  refunds: number
}

/** What `get_shift_live_stats` says of an open shift; missing figures are nothing. */
export type LiveStats = Readonly<Record<string, unknown>>

const reader =
  (told: object) =>
  (name: string): number =>
    Number((told as LiveStats)[name]) || 0

export function salesOf(stats: LiveStats): ShiftSales {
  const told = reader(stats)
  const paid = (way: string): Takings => ({
    amount: told(`${way}_sales`),
    orders: told(`${way}_orders_count`),
    voided: told(`voided_${way}`),
  })
  return {
    cash: paid('cash'),
    card: paid('card'),
    delivery: paid('delivery'),
    transfer: paid('transfer'),
    other: told('other_sales'),
    total: told('total_sales'),
    orders: told('orders_count'),
    voidedOrders: told('voided_count'),
    voidedAmount: told('voided_amount'),
  }
}

export function drawerOf(openingCash: number, stats: LiveStats): DrawerCash {
  const told = reader(stats)
  const [cashSales, toSafe] = [told('cash_sales'), told('cash_out')]
  const [paidIn, paidOut] = [told('direct_register_in'), told('direct_register_out')]
  const cashback = told('card_cashback')
  const expected = round2(openingCash + cashSales - toSafe - cashback + paidIn - paidOut)
  return { opening: openingCash, cashSales, toSafe, cashback, paidIn, paidOut, expected }
}

/** Of an open shift or a closed one. */
export function cardExtrasOf(figures: object): CardExtras {
  const told = reader(figures)
  return { tips: told('card_tips'), cashback: told('card_cashback'), refunds: told('card_refunds') }
}

/** The same as a closed shift keeps it. */
export function settledSales(shift: Row<'pos_cashier_shifts'>): ShiftSales {
  const told = reader(shift)
  const paid = (way: string): Takings => ({
    amount: told(`total_${way}_sales`),
    orders: told(`${way}_orders_count`),
    voided: told(`voided_${way}_sales`),
  })
  return {
    cash: paid('cash'),
    card: paid('card'),
    delivery: paid('delivery'),
    transfer: paid('transfer'),
    other: told('total_other_sales'),
    total: told('total_sales'),
    orders: told('orders_count'),
    voidedOrders: told('voided_count'),
    voidedAmount: told('voided_amount'),
  }
}

export const settledDrawer = (shift: Row<'pos_cashier_shifts'>): DrawerCash => ({
  opening: shift.opening_cash,
  cashSales: shift.total_cash_sales ?? 0,
  toSafe: shift.cash_out ?? 0,
  cashback: shift.card_cashback ?? 0,
  paidIn: shift.direct_register_in ?? 0,
  paidOut: shift.direct_register_out ?? 0,
  expected: shift.expected_cash,
})
