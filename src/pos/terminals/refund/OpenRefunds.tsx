/*
 * Shows a banner for a refund whose end is not known. One still under way is merely announced; for
 * one that got no answer, staff say whether the guest has the money, and the answer goes to
 * onSettle. RefundBody uses the banners inside the refund dialogs, and OpenRefundsOfBranch shows
 * the unanswered ones of a branch by themselves.
 */
import { writeMoment } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Banner, Button, confirm, formatMoney } from '@/core/ui'
import { type OpenRefund, useOpenRefunds } from './useOpenRefunds'

/** Asks somebody who can look at the terminal how refunds ended that it never answered. */
export function OpenRefunds({
  refunds,
  onSettle,
}: {
  refunds: readonly OpenRefund[]
  /**
   * True for isReturned means the guest has the money back, false that the refund did not happen.
   */
  onSettle: (refund: OpenRefund, isReturned: boolean) => Promise<void>
}) {
  const { t, currentLanguage } = useLanguage()
  // Only this answer is asked twice: it clears the refund out of the way without money having gone
  // back, so a wrong press could lead to paying the guest a second time.
  const denyReturn = async (refund: OpenRefund) => {
    const isSure = await confirm({
      title: t('cardRefund.notReturnedTitle', { amount: formatMoney(refund.amount) }),
      text: t('cardRefund.notReturnedText'),
      action: t('cardRefund.notReturned'),
    })
    if (isSure) await onSettle(refund, false)
  }
  return refunds.map((refund) => {
    const time = writeMoment(refund.created_at, currentLanguage)
    const said = { amount: formatMoney(refund.amount), time }
    // No buttons here, as the refund may still end by itself.
    if (refund.isUnderWay) return <Banner key={refund.id}>{t('cardRefund.underWay', said)}</Banner>
    return (
      <Banner
        key={refund.id}
        tone="wait"
        action={
          <>
            <Button onClick={() => onSettle(refund, true)}>{t('cardRefund.returned')}</Button>
            <Button onClick={() => denyReturn(refund)}>{t('cardRefund.notReturned')}</Button>
          </>
        }
      >
        <b>{t('cardRefund.unheard', said)}</b>{' '}
        {t('cardRefund.lookAtTerminal', { name: refund.payment_terminals?.name ?? '' })}
      </Banner>
    )
  })
}

/** Those of a whole branch. */
export function OpenRefundsOfBranch({ branchId }: { branchId: string }) {
  const { refunds, settle } = useOpenRefunds(branchId)
  // Refunds under way need nothing from staff, so the branch list leaves them out, unlike the
  // dialogs.
  const silent = refunds.filter(({ isUnderWay }) => !isUnderWay)
  // Avoids an empty block with its margin on the page.
  if (silent.length === 0) return null
  return (
    <div className="mb-4 grid gap-2">
      <OpenRefunds refunds={silent} onSettle={settle} />
    </div>
  )
}
