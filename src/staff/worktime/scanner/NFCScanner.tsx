/*
 * Draws a card for each stage of a scan, while `useTagScan` holds the stage and runs the reading.
 * The buttons call its `scan` and `cancel`; a number that was read comes back through `take`,
 * which either passes it to the parent or refuses it by throwing. The card keeps no state of its
 * own, so what is shown follows from `state` and `problem` alone.
 */
import { Check, Nfc, X } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Button, Card, cx } from '@/core/ui'
import { type ScanState, useTagScan } from './useTagScan'

/**
 * Typed by `ScanState`, so a new stage does not compile until it has a border here.
 */
const looks: Record<ScanState, string> = {
  idle: 'border-line',
  scanning: 'border-ink',
  taken: 'border-ink',
  success: 'border-herb',
  error: 'border-red',
}

/** Waits for a tag to be held to the device, and accepts it when it is one of the expected. */
export function NFCScanner({
  onScanSuccess,
  expectedTagIds = [],
  disabled = false,
  onVerificationNeeded,
}: {
  /** Gets the tag's number, in capitals without colons. */
  onScanSuccess: (serial: string) => void
  /** The numbers that count; every tag does when there are none. */
  expectedTagIds?: string[]
  /** Something has to be verified first. */
  disabled?: boolean
  /** Verifies it; true when all is well. */
  onVerificationNeeded?: () => Promise<boolean>
}) {
  const { t } = useLanguage()
  // Verification is handed over only while `disabled` is set; otherwise a scan begins without it.
  const { isSupported, state, problem, scan, cancel } = useTagScan({
    verify: disabled ? onVerificationNeeded : undefined,
    // Throwing refuses the tag: `onScanSuccess` is not reached, and the thrown words are shown as
    // the problem. The comparison is exact, so expected numbers must be written as `readTag` gives
    // them: 04A23B1C matches, 04:a2:3b:1c would not.
    take: (serial) => {
      if (expectedTagIds.length && !expectedTagIds.includes(serial)) throw new Error(t('nfcScanner.foreign'))
      onScanSuccess(serial)
    },
  })

  // Stands after the hooks, which React needs to run in the same order on every render.
  if (!isSupported)
    return (
      <Card>
        <h3>{t('nfcScanner.unavailable')}</h3>
        <p className="text-sm text-soft">{t('nfcScanner.unavailableText')}</p>
      </Card>
    )
  // Stages without a sign of their own keep the NFC icon; only the two outcomes change it.
  const Icon = { idle: Nfc, scanning: Nfc, taken: Nfc, success: Check, error: X }[state]
  // Cancelling is offered only while scanning, and starting only when idle or after an error. In
  // `taken` and `success` there is no button, so no second scan can be started from here while a
  // number is being dealt with. The middle part is a polite live region, so screen readers
  // announce the changing messages.
  return (
    <Card className={cx('border-2', looks[state])}>
      <h3>{t('nfcScanner.title')}</h3>
      <p className="text-sm text-soft">{t('nfcScanner.about')}</p>
      <div className="my-5 grid justify-items-center gap-3 text-center" aria-live="polite">
        <span className="relative grid size-16 place-items-center">
          {state === 'scanning' && (
            <span className="absolute inset-0 animate-spin rounded-full border-2 border-well-deep border-t-ink" />
          )}
          <Icon
            aria-hidden
            className={cx('size-8', state === 'success' && 'text-herb', state === 'error' && 'text-red')}
          />
        </span>
        {state === 'scanning' && <p>{t('nfcScanner.waiting')}</p>}
        {state === 'success' && <p>{t('nfcScanner.read')}</p>}
        {state === 'error' && <p>{problem ?? t('nfcScanner.failed')}</p>}
        {state === 'scanning' && <Button onClick={cancel}>{t('common.cancel')}</Button>}
        {(state === 'idle' || state === 'error') && (
          <Button variant="primary" onClick={scan}>
            {t(state === 'idle' ? 'nfcScanner.scan' : 'nfcScanner.again')}
          </Button>
        )}
      </div>
      {state === 'idle' && (
        <>
          <p className="text-sm font-semibold">{t('nfcScanner.instructions')}</p>
          <ol className="list-decimal pl-5 text-sm text-soft">
            {(['begin', 'hold', 'wait', 'confirm'] as const).map((step) => (
              <li key={step}>{t(`nfcScanner.steps.${step}`)}</li>
            ))}
          </ol>
        </>
      )}
    </Card>
  )
}
