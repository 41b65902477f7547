import { Check } from 'lucide-react'
import { Badge, formatSigned } from '@/core/ui'

/** What was counted or declared against what the till says; above `tolerated` somebody has to look into it. */
export function ShiftDifferenceBadge({
  value,
  tolerated = 5,
  label,
}: {
  value: number | null | undefined
  tolerated?: number
  /** where no head says what is compared */
  label?: string
}) {
  if (value === null || value === undefined) return <>—</>
  if (value === 0)
    return (
      <span className="inline-flex items-center gap-1 whitespace-nowrap text-soft">
        OK <Check aria-hidden className="size-4" />
      </span>
    )
  return (
    <Badge tone={Math.abs(value) > tolerated ? 'wrong' : 'wait'} icon={null} className="ml-0!">
      {label && `${label} `}
      <b>{formatSigned(value)}</b>
    </Badge>
  )
}
