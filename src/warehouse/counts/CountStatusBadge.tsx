import type { Row } from '@/core/client/tables'
import { type TextKey, useLanguage } from '@/core/texts'
import { Badge } from '@/core/ui'

type Status = Row<'inventory_counts'>['status']

export const statusNames: Record<Status, TextKey> = {
  draft: 'stocktaking.statusDraft',
  in_progress: 'stocktaking.statusInProgress',
  completed: 'stocktaking.statusCompleted',
  applied: 'stocktaking.statusApplied',
  cancelled: 'stocktaking.statusCancelled',
}

export function CountStatusBadge({ status, day }: { status: Status; /** When that was. */ day?: string | null }) {
  const { t } = useLanguage()
  return (
    <Badge tone={status === 'completed' ? 'wait' : undefined}>
      {[t(statusNames[status]), day].filter(Boolean).join(': ')}
    </Badge>
  )
}

/** Quantities can be entered; until it is applied or cancelled, the branch begins no other. */
export const isActive = ({ status }: { status: Status }) => status === 'draft' || status === 'in_progress'
