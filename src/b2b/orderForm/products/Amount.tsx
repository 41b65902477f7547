/*
 * Draws the quantity of one product and changes it through `cart`. While the product is not in the
 * cart, buttons add a first line of one package, or of one unit where there are no packages. After
 * that, steppers for packages and units work on the same `quantity`, which is held in units, so a
 * change in one shows in the other.
 */
import { Plus } from 'lucide-react'
import { memo } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, formatNumber, NumberInput, Stepper } from '@/core/ui'
import { inPackages, stepOf, withPackages } from '../../shared/quantities'
import { leastOf, lessOnePackage, type OrderFormLine } from '../order/line'
import { type Cart, type Entries, useLine } from '../order/useOrderForm'
import { newLine } from './newLine'
import { QuantityInput } from './QuantityInput'
import type { Offer } from './useOffers'

/** How much of a product is ordered, in packages and in units; before that, what adds it. */
export const Amount = memo(function Amount({ offer, entries, cart }: { offer: Offer; entries: Entries; cart: Cart }) {
  const { t } = useLanguage()
  // Follows this product's line alone; together with `memo`, a change to another product does not
  // draw this cell anew.
  const line = useLine(entries, offer.productId)
  const { packageSize: size, unit } = offer
  if (line)
    return (
      <span className="trade-amount">
        {size ? <Packages size={size} line={line} cart={cart} /> : null}
        <Units line={line} cart={cart} />
      </span>
    )
  return (
    <span className="trade-amount">
      {size ? (
        <Button variant="plain" icon={Plus} onClick={() => cart.addLine(newLine(offer, size))}>
          1 {t('b2b.pack')}
        </Button>
      ) : null}
      <Button variant="plain" icon={Plus} onClick={() => cart.addLine(newLine(offer, size ?? 1))}>
        {formatNumber(size ?? 1)} {unit}
      </Button>
    </span>
  )
})

function Packages({ size, line, cart }: { size: number; line: OrderFormLine; cart: Cart }) {
  const { t } = useLanguage()
  const { productId, quantity, productName } = line
  // Only full packages are counted: 10 units in packages of 6 show as 1. Plus keeps the loose
  // units and makes 2 × 6 + 4 = 16; minus drops them, so 16 becomes 6.
  const { packages } = inPackages(quantity, size)
  // A quantity of zero takes the line out of the cart, so no line is left standing with nothing
  // ordered.
  const change = (next: number) =>
    next > 0 ? cart.changeLine(productId, { quantity: next }) : cart.removeLine(productId)
  const label = `${productName}: ${t('b2b.colPacks')}`
  return (
    <Stepper
      of={label}
      value={packages}
      min={1}
      onRemove={() => cart.removeLine(productId)}
      onValueChange={(next) =>
        change(next < packages ? lessOnePackage(quantity, size) : withPackages(quantity, size, packages + 1))
      }
    >
      <NumberInput
        aria-label={label}
        decimals={0}
        unit={t('b2b.pack')}
        value={packages}
        // an empty field is on its way to another number
        onValueChange={(typed) => typed !== null && change(withPackages(quantity, size, typed))}
      />
    </Stepper>
  )
}

function Units({ line, cart }: { line: OrderFormLine; cart: Cart }) {
  const { productId, quantity, unit, productName } = line
  // Stepping rounds to hundredths before it gets here, which removes remainders such as
  // 0.30000000000000004, and does not go below the least quantity of the unit. What is typed is
  // passed on as `QuantityInput` reports it.
  const change = (next: number) => cart.changeLine(productId, { quantity: next })
  return (
    <Stepper
      of={productName}
      value={quantity}
      min={leastOf(unit)}
      step={stepOf(unit)}
      onRemove={() => cart.removeLine(productId)}
      onValueChange={(next) => change(Math.max(leastOf(unit), Math.round(next * 100) / 100))}
    >
      <QuantityInput aria-label={productName} unit={unit} value={quantity} onValueChange={change} />
    </Stepper>
  )
}
