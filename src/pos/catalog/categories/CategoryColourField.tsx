import { type BoundField, ColourChoice } from '@/core/ui'
import { CATEGORY_COLORS } from './categoryColors'

export const CategoryColourField = (field: BoundField<string | null> & { own: string }) => (
  <ColourChoice {...field} options={CATEGORY_COLORS} />
)
