/*
 * Lays out the headline figures, the spread of stars and two forecasts of what would move the
 * average. It has no state: all of it is worked out on each render from stats. The five rating
 * counts are summed into a star total, which reviewsToRise and reviewsToFall need beside the
 * number of reviews. The children, for which ReviewOverview passes the trend chart, stand between
 * the spread and the forecasts.
 */
import type { ReactNode } from 'react'
import { useLanguage } from '@/core/texts'
import { Bars, Figures, formatWhole, Stat } from '@/core/ui'
import { writePlaces } from './figures'
import { reviewsToFall, reviewsToRise } from './simulators'
import type { GoogleReviewsStats } from './useReviewStatistics'

export function ReviewStatsCards({ stats, children }: { stats: GoogleReviewsStats; children: ReactNode }) {
  const { t, count } = useLanguage()
  const { total_reviews: total, average_rating: average, reply_rate, reviews_without_reply } = stats
  // The order matters: index 0 holds the one-star reviews, so index + 1 is the number of stars
  // both in the sum and in the bar labels. The bars are reversed only when drawn, to put five
  // stars on top.
  const ratings = [stats.rating_1, stats.rating_2, stats.rating_3, stats.rating_4, stats.rating_5]
  // Summed from whole counts, so the forecasts do not depend on how average_rating was rounded.
  // One review with one star and three with five give 1 + 15 = 16 stars, an average of 4.
  const stars = ratings.reduce((sum, reviews, index) => sum + reviews * (index + 1), 0)
  // Empty only when every review has five stars; otherwise the row for 5.0 is there with Infinity,
  // drawn as ∞.
  const rise = reviewsToRise(total, stars)
  // Steps that would bring the average to 1 or below are left out. Ten reviews with 13 stars
  // average 1.3, so there are rows for 0.1 and 0.2 but none for 0.3. Without reviews the list is
  // empty.
  const fall = reviewsToFall(total, stars)
  return (
    <div className="k-average">
      <section>
        <Figures>
          <Stat hero label={t('googleReviews.averageRating')} value={writePlaces(average, 1)} unit="/5" />
          <Stat label={t('googleReviews.totalReviews')} value={formatWhole(total)} />
          <Stat label={t('googleReviews.replyRate')} value={`${formatWhole(reply_rate)}%`} />
          <Stat label={t('googleReviews.withoutReply')} value={formatWhole(reviews_without_reply)} />
        </Figures>
        <Bars
          aria-label={t('googleReviews.ratingDistribution')}
          rows={ratings
            .map((value, index) => ({
              label: `${index + 1} ★`,
              value,
              text: (
                <>
                  {formatWhole(value)}{' '}
                  <span className="k-soft">{writePlaces(total ? (100 * value) / total : 0, 1)}%</span>
                </>
              ),
            }))
            .toReversed()}
        />
      </section>
      <section>{children}</section>
      <section>
        <h2>{t('googleReviews.reports.rise')}</h2>
        <p>{t('googleReviews.reports.riseNote', { average: writePlaces(average, 2) })}</p>
        {rise.length === 0 && <p>{t('googleReviews.targetReached')}</p>}
        <ol className="k-average__steps">
          {rise.map(({ target, reviews }) => (
            <li key={target}>
              <b>★ {writePlaces(target, 1)}</b>
              <span />
              <span>{reviews === Infinity ? '∞' : count(reviews, 'googleReviews.fiveStarReviews')}</span>
            </li>
          ))}
        </ol>
      </section>
      <section>
        <h2>{t('googleReviews.reports.fall')}</h2>
        <p>{t('googleReviews.reports.fallNote')}</p>
        {fall.length === 0 && <p>{t('googleReviews.reports.nothingToFall')}</p>}
        <ol className="k-average__steps">
          {fall.map(({ by, target, reviews }) => (
            <li key={by}>
              <b>−{writePlaces(by, 1)}</b>
              <span>→ {writePlaces(target, 2)}</span>
              <span>{count(reviews, 'googleReviews.reports.oneStarReviews')}</span>
            </li>
          ))}
        </ol>
      </section>
    </div>
  )
}
