/*
 * Prices each ingredient from its pack, adds the costs up and compares the sum with the dish's net
 * price. The results come back as formatted text, with one entry in rows for each ingredient, in
 * the same order.
 */
import { inPercent, inZloty, parseCalculatorInput } from './numbers'

/** One row, each value as it was typed. */
export interface FoodCostIngredient {
  name: string
  amount: string
  packSize: string
  packPrice: string
}

const VAT = 1.08

function costOf({ amount, packSize, packPrice }: FoodCostIngredient): number {
  const [used, pack, price] = [amount, packSize, packPrice].map(parseCalculatorInput) as [number, number, number]
  // 150 out of a pack of 1000 at 38,00 costs 150 / 1000 × 38 = 5,70 zł, so amount and packSize
  // must share a unit. An unfinished row counts as 0.
  return used > 0 && pack > 0 && price > 0 ? (used / pack) * price : 0
}

/**
 * Both limits are inclusive and apply before rounding: 28.001 is shown as 28,00% yet is 'usual'.
 */
const bandOf = (percent: number) => (percent === 0 ? 'none' : percent <= 28 ? 'good' : percent <= 35 ? 'usual' : 'high')

/** What a dish's ingredients cost, and what share of its net price that is. */
export function computeFoodCost(ingredients: readonly FoodCostIngredient[], grossPrice: string) {
  const costs = ingredients.map(costOf)
  const cost = costs.reduce((sum, each) => sum + each, 0)
  const net = parseCalculatorInput(grossPrice) / VAT
  const percent = net > 0 ? (cost / net) * 100 : 0
  return {
    rows: costs.map(inZloty),
    cost: inZloty(cost),
    percent: percent === 0 ? '—' : inPercent(percent),
    band: bandOf(percent),
    margin: inZloty(net - cost),
  }
}

export const startingIngredients: readonly FoodCostIngredient[] = [
  { name: 'Kotlet wołowy', amount: '150', packSize: '1000', packPrice: '38,00' },
  { name: 'Bułka', amount: '1', packSize: '1', packPrice: '1,40' },
  { name: '', amount: '', packSize: '', packPrice: '' },
]
export const startingPrice = '29,90'
