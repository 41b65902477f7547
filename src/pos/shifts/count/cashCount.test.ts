/*
 * Pins down the arithmetic of a drawer count and of the expected cash. The first table checks the
 * sum, the entered state and the listed pieces against each other; the second checks when a limit
 * forces a deposit and how large it is.
 */
import { expect, it } from 'vitest'
import type { CashierShift } from '../shift/records'
import { EMPTY_SHIFT_STATS } from '../shift/shiftStats'
import { type CashCount, countedCash, countedPieces, drawerOf, isCashEntered } from './cashCount'

// A lone "-" reads as 0 yet counts as entered, and a typed amount is ignored once pieces are
// counted.
it.each<[Partial<CashCount>, number, boolean]>([
  [{ manualCash: '' }, 0, false],
  [{ manualCash: '0' }, 0, true],
  [{ manualCash: '1234.56' }, 1234.56, true],
  [{ manualCash: '-' }, 0, true],
  [{ cashInputMode: 'denominations', manualCash: '7' }, 0, false],
  // 0.1 × 3 is not 0.3 in binary
  [{ cashInputMode: 'denominations', denominations: { 200: 2, 0.1: 3, 0.01: 7 } }, 400.37, true],
])('a count %j is %d zł', (typed, amount, isEntered) => {
  const count: CashCount = { cashInputMode: 'manual', manualCash: '', denominations: {}, ...typed }
  expect([countedCash(count), isCashEntered(count)]).toEqual([amount, isEntered])
  const pieces = countedPieces(count)
  if (pieces) expect(pieces.reduce((sum, { total_value }) => sum + total_value, 0)).toBeCloseTo(amount)
})

it.each([
  [null, false, 0],
  [0, false, 0],
  [620, false, 0],
  [500, true, 120],
])('with a limit of %s zł, 620 zł in the drawer have to go to a safe: %s', (limit, isExceeded, least) => {
  const shift = { opening_cash: 100 } as CashierShift
  // 100 + 700 - 200 + 50 - 30 = 620; the 55 of cashIn stay out of it.
  const stats = {
    ...EMPTY_SHIFT_STATS,
    cashSales: 700,
    cashIn: 55,
    cashOut: 200,
    directRegisterIn: 50,
    directRegisterOut: 30,
  }
  expect(drawerOf(shift, stats, limit)).toEqual({
    expectedCash: 620,
    cashLimitExceeded: isExceeded,
    minDepositRequired: least,
  })
})
