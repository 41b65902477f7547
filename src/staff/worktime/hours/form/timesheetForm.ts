import { z } from 'zod'
import type { Row } from '@/core/client/tables'
import { dayAfter, getBusinessDate } from '@/core/dates'
import { type Draft, optionalText, requiredText } from '@/core/ui'
import { paidBy, shortTime, workedMinutes } from '../../hoursOf'
import { endsOf, type LoadedEntry } from '../../schedule/useScheduleEntry'

/** What is needed besides depends on the employee and on how he is paid. */
export const timesheetSchema = z.object({
  branch_id: requiredText(),
  user_id: requiredText(),
  work_date_start: requiredText(),
  work_date_end: requiredText(),
  clock_in: requiredText(),
  clock_out: requiredText(),
  hourly_rate_id: z.string().nullable(),
  bonus_amount: z.number().min(0).nullable(),
  payment_method: z.enum(['transfer', 'cash']).nullable(),
  cash_register_id: z.string().nullable(),
  notes: optionalText(),
})

export type Typed = Draft<z.input<typeof timesheetSchema>>
export type Entered = z.output<typeof timesheetSchema>

export const newTimesheet = (
  branch_id: string | null,
  user_id: string | null,
  payment_method: Typed['payment_method'],
): Typed => ({
  branch_id,
  user_id,
  // entered right after closing, they are the evening's
  work_date_start: getBusinessDate(),
  work_date_end: getBusinessDate(),
  clock_in: null,
  clock_out: null,
  hourly_rate_id: null,
  bonus_amount: null,
  payment_method,
  cash_register_id: null,
  notes: null,
})

/** The hours of a planned shift, for whoever worked as planned. */
export function asPlanned(shift: LoadedEntry): Partial<Typed> {
  const { first, last } = endsOf(shift)
  const hours = {
    work_date_start: first.date,
    clock_in: shortTime(first.start_time) || null,
    clock_out: shortTime(last.end_time) || null,
  }
  return {
    ...hours,
    branch_id: first.branch_id,
    user_id: first.user_id,
    work_date_end: endDayOf({ ...hours, work_date_end: null }),
  }
}

export function entriesOf(stored: Row<'timesheets'>): Typed {
  const { clock_in, clock_out } = stored
  return {
    branch_id: stored.branch_id,
    user_id: stored.user_id,
    work_date_start: clock_in.slice(0, 10),
    work_date_end: (clock_out ?? clock_in).slice(0, 10),
    clock_in: clock_in.slice(11, 16),
    clock_out: clock_out?.slice(11, 16) ?? null,
    hourly_rate_id: stored.hourly_rate_id,
    bonus_amount: stored.bonus_amount || null,
    payment_method: paidBy(stored.payment_method) ?? 'transfer',
    cash_register_id: stored.cash_register_id,
    notes: stored.notes,
  }
}

/** Follows the id of the rate that an entry has already, when it is offered at what it is worth now. */
export const AT_PRESENT = ' now'

/** The columns that the form writes; hours and a payout in cash follow from them at the backend. */
export const recordOf = (entry: Entered) => ({
  branch_id: entry.branch_id,
  user_id: entry.user_id,
  clock_in: `${entry.work_date_start}T${entry.clock_in}:00`,
  clock_out: `${entry.work_date_end}T${entry.clock_out}:00`,
  hourly_rate_id: entry.hourly_rate_id?.replace(AT_PRESENT, '') ?? null,
  bonus_amount: entry.bonus_amount ?? 0,
  payment_method: entry.payment_method,
  cash_register_id: entry.payment_method === 'cash' ? entry.cash_register_id : null,
  notes: entry.notes,
})

type Ends = Pick<Typed, 'work_date_start' | 'work_date_end' | 'clock_in' | 'clock_out'>

/** Minutes from start to end; null until both are there. */
export const minutesOf = ({ work_date_start, work_date_end, clock_in, clock_out }: Ends): number | null =>
  work_date_start && work_date_end && clock_in && clock_out
    ? workedMinutes(`${work_date_start}T${clock_in}`, `${work_date_end}T${clock_out}`)
    : null

/** The day on which a shift ends that begins on this one: the next one when it runs past midnight. */
export const endDayOf = ({ work_date_start, clock_in, clock_out }: Ends): string | null =>
  work_date_start && dayAfter(work_date_start, clock_in && clock_out && clock_out < clock_in ? 1 : 0)
