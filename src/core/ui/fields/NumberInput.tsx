import { useState, type FocusEvent } from 'react'
import { beginChange, normalizeDecimalInput, readDecimal, rewrite } from './decimal'
import { written } from '../numbers'
import { TextInput, type TextInputProps } from './TextInput'

export type NumberInputProps = Omit<TextInputProps, 'value' | 'defaultValue' | 'onValueChange' | 'type'> & {
  value: number | null
  onValueChange: (value: number | null) => void
  /** Places after the comma; 0 takes whole numbers only. */
  decimals?: number
  negative?: boolean
}

/** A number with a decimal comma; an empty field is null. */
export function NumberInput({
  value,
  onValueChange,
  decimals = 3,
  negative = false,
  onFocus,
  onBlur,
  ...rest
}: NumberInputProps) {
  return <Figure {...{ value, onValueChange, decimals, negative, onFocus, onBlur }} {...rest} />
}

/** An amount of money with its grosze. */
export function MoneyInput({ unit = 'zł', ...rest }: Omit<NumberInputProps, 'decimals'>) {
  return <Figure {...rest} unit={unit} decimals={2} leastDecimals={2} />
}

function Figure({
  value,
  onValueChange,
  decimals = 2,
  leastDecimals = 0,
  negative = false,
  onFocus,
  onBlur,
  ...rest
}: NumberInputProps & { leastDecimals?: number }) {
  const [typed, setTyped] = useState<string | null>(null)

  const write = (grouped: boolean) => {
    if (value === null || Number.isNaN(value)) return ''
    const figures = written(value, leastDecimals, decimals).replace('−', '-')
    return grouped ? figures : figures.replaceAll('\u00a0', '')
  }

  const change = (text: string, field: HTMLInputElement) => {
    const clean = tidy(text, decimals, negative)
    rewrite(field, clean)
    setTyped(clean)
    const number = readDecimal(clean)
    if (number !== value) onValueChange(number)
  }
  const enter = (event: FocusEvent<HTMLInputElement>) => {
    beginChange(event.target, write(false))
    setTyped(event.target.value)
    onFocus?.(event)
  }
  const leave = (event: FocusEvent<HTMLInputElement>) => {
    setTyped(null)
    onBlur?.(event)
  }
  // what the caller has changed meanwhile wins over what was typed; to some nothing is 0, or 0 nothing
  const shown = typed !== null && (readDecimal(typed) ?? 0) === (value ?? 0) ? typed : write(typed === null)
  return (
    <TextInput
      autoComplete="off"
      {...rest}
      inputMode={decimals ? 'decimal' : 'numeric'}
      value={shown}
      onChange={(event) => change(event.target.value, event.target)}
      onFocus={enter}
      onBlur={leave}
    />
  )
}

/** What may stand in the field while somebody types. Whole numbers keep a comma, so that what follows it adds no digits. */
function tidy(text: string, decimals: number, negative: boolean) {
  const [whole = '', part] = normalizeDecimalInput(text).split('.')
  const kept = part === undefined ? whole : `${whole},${part.slice(0, decimals)}`
  return negative ? kept : kept.replace('-', '')
}
