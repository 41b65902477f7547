import { useState } from 'react'
import { Badge, Button, cx, Progress } from '@/core/ui'
import type { DiscoveredPrinter, ScanProgress } from '../printer'

export function ScanState({ progress: { current, scanned, total, found } }: { progress: ScanProgress }) {
  if (total <= 0) return <p className="truncate text-sm">{current}</p>
  return <Progress value={scanned} max={total} label={current} text={`${scanned} / ${total} · znaleziono: ${found}`} />
}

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
  const [applying, setApplying] = useState<DiscoveredPrinter | null>(null)
  const apply = async (printer: DiscoveredPrinter) => {
    setApplying(printer)
    try {
      if (await onApply!(printer.ip, printer.port, printer.mac)) onApplied()
    } finally {
      setApplying(null)
    }
  }
  return (
    <div>
      <h4 className="text-sm font-semibold">Znalezione drukarki ({printers.length})</h4>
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
              {printer.name || 'Drukarka'} {isCurrent(printer) && <Badge>obecna</Badge>}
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
              Wybierz
            </Button>
          </li>
        ))}
      </ul>
    </div>
  )
}
