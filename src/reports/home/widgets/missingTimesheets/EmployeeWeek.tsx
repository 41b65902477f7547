/*
 * Sets the shifts planned for one employee against the timesheet entries he made, both from one
 * read. A shift without an entry is marked as wrong and leads to the form for entering it. Whose
 * week is shown, and for how long, is up to the caller through userId and onClose.
 */
import { X } from 'lucide-react'
import { writeDay, writeHours } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { IconButton, Loaded, Row, Rows, Section } from '@/core/ui'
import { useEntryForm } from './useEntryForm'
import { useEmployeeWeek } from './useEmployeeWeek'

/** What somebody was to work in the last seven days, and what he entered. */
export function EmployeeWeek({ userId, name, onClose }: { userId: string; name: string; onClose: () => void }) {
  const { t, locale } = useLanguage()
  // Gives the link to the entry form from the schedule, the user and the branch. Only shifts
  // without an entry ask for it, so a shift already entered does not offer the form again.
  const formOf = useEntryForm()
  const week = useEmployeeWeek(userId)
  // Shared by both lists, so that a shift and its entry show their day in the same form and can be
  // matched by eye.
  const day = (date: string) => writeDay(date, locale, { weekday: true, year: false, brief: true })
  // Clock times are cut out of the text by position: in 2030-05-06T08:30:00 the first ten
  // characters are the day, and the time starts at index 11. No Date is made of them, so the
  // browser's time zone cannot move an entry to another day. An entry without a clock_out shows
  // its start alone, as 08:30–... here. Missing parts of a note are filtered out before joining,
  // so that no bullet is left hanging.
  return (
    <aside>
      <header className="flex items-center justify-between gap-2">
        <div>
          <h3>{name}</h3>
          <p className="k-soft">{t('dashboard.last7Days')}</p>
        </div>
        <IconButton icon={X} label={t('dashboard.closeWeek')} onClick={onClose} />
      </header>
      <Loaded from={week}>
        {({ shifts, timesheets }) => (
          <>
            <Section title={`${t('dashboard.scheduledShifts')} (${shifts.length})`}>
              {shifts.length === 0 && <p className="k-soft">{t('dashboard.noSchedules')}</p>}
              <Rows>
                {shifts.map(({ id, branch_id, date, start_time, end_time, branches, hasTimesheet }) => (
                  <Row
                    key={id}
                    title={day(date)}
                    note={[writeHours(start_time ?? '', end_time ?? ''), branches?.name].filter(Boolean).join(' • ')}
                    tone={hasTimesheet ? undefined : 'wrong'}
                    value={t(hasTimesheet ? 'dashboard.entered' : 'dashboard.notEntered')}
                    heavy={!hasTimesheet}
                    to={hasTimesheet ? undefined : formOf({ schedule_id: id, user_id: userId, branch_id })}
                  />
                ))}
              </Rows>
            </Section>
            <Section title={`${t('dashboard.timesheetEntries')} (${timesheets.length})`}>
              {timesheets.length === 0 && <p className="k-soft">{t('dashboard.noTimesheets')}</p>}
              <Rows>
                {timesheets.map(({ id, clock_in, clock_out, branches }) => (
                  <Row
                    key={id}
                    title={day(clock_in.slice(0, 10))}
                    note={[
                      clock_out ? writeHours(clock_in.slice(11), clock_out.slice(11)) : `${clock_in.slice(11, 16)}–...`,
                      branches?.name,
                    ]
                      .filter(Boolean)
                      .join(' • ')}
                  />
                ))}
              </Rows>
            </Section>
          </>
        )}
      </Loaded>
    </aside>
  )
}
