import type { Row } from '@/core/client/tables'
import { useLanguage } from '@/core/texts'
import { Badge } from '@/core/ui'

type Status = Row<'inventory_counts'>['status']

const names: Record<Status, string> = {
  draft: 'stocktaking.statusDraft',
  in_progress: 'stocktaking.statusInProgress',
  completed: 'stocktaking.statusCompleted',
  applied: 'stocktaking.statusApplied',
  cancelled: 'stocktaking.statusCancelled',
}

export function CountStatusBadge({ status }: { status: Status }) {
  const { t } = useLanguage()
  return <Badge tone={status === 'completed' ? 'wait' : undefined}>{t(names[status])}</Badge>
}

/** Quantities can be entered; until it is applied or cancelled, the branch begins no other. */
export const isActive = ({ status }: { status: Status }) => status === 'draft' || status === 'in_progress'
