/*
 * Puts the monthly page together from two choices, the month and the branch, and three queries.
 * Once the months are read, Trends makes a row for each branch with branchMonths and hands the
 * rows on to the summary, the tables and the top products, while the chart and the map work from
 * the months themselves. Of the three queries the months hold the page back; today and last year's
 * days may be late or fail, and the rest is still shown.
 */
import { RefreshCw } from 'lucide-react'
import { useState } from 'react'
import { formatMoment, getPolishToday, monthAfter, writeMonth } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { EmptyState, IconButton, Loaded, PageTools, Select, SkeletonLines } from '@/core/ui'
import { useReportBranches } from '../page/useReportBranches'
import { WithBranches } from '../page/WithBranches'
import { type BranchSales, branchMonths, listedBranches, type MonthSales } from './branchMonths'
import { BranchesTable } from './BranchesTable'
import { MonthMap } from './MonthMap'
import { Summary } from './Summary'
import { TopProducts } from './TopProducts'
import { useMonthlySales } from './useMonthlySales'
import { YearsChart } from './YearsChart'

/** How a month goes in each branch, against the year before. */
export default function MonthlySalesTab() {
  const { t, locale } = useLanguage()
  // The form is "2027-03", so months can be compared and sorted as text.
  const now = getPolishToday().slice(0, 7)
  const [month, setMonth] = useState(now)
  const [chosen, choose] = useState<string | null>(null)
  const place = useReportBranches({ withClosed: true })
  const { today, months, sameDays, isRunning } = useMonthlySales(month, place.accessibleBranchIds)
  // Until the months are read this list is empty, so the branch select is not drawn and branchId
  // is undefined.
  const branches = months.data ? listedBranches(place.accessibleBranches, months.data) : []
  // The choice is looked up in the present list, so no choice, or one that is no longer listed,
  // falls back to the first branch.
  const branchId = branches.find(({ id }) => id === chosen)?.id ?? branches[0]?.id
  // Reading in the background counts too: the icon spins and the button stays disabled until both
  // queries are done.
  const isReading = today.isFetching || months.isFetching
  const empty = <EmptyState title={t('reports.noData')} />
  return (
    <>
      <PageTools
        when={
          <div className="flex min-w-0 gap-2 max-sm:flex-1 max-sm:flex-col">
            {branches.length > 1 && (
              <Select
                aria-label={t('monthlySales.branch')}
                options={branches.map(({ id, name }) => ({
                  value: id,
                  label: t('monthlySales.summary', { branch: name }),
                }))}
                value={branchId ?? null}
                onValueChange={choose}
              />
            )}
            <Select
              aria-label={t('monthlySales.month')}
              options={Array.from({ length: 12 }, (_, back) => {
                // back runs from 0 to 11, so with 2027-03 as now the options go from 2027-03 down
                // to 2026-04.
                const value = monthAfter(now, -back)
                return { value, label: writeMonth(value, locale, { within: true }) }
              })}
              value={month}
              onValueChange={setMonth}
            />
          </div>
        }
        second={
          <IconButton
            icon={RefreshCw}
            label={t('monthlySales.refresh')}
            disabled={isReading}
            className={isReading ? '[&>svg]:animate-spin' : undefined}
            onClick={() => void Promise.all([today.refetch(), months.refetch()])}
          />
        }
      />
      <WithBranches place={place} empty={empty}>
        <Loaded from={months} skeleton={<SkeletonLines lines={8} />}>
          {(known) =>
            branchId ? (
              <Trends
                {...{ month, branchId, branches, isRunning, now }}
                months={known}
                today={today.data}
                isTodayUnread={today.isError && !today.data}
                yearBefore={isRunning ? sameDays.data : known.filter((row) => row.month === monthAfter(month, -12))}
              />
            ) : (
              empty
            )
          }
        </Loaded>
      </WithBranches>
      <p className="mt-6 text-xs text-soft">
        {t('reports.refreshed')}
        {today.dataUpdatedAt > 0 &&
          `. ${t('monthlySales.lastUpdate', { time: formatMoment(today.dataUpdatedAt, { seconds: true }).slice(-8) })}`}
      </p>
    </>
  )
}

/**
 * Everything below the selects. It is drawn only with months read and a branch found, so neither
 * has to be checked again here.
 */
function Trends({
  month,
  branchId,
  branches,
  isRunning,
  now,
  months,
  today,
  isTodayUnread,
  yearBefore,
}: {
  month: string
  branchId: string
  branches: ReturnType<typeof listedBranches>
  isRunning: boolean
  now: string
  months: MonthSales[]
  today: BranchSales[] | undefined
  /**
   * True when reading failed and no earlier answer is there; after a failed refresh the old
   * figures stay without this notice.
   */
  isTodayUnread: boolean
  /**
   * For the running month these are last year's days up to the same date, for a finished one the
   * rows of the month twelve back. undefined means not read yet, which leaves each change null
   * instead of comparing with 0.
   */
  yearBefore: BranchSales[] | undefined
}) {
  const { t } = useLanguage()
  const rows = branchMonths(branches, month, months, today, yearBefore)
  // The `!` holds because branchId was taken from these same branches, and branchMonths returns a
  // row for each of them.
  const own = rows.find((row) => row.branchId === branchId)!
  return (
    <>
      <div className="mt-4 grid items-start gap-x-14 gap-y-10 xl:grid-cols-[minmax(0,1fr)_minmax(0,1.75fr)]">
        <Summary row={own} month={month} isRunning={isRunning} />
        <YearsChart branchId={branchId} months={months} now={now} />
      </div>
      <BranchesTable rows={rows} own={own} month={month} />
      {isTodayUnread && <p className="pt-3 text-sm text-amber">{t('monthlySales.todayUnread')}</p>}
      <TopProducts row={own} month={month} />
      <MonthMap branches={branches} months={months} now={now} />
    </>
  )
}
