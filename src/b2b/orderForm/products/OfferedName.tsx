/*
 * Draws a product's name with its discount and, beneath it, one possible action. The line that
 * useLine finds for the product decides which: an ordered product may be filled up to a full
 * package through cart.changeLine, while one not yet ordered may be added in the suggested
 * quantity through cart.addLine. Either part draws nothing when it has nothing to propose.
 */
import { memo } from 'react'
import { useLanguage } from '@/core/texts'
import { Badge, Button, formatNumber } from '@/core/ui'
import { filledUp, inPackages } from '../../shared/quantities'
import type { OrderFormLine } from '../order/line'
import { type Cart, type Entries, useLine } from '../order/useOrderForm'
import { newLine } from './newLine'
import { offeredQuantity, type Suggestion } from './suggestion'
import { SuggestionReason } from './SuggestionReason'
import type { Offer } from './useOffers'

/** A product with what could be done about it: order what will be needed, or fill up a package. */
export const OfferedName = memo(function OfferedName({
  offer,
  suggestion,
  entries,
  cart,
}: {
  offer: Offer
  suggestion: Suggestion | undefined
  entries: Entries
  cart: Cart
}) {
  const line = useLine(entries, offer.productId)
  const { name, discountPercent } = offer
  return (
    <>
      <span className="trade-name">
        <b>{name}</b>
        {discountPercent > 0 && <Badge>−{formatNumber(discountPercent)}%</Badge>}
      </span>
      {line ? <FullPackage offer={offer} line={line} cart={cart} /> : <Suggested {...{ offer, suggestion, cart }} />}
    </>
  )
})

function FullPackage({
  offer: { packageSize: size, unit },
  line,
  cart,
}: {
  offer: Offer
  line: OrderFormLine
  cart: Cart
}) {
  const { t } = useLanguage()
  // A product without a package size gets a rest of 0, so the next line ends here for it just as
  // for an amount that already fills its packages.
  const rest = size ? inPackages(line.quantity, size).rest : 0
  if (!size || !rest) return null
  // The cart receives the new total, not the difference. With packages of 4 and 10 ordered, a
  // total of 12 gives the text "+2 … → 12".
  const full = filledUp(line.quantity, size)
  return (
    <span className="trade-hint" data-tone="wait">
      <Button variant="plain" onClick={() => cart.changeLine(line.productId, { quantity: full })}>
        +{formatNumber(full - line.quantity)} {t('b2b.toFullPack')} → {formatNumber(full)} {unit}
      </Button>
    </span>
  )
}

function Suggested({ offer, suggestion, cart }: { offer: Offer; suggestion: Suggestion | undefined; cart: Cart }) {
  const { t } = useLanguage()
  const quantity = offeredQuantity(offer, suggestion)
  // offeredQuantity already gives 0 without a suggestion; testing the suggestion too lets its
  // fields be read below.
  if (!suggestion || quantity <= 0) return null
  const { packageSize: size, unit } = offer
  // Both are compared with null further down, so a stock that lasts 0 days is still shown.
  const { stock_lasts_days: lasts, days_to_cover: cover } = suggestion
  const amount = `${formatNumber(quantity)} ${unit}`
  return (
    <span className="trade-hint">
      <Button variant="plain" onClick={() => cart.addLine(newLine(offer, quantity))}>
        {t('b2b.suggestedQty')}: {size ? `${Math.round(quantity / size)} ${t('b2b.pack')} (${amount})` : amount}
      </Button>
      <SuggestionReason offer={offer} suggestion={suggestion} />
      {lasts !== null && cover !== null && <span>{t('b2b.stockAndCover', { lasts, cover })}</span>}
    </span>
  )
}
