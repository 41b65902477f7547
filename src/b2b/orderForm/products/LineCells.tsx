/*
 * Two table cells that each follow one product's line in the store, so typing in one row leaves
 * the others undrawn.
 */
import { memo } from 'react'
import { formatAmount } from '@/core/ui'
import { type Cart, type Entries, useLine } from '../order/useOrderForm'
import { BuyerNote } from './BuyerNote'
import type { Offer } from './useOffers'

export const LineNote = memo(function LineNote({
  productId,
  entries,
  cart,
}: {
  productId: string
  entries: Entries
  cart: Cart
}) {
  const line = useLine(entries, productId)
  return line && <BuyerNote line={line} cart={cart} />
})

/** What a line comes to, with VAT. */
export const LineTotal = memo(function LineTotal({ offer, entries }: { offer: Offer; entries: Entries }) {
  const line = useLine(entries, offer.productId)
  // The price comes from the offer and not from the line: 2 units at 10 net with 23 per cent come
  // to 24.60.
  return line ? formatAmount(line.quantity * offer.unitPrice * (1 + offer.vatRate / 100)) : '—'
})
