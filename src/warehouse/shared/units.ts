import { useLanguage } from '@/core/texts'
import { formatNumber, type Option } from '@/core/ui'

/** The units of stock products: their codes, and the keys of their names below "warehouse.". */
export const WAREHOUSE_UNITS = [
  ['szt', 'units.pieces'],
  ['kg', 'units.kilograms'],
  ['g', 'units.grams'],
  ['l', 'units.liters'],
  ['ml', 'units.milliliters'],
  ['op', 'units.packages'],
  ['krt', 'units.cartons'],
  ['pal', 'units.pallets'],
] as const

export function useUnitOptions(): Option<string>[] {
  const { t } = useLanguage()
  return WAREHOUSE_UNITS.map(([code, name]) => ({ value: code, label: `${t(`warehouse.${name}`)} (${code})` }))
}

/** "4,5 kg", with two places at most. */
export const formatStock = (quantity: number, unit: string) =>
  `${formatNumber(Math.round(quantity * 100) / 100)} ${unit}`
