import { Check, Circle } from 'lucide-react'
import type { Row } from '@/core/client/tables'
import { useLanguage } from '@/core/texts'
import { Badge } from '@/core/ui'

export type TradeOrderStatus = Row<'inter_org_orders'>['status']

export const orderStates: Record<TradeOrderStatus, string> = {
  draft: 'b2b.statusDraft',
  sent: 'b2b.statusSent',
  confirmed: 'b2b.statusConfirmed',
  shipped: 'b2b.statusShipped',
  delivered: 'b2b.statusDelivered',
  completed: 'b2b.statusCompleted',
  cancelled: 'b2b.statusCancelled',
}

/** Where an order stands. Only what waits for the reader's side is in colour. */
export function OrderState({ status, waits = false }: { status: TradeOrderStatus; waits?: boolean }) {
  const { t } = useLanguage()
  return (
    <Badge tone={waits ? 'wait' : undefined} icon={waits ? undefined : status === 'completed' ? Check : Circle}>
      {t(orderStates[status])}
    </Badge>
  )
}
