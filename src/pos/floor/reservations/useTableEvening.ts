import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { isOver, type ReservationStatus } from './statuses'
import { useReservations } from './useReservations'

/** The booking in the form. A new one has its id as well: it may be stored although its answer got lost. */
export interface OwnBooking {
  id: string
  status?: ReservationStatus
}

interface Wish {
  table: string | null
  day: string | null
  time: string | null
  minutes: number | null
}

/** Who else sits at a table that day, and whether somebody holds it at the wished time. */
export function useTableEvening(branchId: string, own: OwnBooking, wish: Wish) {
  const { table, day, time, minutes } = wish
  const others = useReservations(branchId, table && day, table).data?.filter(
    ({ id, status }) => id !== own.id && !isOver(status),
  )
  // one that is cancelled holds no table, so it may stand where another one does
  const holds = !own.status || !isOver(own.status)
  const overlap = useQuery({
    queryKey: ['pos-reservations', 'overlap', wish, own.id],
    queryFn: () =>
      fetchData(
        backendClient.call('check_reservation_overlap', {
          p_table_id: table,
          p_reservation_date: day,
          p_reservation_time: time,
          p_duration_minutes: minutes,
          p_exclude_id: own.id,
        }),
      ),
    enabled: Boolean(holds && table && day && time && minutes),
  })
  return { others: others ?? [], isTaken: overlap.data === true }
}
