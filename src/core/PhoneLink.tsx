import { cx } from '@/core/ui'

/** A phone number that a press calls; a finger need not hit the digits themselves. */
export const PhoneLink = ({ number, className }: { number: string; className?: string }) => (
  <a className={cx('pointer-coarse:py-3', className)} href={`tel:${number.replace(/[^+\d]/g, '')}`}>
    {number}
  </a>
)
