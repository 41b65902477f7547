import { useState } from 'react'
import { MoneyInput, NumberInput } from '@/core/ui'

/** A number in a list that is saved when its field is left. Escape brings back what is stored. */
export function SavedNumber({
  value,
  onSave,
  isMoney = false,
  mayBeEmpty = false,
  label,
  unit,
}: {
  value: number | null
  onSave: (value: number | null) => Promise<unknown>
  isMoney?: boolean
  mayBeEmpty?: boolean
  label: string
  unit?: string | null
}) {
  // undefined while the field shows what is stored
  const [typed, setTyped] = useState<number | null | undefined>()
  const leave = () => {
    const entered = mayBeEmpty && !typed ? null : typed
    if (entered === undefined || entered === value || (entered !== null && !(entered > 0)) || (!mayBeEmpty && !entered))
      return setTyped(undefined)
    void onSave(entered)
      .catch(() => undefined)
      .finally(() => setTyped(undefined))
  }
  const Input = isMoney ? MoneyInput : NumberInput
  return (
    <span className="inline-block py-1.5">
      <Input
        aria-label={label}
        className="w-28 text-right"
        {...(unit && { unit })}
        placeholder={mayBeEmpty ? '—' : undefined}
        value={typed === undefined ? value : typed}
        onValueChange={setTyped}
        onBlur={leave}
        onKeyDown={({ key, currentTarget }) => {
          if (key === 'Escape') setTyped(undefined)
          if (key === 'Enter') currentTarget.blur()
        }}
      />
    </span>
  )
}
