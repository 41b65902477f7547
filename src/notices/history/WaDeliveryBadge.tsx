/*
 * Picks one badge from two fields: a failed sending outranks whatever the delivery status says.
 */
import { Check, CheckCheck, type LucideIcon } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Badge } from '@/core/ui'
import type { SentMessage } from '../gateway/messages'

/**
 * Delivered and read share an icon; the `wa-read` class tells them apart.
 */
export const receipts: Record<string, LucideIcon> = { sent: Check, delivered: CheckCheck, read: CheckCheck }

/** How far a message came. */
export function WaDeliveryBadge({ delivery_status, status }: Pick<SentMessage, 'delivery_status' | 'status'>) {
  const { t } = useLanguage()
  if (status === 'failed') return <Badge tone="wrong">{t('notices.history.states.failed')}</Badge>
  // A missing or unlisted status becomes "unknown", which has no icon.
  const state = delivery_status && delivery_status in receipts ? delivery_status : 'unknown'
  return (
    <Badge icon={receipts[state] ?? null} className={state === 'read' ? 'wa-read' : undefined}>
      {t('notices.history.states', state)}
    </Badge>
  )
}
