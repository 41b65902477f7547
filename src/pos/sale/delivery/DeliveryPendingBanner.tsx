/*
 * Tells of platform orders that wait for an answer or for the bill, and offers a button for each
 * kind. Pending orders take the text when there are both kinds, while both buttons stay. It draws
 * nothing when there are neither.
 */
import { Bike, RefreshCw } from 'lucide-react'
import { formatMinutesAgo } from '@/core/dates'
import { translate, useLanguage } from '@/core/texts'
import { Banner, Button, IconButton } from '@/core/ui'
import { deliveryPlatformLabel, type PendingDeliveryOrder } from '@/delivery'
import { useStrip } from '@/pos/floor'
import type { OrderToRingUp } from './useDeliveryDashboard'

/**
 * One order is told with its platform and its age, several with their number and platforms. The
 * caller makes sure that there is at least one.
 */
function pendingText(orders: readonly Pick<PendingDeliveryOrder, 'source' | 'created_at'>[]): string {
  // Names are made unique by label, not by source: three orders from two platforms give two names,
  // and sources that share a label give one.
  const platforms = [...new Set(orders.map(({ source }) => deliveryPlatformLabel(source)))].join(', ')
  return orders.length === 1
    ? translate('till.newDelivery', {
        platforms,
        since: formatMinutesAgo(orders[0]!.created_at, translate('till.justNow'), translate('till.minutesAgo')),
      })
    : translate('till.newDeliveries', { count: orders.length, platforms })
}

const toRingUpText = (orders: readonly OrderToRingUp[]): string =>
  translate('till.waitForBill', {
    count: orders.length,
    platforms: [...new Set(orders.map(({ source }) => deliveryPlatformLabel(source)))].join(', '),
  })

interface Props {
  pendingOrders: readonly PendingDeliveryOrder[]
  /** the kitchen gets them with the bill */
  toRingUp: readonly OrderToRingUp[]
  onOpenSheet: () => void
  onRingUp: () => void
  /**
   * Without it there is no refresh button.
   */
  onRefresh?: () => unknown
  isRefreshing: boolean
}

/** Guests of delivery platforms wait for an answer, or for somebody to ring up what was accepted. */
export function DeliveryPendingBanner({ pendingOrders, toRingUp, onRefresh, isRefreshing, ...open }: Props) {
  const { t } = useLanguage()
  // Two pending orders and one to ring up make 3.
  const count = pendingOrders.length + toRingUp.length
  // This hook has to stay above the early return, as React needs the same hooks in each render.
  // With no orders it is called with undefined in place of a name.
  const { dropMistaken } = useStrip('delivery', count > 0 ? 'platforms' : undefined, count, true)
  if (count === 0) return null
  // a phone has room for two buttons
  const hasBoth = pendingOrders.length > 0 && toRingUp.length > 0
  // Where both kinds wait, the refresh button is the one that gives way on a narrow screen.
  return (
    <Banner
      tone="wait"
      icon={Bike}
      onActionCapture={dropMistaken}
      action={
        <>
          {onRefresh && (
            <IconButton
              icon={RefreshCw}
              label={t('till.refreshOrders')}
              disabled={isRefreshing}
              className={[isRefreshing && '[&_svg]:animate-spin', hasBoth && 'max-md:hidden'].filter(Boolean).join(' ')}
              onClick={onRefresh}
            />
          )}
          {pendingOrders.length > 0 && <Button onClick={open.onOpenSheet}>{t('till.seeOrders')}</Button>}
          {toRingUp.length > 0 && (
            <Button onClick={open.onRingUp}>{t('till.ringUp', { count: toRingUp.length })}</Button>
          )}
        </>
      }
    >
      <strong>{pendingOrders.length > 0 ? pendingText(pendingOrders) : toRingUpText(toRingUp)}</strong>
    </Banner>
  )
}
