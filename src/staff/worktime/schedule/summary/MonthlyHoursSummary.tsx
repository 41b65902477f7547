/*
 * Sums up the listed entries per employee in a table, with the hours each has in other branches
 * and the hours wished for. MonthlyHoursSummary passes its props through useLater, and Summary
 * takes the people out of the entries, asks two queries about them and lets monthlyHours make the
 * rows. Hours elsewhere count only towards the difference, not towards the sum at the foot.
 */
import { UsersRound } from 'lucide-react'
import { memo, useMemo } from 'react'
import { useLanguage } from '@/core/texts'
import { type Column, cx, formatNumber, Section, Table } from '@/core/ui'
import type { ListedEntry } from '../useScheduleEntries'
import { useGrowing, useLater } from '../pieceByPiece'
import { useWording } from '../useWording'
import { type HoursOfEmployee, hoursIn, monthlyHours } from './monthlyHours'
import { useHoursElsewhere } from './useHoursElsewhere'
import { useWishedHours } from './useWishedHours'

/** What somebody wants to work he wants to work in all branches together. */
function Difference({ row: { minutes, wished }, elsewhere }: { row: HoursOfEmployee; elsewhere: number }) {
  if (wished === null) return '—'
  // Rounded once more because subtracting tenths leaves a residue: 12.3 - 12 gives
  // 0.3000000000000007, which becomes 0.3. With 450 minutes here, 120 elsewhere and 8 hours wished
  // it is 9.5 - 8 = 1.5.
  const hours = Math.round((hoursIn(minutes + elsewhere) - wished) * 10) / 10
  return (
    <span className={cx(hours > 0 && 'text-herb', hours < 0 && 'text-red')}>
      {hours > 0 && '+'}
      {formatNumber(hours)}h
    </span>
  )
}

type SummaryProps = {
  /** Any day of the month that is summed up. */
  day: string
  entries: readonly ListedEntry[]
  /** The entries are those of one week. */
  isOfWeek: boolean
}

/** After the weeks of the calendar above it. */
const turn = 13

/** What the shown entries come to for everybody, beside what he wants to work. */
export function MonthlyHoursSummary({ day, entries, isOfWeek }: SummaryProps) {
  // The memo keeps one object for as long as the three props stay the same; otherwise useLater
  // would be given a new value on each render.
  const shown = useLater(
    useMemo(() => ({ day, entries, isOfWeek }), [day, entries, isOfWeek]),
    turn,
  )
  return shown && <Summary {...shown} />
}

const Summary = memo(function Summary({ day, entries, isOfWeek }: SummaryProps) {
  const { t } = useLanguage()
  const { monthName } = useWording()
  // Sorted, because the ids go into the query keys: the same people in another order of entries
  // must not count as another query.
  const people = useMemo(() => [...new Set(entries.map(({ user_id }) => user_id))].toSorted(), [entries])
  const wishes = useWishedHours(people)
  // The first entry speaks for the branch of them all. Without entries the branch is undefined and
  // the query stays off.
  const elsewhere = useHoursElsewhere(people, entries[0]?.branch_id, { day, isOfWeek })
  // "2026-04-10" becomes "2026-04", so a week that reaches into another month counts only its days
  // in the month of `day`.
  const rows = useMemo(() => monthlyHours(entries, day.slice(0, 7), wishes), [entries, day, wishes])
  const drawn = useGrowing(rows.length, 8)
  // Stands after all hooks, which React needs in the same order on every render.
  if (!rows.length) return null
  const columns: Column<HoursOfEmployee>[] = [
    { key: 'name', head: t('schedules.employee'), phone: 'title', cell: ({ name }) => name || t('schedules.noName') },
    { key: 'days', head: t('schedules.summary.plannedDays'), number: true, cell: ({ days }) => days },
    {
      key: 'hours',
      head: t('schedules.summary.hoursOfWork'),
      number: true,
      phone: 'sum',
      cell: ({ id, minutes }) => (
        <>
          <b>{formatNumber(hoursIn(minutes))}h</b>
          {(elsewhere.get(id) ?? 0) > 0 && (
            <small className="k-soft block">
              {t('schedules.summary.elsewhere', { hours: formatNumber(hoursIn(elsewhere.get(id)!)) })}
            </small>
          )}
        </>
      ),
    },
    {
      key: 'wished',
      head: t('schedules.summary.wished'),
      number: true,
      cell: ({ wished }) => (wished !== null ? `${wished}h` : null),
    },
    {
      key: 'difference',
      head: t('schedules.summary.difference'),
      number: true,
      phone: 'meta',
      cell: (row) => <Difference row={row} elsewhere={elsewhere.get(row.id) ?? 0} />,
    },
  ]
  // Adds the rounded hours, so that the sum agrees with the column: two people with 20 minutes
  // give 0.3 + 0.3 = 0.6, though 40 minutes alone would be 0.7. It takes in rows that are not
  // drawn yet.
  const sum = rows.reduce((hours, { minutes }) => hours + hoursIn(minutes), 0)
  return (
    <Section
      className="mt-10"
      title={
        <span className="inline-flex items-center gap-2">
          <UsersRound aria-hidden className="size-5" />
          {t('schedules.summary.title')} - {monthName(day)}
        </span>
      }
    >
      {isOfWeek && <p className="k-soft">{t('schedules.summary.onlyThisWeek')}</p>}
      <Table aria-label={t('schedules.summary.title')} rows={rows.slice(0, drawn)} columns={columns} />
      <p className="mt-2 border-t-2 border-ink pt-3 text-right">
        {t('schedules.summary.sum')} <b className="text-lg">{formatNumber(Math.round(sum * 10) / 10)}</b>
        {t('schedules.summary.ofWork')}
      </p>
    </Section>
  )
})
