/*
 * Warns about orders of this shift that were paid more than once, with the amount of each
 * including its deposit. It draws nothing while the list is loading or empty.
 */
import { useLanguage } from '@/core/texts'
import { Banner, formatMoney } from '@/core/ui'
import { usePaidTwice } from './usePaidTwice'

/** Whoever closes the shift has the guest's money in the drawer, or a card payment to refund. */
export function PaidTwice({ shiftId }: { shiftId: string }) {
  const { t } = useLanguage()
  const { data: orders = [] } = usePaidTwice(shiftId)
  if (orders.length === 0) return null
  // When earlier names the order itself, as '#12' does for order 12, a part of it was paid twice;
  // otherwise the text names the earlier one.
  return (
    <Banner tone="wrong" className="mb-6">
      <strong>{t('closeShift.paidTwice')}</strong>
      <ul>
        {orders.map(({ id, order_number, total_amount, deposit_total, earlier }) => (
          <li key={id}>
            {t(earlier === `#${order_number}` ? 'closeShift.partPaidTwice' : 'closeShift.orderPaidTwice', {
              number: order_number,
              earlier,
              amount: formatMoney(total_amount + deposit_total),
            })}
          </li>
        ))}
      </ul>
    </Banner>
  )
}
