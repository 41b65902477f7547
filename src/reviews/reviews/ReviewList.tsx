/*
 * Shows a page of reviews as a list and the open review in the other part of a split view.
 * Filters, page number and the open id are held here; the list query depends on the first two and
 * the single review query on the third. Several corrections are made by setting state during
 * render: a changed connection, a page that has run empty, and a wide screen with nothing open. A
 * person's own choice of a review passes through show, which first asks whether the present one
 * may be left.
 */
import { MapPin, Star } from 'lucide-react'
import { useState } from 'react'
import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  Avatar,
  AvatarFallback,
  AvatarImage,
  ButtonLink,
  EmptyState,
  Loaded,
  Pages,
  Skeleton,
  Split,
  useIsWide,
  useLeaving,
} from '@/core/ui'
import { initialOf, mapAddress } from './review'
import { ReviewCard } from './ReviewCard'
import { ReviewFilters } from './ReviewFilters'
import './reviews.css'
import { ReviewRow } from './ReviewRow'
import { noFilters, REVIEWS_PAGE_SIZE, useGoogleReview, useGoogleReviewList } from './useGoogleReviewList'

/** The reviews of the connection in use, and beside them the open one with its answer. */
export function ReviewList({ credentialsId }: { credentialsId: string }) {
  const { t } = useLanguage()
  const { canAccessGoogleReviewsSettings } = usePermissions()
  const [filters, setFilters] = useState(noFilters)
  const [page, setPage] = useState(1)
  const [openId, setOpenId] = useState<string | null>(null)
  // Remembers which connection the page and the open id belong to. When the prop differs, both are
  // reset during render, so React renders again before it draws the children with the old page;
  // the next pass finds the two equal and stops. The filters are kept across the change.
  const [shownOf, setShownOf] = useState(credentialsId)
  if (shownOf !== credentialsId) {
    setShownOf(credentialsId)
    setPage(1)
    setOpenId(null)
  }
  // While another page or filter loads, found still holds the former rows and isPlaceholderData is
  // true. The two steps below that set state from these rows wait for it to clear, or they would
  // act on the answer to an earlier question.
  const found = useGoogleReviewList(credentialsId, filters, page)
  const reviews = found.data
  // The full count travels on each row, so the first one is enough; an empty page gives 0.
  const total = reviews?.[0]?.total_count ?? 0
  // the last one of the last page is gone
  if (page > 1 && reviews?.length === 0 && !found.isPlaceholderData) setPage(page - 1)

  // beside the list one is always open; it stays until another is chosen, whatever becomes of the list meanwhile
  const isBeside = useIsWide('64rem')
  // Undefined while the former rows are still on show, so that a review from the previous page or
  // filter is not opened by itself.
  const first = found.isPlaceholderData ? undefined : reviews?.[0]?.review_id
  if (isBeside && !openId && first) setOpenId(first)
  const open = useGoogleReview(openId)
  const review = open.data
  // Undefined until the review is loaded, and null when its place has neither an id nor a name; in
  // both cases the map link is left out.
  const map = review && mapAddress(review.google_reviews_credentials)

  // what was typed under the open one
  const mayLeave = useLeaving()
  // Asking for the review that is already open does nothing, not even the question about leaving.
  // For another id, or null on closing, openId changes only after mayLeave has resolved to a true
  // value.
  const show = async (id: string | null) => {
    if (id !== openId && (await mayLeave(document.querySelector('.k-review')))) setOpenId(id)
  }

  // A changed filter goes back to page 1, since the old page number may lie past the end of the
  // narrower list. The range line is worked out from the page: with 47 reviews, page 3 reads from
  // (3 - 1) * 20 + 1 = 41 to min(60, 47) = 47.
  const list = (
    <>
      <ReviewFilters
        credentialsId={credentialsId}
        filters={filters}
        onChange={(changes) => {
          setFilters({ ...filters, ...changes })
          setPage(1)
        }}
      />
      <Loaded from={found}>
        {(rows) =>
          rows.length === 0 ? (
            <EmptyState
              icon={Star}
              title={t('googleReviews.noReviews')}
              action={
                !credentialsId &&
                canAccessGoogleReviewsSettings() && (
                  <ButtonLink to="/dashboard/google-reviews?view=settings">{t('googleReviews.connect')}</ButtonLink>
                )
              }
            >
              {t('googleReviews.noReviewsHint')}
            </EmptyState>
          ) : (
            <>
              <p className="k-soft text-sm" aria-live="polite">
                {t('googleReviews.range', {
                  first: (page - 1) * REVIEWS_PAGE_SIZE + 1,
                  last: Math.min(page * REVIEWS_PAGE_SIZE, total),
                  total,
                })}
              </p>
              <ul className="k-opinions">
                {rows.map((row) => (
                  <ReviewRow
                    key={row.review_id}
                    review={row}
                    isOpen={row.review_id === openId}
                    onOpen={() => show(row.review_id)}
                  />
                ))}
              </ul>
              <Pages
                from={found}
                page={page}
                pageSize={REVIEWS_PAGE_SIZE}
                total={total}
                label=" "
                onPageChange={setPage}
              />
            </>
          )
        }
      </Loaded>
    </>
  )
  // open.data has three cases: a review, null when it no longer exists, and undefined while it
  // loads, which give the reviewer, the "gone" title and a skeleton. The card is keyed by the
  // review's id, so nothing held in its state passes from one review to the next.
  return (
    <Split
      list={list}
      title={
        openId &&
        (review ? (
          <span className="flex items-center gap-3">
            <Avatar className="size-12">
              {review.reviewer_photo_url && (
                <AvatarImage src={review.reviewer_photo_url} referrerPolicy="no-referrer" />
              )}
              <AvatarFallback>{initialOf(review.reviewer_name)}</AvatarFallback>
            </Avatar>
            {review.reviewer_name || t('googleReviews.anonymous')}
          </span>
        ) : open.data === null ? (
          t('googleReviews.gone')
        ) : (
          <Skeleton width="40%" />
        ))
      }
      tools={
        map && (
          <ButtonLink variant="plain" icon={MapPin} href={map} target="_blank" rel="noopener noreferrer">
            Google Maps
          </ButtonLink>
        )
      }
      onClose={() => show(null)}
    >
      {open.data !== null && (
        <Loaded from={open}>{(shown) => shown && <ReviewCard key={shown.id} review={shown} />}</Loaded>
      )}
    </Split>
  )
}
