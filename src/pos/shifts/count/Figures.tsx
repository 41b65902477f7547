/*
 * Draws the lines of a settlement: a named amount, or a difference coloured by its size.
 */
import { ArrowDown, ArrowUp, Check } from 'lucide-react'
import type { ReactNode } from 'react'
import { round2 } from '@/core/money'
import { cx, formatMoney } from '@/core/ui'

/** One line of a settlement. */
export const Figure = ({
  name,
  amount,
  deducted = false,
  strong = false,
}: {
  name: ReactNode
  amount: number
  /**
   * turns the sign for display, so the caller passes a positive amount
   */
  deducted?: boolean
  strong?: boolean
}) => (
  <p className={cx('flex justify-between gap-4 py-0.5', strong && 'font-bold')}>
    <span>{name}</span>
    <span className="whitespace-nowrap">{formatMoney(deducted ? -amount : amount)}</span>
  </p>
)

/** Above this many złoty somebody has to look into it. */
const TOLERATED = 10

export function DifferenceRow({ label, value }: { label: string; value: number }) {
  // Rounded before the comparison, so a binary residue as in 0.1 + 0.2 - 0.3 counts as no
  // difference.
  const difference = round2(value)
  if (difference === 0)
    return (
      <p className="flex items-center gap-1 py-0.5 text-herb">
        <Check aria-hidden className="size-4" /> {label}: OK
      </p>
    )
  // Surplus and shortage are judged alike: 10 and -10 are still amber, 10.01 is bold red. The plus
  // is added by hand for a surplus.
  const Way = difference > 0 ? ArrowUp : ArrowDown
  return (
    <p
      className={cx(
        'flex items-center gap-1 py-0.5',
        Math.abs(difference) > TOLERATED ? 'font-bold text-red' : 'text-amber',
      )}
    >
      <Way aria-hidden className="size-4" /> {label}: {difference > 0 && '+'}
      {formatMoney(difference)}
    </p>
  )
}
