import { Check } from 'lucide-react'
import { Badge, formatSigned } from '@/core/ui'
import type { FiscalConfirmationRow } from './confirmations'

/** What the fiscal printer's report shows more or less than the till has sold. */
export function Difference({ report, agrees }: { report: FiscalConfirmationRow; agrees: string }) {
  if (report.has_discrepancy)
    return (
      <Badge tone="wrong" icon={null}>
        {formatSigned(report.discrepancy)} zł
      </Badge>
    )
  return (
    <span className="inline-flex items-center gap-1 text-herb">
      {agrees} <Check aria-hidden className="size-4" />
    </span>
  )
}
