import { useEffect, useRef, useState } from 'react'
import {
  AlertDialog,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
  Button,
  formatAmount,
  notify,
} from '@/core/ui'
import type { TerminalPaymentArgs, TerminalPaymentOutcome } from './records'

/** Why this device cannot reach a terminal. Nobody was charged. */
const refusals: Readonly<Record<NonNullable<TerminalPaymentArgs['provider']>, string>> = {
  eservice: 'Terminal eService działa tylko w aplikacji POS na tablecie (Android)',
  app2app: 'Płatność app2app działa tylko w aplikacji POS na urządzeniu z aplikacją płatniczą',
  gptom: 'Ten provider terminala nie jest jeszcze obsługiwany',
  ingenico: 'Ten provider terminala nie jest jeszcze obsługiwany',
}

/** Runs one payment on a card terminal and says how it ended. */
export function TerminalPaymentDialog({
  open,
  args,
  onResult,
}: {
  open: boolean
  args: TerminalPaymentArgs | null
  onResult: (outcome: TerminalPaymentOutcome) => void
  /** lines that the terminal wants on paper while it is at work */
  onPrintout: (lines: string[]) => void
}) {
  const started = useRef<TerminalPaymentArgs | null>(null)
  const [shown, setShown] = useState(args)
  if (args && args !== shown) setShown(args)

  useEffect(() => {
    if (!open || !args || started.current === args) return
    started.current = args
    notify.error(refusals[args.provider ?? 'gptom'], { duration: 10_000 })
    onResult({ ok: false, result: 'NOT_NATIVE', resultCode: 'NOT_NATIVE' })
  }, [open, args, onResult])

  return (
    <AlertDialog open={open}>
      <AlertDialogContent>
        <AlertDialogHeader>
          <AlertDialogTitle>Płatność {shown?.transactionType === 'BLIK_PAYMENT' ? 'BLIK' : 'kartą'}</AlertDialogTitle>
          <AlertDialogDescription>Wysyłanie żądania płatności na terminal…</AlertDialogDescription>
        </AlertDialogHeader>
        <p className="k-sum">
          <span>Kwota do zapłaty</span>
          <span>
            {formatAmount(shown?.amount ?? 0)} {shown?.currency ?? 'PLN'}
          </span>
        </p>
        <AlertDialogFooter>
          <Button onClick={() => onResult({ ok: false, result: 'CANCELLED' })}>Anuluj</Button>
        </AlertDialogFooter>
      </AlertDialogContent>
    </AlertDialog>
  )
}
