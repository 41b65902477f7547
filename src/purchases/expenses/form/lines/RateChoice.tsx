/*
 * Offers the usual VAT rates in a list and, through its last entry, a field for typing another one
 * of at most 100. The state `typed` decides which of the two is seen: while it is null the list
 * shows, otherwise the list is hidden and the field takes its place with the focus. Leaving the
 * field or pressing Enter hands the number on as a string; the X button drops it, and the former
 * rate stays.
 */
import { X } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { formatNumber, IconButton, NumberInput, Select } from '@/core/ui'
import { EXPENSE_VAT_RATE_OPTIONS } from './expenseLine'

const CUSTOM = 'custom'
/** The field has just taken the place of the choice that was made. */
const focus = (field: HTMLInputElement | null) => field?.focus()

export function RateChoice({ value, onValueChange }: { value: string; onValueChange: (rate: string) => void }) {
  const { t } = useLanguage()
  // Null means that the list is shown, while `{ rate: null }` means that the field is open and
  // still empty. A bare number or null could not tell these two apart.
  const [typed, setTyped] = useState<{ rate: number | null } | null>(null)
  const usual: { value: string; label: string }[] = EXPENSE_VAT_RATE_OPTIONS.map(([rate, label]) => ({
    value: rate,
    label,
  }))
  // A stored rate such as "7.5" is in none of the usual options, so it gets an entry of its own,
  // without which the list would have none for the current value.
  const isUsual = usual.some((option) => option.value === value)

  // An empty field or a rate above 100 changes nothing and leaves the field open.
  const accept = () => {
    const rate = typed?.rate ?? null
    if (rate === null || rate > 100) return
    setTyped(null)
    onValueChange(String(rate))
  }
  return (
    <>
      {typed && (
        <span className="flex items-center">
          <NumberInput
            ref={focus}
            className="pr-0!"
            aria-label={t('expenseItems.customRate')}
            placeholder="0-100"
            value={typed.rate}
            onValueChange={(rate) => setTyped({ rate })}
            onBlur={accept}
            onKeyDown={(event) => {
              if (event.key !== 'Enter') return
              // Enter in a field can otherwise submit the form around it as well.
              event.preventDefault()
              accept()
            }}
          />
          <IconButton
            icon={X}
            className="w-7! shrink-0"
            label={t('expenseItems.keepRate')}
            // before the field is left, which would accept what stands there
            onMouseDown={(event) => event.preventDefault()}
            onClick={() => setTyped(null)}
          />
        </span>
      )}
      {/* stays behind the field: its list still has to close */}
      <Select
        className={typed ? 'hidden!' : undefined}
        aria-label={t('expenseItems.vatRate')}
        options={[
          ...usual,
          ...(isUsual ? [] : [{ value, label: `${formatNumber(Number(value))}%` }]),
          { value: CUSTOM, label: t('expenseItems.customRate') },
        ]}
        value={value}
        onValueChange={(rate) => (rate === CUSTOM ? setTyped({ rate: null }) : onValueChange(rate))}
      />
    </>
  )
}
