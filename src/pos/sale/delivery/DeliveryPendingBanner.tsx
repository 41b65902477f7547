import { Bike, RefreshCw } from 'lucide-react'
import { formatMinutesAgo } from '@/core/dates'
import { translate, useLanguage } from '@/core/texts'
import { Banner, Button, IconButton } from '@/core/ui'
import { deliveryPlatformLabel, type PendingDeliveryOrder } from '@/delivery'

function pendingText(orders: readonly Pick<PendingDeliveryOrder, 'source' | 'created_at'>[]): string {
  const platforms = [...new Set(orders.map(({ source }) => deliveryPlatformLabel(source)))].join(', ')
  return orders.length === 1
    ? translate('till.newDelivery', {
        platforms,
        since: formatMinutesAgo(orders[0]!.created_at, translate('till.justNow'), translate('till.minutesAgo')),
      })
    : translate('till.newDeliveries', { count: orders.length, platforms })
}

interface Props {
  pendingOrders: readonly PendingDeliveryOrder[]
  onOpenSheet: () => void
  onRefresh?: () => unknown
  isRefreshing: boolean
}

/** Guests of delivery platforms wait for an answer. */
export function DeliveryPendingBanner({ pendingOrders, onOpenSheet, onRefresh, isRefreshing }: Props) {
  const { t } = useLanguage()
  if (pendingOrders.length === 0) return null
  return (
    <Banner
      tone="wait"
      icon={Bike}
      action={
        <>
          {onRefresh && (
            <IconButton
              icon={RefreshCw}
              label={t('till.refreshOrders')}
              disabled={isRefreshing}
              className={isRefreshing ? '[&_svg]:animate-spin' : undefined}
              onClick={onRefresh}
            />
          )}
          <Button onClick={onOpenSheet}>{t('till.seeOrders')}</Button>
        </>
      }
    >
      <strong>{pendingText(pendingOrders)}</strong>
    </Banner>
  )
}
