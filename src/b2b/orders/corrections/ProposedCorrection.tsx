/*
 * Tells the seller how his latest proposal stands: still waiting, or disputed with the buyer's
 * reason. It reads the corrections that came with the order and shows nothing in other cases.
 */
import { formatMoment } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Banner, formatNumber } from '@/core/ui'
import { buysIt, type Reader, sidesOf } from '../records/steps'
import type { TradeOrder } from '../records/useTradeOrder'

/** What has become of the quantities that the seller proposed last. */
export function ProposedCorrection({ order, reader }: { order: TradeOrder; reader: Reader }) {
  const { t } = useLanguage()
  // Only the newest counts, so a fresh proposal hides an earlier disputed one.
  const last = order.corrections.toSorted((one, other) => one.proposed_at.localeCompare(other.proposed_at)).at(-1)
  const { isSeller } = sidesOf(order, reader.organizationId)
  // Someone who sells and buys at once, as within one company, gets the pending one from
  // PendingCorrectionsPanel, with buttons; this banner would repeat it. A disputed one he still
  // sees here.
  if (!last || last.status === 'accepted' || !isSeller || (buysIt(order, reader) && last.status === 'pending'))
    return null
  const items = last.items
    .map(
      (item) => `${item.product_name}: ${formatNumber(item.previous_qty)} → ${formatNumber(item.new_qty)} ${item.unit}`,
    )
    .join(', ')
  const isRejected = last.status === 'disputed'
  return (
    <Banner className="mb-4" tone={isRejected ? 'wrong' : 'wait'}>
      <b>{t(isRejected ? 'b2b.correctionDisputed' : 'b2b.correctionWaits')}</b> ·{' '}
      {formatMoment(last.decided_at ?? last.proposed_at)}. {items}
      {last.decision_reason && `. ${t('b2b.disputedBecause', { reason: last.decision_reason })}`}
    </Banner>
  )
}
