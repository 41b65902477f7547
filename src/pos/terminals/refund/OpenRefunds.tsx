import { formatClock, toPolishDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Banner, Button, confirm, formatMoney, writeDay } from '@/core/ui'
import { type OpenRefund, useOpenRefunds } from './useOpenRefunds'

/** Asks somebody who can look at the terminal how refunds ended that it never answered. */
export function OpenRefunds(of: { branchId: string } | { orderId: string }) {
  const { t, currentLanguage } = useLanguage()
  const { refunds, settle } = useOpenRefunds(of)
  const denyReturn = async (refund: OpenRefund) => {
    const isSure = await confirm({
      title: t('cardRefund.notReturnedTitle', { amount: formatMoney(refund.amount) }),
      text: t('cardRefund.notReturnedText'),
      action: t('cardRefund.notReturned'),
    })
    if (isSure) await settle(refund, false)
  }
  return refunds.map((refund) => (
    <Banner
      key={refund.id}
      tone="wait"
      action={
        <>
          <Button onClick={() => settle(refund, true)}>{t('cardRefund.returned')}</Button>
          <Button onClick={() => denyReturn(refund)}>{t('cardRefund.notReturned')}</Button>
        </>
      }
    >
      <b>
        {t('cardRefund.unheard', {
          amount: formatMoney(refund.amount),
          time: `${writeDay(toPolishDay(refund.created_at), currentLanguage)}, ${formatClock(refund.created_at)}`,
        })}
      </b>{' '}
      {t('cardRefund.lookAtTerminal', { name: refund.payment_terminals?.name ?? '' })}
    </Banner>
  ))
}
