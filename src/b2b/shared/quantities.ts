/** Quantities hold thousandths, and binary fractions none of them exactly. */
export const thousandths = (quantity: number): number => Math.round(Number((quantity * 1000).toPrecision(12)))

export const isDecimalUnit = (unit: string): boolean => ['kg', 'l'].includes(unit.toLowerCase())

/** By how much a press changes a quantity. */
export const stepOf = (unit: string): number => (isDecimalUnit(unit) ? 0.5 : 1)

/** What was typed, as the unit has it: thousandths of a kilogram, whole pieces. */
export function tidyQuantity(typed: number | null, unit: string): number {
  const quantity = Math.max(typed ?? 0, 0)
  return isDecimalUnit(unit) ? thousandths(quantity) / 1000 : Math.round(quantity)
}

/** How a quantity stands in packages: 0.6 kg are three packages of 0.2 kg. */
export function inPackages(quantity: number, size: number): { packages: number; rest: number } {
  const [all, one] = [thousandths(quantity), thousandths(size)]
  return { packages: Math.floor(all / one), rest: (all % one) / 1000 }
}

/** So many packages, and what there was beside them. */
export const withPackages = (quantity: number, size: number, packages: number): number =>
  (Math.max(packages, 0) * thousandths(size) + thousandths(inPackages(quantity, size).rest)) / 1000

/** The next whole number of packages. */
export function filledUp(quantity: number, size: number): number {
  const { packages, rest } = inPackages(quantity, size)
  return ((packages + (rest ? 1 : 0)) * thousandths(size)) / 1000
}

type Write = (figure: number) => string

/** "3 x 6 szt"; with pieces beside the packages "1 x 6 + 3 szt", and without a whole one "2 szt". */
export function describePackages(quantity: number, size: number, unit: string, write: Write): string {
  const { packages, rest } = inPackages(quantity, size)
  const parts = [packages > 0 && `${write(packages)} x ${write(size)}`, (rest > 0 || !packages) && write(rest)]
  return `${parts.filter(Boolean).join(' + ')} ${unit}`
}

/** The same where nothing but their number stands: "3", "1 + 3 szt", "2 szt". */
export function countPackages(quantity: number, size: number, unit: string, write: Write): string {
  const { packages, rest } = inPackages(quantity, size)
  return rest ? `${packages ? `${write(packages)} + ` : ''}${write(rest)} ${unit}` : write(packages)
}
