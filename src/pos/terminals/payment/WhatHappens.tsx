/*
 * Turns the status of a payment into one box of advice or outcome, with its own tone for success
 * and for failure.
 */
import { useLanguage } from '@/core/texts'
import type { TerminalPaymentStatus } from './records'

interface WhatHappensProps {
  status: TerminalPaymentStatus
  isBlik: boolean
  /** the terminal was asked to break off and has not answered yet */
  isCancelling: boolean
}

/** What the guest or the cashier has to do now, or how the payment ended. */
export function WhatHappens({ status, isBlik, isCancelling }: WhatHappensProps) {
  const { t } = useLanguage()
  const { state, terminalStatusLabel, maskedPan, errorMessage, recovered } = status
  // A cancellation under way comes before everything else, so the guest is not told to tap a card
  // any more; BLIK comes next, then the card.
  if (state === 'waiting')
    return (
      <div className="k-alert" aria-live="polite">
        <h3>
          {t(isCancelling ? 'cardPayment.cancelling' : isBlik ? 'cardPayment.blikOnTerminal' : 'cardPayment.tap')}
        </h3>
        <p>
          {isCancelling ? t('cardPayment.waitForCancel') : terminalStatusLabel || t('cardPayment.terminalWaitsForCard')}
        </p>
      </div>
    )
  // A `recovered` payment gets an extra line that asks for a check.
  if (state === 'confirmed')
    return (
      <div className="k-alert" data-tone="good" aria-live="polite">
        <h3>{t('cardPayment.accepted')}</h3>
        {maskedPan && <p>{t('cardPayment.card', { number: maskedPan })}</p>}
        {recovered && <p>{t('cardPayment.recoveredCheck')}</p>}
      </div>
    )
  // The alert role has screen readers announce this at once, while the polite boxes wait their
  // turn.
  if (state === 'failed' || state === 'error')
    return (
      <div className="k-alert" data-tone="wrong" role="alert">
        <h3>{t('cardPayment.notPaid')}</h3>
        <p>{errorMessage || t('cardPayment.tryAgain')}</p>
      </div>
    )
  // Idle and sending leave the place empty.
  return null
}
