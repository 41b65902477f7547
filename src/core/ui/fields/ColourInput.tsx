/*
 * Pairs the device's palette with a text field over one value, so a change in either shows in
 * both. The palette stays out of the tab order and is hidden from screen readers, which leaves the
 * text field as the control they meet.
 */
import { cx } from '../cx'
import { TextInput, type TextInputProps } from './TextInput'

/** A colour as "#2b5934": from the device's palette or typed. */
export function ColourInput({
  value,
  onValueChange,
  usual = '#ffffff',
  className,
  ...rest
}: Omit<TextInputProps, 'value' | 'defaultValue' | 'type' | 'icon' | 'unit'> & {
  value: string
  onValueChange: (value: string) => void
  /** What holds while none is entered. */
  usual?: string
}) {
  // A half-typed "#2b5" stays in the text field while the palette shows the usual colour, as a
  // colour input takes only the full six digits.
  const complete = /^#[0-9a-f]{6}$/i.test(value)
  return (
    <div className={cx('k-colour', className)}>
      <input
        type="color"
        tabIndex={-1}
        aria-hidden
        disabled={rest.disabled}
        value={complete ? value : usual}
        onChange={(event) => onValueChange(event.target.value)}
      />
      <TextInput {...rest} maxLength={7} spellCheck={false} value={value} onValueChange={onValueChange} />
    </div>
  )
}
