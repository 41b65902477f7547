import { Ban, BrushCleaning, Check, ChevronUp, Utensils, X } from 'lucide-react'
import { getPolishToday } from '@/core/dates'
import { isOffered } from '@/core/routes/rooms'
import { useLanguage } from '@/core/texts'
import {
  ActionMenu,
  Button,
  ButtonLink,
  confirm,
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
  IconButton,
  shortDay,
  SkeletonLines,
} from '@/core/ui'
import { isPaid, TABLE_STATUS_CONFIG, type TableStatus } from '../tables/statuses'
import { useTableOrderDetails } from '../tables/useTableOrderDetails'
import type { TableWithStatus } from '../tables/useTables'
import { useTableService } from '../tables/useTableChanges'
import { isReady } from './calls'
import { OrderLines } from './OrderLines'
import { OrderSums } from './OrderSums'

const RESERVATIONS = '/dashboard/pos/reservations'

const choices: { status: TableStatus; icon: typeof Check }[] = [
  { status: 'free', icon: Check },
  { status: 'dirty', icon: BrushCleaning },
  { status: 'blocked', icon: Ban },
]

/** The chosen table: its bill, what is ready for it, and what one does there. */
export function TablePanel({
  table,
  canSell,
  onSeen,
  onClose,
}: {
  table: TableWithStatus
  canSell: boolean
  /** Gets the rounds that are being taken to the guests. */
  onSeen: (keys: string[]) => void
  onClose: () => void
}) {
  const { t, count } = useLanguage()
  const order = table.current_order
  const details = useTableOrderDetails(order?.id ?? null).data
  const { updateTableStatus, clearTableOrder, markOrderDelivered } = useTableService()
  const booking = table.upcoming_reservation
  const isSettled = order !== null && isPaid(order)
  const isServed = order?.kitchen_status === 'delivered'
  // guests who have paid may stay for a coffee while their table waits to be cleaned
  const canBegin = order === null && table.status !== 'blocked'

  const take = async () => {
    if (!order) return
    const rounds = order.ready_sections ?? []
    onSeen(rounds.map((round) => `${order.id}:${round}`))
    await markOrderDelivered({ orderId: order.id, deliveredSections: rounds }).catch(() => undefined)
  }
  const serveAll = async () => {
    const isSure = await confirm({
      title: t('floor.serve.title'),
      text: t(isSettled ? 'floor.serve.textPaid' : 'floor.serve.text'),
      action: t('floor.serve.action'),
      danger: false,
    })
    if (isSure) await markOrderDelivered({ orderId: order!.id }).catch(() => undefined)
  }
  const cancel = async () => {
    const isSure = await confirm({
      title: t('floor.cancel.title', { number: order!.order_number }),
      text: t('floor.cancel.text'),
      action: t('floor.cancel.action'),
    })
    if (isSure) await clearTableOrder({ id: table.id, orderId: order!.id }).catch(() => undefined)
  }
  const sale = `/dashboard/pos/terminal?table=${table.id}${order ? `&order=${order.id}` : ''}`

  return (
    <section className="k-hall__table" data-open aria-label={`${t('floor.table')} ${table.table_number}`}>
      <header>
        <div>
          <h1>{`${t('floor.table')} ${table.table_number}`}</h1>
          <p className="text-soft">
            {[table.name, t(TABLE_STATUS_CONFIG[table.status].label), count(table.seats, 'floor.seats')]
              .filter(Boolean)
              .join(' · ')}
          </p>
        </div>
        {order && (!isSettled || !isServed) && (
          <ActionMenu label={t('floor.order.more')}>
            {!isServed && (
              <DropdownMenuItem icon={Utensils} onClick={serveAll}>
                {t('floor.serve.action')}
              </DropdownMenuItem>
            )}
            {!isSettled && (
              <DropdownMenuItem icon={X} danger disabled={(details?.totalPaid ?? 0) > 0} onClick={cancel}>
                {t('floor.cancel.action')}
              </DropdownMenuItem>
            )}
          </ActionMenu>
        )}
        <IconButton className="k-hall__close" icon={X} label={t('floor.back')} onClick={onClose} />
      </header>
      <div>
        {isReady(order) && (
          <div className="k-hall__take">
            <p>
              <b>{t('floor.call.pickUp')}</b>
              {readyRounds(order.ready_sections, t)}
            </p>
            <Button variant="primary" onClick={take}>
              {t('floor.call.taking')}
            </Button>
          </div>
        )}
      </div>
      <div className="k-hall__order">
        {booking && (
          <p className="px-5 py-2">
            <b>{`${t('floor.booking')}: ${whenOf(booking)}`}</b>
            <br />
            {`${booking.customer_name} (${booking.party_size} ${t('floor.persons')})`}
          </p>
        )}
        {order && (details ? <OrderLines items={details.items} /> : <SkeletonLines />)}
      </div>
      <footer>
        {order && <OrderSums order={order} details={details} />}
        <div className="k-hall__more">
          {isOffered(RESERVATIONS) && (
            <ButtonLink to={`${RESERVATIONS}?table=${table.id}`}>{t('floor.reservations')}</ButtonLink>
          )}
          <DropdownMenu>
            <DropdownMenuTrigger>
              <Button>
                {t('floor.changeStatus')} <ChevronUp aria-hidden />
              </Button>
            </DropdownMenuTrigger>
            <DropdownMenuContent side="top" align="end">
              {choices.map(({ status, icon }) => [
                status === 'blocked' && <DropdownMenuSeparator key="line" />,
                <DropdownMenuItem
                  key={status}
                  icon={icon}
                  disabled={table.status === status}
                  onClick={() => void updateTableStatus({ id: table.id, status }).catch(() => undefined)}
                >
                  {t(TABLE_STATUS_CONFIG[status].label)}
                </DropdownMenuItem>,
              ])}
            </DropdownMenuContent>
          </DropdownMenu>
        </div>
        {isSettled && !isServed && !isReady(order) && (
          <Button large onClick={serveAll}>
            {t('floor.serve.action')}
          </Button>
        )}
        {canSell && (canBegin || (order && !isSettled)) && (
          <ButtonLink large variant={canBegin && table.status !== 'dirty' ? 'primary' : 'quiet'} to={sale}>
            {t(order ? 'floor.order.goOn' : 'floor.order.begin')}
          </ButtonLink>
        )}
      </footer>
    </section>
  )
}

function readyRounds(rounds: number[] | null, t: (key: string, values?: Record<string, unknown>) => string) {
  if (!rounds?.length) return null
  return t(rounds.length === 1 ? 'floor.call.oneRound' : 'floor.call.rounds', { rounds: rounds.join(', ') })
}

/** "18:30", or with its day when that is not today. */
function whenOf({
  reservation_date: day,
  reservation_time: time,
}: {
  reservation_date: string
  reservation_time: string
}) {
  const hour = time.slice(0, 5)
  return day === getPolishToday() ? hour : `${shortDay(day)} ${hour}`
}
