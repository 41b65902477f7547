import { Check } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Badge } from '@/core/ui'

const words = {
  assigned: 'trainings.assigned',
  in_progress: 'trainings.inProgress',
  completed: 'trainings.completed',
  failed: 'trainings.failed',
  expired: 'trainings.expired',
} as const

/** A training that is not finished in time can still be taken. */
export const isLate = ({ status, due_date }: { status: string; due_date: string | null }) =>
  status !== 'completed' && due_date !== null && Date.parse(due_date) < Date.now()

/** How far somebody is with a training that he was given. */
export function AssignmentStatusBadge({ status }: { status: string }) {
  const { t } = useLanguage()
  return (
    <Badge tone={status === 'failed' ? 'wrong' : undefined} icon={status === 'completed' ? Check : undefined}>
      {t(words, status)}
    </Badge>
  )
}
