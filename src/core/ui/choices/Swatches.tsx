import { Radio } from '@base-ui/react/radio'
import { RadioGroup } from '@base-ui/react/radio-group'
import type { Ref } from 'react'
import { cx } from '../cx'

export type Swatch<Value> = {
  value: Value
  /** "Czerwony": its name and its tooltip */
  label: string
  /** any CSS background; the value itself when not given */
  fill?: string
}

/** One of a few colours, for something that people tell apart by it. */
export function Swatches<Value extends string>({
  options,
  value,
  onValueChange,
  className,
  ...rest
}: {
  options: readonly Swatch<Value>[]
  value: Value | null
  onValueChange: (value: Value) => void
  name?: string
  disabled?: boolean
  className?: string
  'aria-label'?: string
  onBlur?: () => void
  ref?: Ref<HTMLDivElement>
}) {
  return (
    <RadioGroup
      {...rest}
      className={cx('k-swatches', className)}
      value={value as Value}
      onValueChange={(chosen: Value) => onValueChange(chosen)}
    >
      {options.map(({ value: one, label, fill = one }) => (
        <Radio.Root key={one} value={one} aria-label={label} title={label}>
          <span style={{ background: fill }} />
        </Radio.Root>
      ))}
    </RadioGroup>
  )
}
