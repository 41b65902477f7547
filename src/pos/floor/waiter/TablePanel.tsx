/*
 * Draws one table's panel: header and actions, what is ready for pick-up, the chosen bill's lines,
 * then sums and the buttons that lead on. Everything turns on `order`, which is worked out anew on
 * each render from the table's bills and the chosen id. Its details are loaded separately by that
 * id, so lines and sums must cope with their absence. Flags derived from the order and the table's
 * status then decide which actions appear. Serving and cancelling go through useOrderSteps, which
 * asks first, while accepting calls the table service directly.
 */
import { Utensils, X } from 'lucide-react'
import { useState } from 'react'
import { getPolishToday, shortDay } from '@/core/dates'
import { usePosPermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  ActionMenu,
  Button,
  ButtonLink,
  DropdownMenuItem,
  formatAmount,
  IconButton,
  SkeletonLines,
  Strip,
} from '@/core/ui'
import { isPaid, isUnaccepted, TABLE_STATUS_CONFIG } from '../tables/statuses'
import { useTableService } from '../tables/useTableChanges'
import { useTableOrderDetails } from '../tables/useTableOrderDetails'
import type { Reservation, TableWithStatus } from '../tables/useTables'
import { isReady, leftOf, openOrdersOf, ordersOf } from './calls'
import { OrderLines } from './OrderLines'
import { OrderSums } from './OrderSums'
import { PickUp } from './PickUp'
import { StatusMenu } from './StatusMenu'
import { useOrderSteps } from './useOrderSteps'

/** The chosen table: its bill, what is ready for it, and what one does there. */
export function TablePanel({
  table,
  onSeen,
  onClose,
}: {
  /**
   * The bills, the status and the upcoming reservation are read from this object on each render,
   * so a newer object from the parent shows at once.
   */
  table: TableWithStatus
  /** Gets the rounds that are being taken to the guests. */
  onSeen: (keys: string[]) => void
  onClose: () => void
}) {
  // `count` puts the number of seats into words, while `t` looks up fixed texts.
  const { t, count } = useLanguage()
  // Sales access guards the links to the terminal, reservation access the link to the bookings.
  // Serving, accepting and cancelling depend on the state of the order, not on these two.
  const { canAccessSales, canAccessReservations } = usePosPermissions()
  // The present bill comes first here if it is open, which makes `open[0]` the natural default
  // further down.
  const open = openOrdersOf(table)
  // Keeps the id and not the order, so that refreshed table data is picked up. An id whose bill
  // has gone simply finds nothing below. WaiterView keys the panel by table id, so a choice does
  // not carry over to another table.
  const [chosen, choose] = useState<string | null>(null)
  const current = table.current_order
  // A paid present bill goes in front of the open ones, so that it can still be chosen while
  // unpaid bills remain.
  const bills = current && isPaid(current) ? [current, ...open] : open
  // Falls back in steps: the chosen bill, the first open one, then the present order whatever its
  // status. With a paid #12 and an open #9 the strip offers both, yet #9 is shown first because it
  // still needs paying. The result is null when the table has neither.
  const order = bills.find(({ id }) => id === chosen) ?? open[0] ?? current
  // The hook has to run on every render, also without an order, hence the null id. `data` may be
  // undefined while loading, and the skeleton lines stand in for the order lines then.
  const details = useTableOrderDetails(order?.id ?? null).data
  const { serveAll, cancel } = useOrderSteps(table.id)
  const { acceptOrder } = useTableService()
  const isSettled = order !== null && isPaid(order)
  const isServed = order?.kitchen_status === 'delivered'
  // While the details are missing, `undefined === 0` is false, so cancelling is offered after
  // loading has shown that nothing was paid. A single partial payment takes it away.
  const canCancel = order !== null && !isSettled && details?.totalPaid === 0
  // The null check matters for types too: these flags are constants, so TypeScript knows from
  // `isWaiting` that `order` exists when the accept button reads `order.id`.
  const isWaiting = order !== null && isUnaccepted(order)
  // guests who have paid may stay for a coffee, also while their table waits to be cleaned
  const isNew = order === null || isSettled
  // whoever sat there before may have left a bill
  const isLeft = !isNew && table.status !== 'occupied'
  // Empty parts are filtered out before joining, so a table without a name leaves no stray
  // separator.
  const facts = [table.name, t(TABLE_STATUS_CONFIG[table.status].label), count(table.seats, 'floor.seats')]

  return (
    <section className="k-hall__table" data-open aria-label={`${t('floor.table')} ${table.table_number}`}>
      <header>
        <div>
          <h1>{`${t('floor.table')} ${table.table_number}`}</h1>
          <p className="text-soft">{facts.filter(Boolean).join(' · ')}</p>
        </div>
        {order && !isSettled && (canCancel || !isServed) && (
          <ActionMenu label={t('floor.order.more')}>
            {!isServed && (
              <DropdownMenuItem icon={Utensils} onClick={() => serveAll(order)}>
                {t('floor.serve.action')}
              </DropdownMenuItem>
            )}
            {canCancel && (
              <DropdownMenuItem icon={X} danger onClick={() => cancel(order)}>
                {t('floor.cancel.action')}
              </DropdownMenuItem>
            )}
          </ActionMenu>
        )}
        <IconButton className="k-hall__close" icon={X} label={t('floor.back')} onClick={onClose} />
      </header>
      <div>
        {ordersOf(table)
          .filter(isReady)
          .map((ready) => (
            <PickUp key={ready.id} order={ready} isEarlier={ready !== order} onSeen={onSeen} />
          ))}
      </div>
      <div className="k-hall__order">
        {table.upcoming_reservation && <Booking {...table.upcoming_reservation} />}
        {bills.length > 1 && (
          <Strip
            className="mx-5 mb-2 max-md:mx-4"
            aria-label={t('floor.order.bills')}
            value={order!.id}
            onValueChange={choose}
            options={bills.map((bill) => ({
              value: bill.id,
              label: `#${bill.order_number} · ${formatAmount(leftOf([bill]))}`,
            }))}
          />
        )}
        {order && (details ? <OrderLines items={details.items} isUnaccepted={isWaiting} /> : <SkeletonLines />)}
      </div>
      <footer>
        {order && <OrderSums order={order} details={details} others={open.filter((other) => other !== order)} />}
        <div className="k-hall__more">
          {canAccessReservations && (
            <ButtonLink to={`/dashboard/pos/reservations?table=${table.id}`}>{t('floor.reservations')}</ButtonLink>
          )}
          <StatusMenu table={table} />
        </div>
        {order && isSettled && !isServed && !isReady(order) && (
          <Button large className="mb-2" onClick={() => serveAll(order)}>
            {t('floor.serve.action')}
          </Button>
        )}
        {isWaiting && (
          <Button large variant="primary" className="mb-2" onClick={() => acceptOrder(order.id).catch(() => undefined)}>
            {t('floor.order.accept')}
          </Button>
        )}
        {canAccessSales && isLeft && table.status !== 'blocked' && (
          <ButtonLink large className="mb-2" to={`/dashboard/pos/terminal?table=${table.id}`}>
            {t('floor.order.begin')}
          </ButtonLink>
        )}
        {canAccessSales && (!isNew || table.status !== 'blocked') && (
          <ButtonLink
            large
            variant={order || table.status === 'dirty' ? 'quiet' : 'primary'}
            to={`/dashboard/pos/terminal?table=${table.id}${isNew ? '' : `&order=${order.id}`}`}
          >
            {t(isNew ? 'floor.order.begin' : 'floor.order.goOn')}
          </ButtonLink>
        )}
      </footer>
    </section>
  )
}

/**
 * Takes the reservation's fields as props, because the panel spreads the whole record into it.
 */
function Booking({ reservation_date: day, reservation_time, customer_name, party_size }: Reservation) {
  const { t } = useLanguage()
  // Keeps hours and minutes: "18:30:00" becomes "18:30".
  const hour = reservation_time.slice(0, 5)
  // A booking for today shows the hour alone, one for another day gets the short date in front.
  // Today is the Polish date, so the device's own time zone should not decide it.
  return (
    <p className="k-round">
      <b>{`${t('floor.booking')}: ${day === getPolishToday() ? hour : `${shortDay(day)} ${hour}`}`}</b>
      <br />
      {`${customer_name} (${party_size} ${t('floor.persons')})`}
    </p>
  )
}
