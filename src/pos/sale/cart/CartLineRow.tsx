/*
 * Shows one line of the bill in one of three shapes: a checkbox while a plate is being put
 * together, plain words when nothing can be opened, or else a button that unfolds the tools below
 * it. Which line is open and which are chosen is kept in stores outside the row.
 */
import { Check } from 'lucide-react'
import { memo } from 'react'
import { Checkbox, formatAmount } from '@/core/ui'
import { useIsUnaccepted } from '../qr/useUnacceptedOrder'
import { isWaiting } from '../records/cartLine'
import { useTill } from '../screen/TillProvider'
import { LineCharges, shownFees } from './LineCharges'
import { LinePrice } from './LinePrice'
import { isFixed } from './lines'
import { LineTools } from './LineTools'
import { lineWords } from './lineWords'
import { toggleLine, useIsOpenLine } from './openLine'
import { togglePlateLine, usePlates } from './plates'
import type { SaleLine } from './state'

/** How many of what, for how much; below it in small all that makes it this guest's dish. */
function LineWords({ item, isOpen, hasPrice = true }: { item: SaleLine; isOpen: boolean; hasPrice?: boolean }) {
  // Only undefined means that the price was left alone; a custom price of 0 is marked as well.
  const { quantity, product_name, total_price, custom_price } = item
  const isUnaccepted = useIsUnaccepted()
  // Until a guest's order is accepted its lines do not count as sent, whatever the item says, so
  // they get no tick.
  const isSentToKitchen = item.isSentToKitchen && !isUnaccepted
  const words = lineWords({ ...item, isSentToKitchen }, isOpen)
  return (
    <>
      <b>
        {quantity > 1 && <i>{quantity}× </i>}
        {product_name}
      </b>
      {hasPrice && (
        <b className="k-line__price" data-tone={custom_price === undefined ? undefined : 'wait'}>
          {formatAmount(total_price)}
        </b>
      )}
      {words && (
        <small>
          {isSentToKitchen && !isWaiting(item) && <Check aria-hidden />}
          {words}
        </small>
      )}
    </>
  )
}

/** In place of the line while lines are chosen for one plate. */
function PlateChoice({ item }: { item: SaleLine }) {
  const isChosen = usePlates((state) => state.plateSelection.includes(item.lineId))
  return (
    <Checkbox
      value={isChosen}
      onValueChange={() => togglePlateLine(item.lineId)}
      label={
        <span className="k-line__head">
          <LineWords item={item} isOpen={false} />
        </span>
      }
    />
  )
}

/**
 * A line of the bill. A tap opens what can be changed about it; what the kitchen has or the guest has paid stays as it is.
 */
export const CartLineRow = memo(function CartLineRow({
  item,
  index,
  showSectionSelector = false,
}: {
  item: SaleLine
  /**
   * Becomes the id cart-item-N, by which CartLines finds the newest row to scroll to, so it must
   * be the place in the cart and not in the round.
   */
  index: number
  showSectionSelector?: boolean
}) {
  const isKept = isFixed(item)
  const { allowPriceEditing } = useTill()
  const isOpen = useIsOpenLine(item.lineId)
  const isChoosing = usePlates((state) => state.plateSelectMode)
  const look = { className: 'k-line', id: `cart-item-${index}`, 'data-kept': isKept ? '' : undefined }
  // Fixed lines cannot join a plate; they keep their usual look while others are chosen.
  if (isChoosing && !isKept)
    return (
      <div {...look}>
        <PlateChoice item={item} />
      </div>
    )
  // With neither deposits nor fees, a fixed line would unfold to nothing, so it gets no button.
  if (isKept && !item.deposit_items && shownFees(item).length === 0)
    return (
      <div {...look}>
        <div className="k-line__head">
          <LineWords item={item} isOpen={false} />
        </div>
      </div>
    )
  // The price then moves from the head into its editor, so that it does not stand there twice.
  const editsPrice = isOpen && !isKept && allowPriceEditing
  return (
    <div {...look} data-open={isOpen ? '' : undefined}>
      <button
        type="button"
        className="k-line__head"
        aria-expanded={isOpen}
        onClick={({ currentTarget }) => {
          toggleLine(item.lineId)
          // Waits a frame so that the unfolded tools count in the row's height. React clears
          // currentTarget on the event after the handler, which is why it is taken out beforehand.
          requestAnimationFrame(() => currentTarget.parentElement?.scrollIntoView({ block: 'nearest' }))
        }}
      >
        <LineWords item={item} isOpen={isOpen} hasPrice={!editsPrice} />
      </button>
      {editsPrice && <LinePrice item={item} index={index} />}
      {isOpen && !isKept && <LineTools item={item} index={index} showSectionSelector={showSectionSelector} />}
      {isOpen && <LineCharges item={item} />}
    </div>
  )
})
