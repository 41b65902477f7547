import { Minus, Plus } from 'lucide-react'
import { IconButton } from '@/core/ui'

/** A number between one less and one more. */
export function Amount({
  value,
  onChange,
  min = 0,
  max = Infinity,
  of,
}: {
  value: number
  onChange: (value: number) => void
  min?: number
  max?: number
  /** what is counted, for those who do not see it */
  of: string
}) {
  return (
    <fieldset className="k-amount" aria-label={of}>
      <IconButton icon={Minus} label="Mniej" disabled={value <= min} onClick={() => onChange(value - 1)} />
      <b aria-live="polite">{value}</b>
      <IconButton icon={Plus} label="Więcej" disabled={value >= max} onClick={() => onChange(value + 1)} />
    </fieldset>
  )
}
