/*
 * Shows one finished or failed synchronisation as a short line: its time, its outcome, how long it
 * took and, in a popover, the reasons for what went wrong.
 */
import { Check, Clock } from 'lucide-react'
import { inPoland } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Badge, Popover, PopoverContent, PopoverTrigger } from '@/core/ui'
import type { LastSync } from './catalogue/useMenuReads'

/** When the menu was last sent, how that went, and what of it stayed behind. */
export function SyncLine({ sync }: { sync: LastSync }) {
  const { t, count } = useLanguage()
  const { started_at, status, items_synced, duration_ms, warnings, error } = sync
  // The date is written the Polish way whatever language the interface is in.
  const time = new Date(started_at).toLocaleString('pl-PL', inPoland)
  // An error takes the place of the warnings: with an error and three warnings, the popover lists
  // the error alone.
  const reasons = error ? [error] : warnings
  // Any status other than `success` gets the failure badge. A duration of 2340 ms reads as 2.3s,
  // while null or zero shows nothing. Reasons are keyed by index because two of them may have the
  // same text.
  return (
    <>
      <span className="inline-flex items-center gap-1.5" title={t('deliveryMenu.lastSync', { time })}>
        <Clock aria-hidden /> {time}
      </span>
      {status === 'success' ? (
        <span className="inline-flex items-center gap-1.5">
          <Check aria-hidden /> {count(items_synced, 'deliveryMenu.products')}
        </span>
      ) : (
        <Badge tone="wrong">{t('deliveryMenu.syncFailed')}</Badge>
      )}
      {duration_ms ? <span>({(duration_ms / 1000).toFixed(1)}s)</span> : null}
      {reasons.length > 0 && (
        <Popover>
          <PopoverTrigger>
            <button type="button">
              {error ? t('deliveryMenu.why') : count(reasons.length, 'deliveryMenu.warnings')}
            </button>
          </PopoverTrigger>
          <PopoverContent className="max-h-80 w-120 max-w-[90vw] overflow-auto">
            <ul className="grid gap-2 text-sm">
              {reasons.map((reason, index) => (
                <li key={index}>{reason}</li>
              ))}
            </ul>
          </PopoverContent>
        </Popover>
      )}
    </>
  )
}
