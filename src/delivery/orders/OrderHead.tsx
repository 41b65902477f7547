import { formatElapsedShort } from '@/core/dates'
import type { ReactNode } from 'react'
import type { DeliveryOrder } from './readDeliveryOrders'
import { PlatformBadge } from './PlatformBadge'

interface Props {
  order: Pick<DeliveryOrder, 'source' | 'external_display_id' | 'customer_name'> &
    Partial<Pick<DeliveryOrder, 'delivery_address'>>
  /** it waits or runs since then */
  since: string | null
  /** more about where it stands */
  children?: ReactNode
}

/** Which order it is, for whom, and for how long. */
export function OrderHead({ order, since, children }: Props) {
  return (
    <>
      <p className="flex items-center gap-2">
        <PlatformBadge source={order.source} />
        <b className="truncate text-lg">#{order.external_display_id ?? '—'}</b>
        <span className="k-soft ml-auto tabular-nums">{since ? formatElapsedShort(since) : '—'}</span>
      </p>
      {children && <p className="flex flex-wrap items-center gap-x-3">{children}</p>}
      {order.customer_name && <p>{order.customer_name}</p>}
      {order.delivery_address && <p className="k-soft">{order.delivery_address}</p>}
    </>
  )
}
