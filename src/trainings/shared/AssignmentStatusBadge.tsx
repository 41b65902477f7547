import { Check } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Badge } from '@/core/ui'

const words: Record<string, string> = {
  assigned: 'assigned',
  in_progress: 'inProgress',
  completed: 'completed',
  failed: 'failed',
  expired: 'expired',
}

/** A training that is not finished in time can still be taken. */
export const isLate = ({ status, due_date }: { status: string; due_date: string | null }) =>
  status !== 'completed' && due_date !== null && Date.parse(due_date) < Date.now()

/** How far somebody is with a training that he was given. */
export function AssignmentStatusBadge({ status }: { status: string }) {
  const { t } = useLanguage()
  const word = words[status]
  return (
    <Badge tone={status === 'failed' ? 'wrong' : undefined} icon={status === 'completed' ? Check : undefined}>
      {word ? t(`trainings.${word}`) : status}
    </Badge>
  )
}
