/*
 * Holds the texts, rules and starting values for the forms of stations and of their checks. Both
 * forms work alike: a schema says what may be saved, and stationFrom and checkFrom lay a stored
 * row over the values of a blank form.
 */
import { z } from 'zod'
import type { Insert, Row } from '@/core/client/tables'
import { getPolishToday } from '@/core/dates'
import type { TextKey } from '@/core/texts'
import { type Draft, optionalText, requiredText } from '@/core/ui'
import { heldBy } from '../registers/heldBy'

type Station = Required<Insert<'haccp_ddd_stations'>>
type Check = Required<Insert<'haccp_ddd_station_checks'>>

/**
 * Its keys come from the table's type, so each station type must have a text.
 */
export const stationTypes: Record<Station['station_type'], TextKey> = {
  bait_station: 'haccp.rodentStation',
  trap: 'haccp.insectTrap',
  uv_lamp: 'haccp.uvLamp',
  pheromone_trap: 'haccp.feromoneStation',
  other: 'common.other',
}

export const conditions: Record<Check['station_condition'], TextKey> = {
  good: 'haccp.good',
  damaged: 'haccp.stationDamaged',
  missing: 'haccp.missing',
  needs_service: 'haccp.needsService',
}

/**
 * Number and place must be filled in; the installation date may be null.
 */
export const stationSchema = z.object({
  station_number: requiredText(),
  station_type: z.custom<Station['station_type']>(),
  location: requiredText(),
  installation_date: z.string().nullable(),
})
type TypedStation = Draft<z.input<typeof stationSchema>>

/**
 * A function, since the day has to be read when a form opens; a constant would keep the day on
 * which the module was loaded. newCheck holds no date and can be a constant.
 */
export const newStation = (): TypedStation => ({
  station_number: '',
  station_type: 'bait_station',
  location: '',
  installation_date: getPolishToday(),
})

export const stationFrom = (stored: Row<'haccp_ddd_stations'>): TypedStation => heldBy(newStation(), stored)

export const checkSchema = z.object({
  station_condition: z.custom<Check['station_condition']>(),
  activity_detected: z.boolean(),
  activity_details: optionalText(),
  bait_replaced: z.boolean(),
  notes: optionalText(),
})
type TypedCheck = Draft<z.input<typeof checkSchema>>

export const newCheck: TypedCheck = {
  station_condition: 'good',
  activity_detected: false,
  activity_details: null,
  bait_replaced: false,
  notes: null,
}

export const checkFrom = (stored: Row<'haccp_ddd_station_checks'>): TypedCheck => heldBy(newCheck, stored)
