/*
 * Shows one payment from start to end in a dialog and hands its outcome to `onResult`. The payment
 * starts by itself when the dialog appears, and the idempotency key serves as the React key, so a
 * payment with a new key gets a fresh component with fresh state. The status then decides what is
 * drawn: the progress bar, the terminal's question if there is one, otherwise the hint about what
 * happens. Leaving early reports a stopped outcome at once, except with a network terminal, whose
 * own answer is awaited.
 */
import { useEffect, useRef, useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  AlertDialog,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
  Button,
  formatAmount,
  Progress,
} from '@/core/ui'
import type { TerminalPaymentArgs, TerminalPaymentOutcome, TerminalPaymentState } from './records'
import { TerminalQuestionPanel } from './TerminalQuestionPanel'
import { useTerminalPayment } from './useTerminalPayment'
import { WhatHappens } from './WhatHappens'

interface TerminalPaymentDialogProps {
  /** the dialog is there as long as there are any */
  args: TerminalPaymentArgs | null
  /** A payment that nobody waits for may end once more: only the first outcome counts. */
  onResult: (outcome: TerminalPaymentOutcome) => void
  /** lines that the terminal wants on paper while it is at work */
  onPrintout: (lines: string[]) => void
}

/** Runs one payment on a card terminal, and shows the cashier what the terminal does and asks. */
export const TerminalPaymentDialog = ({ args, ...rest }: TerminalPaymentDialogProps) =>
  args && <PaymentUnderWay key={args.idempotencyKey} args={args} {...rest} />

/**
 * How full the bar is in each state. Both bad endings go back to 0, where the label and the tone
 * tell what happened.
 */
const progress: Readonly<Record<TerminalPaymentState, number>> = {
  idle: 0,
  sending: 25,
  waiting: 60,
  confirmed: 100,
  failed: 0,
  error: 0,
}

function PaymentUnderWay({
  args,
  onResult,
  onPrintout,
}: Omit<TerminalPaymentDialogProps, 'args'> & { args: TerminalPaymentArgs }) {
  const { t } = useLanguage()
  const { provider = 'gptom', transactionType, amount, currency = 'PLN' } = args
  const payment = useTerminalPayment({ provider, onPrintout })
  const { status, sendPayment, isLoading, isWaiting, isFailed } = payment
  const [isCancelling, setCancelling] = useState(false)
  // Effects run again when a dependency changes, for example when the parent passes a new
  // `onResult`, and twice in React's strict mode during development. Without this mark each run
  // would charge the guest again.
  const hasBegun = useRef(false)

  useEffect(() => {
    if (hasBegun.current) return
    hasBegun.current = true
    void sendPayment(args).then(onResult)
  }, [args, sendPayment, onResult])

  const isLan = provider === 'eservice'
  // True while a network terminal is still at work. The dialog then ignores attempts to dismiss
  // it, and the button asks the terminal to cancel.
  const isOnLan = isLan && (isLoading || isWaiting)
  function leave() {
    // Nothing can be left while the payment is being sent, or a second time while the terminal is
    // still breaking off.
    if (isLoading || isCancelling) return
    payment.cancel()
    // Here `onResult` is not called: the promise of `sendPayment` is still open and brings the
    // terminal's final word. In the other case the transaction id known so far goes along, so the
    // caller can still find the payment.
    if (isOnLan) setCancelling(true)
    else onResult({ ok: false, transactionId: status.transactionId, stopped: true })
  }

  const { state } = status
  // While waiting, the terminal's own words come before the general text for the state.
  const stateText =
    state === 'failed' || state === 'error'
      ? t('cardPayment.failed')
      : (isWaiting && status.terminalStatusLabel) || t(`cardPayment.state.${state}`)
  const isBlik = transactionType === 'BLIK_PAYMENT'
  return (
    <AlertDialog open onOpenChange={() => !isOnLan && leave()}>
      <AlertDialogContent>
        <AlertDialogHeader>
          <AlertDialogTitle>{t(isBlik ? 'cardPayment.byBlik' : 'cardPayment.byCard')}</AlertDialogTitle>
          <AlertDialogDescription>{t(`cardPayment.on.${provider}`)}</AlertDialogDescription>
        </AlertDialogHeader>
        <p className="k-sum">
          <span>{t('cardPayment.toPay')}</span>
          <span>
            {formatAmount(amount)}
            <small> {currency}</small>
          </span>
        </p>
        <div className="grid gap-3">
          <Progress value={progress[state]} label={stateText} tone={isFailed ? 'wrong' : undefined} />
          <div className="grid min-h-27 items-start">
            {status.question ? (
              <TerminalQuestionPanel
                key={status.question.id}
                question={status.question}
                onAnswer={(answer) => payment.answerQuestion(status.question!.id, answer)}
              />
            ) : (
              <WhatHappens status={status} isBlik={isBlik} isCancelling={isCancelling} />
            )}
          </div>
        </div>
        <AlertDialogFooter>
          <Button onClick={leave} disabled={isLoading || isCancelling}>
            {t(
              status.state === 'confirmed'
                ? 'common.close'
                : isOnLan
                  ? 'cardPayment.cancelOnTerminal'
                  : 'common.cancel',
            )}
          </Button>
          {(isLoading || isWaiting) && (
            <Button busy disabled>
              {t(isLoading ? 'cardPayment.isSending' : 'cardPayment.isWaiting')}
            </Button>
          )}
        </AlertDialogFooter>
      </AlertDialogContent>
    </AlertDialog>
  )
}
