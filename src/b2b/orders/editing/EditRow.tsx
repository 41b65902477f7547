/*
 * Draws one editable line, whose quantity can be set in units or in whole packages. Both inputs
 * write the same number of units to the shared store, and the row reads it back from there, so
 * they can't drift apart. Price, sum and the offer to fill up a package follow from the stored
 * values. Removal goes to the parent, which also offers to undo it.
 */
import { X } from 'lucide-react'
import { memo } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, formatAmount, formatNumber, IconButton, MoneyInput, NumberInput, Stepper } from '@/core/ui'
import {
  filledUp,
  inPackages,
  isDecimalUnit,
  stepOf,
  thousandths,
  tidyQuantity,
  withPackages,
} from '../../shared/quantities'
import { amountOf, rateOf } from '../lines/amounts'
import type { TradeLine } from '../records/useTradeOrder'
import { type Editing, priceIn, quantityIn, useEdits } from './editing'

/**
 * With memo and narrow subscriptions, typing in one row leaves the others alone, as long as the
 * parent keeps its props stable.
 */
export const EditRow = memo(function EditRow({
  line,
  place,
  editing,
  canPrice,
  onRemove,
}: {
  line: TradeLine
  place: number
  editing: Editing
  canPrice: boolean
  onRemove: (line: TradeLine) => void
}) {
  const { t } = useLanguage()
  // Null means an emptied field. The input shows this value, so it can stay blank while typing,
  // whereas the calculations use the 0 below.
  const typedQuantity = useEdits(editing, (edits) => quantityIn(edits, line))
  const quantity = typedQuantity ?? 0
  const price = useEdits(editing, (edits) => priceIn(edits, line))
  const { product_name: name, unit, package_size: size, received_quantity: received } = line
  // Merges into the store's current quantities, so entries of other rows survive.
  const setQuantity = (next: number | null) =>
    editing.set(({ quantities }) => ({ quantities: { ...quantities, [line.id]: next } }))
  const remove = () => onRemove(line)
  // Without a package size this equals the quantity, so nothing is missing and no button appears.
  const full = size ? filledUp(quantity, size) : quantity
  // Subtracting in whole thousandths avoids stray decimals: 1.2 - 0.9 gives 0.29999999999999993
  // directly, but 1200 - 900 gives 300 and so 0.3.
  const missing = (thousandths(full) - thousandths(quantity)) / 1000
  return (
    <tr>
      <td className="k-soft">{place}</td>
      <td data-phone="title">
        <b>{name}</b> {line.product?.sku && <span className="k-soft">({line.product.sku})</span>}
      </td>
      <td className="k-money" data-phone="meta">
        {canPrice ? (
          <MoneyInput
            className="w-28"
            aria-label={`${t('b2b.priceNet')}: ${name}`}
            value={price}
            onValueChange={(typed) => editing.set(({ prices }) => ({ prices: { ...prices, [line.id]: typed } }))}
          />
        ) : (
          formatAmount(price ?? 0)
        )}
      </td>
      <td className="k-money k-soft" data-wide>
        {formatNumber(rateOf(line))}%
      </td>
      <td>
        {size ? <Packages {...{ name, quantity, size, setQuantity, remove }} /> : <span className="k-soft">—</span>}
      </td>
      <td data-phone="axis">
        <span className="flex items-center gap-1">
          <Stepper
            of={name}
            value={quantity}
            onValueChange={setQuantity}
            min={isDecimalUnit(unit) ? 0 : 1}
            step={stepOf(unit)}
            onRemove={remove}
          >
            <NumberInput
              aria-label={`${t('b2b.colUnits')}: ${name}`}
              value={typedQuantity}
              onValueChange={setQuantity}
              onFocus={(event) => event.target.select()}
              onBlur={() => {
                // Tidied on leaving the field and not while typing, so a half-typed number isn't
                // changed under the cursor.
                const tidy = tidyQuantity(typedQuantity, unit)
                // A zero removes the line instead of being stored, and an unchanged value causes
                // no write.
                if (tidy === 0) remove()
                else if (tidy !== quantity) setQuantity(tidy)
              }}
            />
          </Stepper>
          {unit || 'szt'}
        </span>
        {received !== null && received !== quantity && (
          <small className="k-soft">
            {t('b2b.colReceived')}: {formatNumber(received)} {unit}
          </small>
        )}
        {missing > 0 && (
          <Button variant="plain" className="text-sm" onClick={() => setQuantity(full)}>
            +{formatNumber(missing)} {t('b2b.toFullPack')} → {formatNumber(full)} {unit}
          </Button>
        )}
      </td>
      <td className="k-money" data-phone="sum">
        {formatAmount(amountOf({ ...line, unit_price: price }, quantity).gross)}
      </td>
      <td data-phone="tools">
        <IconButton icon={X} label={t('b2b.removeLine', { name })} onClick={remove} />
      </td>
    </tr>
  )
})

function Packages({
  name,
  quantity,
  size,
  setQuantity,
  remove,
}: {
  name: string
  quantity: number
  size: number
  setQuantity: (quantity: number) => void
  remove: () => void
}) {
  const { t } = useLanguage()
  const { packages: whole, rest } = inPackages(quantity, size)
  // True when taking away a package would leave nothing. With a size of 6, a quantity of 6 is the
  // last package and the minimum becomes 1; a quantity of 8 has 2 loose units besides, so the
  // packages may go down to 0.
  const isLast = whole <= 1 && quantity <= size
  const take = (packages: number) => {
    // Zero packages are accepted only if loose units remain. With 12 units in sixes, clearing the
    // field changes nothing; with 8 the call goes through. Removing the line is left to the
    // stepper's onRemove.
    if (packages > 0 || rest > 0) setQuantity(withPackages(quantity, size, packages))
  }
  return (
    <Stepper
      of={`${t('b2b.colPacks')}: ${name}`}
      value={whole}
      onValueChange={take}
      min={isLast ? whole : 0}
      onRemove={remove}
    >
      <NumberInput
        className="w-16"
        decimals={0}
        aria-label={`${t('b2b.colPacks')}: ${name}`}
        value={whole}
        onValueChange={(typed) => take(typed ?? 0)}
        onFocus={(event) => event.target.select()}
      />
    </Stepper>
  )
}
