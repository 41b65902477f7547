/*
 * Shows who was on shift with their review counts and averages, grouped by day or by month and
 * split into pages. Grouping, chosen period and page are local state and go into
 * usePeriodStatistics with the connection and the days, so the server does the narrowing and
 * paging. Its answer brings both the periods for the picker and the groups to draw. A change of
 * grouping, period, days or connection goes back to page 1.
 */
import { useState } from 'react'
import { writeDay, writeMonth } from '@/core/dates/writing'
import { useLanguage } from '@/core/texts'
import { type Days, EmptyState, Loaded, Pages, SearchSelect, Strip } from '@/core/ui'
import { Average } from './EmployeeParts'
import { PERIODS_PAGE_SIZE, usePeriodStatistics } from './useReviewStatistics'

/**
 * Stands in the picker for a null period and is turned back into null when chosen. Periods are
 * first days such as 2026-01-02, so none of them can equal it.
 */
const ALL = 'all'

/** Who was on shift when guests wrote, day by day or month by month. */
export function EmployeeReviewsByPeriod({ credentialsId, days }: { credentialsId: string; days: Days | null }) {
  const { t, count, locale } = useLanguage()
  const [byMonth, setByMonth] = useState(false)
  const [period, setPeriod] = useState<string | null>(null)
  const [page, setPage] = useState(1)
  const found = usePeriodStatistics(credentialsId, days, { byMonth, period, page })
  // A month is also known by its first day, so "2026-02-01" is cut to "2026-02" before it is
  // written.
  const labelOf = (first: string) =>
    byMonth ? writeMonth(first.slice(0, 7), locale) : writeDay(first, locale, { begins: true })
  // Period and page must change together, because a page number counts within the current choice:
  // page 3 of all periods would lie past the single page that one chosen period fills.
  const choose = (next: string | null) => {
    setPeriod(next)
    setPage(1)
  }
  // other reviews lie in other periods, and fill fewer pages
  const asked = JSON.stringify([credentialsId, days])
  // Kept as text, since an equal range in a new object would otherwise count as a change.
  const [shownOf, setShownOf] = useState(asked)
  // Setting state during render makes React run this component again before it goes on to the
  // children, so they are not drawn with the old page. shownOf has to be set here, as the
  // condition must be false on the second run or it would loop. The grouping is kept.
  if (shownOf !== asked) {
    setShownOf(asked)
    choose(null)
  }
  return (
    <Loaded from={found}>
      {({ periods, shown }) => (
        <>
          <div className="k-report-tools">
            <Strip
              aria-label={t('googleReviews.reports.grouping')}
              options={[
                { value: 'day', label: t('googleReviews.reports.days') },
                { value: 'month', label: t('googleReviews.reports.months') },
              ]}
              value={byMonth ? 'month' : 'day'}
              onValueChange={(value) => {
                // The chosen period has to go as well: a day such as 2026-01-15 is not the first
                // day of a month and would match no option.
                setByMonth(value === 'month')
                choose(null)
              }}
            />
            <SearchSelect
              aria-label={t('googleReviews.reports.period')}
              options={[
                { value: ALL, label: t('googleReviews.reports.all', { count: periods.length }) },
                ...periods.map((first) => ({ value: first, label: labelOf(first) })),
              ]}
              value={period ?? ALL}
              onValueChange={(value) => choose(value === ALL ? null : value)}
            />
          </div>
          {shown.length === 0 && <EmptyState title={t('googleReviews.reports.nobodyOnShift')} />}
          <div className="k-periods">
            {shown.map(({ period: first, total, employees }) => (
              <section key={first}>
                <h3>
                  {labelOf(first)} <span className="k-soft">{count(total, 'googleReviews.reviewCount')}</span>
                </h3>
                <ul>
                  {employees.map(({ id, name, reviews, average }) => (
                    <li key={id}>
                      <span>{name}</span>
                      <span className="k-soft">{count(reviews, 'googleReviews.reviewCount')}</span>
                      <Average value={average} places={1} />
                    </li>
                  ))}
                </ul>
              </section>
            ))}
          </div>
          <Pages
            from={found}
            page={page}
            pageSize={PERIODS_PAGE_SIZE}
            total={period ? 1 : periods.length}
            onPageChange={setPage}
          />
        </>
      )}
    </Loaded>
  )
}
