import { Clock } from 'lucide-react'
import type { ReactNode } from 'react'
import { formatElapsedShort } from '@/core/dates'
import type { DeliveryOrder } from './readDeliveryOrders'
import { PlatformMark } from './PlatformMark'
import { deliveryPlatformLabel } from './platforms'
import { useSince } from './useSince'

type Known = Pick<DeliveryOrder, 'source' | 'external_display_id' | 'customer_name'> &
  Partial<Pick<DeliveryOrder, 'delivery_address'>>

/** The platform, the number and what is said beside and below them. */
export function OrderTitle({
  order,
  told = [],
  children,
}: {
  order: Known
  /** where it stands, how the guest gets it */
  told?: readonly (string | null)[]
  children?: ReactNode
}) {
  return (
    <>
      <PlatformMark source={order.source} />
      <strong>#{order.external_display_id ?? '—'}</strong>
      <span className="k-order__state">
        <span>
          {deliveryPlatformLabel(order.source)}
          {told.length > 0 && ' · '}
        </span>
        {told.filter(Boolean).join(' · ')}
      </span>
      {children}
    </>
  )
}

export function Age({ since, className }: { since: string | null; className?: string }) {
  const age = useSince(() => (since ? formatElapsedShort(since) : '—'))
  return (
    <time className={className}>
      <Clock aria-hidden />
      {age}
    </time>
  )
}

export const Guest = ({ order }: { order: Known }) =>
  order.customer_name || order.delivery_address ? (
    <p className="k-order__who">
      {order.customer_name && <b>{order.customer_name}</b>}
      {order.customer_name && order.delivery_address && ', '}
      {order.delivery_address}
    </p>
  ) : null

/** Which order it is, for whom, and for how long. */
export const OrderHead = ({
  order,
  since,
  children,
}: {
  order: Known
  /** it waits or runs since then */
  since: string | null
  /** more about where it stands */
  children?: ReactNode
}) => (
  <>
    <header className="k-order__head">
      <OrderTitle order={order}>
        <Age since={since} />
      </OrderTitle>
    </header>
    {children}
    <Guest order={order} />
  </>
)
