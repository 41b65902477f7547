import { round2 } from '@/core/money'
import { inPackages, isDecimalUnit, thousandths, tidyQuantity } from '../../shared/quantities'

/** A product that is being ordered. */
export interface OrderFormLine {
  /** the seller's stock product */
  productId: string
  productName: string
  unit: string
  /** net, as the buyer has read it */
  unitPrice: number
  /** in per cent */
  vatRate: number
  categoryId?: string
  categoryName?: string
  quantity: number
  /** units in a package */
  packageSize?: number
  buyerNote?: string
}

export const leastOf = (unit: string): number => (isDecimalUnit(unit) ? 0.001 : 1)

/** What was typed, as it can be ordered: never nothing. */
export const orderable = (typed: number | null, unit: string): number =>
  Math.max(leastOf(unit), tidyQuantity(typed, unit))

export const isWhole = ({ quantity, packageSize }: Pick<OrderFormLine, 'quantity' | 'packageSize'>): boolean =>
  !packageSize || inPackages(quantity, packageSize).rest === 0

/** One package less; nothing is left of the last. */
export const lessOnePackage = (quantity: number, size: number): number =>
  ((Math.max(inPackages(quantity, size).packages, 1) - 1) * thousandths(size)) / 1000

export const netOf = ({ quantity, unitPrice }: OrderFormLine): number => quantity * unitPrice

export function totalsOf(lines: readonly OrderFormLine[]) {
  const net = lines.reduce((sum, line) => sum + netOf(line), 0)
  const vat = lines.reduce((sum, line) => sum + (netOf(line) * line.vatRate) / 100, 0)
  return { net: round2(net), vat: round2(vat), gross: round2(net + vat) }
}
