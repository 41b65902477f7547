/*
 * Holds the rules of a cooling record: the schema and blank entries of its form, the way from a
 * stored row to entries and back, and the judgement of how a cooling goes. A stored row passes
 * through `enteredFrom` into the form, the schema checks and tidies the entries, and `recordOf`
 * turns them into what is stored, with the verdict in `cooling_acceptable`. `stateOf` and
 * `isNewTrouble` rely on that stored verdict and do not compare temperatures again.
 */
import { z } from 'zod'
import type { Row } from '@/core/client/tables'
import { elapsedMinutes, minutesSince } from '@/core/dates'
import { type Draft, optionalText, requiredText } from '@/core/ui'
import { heldBy } from '../registers/heldBy'
import { datedTimes, timeOf } from '../registers/wallTime'

type Reading = { time: string; temp: number }

declare module '@/core/client/schema' {
  interface Shapes {
    'haccp_cooling_records.intermediate_readings': Reading[]
    'get_haccp_cooling_records_paginated.intermediate_readings': Reading[]
  }
}

export const coolingMethods = {
  blast_chiller: 'haccp.shockChiller',
  ice_bath: 'haccp.iceBath',
  cold_room: 'haccp.coldRoom',
  refrigerator: 'haccp.refrigerator',
  portioning: 'haccp.portioning',
  other: 'common.other',
} as const

export const newReading = { time: null, temp: null }

/**
 * Readings that lack a time or a temperature are dropped, not refused. The temperature is compared
 * with null, so 0 degrees counts as measured: of 10:00 with 0 and 10:30 with null, the first stays
 * and the second goes.
 */
export const coolingSchema = z.object({
  product_name: requiredText(),
  product_batch: optionalText(),
  cooling_method: requiredText(),
  initial_temperature: z.number(),
  target_temperature: z.number(),
  start_time: requiredText(),
  max_cooling_time_minutes: z.number(),
  intermediate_readings: z
    .array(z.object({ time: z.string().nullable(), temp: z.number().nullable() }))
    .transform((readings) => readings.flatMap(({ time, temp }) => (time && temp !== null ? [{ time, temp }] : []))),
  end_time: z.string().nullable(),
  final_temperature: z.number().nullable(),
  corrective_action: optionalText(),
  notes: optionalText(),
})
type Entered = z.output<typeof coolingSchema>
type Typed = Draft<z.input<typeof coolingSchema>>

/**
 * The null in `initial_temperature` is refused by `z.number()`, so it has to be entered before the
 * schema accepts the form.
 */
export const emptyCooling: Typed = {
  product_name: '',
  product_batch: null,
  cooling_method: 'blast_chiller',
  initial_temperature: null,
  target_temperature: 4,
  start_time: null,
  max_cooling_time_minutes: 90,
  intermediate_readings: [],
  end_time: null,
  final_temperature: null,
  corrective_action: null,
  notes: null,
}

/**
 * The times come after the spread, so that they replace what `heldBy` took from the row.
 */
export const enteredFrom = (stored: Pick<Row<'haccp_cooling_records'>, keyof Entered>): Typed => ({
  ...heldBy(emptyCooling, stored),
  start_time: timeOf(stored.start_time),
  end_time: timeOf(stored.end_time),
})

type Stored = Pick<Row<'haccp_cooling_records'>, 'cooling_date' | 'start_time' | 'end_time'>

/** What is stored of the entries: of a new cooling, or of one that is corrected. */
export function recordOf(entered: Entered, stored?: Stored) {
  // A correction keeps the day the cooling is stored under, while a new one takes the present day.
  const { start_time, end_time } = datedTimes(entered, stored?.cooling_date ?? new Date().toISOString(), stored)
  // Null until there is an end time; the verdict below then takes 0 minutes and rests on the
  // temperature. With a target of 4 and a limit of 90, a final 4 after 90 minutes is acceptable,
  // after 91 it is not.
  const time_to_cool_minutes = end_time === null ? null : elapsedMinutes(start_time, end_time)
  const { final_temperature, target_temperature, max_cooling_time_minutes } = entered
  return {
    ...entered,
    start_time,
    end_time,
    time_to_cool_minutes,
    cooling_acceptable:
      final_temperature !== null &&
      final_temperature <= target_temperature &&
      (time_to_cool_minutes ?? 0) <= max_cooling_time_minutes,
  }
}

type Cooling = Pick<
  Row<'haccp_cooling_records'>,
  'start_time' | 'end_time' | 'final_temperature' | 'max_cooling_time_minutes' | 'cooling_acceptable'
>

export const isOver = ({ end_time, final_temperature }: Pick<Cooling, 'end_time' | 'final_temperature'>) =>
  end_time !== null || final_temperature !== null

/** `running` is no trouble yet: it becomes one when the time is over, or by how the cooling ends. */
export function stateOf(cooling: Cooling, now = Date.now()): 'running' | 'ok' | 'problem' {
  if (cooling.cooling_acceptable) return 'ok'
  if (isOver(cooling)) return 'problem'
  // A cooling without a limit gets `Infinity` and so stays running until it is ended.
  return minutesSince(cooling.start_time, now) > (cooling.max_cooling_time_minutes ?? Infinity) ? 'problem' : 'running'
}

/** Whether somebody must hear of a cooling: it begins too late to be in time, or it is now known to have gone wrong. */
export function isNewTrouble(now: Cooling, was?: Cooling): boolean {
  // A cooling that still runs has not failed here, even beyond its limit, which is where this
  // differs from `stateOf`.
  const hasFailed = (cooling: Cooling) => isOver(cooling) && !cooling.cooling_acceptable
  // A correction counts only when it turns a cooling into a failed one, so a failure that was
  // known before is not told twice.
  return was ? hasFailed(now) && !hasFailed(was) : stateOf(now) === 'problem'
}
