/*
 * Holds the changes that can be made to a review, which are sending a reply, deleting it and
 * translating the text, and the choice of templates for a reply. Each change calls a reviews
 * function and hands useChange the cache keys to renew and the messages for success and failure.
 */
import { failureText } from '@/core/queries'
import { useChange } from '@/core/queries/useChange'
import { useLanguage } from '@/core/texts'
import { invokeReviewsFunction } from '../connection/invokeReviewsFunction'
import { useTemplates } from '../rules/useTemplates'
import { categoryOf } from './review'

/**
 * Cache keys touched by a reply. The first is the start of the keys of both the list and the
 * single review.
 */
const lists = [['google-reviews'], ['auto_reply_queue']]

/**
 * The two fields that name a review to the reply function; a whole review can be passed, as the
 * other fields are not sent on.
 */
interface Answered {
  id: string
  credentials_id: string
}

/**
 * replaces carries the reply that the sender had in view, or null when there was none.
 */
export function useSendReviewReply() {
  const { t } = useLanguage()
  return useChange(
    ({ id, credentials_id, text, replaces }: Answered & { text: string; replaces: string | null }) =>
      invokeReviewsFunction('google-reviews-respond', {
        action: 'reply',
        review_id: id,
        credentials_id,
        reply_text: text,
        replaces,
      }),
    {
      renews: lists,
      done: t('googleReviews.reply.sent'),
      // The general message is used when failureText yields nothing to show.
      failed: (error) => failureText(error) || t('googleReviews.reply.notSent'),
    },
  )
}

export function useDeleteReviewReply() {
  const { t } = useLanguage()
  return useChange(
    ({ id, credentials_id }: Answered) =>
      invokeReviewsFunction('google-reviews-respond', { action: 'delete_reply', review_id: id, credentials_id }),
    {
      renews: lists,
      done: t('googleReviews.reply.deleted'),
      failed: (error) => failureText(error) || t('googleReviews.reply.notDeleted'),
    },
  )
}

/**
 * Translates into the language the interface is set to at that moment.
 */
export function useTranslateGoogleReview() {
  const { t, currentLanguage } = useLanguage()
  return useChange(
    (id: string) =>
      invokeReviewsFunction('google-reviews-sync', {
        action: 'translate',
        review_id: id,
        target_language: currentLanguage,
      }),
    { renews: [['google-reviews']], done: t('googleReviews.translated'), failed: failureText },
  )
}

/** The house's own replies to take, those for such a rating first. */
export function useReplyTemplates(rating: number) {
  // Templates without an is_active value count as active; only false removes one. For a rating of
  // 3 the order is neutral (0), general (1), then the others (2), and the stable sort keeps the
  // given order within each group. While the templates load the result is an empty list.
  const { data = [] } = useTemplates()
  const tier = (category: string) => (category === categoryOf(rating) ? 0 : category === 'general' ? 1 : 2)
  return data
    .filter(({ is_active }) => is_active !== false)
    .toSorted((one, other) => tier(one.category) - tier(other.category))
}
