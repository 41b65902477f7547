import type { ReactNode } from 'react'
import { cx } from '../cx'

/** What, and how much at the right edge; `false` leaves a line out. */
export const Pairs = ({
  pairs,
  className,
}: {
  pairs: readonly ([name: ReactNode, value: ReactNode] | false)[]
  className?: string
}) => (
  <dl className={cx('grid grid-cols-[1fr_max-content] gap-x-4 text-sm', className)}>
    {pairs.map(
      (pair, place) =>
        pair && (
          <div key={place} className="col-span-2 grid grid-cols-subgrid py-1.5">
            <dt className="text-soft">{pair[0]}</dt>
            <dd className="text-right font-semibold">{pair[1]}</dd>
          </div>
        ),
    )}
  </dl>
)
