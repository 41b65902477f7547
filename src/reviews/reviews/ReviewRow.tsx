/*
 * Draws one review of the list as a button inside a list item; the parent decides which is open
 * and what a click does.
 */
import { Check } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Badge } from '@/core/ui'
import { Rating } from '../page/Rating'
import { briefMoment } from './review'
import type { ListedReview } from './useGoogleReviewList'

/** The verdict, two lines of it, and whether an answer is owed. */
export function ReviewRow({ review, isOpen, onOpen }: { review: ListedReview; isOpen: boolean; onOpen: () => void }) {
  const { t, locale } = useLanguage()
  // A review with a reply gets the "replied" badge and one with text but no reply gets the "waits"
  // badge. A rating left without words and without a reply gets neither, as it is not counted as
  // waiting.
  const { reviewer_name: name, star_rating: stars, review_text: text, review_created_at: at, has_reply } = review
  return (
    <li data-selected={isOpen ? '' : undefined}>
      <button type="button" aria-current={isOpen || undefined} onClick={onOpen}>
        <b>{name || t('googleReviews.anonymous')}</b>
        <time dateTime={at}>{briefMoment(at, locale, t)}</time>
        {text && <q>{text}</q>}
        <Rating value={stars} />
        {has_reply ? (
          <Badge icon={Check}>{t('googleReviews.replied')}</Badge>
        ) : (
          text && (
            <Badge tone="wait" icon={null}>
              {t('googleReviews.waits')}
            </Badge>
          )
        )}
      </button>
    </li>
  )
}
