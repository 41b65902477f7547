/*
 * Draws options as rows with a checkbox and reports the new list of ticked values. The caller
 * holds that list; a change builds a fresh one from the options and hands it over. A ticked row
 * can show fields of its own below.
 */
import type { ReactNode } from 'react'
import { Checkbox } from '../choices/Checkbox'
import './rows.css'

export type PickerOption<Value extends string> = {
  value: Value
  label: string
  /** The second line. */
  note?: ReactNode
  /** Right: a price, a count. */
  side?: ReactNode
  disabled?: boolean
}

/** Rows to tick. What is ticked may open its own fields below. */
export function Picker<Value extends string>({
  options,
  value,
  onValueChange,
  fields,
  disabled,
  'aria-label': label,
}: {
  options: PickerOption<Value>[]
  value: Value[]
  onValueChange: (value: Value[]) => void
  /** Short Fields for a ticked row: its amount, its price. */
  fields?: (value: Value) => ReactNode
  disabled?: boolean
  'aria-label'?: string
}) {
  // The result follows the order of the options, not of ticking: with options a, b, c and value
  // [c], ticking a gives [a, c]. A value that is in no option drops out, so whoever passes only
  // part of the options puts the others back, as PickerSection does.
  const change = (one: Value, on: boolean) =>
    onValueChange(options.map((option) => option.value).filter((each) => (each === one ? on : value.includes(each))))
  return (
    <ul className="k-picker" aria-label={label}>
      {options.map((option) => {
        const isPicked = value.includes(option.value)
        // Fields are asked for only while the row is ticked, so they leave the page with the tick.
        const own = isPicked && fields?.(option.value)
        return (
          <li key={option.value}>
            <Checkbox
              value={isPicked}
              onValueChange={(on) => change(option.value, on)}
              disabled={disabled || option.disabled}
              label={
                <>
                  <b>{option.label}</b>
                  {option.note && <small>{option.note}</small>}
                </>
              }
            />
            {option.side !== undefined && <span>{option.side}</span>}
            {own && <div className="k-picker__fields">{own}</div>}
          </li>
        )
      })}
    </ul>
  )
}
