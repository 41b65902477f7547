/*
 * Shows the first of the branch's notices as a banner and nothing when there are none. Its button
 * hands that notice to settle, and the next one appears when it comes first in the list.
 */
import { useLanguage } from '@/core/texts'
import { Banner, Button, formatMoney } from '@/core/ui'
import { deliveryPlatformLabel } from '@/delivery'
import { useTill } from '../screen/TillProvider'
import { useOrderNotices } from './useOrderNotices'

/** Money or food that went another way after the sale, one after the other, until somebody has dealt with it. */
export function OrderNotices() {
  const { t } = useLanguage()
  const { notices, settle } = useOrderNotices(useTill().branchId)
  const [notice] = notices
  if (!notice) return null
  const { kind, amount, order } = notice
  // One set of words serves both texts of each kind; a missing amount reads as zero and a missing
  // outside order number as a dash.
  const words = {
    number: order.order_number,
    platform: deliveryPlatformLabel(order.source ?? ''),
    order: order.external_display_id ?? '—',
    amount: formatMoney(amount ?? 0),
  }
  // The key gives each notice a banner of its own instead of reusing the last one.
  return (
    <Banner
      key={notice.id}
      tone="wrong"
      action={
        <Button onClick={() => settle(notice)}>
          {t(kind === 'paid_twice' ? 'till.moneyReturned' : 'till.noticeDone')}
        </Button>
      }
    >
      <strong>{t(`till.notices.${kind}`, words)}</strong> {t(`till.noticeAdvice.${kind}`, words)}
    </Banner>
  )
}
