import { useMemo } from 'react'
import { writeDay, writeDays, writeMonth } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { counted, useKitTexts } from '@/core/ui'
import { isWholeDay, shortTime } from '../hoursOf'
import { toDate } from './period'
import type { ListedEntry } from './useScheduleEntries'

/** Why somebody is away is said only to who may know it. */
export const typeLabel = ({ schedule_type }: Pick<ListedEntry, 'schedule_type'>) =>
  `schedules.scheduleTypes.${schedule_type ?? 'away'}` as const

/** Days, months, people and hours in the words of the schedule. A calendar asks once and hands them to its many parts. */
export function useWording() {
  const { t } = useLanguage()
  const { locale, weekdays, language } = useKitTexts()
  return useMemo(() => {
    return {
      t,
      /** "5 wpisów" */
      entries: (number: number) => counted(number, t('schedules.entriesOfDay'), language),
      /** "styczeń 2027" */
      monthName: (of: string) => writeMonth(of.slice(0, 7), locale, { within: true }),
      /** "Wtorek, 12 stycznia" */
      dayName: (of: string) => writeDay(of, locale, { weekday: true, year: false, begins: true }),
      /** "11–17 stycznia 2027" */
      span: (from: string, to: string) => writeDays(from, to, locale),
      /** "wt" */
      weekday: (of: string) => weekdays.split(' ')[(toDate(of).getDay() + 6) % 7]!,
      name: ({ profiles }: Pick<ListedEntry, 'profiles'>) => profiles?.full_name || t('schedules.noName'),
      /** "08:00 - 16:00", or why somebody is away. */
      times: (entry: ListedEntry) =>
        isWholeDay(entry) ? t(typeLabel(entry)) : `${shortTime(entry.start_time)} - ${shortTime(entry.end_time)}`,
    }
  }, [t, locale, weekdays, language])
}

export type Wording = ReturnType<typeof useWording>
