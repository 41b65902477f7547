/*
 * Offers a fixed palette for categories, with labels in the current language.
 */
import { useLanguage } from '@/core/texts'
import type { Swatch } from '@/core/ui'

const WAREHOUSE_CATEGORY_COLORS = [
  ['#ef4444', 'red'],
  ['#f97316', 'orange'],
  ['#eab308', 'yellow'],
  ['#22c55e', 'green'],
  ['#14b8a6', 'teal'],
  ['#3b82f6', 'blue'],
  ['#6366f1', 'indigo'],
  ['#8b5cf6', 'violet'],
  ['#ec4899', 'pink'],
  ['#64748b', 'grey'],
] as const

/**
 * Must be one of the values above, so that the form's default is also an offered swatch.
 */
export const FIRST_COLOUR = '#6366f1'

export function useCategoryColours(): Swatch<string>[] {
  const { t } = useLanguage()
  return WAREHOUSE_CATEGORY_COLORS.map(([value, name]) => ({ value, label: t(`warehouse.colours.${name}`) }))
}
