/*
 * Shows one day's sales for the branches the user may see. The chosen day drives three separate
 * reads: sales, costs and earlier years. Only the sales decide whether the page can be drawn;
 * costs and earlier years fill in when they arrive, or leave a short notice if they fail. The raw
 * rows are joined per branch before they reach the inner components, which show the totals, the
 * branch table and the hours of one chosen branch.
 */
import { useState } from 'react'
import { formatClock, getPolishToday, shortDay, writeDay } from '@/core/dates'
import { buildHourlyRows, HourlyBarChart } from '@/core/hourlySales'
import { useLanguage } from '@/core/texts'
import {
  Bars,
  Button,
  DayStepper,
  EmptyState,
  formatAmount,
  formatWhole,
  Loaded,
  PageTools,
  Section,
  SkeletonLines,
  Stat,
} from '@/core/ui'
import { useReportBranches } from '../page/useReportBranches'
import { WithBranches } from '../page/WithBranches'
import { BranchCosts } from './BranchCosts'
import { branchDays, totalsOf } from './branchDays'
import { BranchTable } from './BranchTable'
import { comparedDays } from './comparedDays'
import { type EarlierSales, useDailySales, useHourlySales } from './useDailySales'

/** What was sold on one day, where, what is left of it, and how the years before went. */
export default function DailySalesTab() {
  const { t, locale } = useLanguage()
  // The function itself is passed, so it runs only on the first render. The chosen day then stays
  // put while today is worked out anew on each render, and after midnight the button back to today
  // appears.
  const [day, setDay] = useState(getPolishToday)
  const today = getPolishToday()
  const place = useReportBranches()
  const { sales, costs, earlier } = useDailySales(day, place.accessibleBranchIds)
  return (
    <>
      <PageTools
        when={
          <>
            <DayStepper value={day} onValueChange={setDay} max={today} />
            {day !== today && <Button onClick={() => setDay(today)}>{t('dailySales.today')}</Button>}
          </>
        }
      />
      <WithBranches place={place} empty={<EmptyState title={t('dailySales.none')} />}>
        <Loaded from={sales} skeleton={<SkeletonLines lines={8} />}>
          {(sold) => (
            <Day
              day={day}
              days={branchDays(place.accessibleBranches, sold, costs.data)}
              earlier={earlier}
              hasCosts={Boolean(costs.data)}
              areCostsUnread={costs.isError && !costs.data}
              readAt={sales.dataUpdatedAt}
            />
          )}
        </Loaded>
      </WithBranches>
      <p className="mt-6 text-xs text-soft">{day === today ? t('reports.refreshed') : writeDay(day, locale)}</p>
    </>
  )
}

interface DayProps {
  day: string
  days: ReturnType<typeof branchDays>
  earlier: EarlierSales
  /**
   * This and the next flag are both false while the costs are still being read. A failed refresh
   * that leaves older costs in place keeps this one true and the next one false.
   */
  hasCosts: boolean
  areCostsUnread: boolean
  readAt: number
}

function Day({ day, days, earlier, hasCosts, areCostsUnread, readAt }: DayProps) {
  const { t } = useLanguage()
  const [chosen, choose] = useState<string | null>(null)
  // A branch that sold nothing on the day is not in the list, so an earlier choice may find no
  // match; the first listed branch then stands in. With no branches at all this is undefined.
  const branch = days.find(({ branchId }) => branchId === chosen) ?? days[0]
  // Hooks must run on every render, so this stands before the check for an empty day. A missing
  // branch id keeps the query disabled.
  const hours = useHourlySales(branch?.branchId, day)
  return (
    <>
      <Answer {...{ day, days, earlier, readAt }} />
      {!branch ? (
        <EmptyState title={t('dailySales.none')} />
      ) : (
        <div className="mt-9 grid items-start gap-x-14 gap-y-10 xl:grid-cols-[minmax(0,1.55fr)_minmax(0,1fr)]">
          <div className="min-w-0">
            <BranchTable {...{ day, days, earlier, hasCosts }} chosen={branch.branchId} onChoose={(id) => choose(id)} />
            {areCostsUnread && <p className="pt-3 text-sm text-amber">{t('dailySales.costsUnread')}</p>}
            {earlier.isError && !earlier.data && (
              <p className="pt-3 text-sm text-amber">{t('dailySales.earlierUnread')}</p>
            )}
            <BranchCosts day={day} branch={branch} earlier={earlier.data} />
          </div>
          <Section
            title={t('dailySales.hours', { branch: branch.branchName })}
            note={t('dailySales.hoursNote')}
            className="mt-0"
          >
            <Loaded from={hours} skeleton={<HourlyBarChart data={[]} isLoading formatCurrency={formatAmount} />}>
              {(sums) => (
                <HourlyBarChart data={buildHourlyRows(sums)} isLoading={false} formatCurrency={formatAmount} />
              )}
            </Loaded>
          </Section>
        </div>
      )}
    </>
  )
}

function Answer({ day, days, earlier, readAt }: Pick<DayProps, 'day' | 'days' | 'earlier' | 'readAt'>) {
  const { t } = useLanguage()
  // The average is all sales over all bills, not the mean of the branch averages: 300 from 5 bills
  // and 100 from 4 give 400 / 9, about 44.44, and not 42.50.
  const { totalSales, orderCount, avgTicket } = totalsOf(days)
  // Rows of one date are added up across branches. A year that is not read yet or has no rows
  // counts as 0, and the bars appear only once some year is above 0.
  const years = comparedDays(day).map((date) => ({
    label: shortDay(date),
    value: earlier.data?.reduce((sum, sold) => sum + (sold.day === date ? sold.total_amount : 0), 0) ?? 0,
  }))
  // Today's total is still growing while the earlier years are whole days, so the bars then carry
  // the time of the last reading.
  const isToday = day === getPolishToday()
  return (
    <div className="mt-4 grid items-start gap-x-14 gap-y-6 lg:grid-cols-[minmax(0,1.55fr)_minmax(0,1fr)]">
      <div className="flex flex-wrap items-end gap-x-12 gap-y-4">
        <Stat hero label={t('dailySales.total')} value={formatWhole(totalSales)} unit="zł" />
        <Stat label={t('dailySales.receipts')} value={formatWhole(orderCount)} />
        <Stat label={t('dailySales.average')} value={formatAmount(avgTicket)} unit="zł" />
      </div>
      {years.some(({ value }) => value > 0) && (
        <div>
          <Bars
            aria-label={t('dailySales.years')}
            rows={[{ label: shortDay(day), value: totalSales, now: true }, ...years]}
          />
          {isToday && <p className="text-xs text-soft">{t('dailySales.untilNow', { time: formatClock(readAt) })}</p>}
        </div>
      )}
    </div>
  )
}
