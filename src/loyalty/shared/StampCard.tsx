import { Gift } from 'lucide-react'
import { cx } from '@/core/ui'
import './stampCard.css'

/** The card as the guest holds it; its last place is the reward. */
export function StampCard({
  collected,
  required,
  small = false,
  className,
}: {
  collected: number
  required: number
  /** A line of dots beside words that say the same. */
  small?: boolean
  className?: string
}) {
  return (
    <>
      {!small && (
        <span className="k-sr">
          {collected} / {required}
        </span>
      )}
      <span aria-hidden className={cx('loyalty-stamps', small && 'loyalty-stamps--small', className)}>
        {Array.from({ length: required }, (_, place) => (
          <i key={place} data-full={place < collected ? '' : undefined}>
            {!small && place === required - 1 && <Gift />}
          </i>
        ))}
      </span>
    </>
  )
}
