import { type BoundField, ColourInput, Swatches } from '@/core/ui'
import { CATEGORY_COLORS } from './categoryColors'

/** One of the usual colours, or any other. */
export const CategoryColourField = ({ own, ...field }: BoundField<string | null> & { own: string }) => (
  <div className="grid gap-1">
    <Swatches {...field} options={CATEGORY_COLORS} />
    <label className="flex items-center gap-3 text-sm text-soft">
      {own}
      <ColourInput
        className="w-44"
        value={field.value ?? ''}
        onValueChange={field.onValueChange}
        onBlur={field.onBlur}
      />
    </label>
  </div>
)
