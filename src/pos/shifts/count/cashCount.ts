import { CASH_DENOMINATIONS } from '@/core/constants'
import { round2 } from '@/core/money'
import { parseDecimalInput } from '@/core/ui'
import type { CashierShift, CountedPieces } from '../shift/records'
import type { ShiftStats } from '../shift/shiftStats'

/** How a drawer is counted: by its notes and coins, or as one amount. */
export type CashInputMode = 'denominations' | 'manual'

/** How many of each, by the value in złoty: "500", "0.5". */
export type Pieces = Record<string, number | null>

export interface CashCount {
  cashInputMode: CashInputMode
  /** as typed */
  manualCash: string
  denominations: Pieces
}

export const emptyCount = (cashInputMode: CashInputMode): CashCount => ({
  cashInputMode,
  manualCash: '',
  denominations: {},
})

export const amountOf = (typed: string): number => round2(parseDecimalInput(typed))

const sumOf = (pieces: Pieces) =>
  round2(CASH_DENOMINATIONS.reduce((sum, { value }) => sum + value * (pieces[value] ?? 0), 0))

export const countedCash = ({ cashInputMode, manualCash, denominations }: CashCount): number =>
  cashInputMode === 'manual' ? amountOf(manualCash) : sumOf(denominations)

/** A typed 0 is a count; no notes and no coins are none. */
export const isCashEntered = (count: CashCount): boolean =>
  count.cashInputMode === 'manual' ? count.manualCash !== '' : countedCash(count) > 0

/** What the backend keeps of a count by notes and coins. */
export const countedPieces = ({ cashInputMode, denominations }: CashCount): CountedPieces[] | null =>
  cashInputMode === 'manual'
    ? null
    : CASH_DENOMINATIONS.flatMap(({ value: denomination }) => {
        const quantity = denominations[denomination] ?? 0
        return quantity > 0 ? { denomination, quantity, total_value: round2(denomination * quantity) } : []
      })

/** What should be in the drawer, and how much of it has to go to a safe first. */
export function drawerOf(shift: CashierShift, stats: ShiftStats, maxCashInRegister: number | null) {
  const expectedCash = round2(
    shift.opening_cash +
      stats.cashSales -
      stats.cashOut -
      stats.cardCashback +
      stats.directRegisterIn -
      stats.directRegisterOut,
  )
  const cashLimitExceeded = Boolean(maxCashInRegister && maxCashInRegister > 0 && expectedCash > maxCashInRegister)
  return {
    expectedCash,
    cashLimitExceeded,
    minDepositRequired: cashLimitExceeded ? round2(expectedCash - maxCashInRegister!) : 0,
  }
}
