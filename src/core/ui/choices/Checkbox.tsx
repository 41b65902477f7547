import { Checkbox as Base } from '@base-ui/react/checkbox'
import { CheckboxGroup as BaseGroup } from '@base-ui/react/checkbox-group'
import { Switch as BaseSwitch } from '@base-ui/react/switch'
import { Check, Minus } from 'lucide-react'
import { type ReactNode, type Ref, useId } from 'react'
import { cx } from '../cx'
import type { Option } from './options'

type OnOffProps = {
  value: boolean
  onValueChange: (value: boolean) => void
  /** Without a label the control needs an `aria-label`. */
  label?: ReactNode
  'aria-label'?: string
  name?: string
  disabled?: boolean
  className?: string
  onBlur?: () => void
  ref?: Ref<HTMLElement>
}

const labelled = (label: ReactNode, disabled: boolean | undefined, control: ReactNode) =>
  label ? (
    <label className="k-check" data-disabled={disabled ? '' : undefined}>
      {control}
      <span>{label}</span>
    </label>
  ) : (
    control
  )

const tick = (
  <Base.Indicator
    render={(props, { indeterminate }) => (indeterminate ? <Minus {...icon(props)} /> : <Check {...icon(props)} />)}
  />
)
const icon = ({ className }: { className?: string }) => ({ className, 'aria-hidden': true })

export function Checkbox({
  value,
  onValueChange,
  label,
  partly = false,
  quiet = false,
  className,
  ...rest
}: OnOffProps & {
  /** Some of what it stands for is chosen. */
  partly?: boolean
  /** In a column of many: done is only a tick, what waits stays a box. */
  quiet?: boolean
}) {
  return labelled(
    label,
    rest.disabled,
    <Base.Root
      {...rest}
      className={cx('k-box', quiet && 'k-box--quiet', className)}
      checked={value}
      indeterminate={partly}
      onCheckedChange={(checked) => onValueChange(checked)}
    >
      {tick}
    </Base.Root>,
  )
}

/** Takes effect at once, where a checkbox waits for the form to be saved. */
export function Switch({ value, onValueChange, label, className, ...rest }: OnOffProps) {
  return labelled(
    label,
    rest.disabled,
    <BaseSwitch.Root
      {...rest}
      className={cx('k-switch', className)}
      checked={value}
      onCheckedChange={(checked) => onValueChange(checked)}
    />,
  )
}

/** Any number of a few options. */
export function CheckboxGroup<Value extends string>({
  options,
  value,
  onValueChange,
  disabled,
  className,
  'aria-label': label,
}: {
  options: Option<Value>[]
  value: Value[]
  onValueChange: (value: Value[]) => void
  disabled?: boolean
  className?: string
  'aria-label'?: string
}) {
  // in a field each box would otherwise take the field's name for its own
  const id = useId()
  return (
    <BaseGroup
      aria-label={label}
      className={className}
      disabled={disabled}
      value={value}
      onValueChange={(chosen) =>
        onValueChange(options.map((option) => option.value).filter((one) => chosen.includes(one)))
      }
    >
      {options.map((option) => (
        <label key={option.value} className="k-check" data-disabled={disabled || option.disabled ? '' : undefined}>
          <Base.Root
            className="k-box"
            value={option.value}
            disabled={option.disabled}
            aria-labelledby={`${id}${option.value}`}
          >
            {tick}
          </Base.Root>
          <span id={`${id}${option.value}`}>
            {option.label}
            {option.note && <span className="k-help block">{option.note}</span>}
          </span>
        </label>
      ))}
    </BaseGroup>
  )
}
