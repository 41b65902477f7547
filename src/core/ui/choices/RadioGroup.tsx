/*
 * Shows a few options at once, either as radios on lines of their own or as toggles in a strip.
 * The caller holds the value, and a press only reports what should be chosen next. Both strips
 * draw their entries with `toggle` and sit on a toggle group that deals in arrays, so `Strip`
 * wraps its single value on the way in and unwraps it on the way out.
 */
import { Field } from '@base-ui/react/field'
import { Radio } from '@base-ui/react/radio'
import { RadioGroup as Base } from '@base-ui/react/radio-group'
import { Toggle } from '@base-ui/react/toggle'
import { ToggleGroup } from '@base-ui/react/toggle-group'
import type { LucideIcon } from 'lucide-react'
import type { Ref } from 'react'
import { cx } from '../cx'
import { Dot } from '../messages/Dot'
import type { Option } from './options'

/**
 * `Entry` lets `Strip` take options with an icon while `RadioGroup` keeps to plain ones.
 */
type OneOfProps<Value, Entry = Option<Value>> = {
  options: Entry[]
  value: Value | null
  onValueChange: (value: Value) => void
  name?: string
  disabled?: boolean
  className?: string
  'aria-label'?: string
  onBlur?: () => void
  ref?: Ref<HTMLDivElement>
}

/** One of a few options, each on its own line with room for an explanation. */
export function RadioGroup<Value extends string | number | boolean>({
  options,
  value,
  onValueChange,
  ...rest
}: OneOfProps<Value>) {
  // The cast is for the types only: null still goes through, and no radio is then checked.
  return (
    <Base {...rest} value={value as Value} onValueChange={(chosen: Value) => onValueChange(chosen)}>
      {options.map((option) => (
        // in a field, each option still goes by its own label
        <Field.Item key={String(option.value)} className="contents">
          <label className="k-check" data-disabled={rest.disabled || option.disabled ? '' : undefined}>
            <Radio.Root className="k-box k-box--radio" value={option.value} disabled={option.disabled} />
            <span>
              {option.label}
              {option.note && <span className="k-help block">{option.note}</span>}
            </span>
          </label>
        </Field.Item>
      ))}
    </Base>
  )
}

/** Several of a few short options; they wrap. */
export const MultiStrip = <Value extends string>({
  options,
  value,
  onValueChange,
  disabled,
  className,
  'aria-label': label,
}: {
  options: (Option<Value> & { icon?: LucideIcon })[]
  value: Value[]
  /**
   * Hears the values in the order of `options`, not of pressing: with a, b and c on offer,
   * pressing c and then a gives a, c. A value without an option drops out at the next press.
   */
  onValueChange: (value: Value[]) => void
  disabled?: boolean
  className?: string
  'aria-label'?: string
}) => (
  <ToggleGroup
    multiple
    aria-label={label}
    disabled={disabled}
    className={cx('k-strip k-strip--wrap', className)}
    value={value}
    onValueChange={(chosen) => onValueChange(options.map((one) => one.value).filter((one) => chosen.includes(one)))}
  >
    {options.map(toggle)}
  </ToggleGroup>
)

/**
 * `map` calls it directly and so passes an index too; a second parameter here would receive that.
 * `MultiStrip` stands above it but reads it only while rendering, when the module has already run.
 */
const toggle = <Value extends string>({ icon: Icon, ...option }: Option<Value> & { icon?: LucideIcon }) => (
  <Toggle key={option.value} value={option.value} disabled={option.disabled}>
    {Icon && <Icon aria-hidden />}
    {option.colour && <Dot colour={option.colour} />}
    {option.label}
  </Toggle>
)

/** One of a few short options in a row: categories, ways to split, a period. */
export function Strip<Value extends string>({
  options,
  value,
  onValueChange,
  onClear,
  disabled,
  className,
  onBlur,
  ref,
  'aria-label': label,
}: OneOfProps<Value, Option<Value> & { icon?: LucideIcon }> & {
  /** The chosen option was pressed again. */
  onClear?: () => void
}) {
  return (
    <ToggleGroup
      ref={ref}
      aria-label={label}
      disabled={disabled}
      onBlur={onBlur}
      className={cx('k-strip', className)}
      value={value === null ? [] : [value]}
      onValueChange={([chosen]) => {
        // Pressing the chosen option again leaves the array empty, so `chosen` is undefined, no
        // option is found and `onClear` is called. Without `onClear` nothing changes, as `value`
        // still names the option.
        const option = options.find((one) => one.value === chosen)
        if (option) onValueChange(option.value)
        else onClear?.()
      }}
    >
      {options.map(toggle)}
    </ToggleGroup>
  )
}
