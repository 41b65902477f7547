/*
 * Switches between paying the whole bill, some of its lines, or an amount divided over several
 * ways. The whole has no flag of its own: it is chosen when neither splitMode nor mixedPayment is
 * set. Those two are independent, so both can be down at once.
 */
import { useLanguage } from '@/core/texts'
import { Badge } from '@/core/ui'
import { amountsOf, useSale } from '../../cart/state'
import { usePaymentMethods } from '../methods'
import { payInParts, paySomeLines, payWhole } from './choices'
import { Choice } from './Choice'

/** How much of the bill is paid now, and in how many ways. */
export function Scope() {
  const { t } = useLanguage()
  const methods = usePaymentMethods()
  // One unpaid line alone cannot be split, so splitting needs two lines or one already paid.
  const lineCount = useSale(({ cart }) => cart.length)
  const { paidLines, unpaidLines } = useSale(amountsOf)
  const isSplit = useSale(({ splitMode }) => splitMode)
  const isMixed = useSale(({ mixedPayment }) => mixedPayment)
  return (
    <fieldset className="k-strip" aria-label={t('till.splitting')}>
      <Choice chosen={!isSplit && !isMixed} onClick={payWhole}>
        {t('till.whole')}
      </Choice>
      {(lineCount > 1 || paidLines > 0) && (
        <Choice chosen={isSplit} disabled={unpaidLines === 0} onClick={() => paySomeLines(!isSplit)}>
          {t('till.splitBill')}
          {paidLines > 0 && <Badge>{t('till.paidCount', { count: paidLines })}</Badge>}
        </Choice>
      )}
      <Choice chosen={isMixed} onClick={() => payInParts(!isMixed, methods)}>
        {t('till.mixedPayment')}
      </Choice>
    </fieldset>
  )
}
