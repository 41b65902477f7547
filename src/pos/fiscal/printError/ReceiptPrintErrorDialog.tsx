/*
 * Shows the cashier that a stored sale has no printed receipt and offers the ways on: confirm that
 * it came out, print again, or link the printer first. The parent decides when it is open and does
 * the actual work through callbacks. The dialog itself keeps the state of a running retry or
 * reconnect and how the last one ended. An error from a retry takes the place of the message it
 * was opened with.
 */
import { Check, Printer, X } from 'lucide-react'
import { useEffect, useState } from 'react'
import { worded } from '@/core/client/failure'
import { translate, useTranslate } from '@/core/texts'
import {
  AlertDialog,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogHeader,
  AlertDialogTitle,
  Button,
  cx,
  IconButton,
} from '@/core/ui'

const OUTCOME_MS = 3000
const LONGEST = 200

/**
 * Matches anywhere in the message and in any case, so "write EPIPE" counts too. Such messages get
 * one plain text, and others are cut to 200 characters.
 */
const isBroken = (message: string) => /broken pipe|epipe|send failed/i.test(message)
const reasonOf = (message: string) =>
  isBroken(message) ? translate('printer.linkBroken') : worded(message).slice(0, LONGEST)

type Outcome = 'linked' | 'notLinked' | 'linkFailed'

/**
 * Runs the reconnect and holds its outcome for three seconds, after which the note disappears by
 * itself.
 */
function useReconnect(onReconnect?: () => Promise<boolean>) {
  const [outcome, setOutcome] = useState<Outcome | null>(null)
  const [isRunning, setRunning] = useState(false)
  useEffect(() => {
    if (!outcome) return
    const timer = setTimeout(() => setOutcome(null), OUTCOME_MS)
    // Drops the timer when the outcome changes or the dialog goes away; otherwise an old timer
    // could wipe a newer outcome early.
    return () => clearTimeout(timer)
  }, [outcome])
  const reconnect = async () => {
    setRunning(true)
    // Clearing first also matters when the same outcome comes twice: without the change to null
    // the effect would not start a new timer.
    setOutcome(null)
    try {
      // The button that calls this is shown only when onReconnect is given, so the assertion
      // holds. An answer of false and a thrown error are told apart for the cashier.
      setOutcome((await onReconnect!()) ? 'linked' : 'notLinked')
    } catch {
      setOutcome('linkFailed')
    }
    // Reached after a failure as well, since the catch does not throw again.
    setRunning(false)
  }
  return { outcome, isRunning, reconnect }
}

/** The sale is stored, its receipt is not printed: it came out after all, it is printed again, or the printer comes first. */
export function ReceiptPrintErrorDialog({
  open,
  errorMessage,
  printerConnected = false,
  onConfirmPrinted,
  onRetry,
  onReconnect,
  onClose,
}: {
  open: boolean
  errorMessage: string
  /**
   * Decides whether printing again is possible and whether the link button is offered.
   */
  printerConnected?: boolean
  onConfirmPrinted: () => unknown
  /** Fails with the printer's message. */
  onRetry: () => Promise<void>
  /**
   * Resolves to whether the printer is linked now. Without it there is no link button.
   */
  onReconnect?: () => Promise<boolean>
  /**
   * Without it there is no close button, and the cashier has to choose one of the ways on.
   */
  onClose?: () => void
}) {
  const t = useTranslate()
  // Null until a retry fails, and cleared when the next one starts, so errorMessage shows again
  // while that one runs.
  const [retryError, setRetryError] = useState<string | null>(null)
  const [isRetrying, setRetrying] = useState(false)
  const { outcome, isRunning: isReconnecting, reconnect } = useReconnect(onReconnect)
  const retry = async () => {
    setRetrying(true)
    setRetryError(null)
    try {
      await onRetry()
    } catch (error) {
      // Something thrown that is no Error, or one with an empty message, gets the general text, so
      // a failed retry is never taken for none.
      setRetryError((error instanceof Error && error.message) || t('printer.unknownFailure'))
    }
    // A success does not close the dialog from here, as open belongs to the parent.
    setRetrying(false)
  }

  // Confirming is blocked during a retry, so a sale is not marked as printed while its receipt is
  // still on the way. The print button needs a link, but a retry under way keeps it busy instead
  // of disabled if the link drops meanwhile.
  return (
    <AlertDialog open={open}>
      <AlertDialogContent>
        <AlertDialogHeader>
          <AlertDialogTitle>{t('printer.receiptTrouble')}</AlertDialogTitle>
          <AlertDialogDescription>{t('printer.saleIsStored')}</AlertDialogDescription>
          {onClose && <IconButton icon={X} label={t('common.close')} className="k-dialog__close" onClick={onClose} />}
        </AlertDialogHeader>
        <p role="alert" className="rounded-md bg-red-tint p-4 text-red">
          {reasonOf(retryError ?? errorMessage)}
        </p>
        <p className={cx('my-2 flex min-h-control items-center gap-4', printerConnected ? 'text-herb' : 'text-amber')}>
          {t(printerConnected ? 'printer.printerLinked' : 'printer.printerUnlinked')}
          {outcome && (
            <span className={outcome === 'linked' ? 'text-herb' : 'text-red'}>{t(`printer.${outcome}`)}</span>
          )}
          {!printerConnected && onReconnect && (
            <Button className="ml-auto" busy={isReconnecting} disabled={isRetrying} onClick={reconnect}>
              {t('printer.link')}
            </Button>
          )}
        </p>
        {retryError && <p>{t('printer.failedAgain')}</p>}
        <div className="grid gap-2">
          <Button variant="primary" icon={Check} className="min-h-18" disabled={isRetrying} onClick={onConfirmPrinted}>
            {t('printer.cameOut')}
          </Button>
          <Button
            icon={Printer}
            className="min-h-18"
            busy={isRetrying}
            disabled={!printerConnected && !isRetrying}
            onClick={retry}
          >
            {t(isRetrying ? 'printer.printing' : printerConnected ? 'printer.printAgain' : 'printer.linkToPrint')}
          </Button>
        </div>
      </AlertDialogContent>
    </AlertDialog>
  )
}
