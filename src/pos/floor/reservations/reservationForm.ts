/*
 * Defines what a booking form accepts and the two ways to fill it: defaults for a new booking and
 * the values of a stored row. The schema gives two types, the entries as typed and the record
 * after trimming and checking, and the form works on the first and submits the second.
 */
import { z } from 'zod'
import type { Row } from '@/core/client/tables'
import { getPolishToday } from '@/core/dates'
import { type TextIn, translate } from '@/core/texts'
import { optionalText } from '@/core/ui'

export const DEFAULT_RESERVATION_DURATION = 90

/**
 * The text is looked up when a check fails, not when the module loads, so it is not fixed to the
 * language of that moment.
 */
const say = (key: TextIn<'reservations.wrong'>) => ({ error: () => translate(`reservations.wrong.${key}`) })
/**
 * Trimming comes before the length check, so blanks alone count as empty; null, such as a table
 * not yet chosen, fails with the same text.
 */
const needed = (key: TextIn<'reservations.wrong'>) => z.string(say(key)).trim().min(1, say(key))

/**
 * The day is compared with today at each check, so a form left open past midnight is judged by the
 * new date. Both ends of the ranges are allowed: 1 to 50 people, 30 to 480 minutes. The email may
 * be null, but a text must be an address.
 */
export const RESERVATION_FORM_SCHEMA = z.object({
  table_id: needed('table'),
  customer_name: needed('name'),
  customer_phone: optionalText(),
  party_size: z.number(say('fewest')).int(say('fewest')).min(1, say('fewest')).max(50, say('most')),
  reservation_date: needed('date').refine((day) => day >= getPolishToday(), say('past')),
  reservation_time: needed('time'),
  duration_minutes: z.number().int().min(30, say('shortest')).max(480, say('longest')),
  customer_email: optionalText().pipe(z.email(say('email')).nullable()),
  notes: optionalText(),
})

export type ReservationEntries = z.input<typeof RESERVATION_FORM_SCHEMA>
export type ReservationRecord = z.output<typeof RESERVATION_FORM_SCHEMA>

export const newReservation = (tableId: string | null, day: string) => ({
  table_id: tableId,
  customer_name: '',
  customer_phone: null,
  party_size: 2,
  reservation_date: day,
  reservation_time: '18:00',
  duration_minutes: DEFAULT_RESERVATION_DURATION,
  customer_email: null,
  notes: null,
})

/**
 * Copies only the fields of the form; a time like 18:00:00 becomes 18:00, the shape that new
 * bookings use.
 */
export const entriesOf = (reservation: Row<'pos_table_reservations'>) => ({
  table_id: reservation.table_id,
  customer_name: reservation.customer_name,
  customer_phone: reservation.customer_phone,
  party_size: reservation.party_size,
  reservation_date: reservation.reservation_date,
  reservation_time: reservation.reservation_time.slice(0, 5),
  duration_minutes: reservation.duration_minutes,
  customer_email: reservation.customer_email,
  notes: reservation.notes,
})
