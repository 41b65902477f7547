/*
 * Shows a notice with two answers while a charge has no known outcome, and keeps asking for that
 * outcome as long as the notice stands. Notice and asking hang on the same value, so both end once
 * the sale holds no open charge.
 */
import { useEffect } from 'react'
import { inBold, useLanguage } from '@/core/texts'
import { Button, formatMoney } from '@/core/ui'
import { useSale } from '../../cart/state'
import { useScreen } from '../../screen/state'
import { useTill } from '../../screen/TillProvider'
import { settleByHand, settleOpenCharge } from '../terminal/settleOpenCharge'

const ASK_EVERY_MS = 3000

/** A payment whose outcome the terminal never told: the backend may hear it later, else the cashier looks it up. */
export function OpenCharge() {
  const { t } = useLanguage()
  const { branchId } = useTill()
  const isRunning = useScreen(({ isProcessing }) => isProcessing)
  const openCharge = useSale((state) => state.openCharge)
  // A running payment hides the charge, which stops the asking and takes both answers away until
  // it is over.
  const charge = isRunning ? null : openCharge
  useEffect(() => {
    if (!charge) return
    const ask = () => void settleOpenCharge(branchId)
    ask()
    const timer = setInterval(ask, ASK_EVERY_MS)
    // A change of branch or charge starts the effect anew, and without this the old timer would go
    // on asking as well.
    return () => clearInterval(timer)
  }, [branchId, charge])
  if (!charge) return null
  return (
    <div className="k-alert" data-tone="wait" role="alert">
      <p>{inBold(t('till.whetherCharged', { amount: formatMoney(charge.amount) }))}</p>
      {charge.provider !== 'app2app' && <p>{t('till.terminalChecks')}</p>}
      <div className="k-pay__answers">
        <Button onClick={() => settleByHand(charge, true, branchId)}>{t('till.charged')}</Button>
        <Button onClick={() => settleByHand(charge, false, branchId)}>{t('till.notCharged')}</Button>
      </div>
    </div>
  )
}
