import { Check, GripVertical, X } from 'lucide-react'
import { memo } from 'react'
import { Badge, Checkbox, formatAmount, IconButton, Stepper } from '@/core/ui'
import { MAX_QUANTITY } from '../records/quantity'
import { LineCharges } from './LineCharges'
import { LinePrice } from './LinePrice'
import { LineTools } from './LineTools'
import { isFixed, setLineQuantity } from './lines'
import { togglePlateLine, usePlates } from './plates'
import { ungroupPlate } from './sections'
import type { SaleLine } from './state'

/** What a line is taken by: to move it, or to put it on a plate. */
function LineHandle({ item: { lineId, product_name }, index }: { item: SaleLine; index: number }) {
  const isChoosing = usePlates((state) => state.plateSelectMode)
  const isChosen = usePlates((state) => state.plateSelection.includes(lineId))
  return isChoosing ? (
    <span className="k-line__handle">
      <Checkbox
        label={<span className="k-sr">{product_name}</span>}
        value={isChosen}
        onValueChange={() => togglePlateLine(lineId)}
      />
    </span>
  ) : (
    <span className="k-line__handle">
      <IconButton icon={GripVertical} label="Przesuń" data-grip={index} className="touch-none" />
    </span>
  )
}

function LineMarks({ item: { isSentToKitchen, isPaid, plate_group }, isKept }: { item: SaleLine; isKept: boolean }) {
  return (
    <>
      {isSentToKitchen && <Badge>W kuchni</Badge>}
      {isPaid && <Badge>Opłacone</Badge>}
      {plate_group && (
        <Badge>
          Talerz {plate_group}
          {!isKept && (
            <IconButton icon={X} label={`Zdejmij z talerza ${plate_group}`} onClick={() => ungroupPlate(plate_group)} />
          )}
        </Badge>
      )}
    </>
  )
}

/** A line of the bill. What the kitchen has or the guest has paid stays as it is; all else can be changed here. */
export const CartLineRow = memo(function CartLineRow({
  item,
  index,
  showSectionSelector = false,
}: {
  item: SaleLine
  index: number
  showSectionSelector?: boolean
}) {
  const isKept = isFixed(item)
  const { lineId, product_name, quantity, addons, notes } = item
  return (
    <div className="k-line" id={`cart-item-${index}`} data-kept={isKept ? '' : undefined}>
      {isKept ? <Check aria-hidden /> : <LineHandle item={item} index={index} />}
      <b>
        {quantity > 1 && `${quantity}× `}
        {product_name} <LineMarks item={item} isKept={isKept} />
      </b>
      <LinePrice item={item} index={index} />
      <span>{item.variant_path_names || item.variant_name}</span>
      {!isKept && (
        <Stepper
          of={product_name}
          value={quantity}
          min={1}
          max={MAX_QUANTITY}
          onValueChange={(next) => setLineQuantity(lineId, next)}
        />
      )}
      {addons.length > 0 && (
        <p>
          {addons.map((addon, place) => (
            <Badge key={place}>
              {addon.quantity > 1 && `${addon.quantity}× `}
              {addon.name}
              {addon.total_price > 0 && ` (+${formatAmount(addon.total_price)})`}
            </Badge>
          ))}
        </p>
      )}
      <LineCharges item={item} />
      {notes && <p>📝 {notes}</p>}
      {!isKept && <LineTools item={item} showSectionSelector={showSectionSelector} />}
    </div>
  )
})
