import { thousandths } from '../lines/amounts'

const byWeight = new Set(['kg', 'l'])

/** By how much a press changes a quantity, and where a line ends instead of going lower. */
export function stepOf(unit: string): { step: number; least: number } {
  return byWeight.has(unit.toLowerCase()) ? { step: 0.5, least: 0 } : { step: 1, least: 1 }
}

/** What was typed, as the unit has it: whole pieces, thousandths of a kilogram. 0 takes the line out. */
export const tidyQuantity = (quantity: number | null, unit: string): number => {
  if (!quantity || quantity < 0) return 0
  return byWeight.has(unit.toLowerCase()) ? thousandths(quantity) / 1000 : Math.round(quantity)
}

/** So many whole packages, and what lies beside them. */
export function packagesIn(quantity: number, size: number): { whole: number; rest: number } {
  const [all, one] = [thousandths(quantity), thousandths(size)]
  return { whole: Math.floor(all / one), rest: (all % one) / 1000 }
}

export const withPackages = (quantity: number, size: number, whole: number): number =>
  (thousandths(size) * whole + thousandths(packagesIn(quantity, size).rest)) / 1000

/** What is missing until the last package is full, or null. */
export function toFullPackage(quantity: number, size: number): { missing: number; full: number } | null {
  const { whole, rest } = packagesIn(quantity, size)
  if (rest === 0) return null
  const full = (thousandths(size) * (whole + 1)) / 1000
  return { missing: (thousandths(full) - thousandths(quantity)) / 1000, full }
}
