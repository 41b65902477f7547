import { Check } from 'lucide-react'
import { memo } from 'react'
import { formatAmount } from '@/core/ui'
import { detailsOf } from './details'
import { isFixed, toggleLine } from './lines'
import { togglePlateLine } from './plates'
import type { SaleLine } from './state'

const marksOf = (line: SaleLine): string =>
  [
    line.isPaid ? 'Opłacone' : line.isSentToKitchen && 'W kuchni',
    line.plate_group && `Talerz ${line.plate_group}`,
    line.custom_price !== undefined && 'zmieniona cena',
  ]
    .filter(Boolean)
    .join(' · ')

/** A line of the bill. Stored and paid lines are quiet; the others open on a tap, or are chosen for a plate. */
export const CartLineRow = memo(function CartLineRow({
  line,
  isOpen,
  isOnPlate,
}: {
  line: SaleLine
  isOpen: boolean
  /** undefined while nobody chooses lines for a plate */
  isOnPlate: boolean | undefined
}) {
  const details = detailsOf(line)
  const marks = marksOf(line)
  const content = (
    <>
      <b>{isOnPlate ? <Check aria-hidden /> : line.quantity > 1 ? `${line.quantity}×` : line.quantity}</b>
      <span>{line.product_name}</span>
      <span>{formatAmount(line.total_price)}</span>
      {details && <p>{details}</p>}
      {line.notes && <p>📝 {line.notes}</p>}
      {marks && <p>{marks}</p>}
    </>
  )
  if (isFixed(line))
    return (
      <div className="k-line" data-line={line.lineId}>
        {content}
      </div>
    )
  const isChoosing = isOnPlate !== undefined
  return (
    <button
      type="button"
      className="k-line"
      data-line={line.lineId}
      aria-expanded={isChoosing ? undefined : isOpen}
      aria-pressed={isOnPlate}
      onClick={() => (isChoosing ? togglePlateLine : toggleLine)(line.lineId)}
    >
      {content}
    </button>
  )
})
