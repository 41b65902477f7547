/*
 * Offers the fixed category colours under translated names, and hands the form field and the `own`
 * label through to ColourChoice.
 */
import { useLanguage } from '@/core/texts'
import { type BoundField, ColourChoice } from '@/core/ui'
import { CATEGORY_COLORS } from './categoryColors'

export function CategoryColourField(field: BoundField<string | null> & { own: string }) {
  const { t } = useLanguage()
  return (
    <ColourChoice
      {...field}
      options={CATEGORY_COLORS.map(({ value, name }) => ({ value, label: t(`posConfig.colours.${name}`) }))}
    />
  )
}
