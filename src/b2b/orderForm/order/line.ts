import { totalsOf as totalsOfOrder } from '../../orders/lines/amounts'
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

/** The sums that the order will have. */
export const totalsOf = (lines: readonly OrderFormLine[]) =>
  totalsOfOrder(
    lines.map(({ quantity, unitPrice, vatRate }) => ({ quantity, unit_price: unitPrice, vat_rate: vatRate })),
  )
