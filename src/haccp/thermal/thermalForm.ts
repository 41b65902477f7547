/*
 * Defines what a heat treatment form accepts, what it begins with and how its entries become a
 * stored record. A stored row goes through enteredFrom into the form, the schema checks it on
 * saving, and recordOf turns the output back into a row. On that way times of day become dated
 * times and the verdict of isEnough is added.
 */
import { z } from 'zod'
import { optionalText, requiredText, type Draft } from '@/core/ui'
import type { Row } from '@/core/client/tables'
import { heldBy } from '../registers/heldBy'
import { datedTimes, timeOf } from '../registers/wallTime'

/**
 * The keys are what is stored as process_type, so renaming one would leave existing records
 * without a label.
 */
export const processTypes = {
  cooking: 'haccp.cooking',
  frying: 'haccp.frying',
  baking: 'haccp.baking',
  grilling: 'haccp.grilling',
  steaming: 'haccp.steaming',
  roasting: 'haccp.roasting',
  blanching: 'haccp.blanching',
  pasteurization: 'haccp.pasteurization',
  other: 'common.other',
} as const

export const thermalSchema = z.object({
  product_name: requiredText(),
  product_batch: optionalText(),
  process_type: requiredText(),
  initial_temperature: z.number().nullable(),
  target_temperature: z.number(),
  achieved_temperature: z.number(),
  core_temperature: z.number().nullable(),
  processing_time_minutes: z.number().nullable(),
  start_time: z.string().nullable(),
  end_time: z.string().nullable(),
  equipment_used: optionalText(),
  corrective_action: optionalText(),
  notes: optionalText(),
})
type Entered = z.output<typeof thermalSchema>

/**
 * A draft may hold null where the schema refuses it: the achieved temperature starts empty and
 * must be entered, while the target starts at 75.
 */
export const emptyThermal: Draft<z.input<typeof thermalSchema>> = {
  product_name: '',
  product_batch: null,
  process_type: 'cooking',
  initial_temperature: null,
  target_temperature: 75,
  achieved_temperature: null,
  core_temperature: null,
  processing_time_minutes: null,
  start_time: null,
  end_time: null,
  equipment_used: null,
  corrective_action: null,
  notes: null,
}

type Stored = Pick<Row<'haccp_thermal_processing'>, keyof Entered>

/** What the form begins with; the times are those of the day. */
export const enteredFrom = (stored: Stored): Draft<z.input<typeof thermalSchema>> => ({
  ...heldBy(emptyThermal, stored),
  start_time: timeOf(stored.start_time),
  end_time: timeOf(stored.end_time),
})

/**
 * Reaching the target exactly is enough: 75 against 75 passes, 74.9 does not.
 */
export const isEnough = ({ achieved_temperature, target_temperature }: Entered) =>
  achieved_temperature >= target_temperature

/** What is stored of the entries: of a new treatment, or of one that is corrected. */
export const recordOf = (
  entered: Entered,
  stored?: Pick<Row<'haccp_thermal_processing'>, 'processing_date' | 'start_time' | 'end_time'>,
) => ({
  ...entered,
  ...datedTimes(entered, stored?.processing_date ?? new Date().toISOString(), stored),
  temperature_acceptable: isEnough(entered),
})
