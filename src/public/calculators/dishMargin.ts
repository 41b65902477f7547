/*
 * Turns typed cost, gross price and VAT rate into formatted margin figures, for both the rendered
 * page and its script.
 */
import { inPercent, inZloty, parseCalculatorInput } from './numbers'

/**
 * A whole of zero or less yields 0,00% instead of a division by zero.
 */
const share = (part: number, whole: number) => inPercent(whole > 0 ? (part / whole) * 100 : 0)

/** What is left of a dish's price after VAT and its ingredients. */
export function computeDishMargin(typedCost: string, grossPrice: string, vat: string) {
  const cost = parseCalculatorInput(typedCost)
  // Any value but '8' is counted as 23%.
  const net = parseCalculatorInput(grossPrice) / (vat === '8' ? 1.08 : 1.23)
  const margin = net - cost
  return {
    net: inZloty(net),
    margin: inZloty(margin),
    marginShare: share(margin, net),
    markup: share(margin, cost),
    foodCost: share(cost, net),
  }
}

export const startingDish = { cost: '8,50', price: '29,90', vat: '8' }
