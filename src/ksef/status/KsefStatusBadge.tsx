/*
 * Draws a badge for an invoice's KSeF status by looking up its text, icon and tone in one table.
 * The icon can be hidden, and it spins while the invoice is being sent.
 */
import { CircleCheck, CircleX, Clock, LoaderCircle, type LucideIcon, Send, TriangleAlert } from 'lucide-react'
import { type TextIn, useLanguage } from '@/core/texts'
import { Badge, cx, type Tone } from '@/core/ui'

type Look = { text: TextIn<'ksefStatus'>; icon: LucideIcon; tone?: Tone }

const notSent: Look = { text: 'notSent', icon: Clock }
/**
 * The value type admits undefined, so a lookup has to reckon with a status that is not here.
 */
const looks: Record<string, Look | undefined> = {
  pending: { text: 'pending', icon: Clock },
  sending: { text: 'sending', icon: LoaderCircle },
  sent: { text: 'sent', icon: Send, tone: 'wait' },
  confirmed: { text: 'confirmed', icon: CircleCheck },
  rejected: { text: 'rejected', icon: CircleX, tone: 'wrong' },
  error: { text: 'error', icon: TriangleAlert, tone: 'wrong' },
}

/** Where a sales invoice stands in KSeF. One that nobody has sent yet says so, whatever the till calls it. */
export function KsefStatusBadge({
  status,
  size = 'default',
  showIcon = true,
}: {
  status?: string | null
  size?: 'default' | 'sm'
  showIcon?: boolean
}) {
  const { t } = useLanguage()
  // Null, a missing status and an unknown one all end as notSent: 'draft' has no entry, so it
  // reads "Not in KSeF".
  const { text, icon, tone } = looks[status ?? ''] ?? notSent
  return (
    <Badge
      tone={tone}
      icon={showIcon ? icon : null}
      className={cx(size === 'sm' && 'text-xs', status === 'sending' && '[&>svg]:animate-spin')}
    >
      {t(`ksefStatus.${text}`)}
    </Badge>
  )
}
