import { serverNow } from '@/core/client/serverClock'
import { formatDue, getPolishToday, toPolishDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { isDoorTime } from '../payload/dueTime'
import type { DeliveryOrder } from './readDeliveryOrders'

type Known = Pick<DeliveryOrder, 'estimated_ready_for_pickup_at' | 'raw_webhook_payload'>

const HOUR_MS = 3600_000

/** Nobody should begin with it now. */
export const isForLater = ({ estimated_ready_for_pickup_at: at }: Known): boolean =>
  at ? Date.parse(at) > serverNow() + HOUR_MS || toPolishDay(at) !== getPolishToday() : false

/** When an order is to be ready, or at its guest's door; with the day where that is not today. */
export function Due({ order }: { order: Known }) {
  const { t } = useLanguage()
  const { estimated_ready_for_pickup_at: at, raw_webhook_payload: payload } = order
  if (!at) return null
  return (
    <>
      <span>{t(isDoorTime(payload, at) ? 'deliveryOrder.atDoorAt' : 'deliveryOrder.readyAt')}</span> {formatDue(at)}
    </>
  )
}

export const ForLater = ({ order }: { order: Known }) =>
  isForLater(order) ? (
    <p className="font-semibold">
      <Due order={order} />
    </p>
  ) : null
