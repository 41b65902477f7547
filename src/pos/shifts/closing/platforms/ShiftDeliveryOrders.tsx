import { Truck } from 'lucide-react'
import { useEffect, useEffectEvent, useState } from 'react'
import { formatClock } from '@/core/dates'
import { DELIVERY_PLATFORMS, PLATFORM_TO_SOURCE } from '@/core/constants'
import {
  Button,
  cx,
  Dialog,
  DialogContent,
  DialogHeader,
  DialogTitle,
  ErrorState,
  formatMoney,
  Select,
  Spinner,
} from '@/core/ui'
import { Figure } from '../../count/Figures'
import { platformOf, platformTotals, type PlatformTotals, useShiftDeliveryOrders } from './useShiftDeliveryOrders'

const NONE = 'none'
const platforms = [
  { value: NONE, label: '— Brak —' },
  ...DELIVERY_PLATFORMS.map(({ id, name }) => ({ value: id as string, label: name as string })),
]
const sourceOf = (choice: string) => (choice === NONE ? null : (PLATFORM_TO_SOURCE[choice] ?? 'other'))

const ordersWord = (count: number) => {
  if (count === 1) return 'zamówienie'
  return count < 5 ? 'zamówienia' : 'zamówień'
}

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
  orders: Listed['orders']
  totals: PlatformTotals
  onAssign: Listed['updateSource']
}) {
  const sums = DELIVERY_PLATFORMS.filter(({ id }) => totals[id] > 0)
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>Zamówienia delivery ({orders.length})</DialogTitle>
        </DialogHeader>
        <table className="w-full [&_td]:py-1 [&_td,&_th]:pr-3">
          <thead className="text-left text-sm text-soft">
            <tr>
              <th>#</th>
              <th>Godz.</th>
              <th className="text-right">Kwota</th>
              <th>Platforma</th>
            </tr>
          </thead>
          <tbody>
            {orders.map(({ order_id, order_number, created_at, delivery_amount, source }) => (
              <tr key={order_id} className={cx(!source && 'bg-amber-tint')}>
                <td>{order_number}</td>
                <td>{formatClock(created_at)}</td>
                <td className="text-right whitespace-nowrap">{formatMoney(delivery_amount)}</td>
                <td>
                  <Select
                    aria-label={`Platforma zamówienia ${order_number}`}
                    placeholder="Wybierz..."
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
            <p className="font-semibold">Sumy wg platform:</p>
            {sums.map(({ id, name }) => (
              <Figure key={id} name={name} amount={totals[id]} />
            ))}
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
  onPlatformTotalsChange: (totals: PlatformTotals) => void
}) {
  const { orders, loading, isFailed, updateSource, refetch } = useShiftDeliveryOrders(shiftId)
  const [isOpen, setOpen] = useState(false)
  const totals = platformTotals(orders)
  const tell = useEffectEvent(() => onPlatformTotalsChange(totals))
  const told = Object.values(totals).join(' ')
  useEffect(() => tell(), [told])

  if (loading)
    return (
      <p className="flex items-center gap-2">
        <Spinner /> Ładowanie zamówień...
      </p>
    )
  if (isFailed) return <ErrorState onRetry={refetch} />
  if (orders.length === 0)
    return (
      <p className="k-soft flex items-center gap-2">
        <Truck aria-hidden /> Brak zamówień delivery
      </p>
    )
  const unassigned = orders.filter(({ source }) => !source)
  return (
    <div className="grid gap-2">
      <div className="flex flex-wrap items-center justify-between gap-2">
        <p>
          {orders.length} {ordersWord(orders.length)}{' '}
          {unassigned.length > 0 && <span className="text-amber">({unassigned.length} bez platformy)</span>}
        </p>
        <Button variant={unassigned.length > 0 ? 'primary' : 'quiet'} onClick={() => setOpen(true)}>
          {unassigned.length > 0 ? 'Przypisz platformy' : 'Podgląd'}
        </Button>
      </div>
      {unassigned.length > 0 && (
        <p className="rounded-md bg-amber-tint px-3 py-2">Przypisz platformy, aby kwoty się policzyły automatycznie</p>
      )}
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
