import { formatNumber } from '@/core/ui'
import { offeredQuantity, type Suggestion } from './suggestion'
import type { Offer } from './useOffers'

export const writeStock = (quantity: number) => formatNumber(Math.round(quantity * 100) / 100)

/** What the buyer has of a product: none, less than it will need, or enough. */
export function Stock({ offer, suggestion }: { offer: Offer; suggestion: Suggestion | undefined }) {
  if (!suggestion) return '—'
  const stock = suggestion.buyer_current_stock
  const tone = stock <= 0 ? 'wrong' : offeredQuantity(offer, suggestion) > 0 ? 'wait' : undefined
  return (
    <span className="trade-stock" data-tone={tone}>
      {writeStock(stock)} {offer.unit}
    </span>
  )
}
