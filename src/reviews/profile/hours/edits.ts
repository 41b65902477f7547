import { changesOf } from '@/core/ui'
import type { Hours, OpenPeriod } from '../listing'
import {
  type DayMap,
  type MoreHoursEntry,
  moreHoursFromWire,
  periodsToDayMap,
  type SpecialHoursEntry,
  specialHoursFromWire,
  specialHoursToWire,
  withDays,
} from './periods'

/** What somebody has changed and not saved yet. It stands apart from the hours, which may change at Google meanwhile. */
export interface HourEdits {
  week: Partial<DayMap>
  exceptions: readonly ((entries: readonly SpecialHoursEntry[]) => SpecialHoursEntry[])[]
  /** by the kind of service; null when it has no hours of its own any more */
  services: Readonly<Record<string, Partial<DayMap> | null>>
}

export const noEdits: HourEdits = { week: {}, exceptions: [], services: {} }

/** The days that now have other hours than these periods say. */
const otherDays = (periods: OpenPeriod[] | undefined, edited: Partial<DayMap>): Partial<DayMap> =>
  changesOf<Partial<DayMap>>(periodsToDayMap(periods), edited)

const withExceptions = (hours: Hours, edits: HourEdits) =>
  edits.exceptions.reduce<SpecialHoursEntry[]>(
    (entries, change) => change(entries),
    specialHoursFromWire(hours.specialHours?.specialHourPeriods),
  )

/** The hours as they will be. */
export function hoursWith(hours: Hours, edits: HourEdits) {
  const known = moreHoursFromWire(hours.moreHours)
  const added = Object.keys(edits.services).filter((id) => !known.some(({ hoursTypeId }) => hoursTypeId === id))
  const services: MoreHoursEntry[] = [
    ...known,
    ...added.map((hoursTypeId) => ({ hoursTypeId, days: periodsToDayMap() })),
  ]
  return {
    week: { ...periodsToDayMap(hours.regularHours?.periods), ...edits.week },
    exceptions: withExceptions(hours, edits),
    services: services
      .filter(({ hoursTypeId }) => edits.services[hoursTypeId] !== null)
      .map(({ hoursTypeId, days }) => ({ hoursTypeId, days: { ...days, ...edits.services[hoursTypeId] } })),
  }
}

/** The kinds of hours that the edits change, each whole as Google takes them; what was not touched stands in them as it was. */
export function changedHours(hours: Hours, edits: HourEdits): Hours {
  const changed: Hours = {}
  const { periods = [] } = hours.regularHours ?? {}
  const days = otherDays(periods, edits.week)
  if (Object.keys(days).length > 0) changed.regularHours = { periods: withDays(periods, days) }

  const specialHourPeriods = specialHoursToWire(withExceptions(hours, edits))
  const before = hours.specialHours?.specialHourPeriods ?? []
  if (edits.exceptions.length > 0 && Object.keys(changesOf({ before }, { before: specialHourPeriods })).length > 0)
    changed.specialHours = { specialHourPeriods }

  const known = hours.moreHours ?? []
  const added = Object.keys(edits.services).filter((id) => !known.some(({ hoursTypeId }) => hoursTypeId === id))
  const services = [...known, ...added.map((hoursTypeId) => ({ hoursTypeId, periods: [] }))].flatMap((service) => {
    const edited = edits.services[service.hoursTypeId]
    if (edited === null) return []
    const others = otherDays(service.periods, edited ?? {})
    const next =
      Object.keys(others).length > 0 ? { ...service, periods: withDays(service.periods ?? [], others) } : service
    // Google takes no kind without hours
    return next.periods?.length ? [next] : []
  })
  if (Object.keys(changesOf({ known }, { known: services })).length > 0) changed.moreHours = services
  return changed
}

/** A time that was emptied and not typed again. */
export const lacksTime = (days: Partial<DayMap>): boolean =>
  Object.values(days).some((hours) => hours?.some(({ from, to }) => !from || !to))

export const countOf = (hours: Hours, edits: HourEdits): number =>
  Object.keys(otherDays(hours.regularHours?.periods, edits.week)).length +
  edits.exceptions.length +
  Object.entries(edits.services).filter(([id, edited]) => {
    const service = hours.moreHours?.find(({ hoursTypeId }) => hoursTypeId === id)
    return edited === null ? service : !service || Object.keys(otherDays(service.periods, edited)).length > 0
  }).length
