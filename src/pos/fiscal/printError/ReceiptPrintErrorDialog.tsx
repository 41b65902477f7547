import { Check, Printer, X } from 'lucide-react'
import { useEffect, useState } from 'react'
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

const isBroken = (message: string) => /broken pipe|epipe|send failed/i.test(message)
const reasonOf = (message: string) =>
  isBroken(message) ? 'Połączenie z drukarką zostało zerwane. Drukarka mogła się rozłączyć.' : message.slice(0, LONGEST)

type Outcome = 'Połączono!' | 'Nie udało się połączyć' | 'Błąd połączenia'

function useReconnect(onReconnect?: () => Promise<boolean>) {
  const [outcome, setOutcome] = useState<Outcome | null>(null)
  const [isRunning, setRunning] = useState(false)
  useEffect(() => {
    if (!outcome) return
    const timer = setTimeout(() => setOutcome(null), OUTCOME_MS)
    return () => clearTimeout(timer)
  }, [outcome])
  const reconnect = async () => {
    setRunning(true)
    setOutcome(null)
    try {
      setOutcome((await onReconnect!()) ? 'Połączono!' : 'Nie udało się połączyć')
    } catch {
      setOutcome('Błąd połączenia')
    }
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
  printerConnected?: boolean
  onConfirmPrinted: () => unknown
  /** Fails with the printer's message. */
  onRetry: () => Promise<void>
  onReconnect?: () => Promise<boolean>
  onClose?: () => void
}) {
  const [retryError, setRetryError] = useState<string | null>(null)
  const [isRetrying, setRetrying] = useState(false)
  const { outcome, isRunning: isReconnecting, reconnect } = useReconnect(onReconnect)
  const retry = async () => {
    setRetrying(true)
    setRetryError(null)
    try {
      await onRetry()
    } catch (error) {
      setRetryError((error instanceof Error && error.message) || 'Nieznany błąd')
    }
    setRetrying(false)
  }

  return (
    <AlertDialog open={open}>
      <AlertDialogContent>
        <AlertDialogHeader>
          <AlertDialogTitle>Problem z wydrukiem paragonu</AlertDialogTitle>
          <AlertDialogDescription>Sprzedaż została zapisana, ale drukarka zgłosiła błąd.</AlertDialogDescription>
          {onClose && <IconButton icon={X} label="Zamknij" className="k-dialog__close" onClick={onClose} />}
        </AlertDialogHeader>
        <p role="alert" className="rounded-md bg-red-tint p-4 text-red">
          {reasonOf(retryError ?? errorMessage)}
        </p>
        <p className={cx('my-2 flex min-h-control items-center gap-4', printerConnected ? 'text-herb' : 'text-amber')}>
          {printerConnected ? 'Drukarka połączona' : 'Drukarka rozłączona'}
          {outcome && <span className={outcome === 'Połączono!' ? 'text-herb' : 'text-red'}>{outcome}</span>}
          {!printerConnected && onReconnect && (
            <Button className="ml-auto" busy={isReconnecting} disabled={isRetrying} onClick={reconnect}>
              Połącz
            </Button>
          )}
        </p>
        {retryError && <p>Ponowna próba nie powiodła się. Sprawdź drukarkę i spróbuj ponownie.</p>}
        <div className="grid gap-2">
          <Button variant="primary" icon={Check} className="min-h-18" disabled={isRetrying} onClick={onConfirmPrinted}>
            Paragon się wydrukował
          </Button>
          <Button
            icon={Printer}
            className="min-h-18"
            busy={isRetrying}
            disabled={!printerConnected && !isRetrying}
            onClick={retry}
          >
            {isRetrying ? 'Drukuję...' : printerConnected ? 'Ponów próbę wydruku' : 'Połącz drukarkę aby ponowić'}
          </Button>
        </div>
      </AlertDialogContent>
    </AlertDialog>
  )
}
