import { writeDay, writeHours } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import type { MissingTimesheetEntry } from './missing'

/** How an entry that is missing is told of. */
export function useEntryWords() {
  // Names and numbers are put into the user's language by t, count and locale; hours or branch
  // that are empty drop out together with their separator.
  const { t, count, locale } = useLanguage()
  return {
    shiftOf: ({ schedule_date, start_time, end_time, branch_name }: MissingTimesheetEntry) =>
      `${t('dashboard.missingTimesheetFor')} ${writeDay(schedule_date, locale, { year: false })}, ` +
      [writeHours(start_time, end_time), branch_name].filter(Boolean).join(' • '),
    // Below 24 the age is told in hours, from there on in whole days, rounded down: 47 hours give
    // 1 day.
    ageOf: ({ hours_ago }: MissingTimesheetEntry) =>
      hours_ago < 24
        ? t('dashboard.hoursAgo', { hours: hours_ago })
        : count(Math.floor(hours_ago / 24), 'dashboard.daysAgo'),
  }
}
