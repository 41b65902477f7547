import { Minus, TrendingDown, TrendingUp } from 'lucide-react'
import { cx } from '@/core/ui'
import { formatPercentChange } from './percent'

/** A change in per cent: arrow, sign and figure say the same, the colour only repeats it. */
export function TrendIndicator({
  value,
  size = 'default',
  text,
}: {
  /** null while nobody knows */
  value: number | null
  size?: 'default' | 'sm'
  /** in place of the change with one decimal; then every change but zero has its arrow */
  text?: string
}) {
  if (value === null) return '—'
  const isNone = text === undefined ? Math.abs(value) < 0.1 : value === 0
  const Icon = isNone ? Minus : value > 0 ? TrendingUp : TrendingDown
  return (
    <span
      className={cx(
        'inline-flex items-center gap-1 font-semibold whitespace-nowrap',
        isNone ? 'font-normal text-soft' : value > 0 ? 'text-herb' : 'text-red',
      )}
    >
      <Icon aria-hidden className={size === 'sm' ? 'size-4' : 'size-5'} />
      {text ?? (isNone ? '0%' : formatPercentChange(value))}
    </span>
  )
}
