/*
 * Lists the sales that the backend has turned down, each with its goods, its payment and the
 * reason given. From here they can all be tried again, or a single one closed by someone with the
 * right to do so. The number of refused sales in the shared queue status drives both the list and
 * the button for trying again, so changes made elsewhere show up here.
 */
import { useQuery } from '@tanstack/react-query'
import { inPoland } from '@/core/dates'
import { useStore } from '@/core/store'
import { useLanguage } from '@/core/texts'
import { Button, confirm, Drawer, DrawerContent, formatMoney, formatNumber, Loaded } from '@/core/ui'
import { usePosPermissions } from '@/core/permissions'
import { useTill } from '../screen/TillProvider'
import { sendWaiting } from './keepSending'
import { closeRefusedOrder, readRefusedOrders, type RefusedOrder } from './refusedOrders'
import { retryFailedOrders } from './sendOrders'
import { queueStatus } from './status'

/**
 * Written the Polish way whatever language the till is set to, with day and month but no year.
 */
const soldAt = (created: string) =>
  new Date(created).toLocaleString('pl-PL', {
    ...inPoland,
    day: 'numeric',
    month: 'long',
    hour: '2-digit',
    minute: '2-digit',
  })

/**
 * onClosed is called once the sale has been closed, so that the parent can read the list again.
 */
function RefusedSale({ order, onClosed }: { order: RefusedOrder; onClosed: () => unknown }) {
  const { t } = useLanguage()
  const { userId, isAdmin, startData } = useTill()
  const { canAccessConfig } = usePosPermissions()
  // A payment method that is not in the till's start data has no name; its code is shown instead.
  const method = startData.payment_methods.find(({ code }) => code === order.payment_method)?.name
  const close = async () => {
    const isSure = await confirm({
      title: t('till.closeSale', { amount: formatMoney(order.total_amount) }),
      text: t('till.closeSaleText'),
      action: t('till.closeSaleAction'),
    })
    // Nothing happens without a yes. The list is read again only after closing has succeeded; if
    // it fails, the sale stays in view.
    if (isSure) await closeRefusedOrder(order.id, userId).then(onClosed)
  }
  // Everybody who opens the drawer sees the sale and its error, but only an admin or someone with
  // access to the settings gets the button to close it.
  return (
    <li className="grid gap-2 border-t border-line pt-4">
      <p className="flex justify-between gap-4 text-lg font-semibold">
        <span>{soldAt(order.created_at)}</span>
        <span className="tabular-nums">{formatMoney(order.total_amount)}</span>
      </p>
      <p className="k-soft">
        {[
          method ?? order.payment_method,
          order.receipt_number && t('till.receiptNamed', { number: order.receipt_number }),
        ]
          .filter(Boolean)
          .join(', ')}
      </p>
      <ul>
        {order.items.map((item) => (
          <li key={item.id} className="flex justify-between gap-4">
            <span>
              {formatNumber(item.quantity)} × {[item.product_name, item.variant_path_names].filter(Boolean).join(', ')}
            </span>
            <span className="tabular-nums">{formatMoney(item.total_price)}</span>
          </li>
        ))}
      </ul>
      <p className="text-red">{order.sync_error}</p>
      {(isAdmin || canAccessConfig) && (
        <Button className="justify-self-start" onClick={close}>
          {t('till.closeUnsent')}
        </Button>
      )}
    </li>
  )
}

/** Sales that the backend refuses for good, for whoever can find out why. */
export function RefusedSales({ onClose }: { onClose: () => void }) {
  const { t } = useLanguage()
  const permanentlyFailedCount = useStore(queueStatus, (status) => status.permanentlyFailedCount)
  // With the count in the key, a change from 3 to 2 reads the list anew. The network mode matters
  // because the query would otherwise pause while the device is offline, which is when this may
  // well be opened. Nothing is cached after closing, so reopening does not show an old list first.
  const sales = useQuery({
    queryKey: ['pos-refused-sales', permanentlyFailedCount],
    queryFn: readRefusedOrders,
    networkMode: 'always',
    gcTime: 0,
  })
  // Sending starts only once retryFailedOrders has finished; run side by side, it could miss the
  // sales just released.
  const sendAgain = () => retryFailedOrders().then(sendWaiting)
  return (
    <Drawer open onOpenChange={onClose}>
      <DrawerContent title={t('till.refusedOrders')} description={t('till.refusedOrdersText')}>
        <Loaded from={sales}>
          {(orders) => (
            <ul className="grid gap-6">
              {orders.map((order) => (
                <RefusedSale key={order.id} order={order} onClosed={sales.refetch} />
              ))}
            </ul>
          )}
        </Loaded>
        {permanentlyFailedCount > 0 && (
          <Button variant="primary" onClick={sendAgain}>
            {t('till.sendAgain')}
          </Button>
        )}
      </DrawerContent>
    </Drawer>
  )
}
