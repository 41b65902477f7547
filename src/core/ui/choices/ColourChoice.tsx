/*
 * Puts ready swatches and a free colour field over one `value` and one `onValueChange`, so the
 * caller hears a choice from either in the same way.
 */
import { ColourInput } from '../fields/ColourInput'
import { Swatches, type Swatch } from './Swatches'

/** One of the usual colours, or any other. */
export const ColourChoice = ({
  options,
  own,
  value,
  ...field
}: {
  options: readonly Swatch<string>[]
  /** Before the free choice: "Inny kolor". */
  own: string
  value: string | null
  onValueChange: (value: string) => void
  /**
   * Goes to the swatches only; the free field is given no name.
   */
  name?: string
  disabled?: boolean
  onBlur?: () => void
}) => (
  <div className="grid gap-1">
    <Swatches {...field} value={value} options={options} />
    <label className="flex items-center gap-3 text-sm text-soft">
      {own}
      <ColourInput
        className="w-44"
        value={value ?? ''}
        disabled={field.disabled}
        onValueChange={field.onValueChange}
        onBlur={field.onBlur}
      />
    </label>
  </div>
)
