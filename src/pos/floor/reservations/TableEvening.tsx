/*
 * Draws the other bookings of the chosen table and day on one time line, with the booking being
 * edited among them. It watches four fields of the form, passes them to the query hook and gets
 * back the others and whether they collide. It only warns: nothing here stops the form from being
 * sent.
 */
import { CircleAlert } from 'lucide-react'
import { type UseFormReturn, useWatch } from 'react-hook-form'
import { useLanguage } from '@/core/texts'
import { HourLine } from '@/core/ui'
import type { ReservationEntries, ReservationRecord } from './reservationForm'
import { endOf, hourOf, hoursOf } from './stays'
import { type OwnBooking, useTableEvening } from './useTableEvening'

/** Who else sits at the table that day, and whether the new booking still fits in. */
export function TableEvening({
  form,
  branchId,
  booking,
}: {
  form: UseFormReturn<ReservationEntries, unknown, ReservationRecord>
  branchId: string
  /**
   * Identifies the booking being edited, so that the hook can tell it from the others.
   */
  booking: OwnBooking
}) {
  const { t } = useLanguage()
  // The names and the destructured values must keep the same order.
  const [table, day, time, minutes] = useWatch({
    control: form.control,
    name: ['table_id', 'reservation_date', 'reservation_time', 'duration_minutes'],
  })
  const { others, isTaken } = useTableEvening(branchId, booking, { table, day, time, minutes })
  // Without a time there is no bar to draw. With one, it also goes into `hoursOf`, so the axis
  // reaches far enough to show it.
  const own = time ? [{ reservation_time: time, duration_minutes: minutes }] : []
  return (
    <div className="-mt-2">
      <HourLine
        {...hoursOf([...others, ...own])}
        named
        stays={[
          ...others.map((other) => ({
            id: other.id,
            from: hourOf(other.reservation_time),
            to: endOf(other),
            label: other.customer_name,
          })),
          ...own.map((span) => ({
            id: 'own',
            from: hourOf(span.reservation_time),
            to: endOf(span),
            tone: isTaken ? ('wrong' as const) : ('good' as const),
          })),
        ]}
      />
      {isTaken && (
        <p className="k-error" role="alert">
          <CircleAlert aria-hidden /> {t('reservations.collides')}
        </p>
      )}
    </div>
  )
}
