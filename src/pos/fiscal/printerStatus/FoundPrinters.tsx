/*
 * Shows a running scan and then the printers it found, each with a button that makes it the
 * station's. The parent owns the list and decides which entry is current; the only state here is
 * the entry being applied. When onApply confirms the choice, onApplied tells the parent, which can
 * then drop the list.
 */
import { useState } from 'react'
import { useTranslate } from '@/core/texts'
import { Badge, Button, cx, Progress } from '@/core/ui'
import type { DiscoveredPrinter, ScanProgress } from '../printer'

export function ScanState({ progress: { current, scanned, total, found } }: { progress: ScanProgress }) {
  const t = useTranslate()
  // Without a positive total there is no share to draw, so only the current step is named.
  if (total <= 0) return <p className="truncate text-sm">{current}</p>
  return (
    <Progress
      value={scanned}
      max={total}
      label={current}
      text={t('printer.scanState', { done: scanned, total, found })}
    />
  )
}

/**
 * Resolves to true once the printer was taken; on false the list stays, so that another try is
 * possible.
 */
export type ApplyFoundPrinter = (ip: string, port: number, mac?: string) => Promise<boolean>

/** The printers that answered in the network; one of them is the station's. */
export function FoundPrinters({
  printers,
  isCurrent,
  onApply,
  onApplied,
}: {
  printers: readonly DiscoveredPrinter[]
  isCurrent: (printer: DiscoveredPrinter) => boolean
  onApply?: ApplyFoundPrinter
  onApplied: () => void
}) {
  const t = useTranslate()
  // Holds the very object from the list and is compared by identity, so only that row's button is
  // busy.
  const [applying, setApplying] = useState<DiscoveredPrinter | null>(null)
  const apply = async (printer: DiscoveredPrinter) => {
    setApplying(printer)
    try {
      if (await onApply!(printer.ip, printer.port, printer.mac)) onApplied()
    } finally {
      // Runs after success, refusal and rejection alike, so the row's button does not stay busy.
      setApplying(null)
    }
  }
  return (
    <div>
      <h4 className="text-sm font-semibold">{t('printer.foundPrinters', { count: printers.length })}</h4>
      <ul>
        {printers.map((printer) => (
          <li
            key={`${printer.ip}:${printer.port}`}
            className={cx(
              'flex items-center justify-between gap-4 border-b border-line py-2',
              isCurrent(printer) && 'font-semibold',
            )}
          >
            <span className="min-w-0">
              {printer.name || t('printer.printer')} {isCurrent(printer) && <Badge>{t('printer.present')}</Badge>}
              <span className="k-soft block text-sm">
                {printer.ip}:{printer.port}
                {printer.responseTime !== undefined && ` · ${printer.responseTime}ms`}
              </span>
            </span>
            <Button
              variant={isCurrent(printer) ? 'plain' : 'quiet'}
              busy={applying === printer}
              disabled={!onApply || applying === printer}
              onClick={() => apply(printer)}
            >
              {t('printer.choose')}
            </Button>
          </li>
        ))}
      </ul>
    </div>
  )
}
