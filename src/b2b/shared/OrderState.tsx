import { Ban, Check, CircleCheck, type LucideIcon, PackageCheck, Pencil, Send, Truck } from 'lucide-react'
import type { Row } from '@/core/client/tables'
import { type TextKey, useLanguage } from '@/core/texts'
import { Badge } from '@/core/ui'

export type TradeOrderStatus = Row<'inter_org_orders'>['status']

/** In the order in which a filter offers them. */
export const orderStates: Record<TradeOrderStatus, TextKey> = {
  draft: 'b2b.statusDraft',
  sent: 'b2b.statusSent',
  confirmed: 'b2b.statusConfirmed',
  shipped: 'b2b.statusShipped',
  delivered: 'b2b.statusDelivered',
  completed: 'b2b.statusCompleted',
  cancelled: 'b2b.statusCancelled',
}

const icons: Record<TradeOrderStatus, LucideIcon> = {
  draft: Pencil,
  sent: Send,
  confirmed: CircleCheck,
  shipped: Truck,
  delivered: PackageCheck,
  completed: Check,
  cancelled: Ban,
}

/** Where an order stands. Only what waits for the reader's side is in colour. */
export function OrderState({ status, waits = false }: { status: TradeOrderStatus; waits?: boolean }) {
  const { t } = useLanguage()
  return (
    <Badge tone={waits ? 'wait' : undefined} icon={icons[status]}>
      {t(orderStates[status])}
    </Badge>
  )
}
