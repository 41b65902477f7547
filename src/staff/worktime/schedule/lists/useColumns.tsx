/*
 * Builds the columns for the month and week lists from the wording in the current language. Both
 * share date, person, branch, hours, type and status; the week leaves out the year and adds the
 * break and the notes. The list is built again only when the language functions or the kind of
 * list change.
 */
import { useMemo } from 'react'
import { shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { type Column, Dot } from '@/core/ui'
import { isWholeDay } from '../../hoursOf'
import type { ListedEntry } from '../useScheduleEntries'
import { typeLabel, useWording } from '../useWording'

/**
 * A status that is not listed here gets the colour of an edge instead.
 */
const statusColours: Record<string, string> = { scheduled: '#2563eb', confirmed: 'var(--color-herb)' }

/** What the lists say of each entry; that of the week also its break and notes. */
export function useColumns(ofWeek: boolean): Column<ListedEntry>[] {
  const { t } = useLanguage()
  const { name, times, weekday } = useWording()
  return useMemo(() => {
    const columns: Column<ListedEntry>[] = [
      {
        key: 'date',
        head: t('schedules.date'),
        phone: 'meta',
        cell: ({ date }) => `${shortDay(date, { year: !ofWeek })} (${weekday(date)})`,
      },
      {
        key: 'employee',
        head: t('schedules.employee'),
        phone: 'title',
        // Without a profile the cell stays empty and name is not called.
        cell: (entry) => entry.profiles && name(entry),
      },
      { key: 'branch', head: t('schedules.branch'), wide: true, cell: ({ branches }) => branches?.name },
      {
        key: 'hours',
        head: t('schedules.hours'),
        phone: 'sum',
        // An absence has no hours to show; its type column says what it is.
        cell: (entry) =>
          isWholeDay(entry) ? null : (
            <>
              {times(entry)}
              {ofWeek && (
                <small className="k-soft max-lg:hidden">
                  {' '}
                  ({t('schedules.breakLabel')}: {entry.break_minutes}min)
                </small>
              )}
            </>
          ),
      },
      {
        key: 'type',
        head: t('schedules.type'),
        phone: 'meta',
        cell: (entry) => t(typeLabel(entry)),
      },
      {
        key: 'status',
        head: t('schedules.status'),
        cell: ({ status }) => (
          <span className="inline-flex items-center gap-2">
            <Dot colour={statusColours[status] ?? 'var(--color-edge)'} />
            {t(`schedules.scheduleStatuses.${status}`)}
          </span>
        ),
      },
    ]
    // Pushed last, so the notes stand after the status.
    if (ofWeek) columns.push({ key: 'notes', head: t('schedules.notes'), cell: ({ notes }) => notes })
    return columns
  }, [t, name, times, weekday, ofWeek])
}
