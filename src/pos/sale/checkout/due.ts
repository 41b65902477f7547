import { round2 } from '@/core/money'
import { amountsOf, type SaleState } from '../cart/state'

/** What the next payment collects, deposits included, besides what a card has paid already. */
interface Due {
  /** of the lines to pay now */
  total: number
  charged: number
  /** what is left to pay */
  amount: number
  /** taken from a card beyond the total, because the bill became smaller */
  excess: number
}

export function dueOf(state: SaleState): Due {
  const { total } = amountsOf(state).payNow
  const charged = round2(state.chargedPayments.reduce((sum, { amount }) => sum + amount, 0))
  return {
    total,
    charged,
    amount: round2(Math.max(0, total - charged)),
    excess: round2(Math.max(0, charged - total)),
  }
}
