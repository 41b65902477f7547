import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { isOver } from './statuses'
import { type Reservation, useReservations } from './useReservations'

interface Wish {
  table: string | null
  day: string | null
  time: string | null
  minutes: number | null
}

/** Who else sits at a table that day, and whether somebody holds it at the wished time. */
export function useTableEvening(branchId: string, reservation: Reservation | null, wish: Wish) {
  const { table, day, time, minutes } = wish
  const others = useReservations(branchId, table && day, table).data?.filter(
    ({ id, status }) => id !== reservation?.id && !isOver(status),
  )
  // one that is cancelled holds no table, so it may stand where another one does
  const holds = !reservation || !isOver(reservation.status)
  const overlap = useQuery({
    queryKey: ['pos-reservations', 'overlap', wish, reservation?.id],
    queryFn: () =>
      fetchData(
        backendClient.call('check_reservation_overlap', {
          p_table_id: table,
          p_reservation_date: day,
          p_reservation_time: time,
          p_duration_minutes: minutes,
          p_exclude_id: reservation?.id ?? null,
        }),
      ),
    enabled: Boolean(holds && table && day && time && minutes),
  })
  return { others: others ?? [], isTaken: overlap.data === true }
}
