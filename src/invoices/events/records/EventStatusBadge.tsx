import { useLanguage } from '@/core/texts'
import { Badge } from '@/core/ui'
import type { EventStatus } from './event'

/** A new event waits for somebody to confirm it. */
export function EventStatusBadge({ status }: { status: EventStatus }) {
  const { t } = useLanguage()
  return <Badge tone={status === 'new' ? 'wait' : undefined}>{t(`events.statuses.${status}`)}</Badge>
}
