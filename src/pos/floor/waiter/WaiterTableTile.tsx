/*
 * Turns one table's data into the icon, amount, wording and colour of its spot in the room. Facts
 * about the table are worked out first, then ranked, so that the most urgent one decides what the
 * waiter reads. It holds no state; selection and unseen calls are told to it by the parent.
 */
import { Bell, Clock, Star } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { formatWhole, Spot } from '@/core/ui'
import { getTableDisplayStatus, KITCHEN_STATUS_CONFIG, TABLE_STATUS_CONFIG } from '../tables/statuses'
import type { TableWithStatus } from '../tables/useTables'
import { isReady, leftOf, openOrdersOf, ordersOf } from './calls'
import { KitchenStatusIcon } from './KitchenStatusIcon'

/** A table as waiters see it: who sits there, how far the food is, and whether it calls. */
export function WaiterTableTile({
  table,
  isSelected,
  isCalling,
  onClick,
}: {
  table: TableWithStatus
  isSelected: boolean
  /** something is ready that nobody has seen yet */
  isCalling: boolean
  onClick: () => void
}) {
  const { t } = useLanguage()
  // Includes bills left over from earlier guests, whatever the table's status is now.
  const open = openOrdersOf(table)
  const isOccupied = table.status === 'occupied'
  // Kitchen progress counts for an occupied table alone. If it has no present order, the first
  // open bill stands in; `order` may still be undefined then.
  const order = isOccupied ? (table.current_order ?? open[0]) : null
  // Open bills supply the amount shown. An occupied table whose order is no longer open still
  // shows that order's total. The sum is of full totals: bills of 40 and 25 make 65, even if part
  // has been paid.
  const bills = open.length > 0 ? open : order ? [order] : []
  const progress = order && getTableDisplayStatus(order.kitchen_status, order.status)
  const isAtPass = ordersOf(table).some(isReady)
  // Occupied without any order counts as something to look into, unless the table is marked as
  // served offline.
  const isEmpty = isOccupied && !order && !table.isServedOffline
  // guests have left, and their bill is still there
  const isLeft = !isOccupied && open.length > 0
  const booking = table.status === 'reserved' ? table.upcoming_reservation : null
  // The order of the cases is the ranking: an unseen call, then food at the pass, then a missing
  // order or a bill left behind, then ordinary progress. A left bill of 50 with 20 paid has 30 to
  // go and reads as "to pay"; with 50 paid it reads as waiting for the kitchen.
  const state = isCalling
    ? t('floor.call.take')
    : isAtPass
      ? t('floor.call.ready')
      : isEmpty || isLeft
        ? t(isLeft ? (leftOf(open) > 0 ? 'floor.order.toPay' : 'floor.kitchen.waiting') : 'floor.noOrder')
        : t(progress ? KITCHEN_STATUS_CONFIG[progress].label : TABLE_STATUS_CONFIG[table.status].label)
  const Sign = isCalling ? Bell : Star
  // Dirty and blocked tables are left out, so that their state is not toned down like that of an
  // ordinary one.
  const isQuiet = !isEmpty && !isLeft && table.status !== 'dirty' && table.status !== 'blocked'
  return (
    <Spot
      x={table.position_x}
      y={table.position_y}
      width={table.width}
      height={table.height}
      turn={table.rotation}
      shape={table.shape}
      seats={table.seats}
      number={table.table_number}
      label={`${t('floor.table')} ${table.table_number}`}
      status={table.status}
      tone={isCalling ? 'wait' : isAtPass ? 'seen' : isEmpty || isLeft ? 'wrong' : undefined}
      active={isSelected}
      icon={progress ? <KitchenStatusIcon status={progress} /> : booking && <Clock aria-hidden />}
      detail={
        bills.length > 0
          ? `${formatWhole(bills.reduce((sum, { total_amount }) => sum + total_amount, 0))} zł`
          : booking
            ? booking.reservation_time.slice(0, 5)
            : `${table.seats} ${t('floor.persons')}`
      }
      state={
        isCalling || isAtPass ? (
          <>
            <Sign aria-hidden /> {state}
          </>
        ) : (
          state
        )
      }
      stateTone={isCalling || isAtPass ? 'wait' : isQuiet ? 'quiet' : undefined}
      onClick={onClick}
    />
  )
}
