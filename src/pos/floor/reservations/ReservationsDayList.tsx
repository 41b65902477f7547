/*
 * Holds the day, the status, the page and the edited booking, and picks one of two sources: the
 * bookings of a chosen day, or one page of all bookings when the day is null. The query of a day
 * gets no status, so its rows are filtered here, while the paged query is given status and page
 * itself. Editing a row or pressing a button for a new booking sets the edited value, which opens
 * the form; closing it sets null again.
 */
import { CalendarDays, Plus } from 'lucide-react'
import { useState } from 'react'
import { getPolishToday } from '@/core/dates'
import { usePosPermissions } from '@/core/permissions'
import { afterPage } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import { Button, DayStepper, EmptyState, type PageBranch, PageTools, Pages, Tabs } from '@/core/ui'
import { useTableStatus } from '../tables/useTableStatus'
import { ReservationsTable } from './ReservationsTable'
import { RESERVATION_STATUS_CONFIG, RESERVATION_STATUSES, type ReservationStatus } from './statuses'
import { useBookableTables } from './useBookableTables'
import { PAGE_SIZE, type Reservation, useAllReservations, useReservations } from './useReservations'

/**
 * Imported dynamically, so the form is no static dependency of the list; the last function tells
 * from the props whether a form is wanted.
 */
const POSReservationFormDialog = afterPage(
  async () => (await import('./POSReservationFormDialog')).POSReservationFormDialog,
  ({ reservation }) => reservation !== null,
)

/**
 * Stands for no filter in the tabs, which need a value; the paged query gets null in its place.
 */
const ANY = 'all'

/** The bookings of one day, or of all days, and the way to new ones. */
export function ReservationsDayList({
  branch,
  branchId,
  defaultTableId,
}: {
  branch: PageBranch
  branchId: string
  defaultTableId: string | null
}) {
  const { t } = useLanguage()
  const { canManageReservations: canManage } = usePosPermissions()
  // Null means all days. The function is passed uncalled, so React runs it once for the first
  // render and the day does not jump at midnight.
  const [day, setDay] = useState<string | null>(getPolishToday)
  const [status, setStatus] = useState<ReservationStatus | typeof ANY>(ANY)
  // Null leaves the page open; the pager shows the page that the answer reports, not this value.
  const [page, setPage] = useState<number | null>(null)
  const [edited, edit] = useState<Reservation | 'new' | null>(null)
  const tables = useBookableTables(branchId)
  useTableStatus(branchId)
  const ofDay = useReservations(branchId, day)
  // Both hooks run on every render, as React requires; the last argument says whether the paged
  // one is needed.
  const ofAll = useAllReservations(branchId, status === ANY ? null : status, page, day === null)

  const reservations = day ? ofDay.data : ofAll.data?.reservations
  // Undefined while nothing has loaded, which the table can tell from an empty list.
  const shown = reservations?.filter((reservation) => status === ANY || reservation.status === status)
  // Counts the unfiltered day, so the numbers on the tabs stay the same whichever tab is chosen.
  const count = (one: ReservationStatus) => ofDay.data?.filter((reservation) => reservation.status === one).length
  // Every change of day or status goes through here: page 5 of all bookings may not exist among
  // the cancelled ones.
  const turnTo = (change: () => void) => {
    setPage(null)
    change()
  }
  // The table gets the filtered rows, but `hours` gets the unfiltered ones, so the time axis does
  // not shift when another status is chosen.
  return (
    <>
      <PageTools
        when={
          <DayStepper
            value={day}
            onValueChange={(chosen) => turnTo(() => setDay(chosen))}
            onClear={() => turnTo(() => setDay(null))}
          />
        }
        branch={branch}
        action={
          canManage && (
            <Button variant="primary" icon={Plus} onClick={() => edit('new')}>
              {t('reservations.new')}
            </Button>
          )
        }
      />
      <Tabs
        aria-label={t('reservations.filter')}
        value={status}
        onValueChange={(chosen) => turnTo(() => setStatus(chosen))}
        tabs={[
          { value: ANY, label: t('reservations.anyStatus'), count: day ? ofDay.data?.length : undefined },
          ...RESERVATION_STATUSES.map((value) => ({
            value,
            label: t(RESERVATION_STATUS_CONFIG[value].label),
            count: day ? count(value) : undefined,
          })),
        ]}
      />
      <ReservationsTable
        // what was unfolded on one day is not on the next
        key={day}
        day={day}
        branchId={branchId}
        reservations={shown}
        hours={reservations ?? []}
        isWhole={status === ANY}
        tables={tables ?? []}
        from={day ? ofDay : ofAll}
        onEdit={canManage ? edit : null}
        empty={
          <EmptyState
            icon={CalendarDays}
            title={t(day ? 'reservations.none' : 'reservations.noneAtAll')}
            action={canManage && <Button onClick={() => edit('new')}>{t('reservations.add')}</Button>}
          />
        }
      />
      {!day && ofAll.data && (
        <Pages
          from={ofAll}
          page={ofAll.data.page}
          pageSize={PAGE_SIZE}
          total={ofAll.data.total}
          onPageChange={setPage}
        />
      )}
      <POSReservationFormDialog
        branchId={branchId}
        reservation={edited}
        tables={tables ?? []}
        defaultTableId={defaultTableId}
        defaultDay={day}
        onClose={() => edit(null)}
      />
    </>
  )
}
