import { memo } from 'react'
import { formatAmount } from '@/core/ui'
import type { CartLineAddon } from '../records/cartLine'
import { LineControls } from './LineControls'
import { isFixed, toggleLine } from './lines'
import { QuantityChoice } from './QuantityChoice'
import type { SaleLine, SaleState } from './state'

const addonText = ({ name, quantity, total_price }: CartLineAddon) =>
  `${quantity > 1 ? `${quantity}× ` : ''}${name}${total_price > 0 ? ` (+${formatAmount(total_price)})` : ''}`

/** What is said of a line below its name. */
function about(line: SaleLine): string[] {
  const chosen = line.variant_path_names || line.variant_name
  return [
    // a product that is sold in one way only
    chosen === 'Standard' ? null : chosen,
    ...line.addons.map(addonText),
    line.sup_total ? `SUP +${formatAmount(line.sup_total)}` : null,
    line.deposit_total ? `kaucja +${formatAmount(line.deposit_total)}` : null,
  ].filter((text) => text !== null && text !== undefined && text !== '') as string[]
}

/** A line of the bill. Stored and paid lines are quiet; the others open on a tap. */
export const CartLineRow = memo(function CartLineRow({
  line,
  shows,
}: {
  line: SaleLine
  shows: NonNullable<SaleState['openLine']>['shows'] | null
}) {
  const details = about(line).join(', ')
  const marks = [
    line.isPaid && 'Opłacone',
    line.isSentToKitchen && !line.isPaid && 'W kuchni',
    line.plate_group && `Talerz ${line.plate_group}`,
  ].filter(Boolean)
  const content = (
    <>
      <b>{line.quantity > 1 ? `${line.quantity}×` : line.quantity}</b>
      <span>{line.product_name}</span>
      <span>{formatAmount(line.total_price)}</span>
      {details && <p>{details}</p>}
      {line.notes && <p>📝 {line.notes}</p>}
      {marks.length > 0 && <p>{marks.join(' · ')}</p>}
    </>
  )
  if (isFixed(line))
    return (
      <div className="k-line" data-line={line.lineId}>
        {content}
      </div>
    )
  return (
    <>
      <button
        type="button"
        className="k-line"
        data-line={line.lineId}
        aria-expanded={shows !== null}
        onClick={() => toggleLine(line.lineId)}
      >
        {content}
      </button>
      {shows === 'quantity' && <QuantityChoice line={line} />}
      {shows === 'all' && <LineControls line={line} />}
    </>
  )
})
