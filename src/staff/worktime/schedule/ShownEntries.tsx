/*
 * Fetches the entries for the chosen period and hands them to one of four views, with the hours
 * summary below once there is data. Permissions take effect by leaving callbacks out.
 */
import { memo } from 'react'
import { usePermissions } from '@/core/permissions'
import { Loaded } from '@/core/ui'
import { MonthCalendarView } from './calendar/MonthCalendarView'
import { WeekCalendarView } from './calendar/WeekCalendarView'
import { MonthListView, WeekListView } from './lists/EntryList'
import { MonthlyHoursSummary } from './summary/MonthlyHoursSummary'
import type { ListedEntry } from './useScheduleEntries'
import { isOfWeek, type Shown, useShownEntries } from './useShownEntries'

/** The days stay in place while their shifts are on their way. */
const none: ListedEntry[] = []

/** The shifts of a month or week, and what they come to. */
export const ShownEntries = memo(function ShownEntries({
  shown,
  onDay,
  onAdd,
  onOpen,
}: {
  shown: Shown
  onDay: (day: string) => void
  onAdd: (day: string) => void
  onOpen: (id: string) => void
}) {
  const { hasModulePermission } = usePermissions()
  const { view, day, branchId, employeeId } = shown
  const entries = useShownEntries(shown)
  // Without data `isWaiting` is true, and during a fetch the calendar gets the empty list, so its
  // days are drawn before the entries. With no data and no fetch, `Loaded` receives undefined
  // instead.
  const calendar = {
    day,
    ofOnePerson: employeeId !== 'all',
    isWaiting: !entries.data,
    onDay,
    onAdd: hasModulePermission('schedules', 'create') && branchId ? onAdd : undefined,
    onOpen,
  }
  // Without the right to edit, the lists get no `onOpen`; the calendars get it regardless.
  const list = { from: entries, onOpen: hasModulePermission('schedules', 'edit') ? onOpen : undefined }
  return (
    <>
      {view === 'month-list' && <MonthListView {...list} />}
      {view === 'week-list' && <WeekListView {...list} />}
      {view.endsWith('calendar') && (
        <Loaded from={{ ...entries, data: entries.data ?? (entries.isFetching ? none : undefined) }}>
          {(planned) =>
            isOfWeek(view) ? (
              <WeekCalendarView {...calendar} entries={planned} />
            ) : (
              <MonthCalendarView {...calendar} entries={planned} />
            )
          }
        </Loaded>
      )}
      {entries.data && <MonthlyHoursSummary day={day} entries={entries.data} isOfWeek={isOfWeek(view)} />}
    </>
  )
})
