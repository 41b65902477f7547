/*
 * Turns the entered amounts and the register's movements into the report's totals. Empty amounts
 * count as 0, so a half-filled form yields figures too. The function is pure and can be run on
 * each render.
 */
import { CASH_DENOMINATIONS } from '@/core/constants'
import { round2 } from '@/core/money'
import type { DailyReportFormValues } from './values'

/** What the chosen register brings into the report. */
export interface RegisterCash {
  opening: number
  deposits: number
  withdrawals: number
  /** by other stations that share the register */
  countedElsewhere: number
}

/**
 * Stands in until the register's cash is loaded.
 */
export const noCash: RegisterCash = { opening: 0, deposits: 0, withdrawals: 0, countedElsewhere: 0 }

/**
 * Rounds once, after the last addition, not at every step.
 */
const sum = (amounts: readonly (number | null | undefined)[]) =>
  round2(amounts.reduce<number>((total, amount) => total + (amount ?? 0), 0))

/** The figures of a report; the backend works out the same when it stores one. */
export function dailyReportTotals(values: DailyReportFormValues, register: RegisterCash) {
  const fiscal = values.fiscal_report_amount ?? 0
  const packaging = values.packaging_deposits_amount ?? 0
  const cancelledAmount = values.cancelled_receipts_amount ?? 0
  const card = values.card_terminal_amount ?? 0
  const otherPayments = values.other_payments_amount ?? 0
  const delivery = sum(Object.values(values.sales))
  const countedCash = sum(CASH_DENOMINATIONS.map(({ value }) => value * (values.counts[value] ?? 0)))
  const { opening: currentCashBalance, deposits, withdrawals } = register
  // With an opening of 200, fiscal sales of 1000, card 400, delivery 100, deposits 50 and
  // withdrawals 150, 600 is expected. Counting 590 then gives a difference of -10: negative means
  // cash is short.
  const expectedCash = sum([
    currentCashBalance,
    fiscal,
    packaging,
    -cancelledAmount,
    -card,
    -delivery,
    -otherPayments,
    deposits,
    -withdrawals,
  ])
  return {
    fiscal,
    packaging,
    cancelledAmount,
    card,
    otherPayments,
    delivery,
    countedCash,
    currentCashBalance,
    deposits,
    withdrawals,
    expectedCash,
    difference: round2(countedCash - expectedCash),
  }
}

export type DailyReportTotals = ReturnType<typeof dailyReportTotals>
