/*
 * Frames the review reports as tabs beneath one shared period. The tabs, their order and their
 * screens come from reports, and each screen is handed the same connection and days, so a period
 * chosen on one tab still holds on the next. The review count beside the period comes from a query
 * of its own here.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { cx, DateRangeInput, type Days, TabPanel, Tabs } from '@/core/ui'
import { reports } from './reports'
import './statistics.css'
import { useEmployeeStatistics } from './useReviewStatistics'

/** What the reviews add up to. The period narrows what is told of employees. */
export default function ReviewReportsView({ credentialsId }: { credentialsId: string }) {
  const { t, count } = useLanguage()
  const [days, setDays] = useState<Days | null>(null)
  // The list of reports is a constant with entries, so there is a first one.
  const [report, setReport] = useState(reports[0]!.value)
  const { data, isPending } = useEmployeeStatistics(credentialsId, days)
  // The state starts with a value from reports and the tabs offer no others, so one is found. For
  // reports with their own period the tools turn invisible but keep their room, so the tabs do not
  // jump; on narrow screens they are taken out altogether. The chosen days stay in state either
  // way.
  const { hasOwnPeriod } = reports.find(({ value }) => value === report)!
  return (
    <>
      <div className={cx('k-report-tools', hasOwnPeriod && 'invisible max-md:hidden')}>
        <span>{t('googleReviews.reports.period')}</span>
        <DateRangeInput clearable aria-label={t('googleReviews.reports.period')} value={days} onValueChange={setDays} />
        <span className="k-soft ml-auto">
          {data ? count(data.reviews, 'googleReviews.reviewCount') : isPending && t('googleReviews.reports.loading')}
        </span>
      </div>
      <Tabs
        aria-label={t('googleReviews.reportsButton')}
        tabs={reports.map(({ value, label }) => ({ value, label: t(label) }))}
        value={report}
        onValueChange={setReport}
      >
        {reports.map(({ value, screen: Screen }) => (
          <TabPanel key={value} value={value} className="pt-4">
            <Screen credentialsId={credentialsId} days={days} />
          </TabPanel>
        ))}
      </Tabs>
    </>
  )
}
