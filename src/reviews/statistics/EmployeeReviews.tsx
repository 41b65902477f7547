/*
 * Lists the reviews of one employee's shifts and lets the list grow in place. EmployeeReviews
 * keeps only the number of opened pages and renders one ReviewPage for each, which runs its own
 * query, so pages already read stay on screen while the next one loads. The heading and the button
 * reckon with totalReviews from the employee's summary, not with the rows that were fetched.
 */
import { useState } from 'react'
import { toPolishDay } from '@/core/dates'
import { shortDay } from '@/core/dates/writing'
import { useLanguage } from '@/core/texts'
import { Button, type Days, Loaded, Stars } from '@/core/ui'
import { noFilters, REVIEWS_PAGE_SIZE, useGoogleReviewList } from '../reviews/useGoogleReviewList'
import type { EmployeeReviewSummary } from './useReviewStatistics'

interface Wanted {
  credentialsId: string
  days: Days | null
  employee: EmployeeReviewSummary
}

/** What guests wrote on somebody's shifts, the newest first. */
export function EmployeeReviews(wanted: Wanted) {
  const { t } = useLanguage()
  const [pages, setPages] = useState(1)
  const total = wanted.employee.totalReviews
  // The last page may be part full, so the product is capped: with a page size of 10 and 25
  // reviews, three pages give 25 and not 30. Once this equals total the button goes, so no page
  // past the end is asked for.
  const shown = Math.min(total, pages * REVIEWS_PAGE_SIZE)
  return (
    <>
      <h3>{t('googleReviews.reports.reviewsOf', { shown, total })}</h3>
      <ul className="k-shift-reviews">
        {Array.from({ length: pages }, (_, index) => (
          <ReviewPage key={index} page={index + 1} {...wanted} />
        ))}
      </ul>
      {total > shown && (
        <Button variant="plain" onClick={() => setPages(pages + 1)}>
          {t('googleReviews.reports.moreReviews', { left: total - shown })}
        </Button>
      )}
    </>
  )
}

function ReviewPage({ page, credentialsId, days, employee }: Wanted & { page: number }) {
  const { t } = useLanguage()
  // The spread of noFilters must come first, so that days and employee override its entries. Pages
  // count from 1 here, while the index in the parent counts from 0.
  const found = useGoogleReviewList(credentialsId, { ...noFilters, days, employee: employee.id }, page)
  return (
    <Loaded from={found}>
      {(reviews) =>
        reviews.map((review) => (
          <li key={review.review_id}>
            <b>{review.reviewer_name || t('googleReviews.noName')}</b> <Stars value={review.star_rating} hideFigure />{' '}
            <time dateTime={review.review_created_at}>{shortDay(toPolishDay(review.review_created_at))}</time>
            {review.review_text && <p>{review.review_text}</p>}
          </li>
        ))
      }
    </Loaded>
  )
}
