/*
 * Holds the kinds of schedule, the weekday numbers and the wording that turns a schedule into one
 * line of text.
 */
import type { Row } from '@/core/client/tables'
import type { Translate } from '@/core/texts'
import type { ScheduleConfig } from './checklist'

export type ScheduleType = Row<'checklist_templates'>['schedule_type']

export const scheduleTypes: ScheduleType[] = ['daily', 'weekly', 'monthly', 'one_time']
export const workdays = [1, 2, 3, 4, 5]
/** As a week is read, from Monday on. */
export const weekdays = [...workdays, 6, 0]

/**
 * Sorts a copy by number, so [4, 1] reads Monday, Thursday, and Sunday, being 0, comes first.
 */
export const weekdayNames = (days: readonly number[], t: Translate): string =>
  days
    .toSorted((one, other) => one - other)
    .map((day) => t('checklists.weekday', String(day)))
    .join(', ')

/** "Co tydzień: Poniedziałek, Czwartek" */
export function formatScheduleLabel(type: ScheduleType, config: ScheduleConfig, t: Translate): string {
  const label = t(`checklists.schedule.${type}`)
  // With no days picked, the line falls through to the bare label rather than ending in a colon.
  if (type === 'weekly' && config.days_of_week?.length) return `${label}: ${weekdayNames(config.days_of_week, t)}`
  if (type === 'monthly' && config.day_of_month)
    return `${label}: ${t('checklists.dayOfMonth', { day: config.day_of_month })}`
  return label
}
