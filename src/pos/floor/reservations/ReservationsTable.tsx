/*
 * Builds the columns for a list of bookings and adapts them to what is shown: a single day adds a
 * time axis, several days are grouped under their dates, and the actions appear only for whoever
 * may edit. The current Warsaw time, renewed through `useNow`, decides which step a row offers and
 * which rows fold away. It counts only when the day shown is today; otherwise `now` is undefined
 * and rules that depend on the hour are skipped. Steps and deletions go straight to the write
 * hook, editing goes to the parent.
 */
import type { ReactNode } from 'react'
import { PhoneLink } from '@/core/PhoneLink'
import { getPolishToday, warsawClock, writeDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Badge, Button, type Column, HourLine, type QueryLike, Table, useNow } from '@/core/ui'
import { ReservationMenu } from './ReservationMenu'
import { isOver, mayBecome, RESERVATION_STATUS_CONFIG, type ReservationStep } from './statuses'
import { endOf, hourOf, hoursOf, stayOf } from './stays'
import type { BookableTable } from './useBookableTables'
import type { Reservation } from './useReservations'
import { useReservationWrites } from './useReservationWrites'

/**
 * In milliseconds, for `useNow`; the times of day below are in hours instead.
 */
const MINUTE = 60_000
/** So long before the hour, whoever comes is shown to the table. */
const EARLY_HOURS = 0.5

/** What is to be done with a booking now, if anything. */
function nextStep(reservation: Reservation, now: number | undefined): ReservationStep | null {
  // A booking whose time has run out gets no suggestion; the menu still offers its steps.
  if (now !== undefined && endOf(reservation) < now) return null
  // For 18:00 the limit is 18 - 0.5 = 17.5, so from 17:30 on the suggestion is to seat the guests,
  // and before that to confirm. Without a `now` nothing is due.
  const isDue = now !== undefined && hourOf(reservation.reservation_time) - EARLY_HOURS <= now
  const step = isDue ? 'seated' : 'confirmed'
  // The status has the last word: a booking that is already confirmed gets no button until it is
  // due.
  return mayBecome(reservation.status, step) ? step : null
}

export function ReservationsTable({
  day,
  branchId,
  reservations,
  hours,
  isWhole,
  tables,
  from,
  onEdit,
  empty,
}: {
  /** none: they are of several days */
  day: string | null
  branchId: string
  reservations: Reservation[] | undefined
  /** the bookings that the axis has room for, also those that are not shown */
  hours: Reservation[]
  /** all bookings of the day: what is over by now folds */
  isWhole: boolean
  tables: BookableTable[]
  /**
   * Without data, because the rows shown may be fewer than those the query holds.
   */
  from: Omit<QueryLike<unknown>, 'data'>
  /** none for whoever only looks */
  onEdit: ((reservation: Reservation) => void) | null
  empty: ReactNode
}) {
  const { t, currentLanguage } = useLanguage()
  const { updateReservationStatus, deleteReservation, stepping } = useReservationWrites(branchId)
  const clock = new Date(warsawClock(useNow(MINUTE))).toISOString()
  const today = getPolishToday()
  // Characters 11 to 15 of the ISO text are hour and minute, such as 17:45 in
  // 2027-02-12T17:45:00.000Z. Undefined for another day and for the list of all days.
  const now = day === today ? hourOf(clock.slice(11, 16)) : undefined
  // One axis for the heading and all rows; were it computed per row, the bars could not be
  // compared with each other.
  const axis = { ...hoursOf(hours), now }
  // Prefers the table that came with the booking, which also covers one that is missing from
  // `tables`; the list is the second choice.
  const tableOf = ({ table, table_id }: Reservation) => table ?? tables.find(({ id }) => id === table_id)

  const columns: Column<Reservation>[] = [
    {
      key: 'time',
      head: t('reservations.time'),
      phone: 'sum',
      // Cuts the stored time to hours and minutes.
      cell: ({ reservation_time, duration_minutes }) => (
        <>
          {reservation_time.slice(0, 5)}{' '}
          <span className="text-xs font-normal text-soft">
            ({duration_minutes} {t('reservations.minutes')})
          </span>
        </>
      ),
    },
    {
      key: 'guest',
      head: t('reservations.guest'),
      phone: 'title',
      cell: ({ customer_name }) => <b className="font-semibold">{customer_name}</b>,
      second: ({ customer_phone, notes }) =>
        (customer_phone || notes) && (
          <>
            {customer_phone && <PhoneLink number={customer_phone} />} {notes && <em title={notes}>{notes}</em>}
          </>
        ),
    },
    {
      key: 'people',
      head: t('reservations.people'),
      number: true,
      phone: 'meta',
      cell: ({ party_size }) => `${party_size} ${t('reservations.persons')}`,
    },
    {
      key: 'table',
      head: t('reservations.table'),
      phone: 'meta',
      cell: (reservation) => {
        const table = tableOf(reservation)
        return table ? `${t('reservations.table')} ${table.table_number}` : t('reservations.unknownTable')
      },
    },
    ...(day
      ? [
          {
            key: 'axis',
            head: t('reservations.stay'),
            headSign: <HourLine {...axis} named />,
            wide: true,
            className: 'k-hours',
            cell: (reservation: Reservation) => <HourLine {...axis} stays={[stayOf(reservation)]} />,
          },
        ]
      : []),
    {
      key: 'status',
      head: t('reservations.state'),
      phone: 'state',
      // The label is a text key to translate; the rest of the entry is passed to the badge as its
      // look.
      cell: ({ status }) => {
        const { label, ...look } = RESERVATION_STATUS_CONFIG[status]
        return <Badge {...look}>{t(label)}</Badge>
      },
    },
    ...(onEdit
      ? [
          {
            key: 'actions',
            head: t('common.actions'),
            tools: true,
            cell: (reservation: Reservation) => {
              // Past days are stopped here, since `nextStep` gets no `now` for them and would take
              // them for days to come. The menu stays, so an old booking can still be corrected.
              const step = reservation.reservation_date < today ? null : nextStep(reservation, now)
              return (
                <span className="-mr-3 flex items-center justify-end">
                  {step && (
                    <Button
                      variant="plain"
                      className="max-lg:hidden"
                      busy={stepping === reservation.id}
                      onClick={() => updateReservationStatus({ id: reservation.id, status: step })}
                    >
                      {t(`reservations.steps.${step}`)}
                    </Button>
                  )}
                  <ReservationMenu
                    reservation={reservation}
                    onStep={(status) => updateReservationStatus({ id: reservation.id, status })}
                    onEdit={() => onEdit(reservation)}
                    onDelete={() => deleteReservation(reservation.id)}
                  />
                </span>
              )
            },
          },
        ]
      : []),
  ]
  // The filtered rows replace the data of the query, so that table and query state speak of the
  // same list.
  return (
    <Table
      aria-label={t('reservations.title')}
      rows={reservations}
      columns={columns}
      from={{ ...from, data: reservations }}
      empty={empty}
      groupBy={
        day
          ? undefined
          : ({ reservation_date }) => ({ key: reservation_date, title: writeDay(reservation_date, currentLanguage) })
      }
      fold={
        isWhole && now !== undefined
          ? {
              first: true,
              // Two reasons to fold: the time has run out, or the booking is over and its hour has
              // come. At 19:00, a stay from 18:00 to 19:30 folds only if it is over; one that is
              // over but was meant for 20:00 stays in sight until then. Filtered lists do not
              // fold, so a chosen status shows all its rows.
              is: (booking) =>
                endOf(booking) <= now || (isOver(booking.status) && hourOf(booking.reservation_time) <= now),
              label: (count) => `${t('reservations.earlier')}: ${count}`,
            }
          : undefined
      }
    />
  )
}
