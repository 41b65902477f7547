import { lineValue } from '@/pos/fiscal'

/** A line of a receipt before it has the printer's form. */
export interface ReceiptPosition {
  name: string
  vatRate: number
  /** of one unit, in grosze */
  price: number
  quantity: number
}

/** What the printer makes of a line. */
export const grossOf = ({ price, quantity }: ReceiptPosition): number =>
  lineValue({ price, quantity: String(quantity) })

/**
 * Takes a discount off the lines in proportion to what they cost, to the grosz: what rounding leaves over goes to the dearest
 * lines, and no line falls below one grosz. A line whose new sum its quantity does not divide becomes two.
 */
export function spreadReceiptDiscount(positions: readonly ReceiptPosition[], discount: number): ReceiptPosition[] {
  const before = positions.map(grossOf)
  const subtotal = before.reduce((sum, gross) => sum + gross, 0)
  const after = before.map((gross) => gross - Math.min(Math.floor((discount * gross) / subtotal), gross - 1))

  let rest = discount - before.reduce((sum, gross, index) => sum + gross - after[index]!, 0)
  for (const index of [...before.keys()].toSorted((a, b) => before[b]! - before[a]!)) {
    const share = Math.min(rest, after[index]! - 1)
    after[index]! -= share
    rest -= share
  }

  return positions.flatMap((position, index) => {
    const { quantity } = position
    if (!Number.isInteger(quantity)) return { ...position, price: after[index]!, quantity: 1 }
    const price = Math.floor(after[index]! / quantity)
    const remainder = after[index]! - price * quantity
    if (remainder === 0) return { ...position, price }
    return [
      { ...position, price, quantity: quantity - 1 },
      { ...position, price: price + remainder, quantity: 1 },
    ]
  })
}
