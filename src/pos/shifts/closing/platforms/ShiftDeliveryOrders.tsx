/*
 * Shows how many of a shift's orders are paid by delivery platforms and lets the cashier assign
 * each one to a platform in a dialog. Orders and the function that saves a choice come from
 * useShiftDeliveryOrders, which already includes choices still being saved. Totals are worked out
 * from those orders on each render and reported to the parent when an amount changes. A choice in
 * the dialog therefore reaches the parent's figures before the server has answered.
 */
import { Truck } from 'lucide-react'
import { useEffect, useEffectEvent, useState } from 'react'
import { formatClock } from '@/core/dates'
import { DELIVERY_PLATFORMS, PLATFORM_TO_SOURCE } from '@/core/constants'
import { useLanguage } from '@/core/texts'
import {
  Account,
  Button,
  cx,
  Dialog,
  DialogContent,
  DialogHeader,
  DialogTitle,
  ErrorState,
  formatAmount,
  Select,
  Spinner,
} from '@/core/ui'
import { platformOf, platformTotals, type PlatformTotals, useShiftDeliveryOrders } from './useShiftDeliveryOrders'

/**
 * Gives the missing platform a string value, so that it can be an option of the select like the
 * others.
 */
const NONE = 'none'
/**
 * NONE has to be caught before the lookup, or clearing an order's platform would turn into
 * 'other', which is what a choice without a mapped source becomes.
 */
const sourceOf = (choice: string) => (choice === NONE ? null : (PLATFORM_TO_SOURCE[choice] ?? 'other'))

type Listed = ReturnType<typeof useShiftDeliveryOrders>

function AssignmentDialog({
  open,
  onOpenChange,
  orders,
  totals,
  onAssign,
}: {
  open: boolean
  onOpenChange: (open: boolean) => void
  /**
   * Arrives with the unassigned orders first, and the table keeps that order.
   */
  orders: Listed['orders']
  totals: PlatformTotals
  onAssign: Listed['updateSource']
}) {
  const { t } = useLanguage()
  const named = DELIVERY_PLATFORMS.map(({ id, name }) => ({
    id,
    name: id === 'other' ? t('shiftDelivery.other') : name,
  }))
  // Platforms at 0 are left out, and with none above 0 the whole block of sums disappears.
  const sums = named.filter(({ id }) => totals[id] > 0)
  // The entry without a platform comes first and lets a wrong assignment be undone.
  const platforms = [
    { value: NONE, label: t('shiftDelivery.noPlatform') },
    ...named.map(({ id, name }) => ({ value: id as string, label: name })),
  ]
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('shiftDelivery.title', { count: orders.length })}</DialogTitle>
        </DialogHeader>
        <table className="w-full [&_td]:py-1 [&_td,&_th]:pr-3">
          <thead className="text-left text-sm text-soft">
            <tr>
              <th>#</th>
              <th>{t('shiftDelivery.time')}</th>
              <th className="text-right">{t('shiftDelivery.amount')}</th>
              <th>{t('shiftDelivery.platform')}</th>
            </tr>
          </thead>
          <tbody>
            {orders.map(({ order_id, order_number, created_at, delivery_amount, source }) => (
              <tr key={order_id} className={cx(!source && 'bg-amber-tint')}>
                <td>{order_number}</td>
                <td>{formatClock(created_at)}</td>
                <td className="text-right whitespace-nowrap">{formatAmount(delivery_amount)}</td>
                <td>
                  <Select
                    aria-label={t('shiftDelivery.platformOf', { number: order_number })}
                    placeholder={t('shiftDelivery.choose')}
                    className={cx(!source && 'border-amber')}
                    options={platforms}
                    value={platformOf(source) ?? NONE}
                    onValueChange={(choice) => void onAssign(order_id, sourceOf(choice))}
                  />
                </td>
              </tr>
            ))}
          </tbody>
        </table>
        {sums.length > 0 && (
          <div className="mt-4">
            <Account
              title={t('shiftDelivery.sums')}
              lines={sums.map(({ id, name }) => ({ label: name, value: totals[id] }))}
            />
          </div>
        )}
      </DialogContent>
    </Dialog>
  )
}

/** Which platform pays for which of the shift's orders, and how much each pays in all. */
export function ShiftDeliveryOrders({
  shiftId,
  onPlatformTotalsChange,
}: {
  shiftId: string
  /**
   * Called after mounting and again whenever a platform's amount changes, also with zeros while
   * the orders are still loading.
   */
  onPlatformTotalsChange: (totals: PlatformTotals) => void
}) {
  const { t, count } = useLanguage()
  const { orders, loading, isFailed, updateSource, refetch } = useShiftDeliveryOrders(shiftId)
  const [isOpen, setOpen] = useState(false)
  const totals = platformTotals(orders)
  // Reads the newest callback and totals without making them dependencies. The parent passes a new
  // function on each render and sets state in it, so an effect depending on that function would
  // keep triggering itself.
  const tell = useEffectEvent(() => onPlatformTotalsChange(totals))
  // The totals object is new on each render and can't be compared by identity. Joined to text such
  // as '120 0 45', it differs only when an amount does.
  const told = Object.values(totals).join(' ')
  // Stands before the early returns, so the hook order stays fixed and the parent also hears of a
  // shift without orders.
  useEffect(() => tell(), [told])

  if (loading)
    return (
      <p className="flex items-center gap-2">
        <Spinner /> {t('shiftDelivery.loading')}
      </p>
    )
  if (isFailed) return <ErrorState onRetry={refetch} />
  if (orders.length === 0)
    return (
      <p className="k-soft flex items-center gap-2">
        <Truck aria-hidden /> {t('shiftDelivery.none')}
      </p>
    )
  // An order leaves this list as soon as a platform is picked, so its row moves down to the
  // assigned ones. The amber hints and the button's wording depend on the same list.
  const unassigned = orders.filter(({ source }) => !source)
  return (
    <div className="grid gap-2">
      <div className="flex flex-wrap items-center justify-between gap-2">
        <p>
          {count(orders.length, 'shiftDelivery.orders')}{' '}
          {unassigned.length > 0 && (
            <span className="text-amber">{t('shiftDelivery.unassigned', { count: unassigned.length })}</span>
          )}
        </p>
        <Button variant={unassigned.length > 0 ? 'primary' : 'quiet'} onClick={() => setOpen(true)}>
          {t(unassigned.length > 0 ? 'shiftDelivery.assign' : 'shiftDelivery.look')}
        </Button>
      </div>
      {unassigned.length > 0 && <p className="rounded-md bg-amber-tint px-3 py-2">{t('shiftDelivery.hint')}</p>}
      <AssignmentDialog
        open={isOpen}
        onOpenChange={setOpen}
        orders={[...unassigned, ...orders.filter(({ source }) => source)]}
        totals={totals}
        onAssign={updateSource}
      />
    </div>
  )
}
