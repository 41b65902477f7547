/*
 * Shows the result of comparing the schedule with the work time, as a table narrowed by employee
 * and by status, with the overlaps between employees below it. The data comes from the query in
 * the from prop, and the button at the top fetches it again. The rows pass through both filters,
 * then those that disagree go before the matches, and at first the list is cut short. The overlaps
 * follow the employee filter but not the status. People with the needed permissions also get a
 * column of links to a form that can settle a row.
 */
import { CalendarX2, CircleAlert, Clock, Copy, LogOut, RefreshCw } from 'lucide-react'
import { type ReactNode, useMemo, useState } from 'react'
import { writeDay } from '@/core/dates'
import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  Badge,
  Button,
  ButtonLink,
  type Column,
  EmptyState,
  Section,
  Select,
  Table,
  Tabs,
  useKitTexts,
} from '@/core/ui'
import { usePlannedShiftForm } from '../hours/plannedShift'
import { DISCREPANCIES, findCrossEmployeeOverlaps, type TimesheetDiscrepancy } from './compare'
import { Overlaps } from './Overlaps'
import type { useVerification } from './useVerification'
import { Versus, VersusHours } from './Versus'
import { formatDurationMinutes, formatSpan } from './writing'

type Type = TimesheetDiscrepancy['type']
const FIRST_ROWS = 20
const icons = {
  missing_timesheet: CircleAlert,
  missing_schedule: CalendarX2,
  time_mismatch: Clock,
  no_clock_out: LogOut,
  entered_twice: Copy,
  match: undefined,
}
/**
 * The other types keep the default tone, so a time mismatch or hours without a schedule do not
 * stand out as wrong.
 */
const isWrong = (type: Type) => ['missing_timesheet', 'no_clock_out', 'entered_twice'].includes(type)

function difference({ diffMinutes }: TimesheetDiscrepancy): ReactNode {
  // Undefined means there was nothing to compare, which is not the same as a difference of 0. The
  // dash is hidden on narrow screens.
  if (diffMinutes === undefined) return <span className="max-lg:hidden">—</span>
  const text = formatDurationMinutes(diffMinutes)
  if (diffMinutes === 0) return <span className="k-soft">{text}</span>
  // The sign is added here, so the text has to come without one, or -90 would show two.
  return diffMinutes > 0 ? <b className="k-versus-more">+{text}</b> : <b className="k-versus-less">−{text}</b>
}

/** What of the schedule and the work time does not agree, and behind it what does. */
export function ScheduleVerificationPanel({
  from,
  parameters,
}: {
  from: ReturnType<typeof useVerification>
  /** What the page shows, for the form's way back. */
  parameters: string
}) {
  const { t } = useLanguage()
  const { locale } = useKitTexts()
  const [employee, setEmployee] = useState('all')
  const [status, setStatus] = useState<Type | 'all'>('all')
  const [isWhole, setWhole] = useState(false)

  // Until the data arrives, the list is empty and present and days are undefined, which the
  // overlaps below check for.
  const { discrepancies = [], present, days } = from.data ?? {}
  // One entry for each employee, however many rows they have, since the user id is the key.
  const people = new Map(discrepancies.map(({ userId, employeeName }) => [userId, employeeName]))
  // After a new fetch the selected employee may have no rows left. Then everyone is shown, while
  // the state keeps the selection, so it applies again once that employee is back in the data.
  const chosen = people.has(employee) ? employee : 'all'
  const filtered = discrepancies.filter(
    ({ userId, type }) => (chosen === 'all' || userId === chosen) && (status === 'all' || type === status),
  )
  // Comparing people with each other is the costly step here, so it is repeated only when the data
  // or the employee changes, not when a status is picked or the list is expanded.
  const overlaps = useMemo(
    () =>
      (['schedule', 'timesheet'] as const).flatMap((source) => {
        if (!present || !days) return []
        // A null userId asks for the pairs of the whole team.
        const found = findCrossEmployeeOverlaps(present[source], { ...days, userId: chosen === 'all' ? null : chosen })
        // A source without pairs is dropped, so an empty list means that nobody overlaps in
        // either. The spread copies own properties only, so count and slice must be own properties
        // of the result.
        return found.count ? [{ source, ...found }] : []
      }),
    [present, days, chosen],
  )
  const disagree = filtered.filter(({ type }) => type !== 'match')
  // Both filters keep the order of the rows, so within each group they stay as the comparison gave
  // them.
  const ordered = [...disagree, ...filtered.filter(({ type }) => type === 'match')]
  // With 3 rows that disagree and 40 matches, 3 are shown; with 25 that disagree, 20. When nothing
  // disagrees, the length is 0 and the first 20 matches are shown instead of an empty table.
  const shown = isWhole ? ordered : ordered.slice(0, Math.min(FIRST_ROWS, disagree.length || FIRST_ROWS))

  const columns: Column<TimesheetDiscrepancy>[] = [
    {
      key: 'date',
      head: t('verification.date'),
      phone: 'meta',
      cell: ({ date }) => writeDay(date, locale, { brief: true }),
    },
    { key: 'employee', head: t('verification.employee'), phone: 'title', cell: ({ employeeName }) => employeeName },
    {
      key: 'type',
      head: t('verification.type'),
      phone: 'state',
      cell: ({ type }) => (
        <Badge icon={icons[type]} tone={isWrong(type) ? 'wrong' : undefined}>
          {t(`verification.types.${type}`)}
        </Badge>
      ),
    },
    {
      key: 'schedule',
      head: t('verification.schedule'),
      cell: ({ planned }) => (planned ? formatSpan(planned) : '—'),
    },
    {
      key: 'worked',
      head: t('verification.workTime'),
      phone: 'meta',
      // On narrow screens the planned hours take the place of the dash, so a row without work
      // still tells which shift it is about.
      cell: ({ worked, planned }) =>
        worked ? (
          formatSpan(worked)
        ) : (
          <>
            <span className="max-lg:hidden">—</span>
            <span className="lg:hidden">{planned && formatSpan(planned)}</span>
          </>
        ),
    },
    {
      key: 'versus',
      head: '',
      headSign: <VersusHours />,
      phone: 'axis',
      className: 'k-versus-column',
      cell: (row) => <Versus of={row} />,
    },
    { key: 'difference', head: t('verification.difference'), money: true, phone: 'sum', cell: difference },
  ]
  const { hasModulePermission } = usePermissions()
  const mayCorrect = hasModulePermission('work_hours', 'edit')
  const plannedShiftForm = usePlannedShiftForm()
  const formOf = ({ type, timesheetId, missing }: TimesheetDiscrepancy) => {
    // A missing shift goes to its own form whatever the type, and there plannedShiftForm decides
    // whether a link is given.
    if (missing) return plannedShiftForm(missing)
    // An entry can be corrected only with the edit permission, an entry id and something that
    // disagrees; otherwise the cell stays empty.
    return mayCorrect && timesheetId && type !== 'match' ? `/dashboard/work-hours/form?edit=${timesheetId}` : undefined
  }
  // The array is built anew on each render, so pushing to it never adds the column twice.
  if (mayCorrect || hasModulePermission('work_hours', 'create'))
    columns.push({
      key: 'next',
      head: t('verification.next'),
      tools: true,
      cell: (row) => {
        const form = formOf(row)
        return (
          form && (
            <ButtonLink variant="plain" to={`${form}&${parameters}`}>
              {t(row.missing || row.type === 'no_clock_out' ? 'verification.enter' : 'verification.correct')}
            </ButtonLink>
          )
        )
      },
    })
  // The discrepancies are unfiltered here, so picking a status without rows cannot bring up this
  // state. When there are none, there are no people either, so chosen is 'all' and the overlaps
  // cover the whole team.
  const isAllClear = from.data && discrepancies.length === 0 && overlaps.length === 0
  return (
    <Section
      title={t('verification.title')}
      tools={
        <Button icon={RefreshCw} busy={from.isFetching} onClick={() => void from.refetch()}>
          {t('verification.check')}
        </Button>
      }
    >
      {isAllClear ? (
        <EmptyState title={t('verification.allAgrees')} />
      ) : (
        <>
          {people.size > 1 && (
            <div className="mb-3 sm:max-w-72">
              <Select
                aria-label={t('verification.employee')}
                value={chosen}
                onValueChange={setEmployee}
                options={[
                  { value: 'all', label: t('verification.allEmployees') },
                  ...[...people]
                    .map(([value, label]) => ({ value, label }))
                    .toSorted((one, other) => one.label.localeCompare(other.label, 'pl')),
                ]}
              />
            </div>
          )}
          <Tabs
            aria-label={t('verification.status')}
            value={status}
            onValueChange={setStatus}
            tabs={[
              { value: 'all', label: t('verification.allStatuses') },
              ...DISCREPANCIES.map((type) => ({
                value: type,
                label: t(`verification.types.${type}`),
                count: discrepancies.filter((one) => one.type === type).length,
                wrong: isWrong(type),
              })).filter(({ count }) => count > 0),
            ]}
          />
          <Table
            aria-label={t('verification.title')}
            rows={from.data && shown}
            from={from}
            columns={columns}
            empty=""
          />
          {shown.length < ordered.length && (
            <Button className="my-3" onClick={() => setWhole(true)}>
              {t('verification.showAll')} ({ordered.length})
            </Button>
          )}
          {overlaps.length > 0 && <Overlaps key={chosen} overlaps={overlaps} />}
        </>
      )}
    </Section>
  )
}
