import { round2 } from '@/core/money'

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

export const isDecimalUnit = (unit: string): boolean => ['kg', 'l'].includes(unit.toLowerCase())
export const stepOf = (unit: string): number => (isDecimalUnit(unit) ? 0.5 : 1)
export const leastOf = (unit: string): number => (isDecimalUnit(unit) ? 0.001 : 1)

/** A quantity as it can be stored: thousandths of a decimal unit, whole pieces. */
export function tidyQuantity(quantity: number | null, unit: string): number {
  const places = isDecimalUnit(unit) ? 1000 : 1
  return Math.max(leastOf(unit), Math.round(Number(((quantity ?? 0) * places).toPrecision(12))) / places)
}

/** How a quantity stands in packages. Counted in thousandths: 0.6 kg are three packages of 0.2 kg. */
export function inPackages(quantity: number, size: number): { packages: number; rest: number } {
  const [all, one] = [Math.round(quantity * 1000), Math.round(size * 1000)]
  return { packages: Math.floor(all / one), rest: (all % one) / 1000 }
}

export const isWhole = ({ quantity, packageSize }: Pick<OrderFormLine, 'quantity' | 'packageSize'>): boolean =>
  !packageSize || inPackages(quantity, packageSize).rest === 0

const exact = (quantity: number): number => Number(quantity.toFixed(3))

/** The next whole number of packages. */
export const filledUp = (quantity: number, size: number): number => {
  const { packages, rest } = inPackages(quantity, size)
  return exact((packages + (rest ? 1 : 0)) * size)
}

/** One package less; nothing is left of the last. */
export const lessOnePackage = (quantity: number, size: number): number =>
  exact((Math.max(inPackages(quantity, size).packages, 1) - 1) * size)

/** So many packages, and what there was beside them. */
export const withPackages = (quantity: number, size: number, packages: number): number =>
  exact(Math.max(packages, 0) * size + inPackages(quantity, size).rest)

export const netOf = ({ quantity, unitPrice }: OrderFormLine): number => quantity * unitPrice

export function totalsOf(lines: readonly OrderFormLine[]) {
  const net = lines.reduce((sum, line) => sum + netOf(line), 0)
  const vat = lines.reduce((sum, line) => sum + (netOf(line) * line.vatRate) / 100, 0)
  return { net: round2(net), vat: round2(vat), gross: round2(net + vat) }
}
