import { useState, type ChangeEvent, type ComponentProps, type FocusEvent } from 'react'
import { cx } from '../cx'
import { normalizeDecimalInput, readDecimal, rewrite } from './decimal'
import { Input as Base } from '@base-ui/react/input'

type InputProps = ComponentProps<'input'>

/**
 * A plain field with the browser's own events. With the type "number" it takes Polish decimals and hands its caller text
 * with a decimal point; NumberInput and MoneyInput do the same with numbers and read better.
 */
export function Input({ className, ...rest }: InputProps) {
  const look = cx('k-input', className)
  return rest.type === 'number' ? <DecimalText {...rest} className={look} /> : <Base {...rest} className={look} />
}

function DecimalText({ value, onChange, onBlur, inputMode = 'decimal', ...rest }: InputProps) {
  const [typed, setTyped] = useState<string | null>(null)
  const given = value !== undefined && value !== null
  const change = (event: ChangeEvent<HTMLInputElement>) => {
    const text = normalizeDecimalInput(event.target.value)
    rewrite(event.target, text)
    setTyped(text)
    onChange?.(event)
  }
  const leave = (event: FocusEvent<HTMLInputElement>) => {
    setTyped(null)
    onBlur?.(event)
  }
  return (
    <Base
      {...rest}
      type="text"
      inputMode={inputMode}
      value={given && typed !== null && agrees(typed, value) ? typed : value}
      onChange={change}
      onBlur={leave}
    />
  )
}

/** Whether the caller's value is what the typed text says, so that "1." and "-" can stay on screen. */
function agrees(typed: string, value: NonNullable<InputProps['value']>) {
  const number = Number(value)
  if (typed === String(value)) return true
  if (typed === '') return number === 0
  if (typed === '-') return number === 0 || Number.isNaN(number)
  return readDecimal(typed) === number
}
