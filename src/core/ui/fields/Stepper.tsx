import { Minus, Plus, Trash2 } from 'lucide-react'
import type { ReactNode } from 'react'
import { IconButton } from '../buttons/Button'
import { useKitTexts } from '../texts/KitTexts'

/** A number between one less and one more. Null is what nobody has counted yet. */
export function Stepper({
  of,
  value,
  onValueChange,
  min = 0,
  max = Infinity,
  step = 1,
  onRemove,
  disabled = false,
  children,
}: {
  /** What is counted, for those who do not see it. */
  of: string
  value: number | null
  onValueChange: (value: number) => void
  min?: number
  max?: number
  step?: number
  /** Makes "one less" a bin where there is none left to take. */
  onRemove?: () => void
  disabled?: boolean
  /** A field in place of the bare number, for amounts that people type. */
  children?: ReactNode
}) {
  const texts = useKitTexts()
  const atLeast = value !== null && value <= min
  const change = (by: number) => onValueChange(Math.min(max, Math.max(min, Number(((value ?? 0) + by).toFixed(3)))))
  return (
    <fieldset className="k-amount" aria-label={of}>
      {atLeast && onRemove ? (
        <IconButton
          icon={Trash2}
          label={texts.fill(texts.remove, { name: of })}
          disabled={disabled}
          onClick={() => onRemove()}
        />
      ) : (
        <IconButton icon={Minus} label={texts.less} disabled={disabled || atLeast} onClick={() => change(-step)} />
      )}
      {children ?? <b aria-live="polite">{value ?? '—'}</b>}
      <IconButton
        icon={Plus}
        label={texts.more}
        disabled={disabled || (value ?? 0) >= max}
        onClick={() => change(step)}
      />
    </fieldset>
  )
}
