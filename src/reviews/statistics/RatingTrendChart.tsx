/*
 * Draws the average rating day by day as a single line, from the rows of useRatingTrend, with the
 * day's review count in the hint.
 */
import { shortDay } from '@/core/dates/writing'
import { useLanguage } from '@/core/texts'
import { Chart } from '@/core/ui'
import { writePlaces } from './figures'
import { useRatingTrend } from './useReviewStatistics'

/** How the average of all reviews has moved in 30 days. */
export function RatingTrendChart({ credentialsId }: { credentialsId: string }) {
  const { t, count } = useLanguage()
  const { data: days = [] } = useRatingTrend(credentialsId)
  // A line needs two points. The same check covers the empty default used before data arrives or
  // when the query fails, so the chart is then simply absent, with no loading or error sign of its
  // own.
  if (days.length < 2) return null
  return (
    <Chart
      kind="lines"
      near={0.05}
      smooth
      height={220}
      title={t('googleReviews.reports.trend')}
      x="day"
      hint="until"
      series={[{ key: 'average', name: t('googleReviews.reports.average'), colour: 'ink' }]}
      data={days.map(({ day, average_rating, review_count }) => ({
        day: shortDay(day, { year: false }),
        until: `${shortDay(day)} (${count(review_count, 'googleReviews.reviewCount')})`,
        average: average_rating,
      }))}
      format={(value) => writePlaces(value, 2)}
    />
  )
}
