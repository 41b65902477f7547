/*
 * Registers the routes that list reviews, read one, and write or remove its reply. Each goes
 * through `reviewsOf`, which finds the place under its account and refuses an unverified one.
 * Replies are written on the stored review itself, while translations are added only to what is
 * sent out, so the stored texts stay as they were written.
 */
import type { Hono } from 'hono'
import { languageOf } from '../reading/language'
import { locationFor, type Played, PlayedError, type PlayedReview, type World } from './world'

const largestPage = 50
const longestReply = 4096
/**
 * Ordered from one star up, so the index plus one is the number of stars in the average.
 */
const stars = ['ONE', 'TWO', 'THREE', 'FOUR', 'FIVE']

const translated = '(Translated by Google) This is what it says in English.'
/**
 * A missing text counts as not foreign and gets no translation.
 */
const isForeign = (text: string | undefined) => text !== undefined && languageOf(text) !== 'en'

/** Google adds its translation to what is not in English, before the original or after it. */
const withTranslations = ({ comment, reviewReply, ...review }: PlayedReview): PlayedReview => ({
  ...review,
  ...(comment && { comment: isForeign(comment) ? `${translated}\n\n(Original)\n${comment}` : comment }),
  ...(reviewReply && {
    reviewReply: {
      ...reviewReply,
      comment: isForeign(reviewReply.comment) ? `${reviewReply.comment}\n\n${translated}` : reviewReply.comment,
    },
  }),
})

export function reviewRoutes(routes: Hono<Played>, world: World): void {
  const place = '/v4/accounts/:account/locations/:location/reviews'
  const reviewsOf = ({ account, location }: { account: string; location: string }) => {
    const found = locationFor(world, `locations/${location}`, `accounts/${account}`)
    if (!found.isVerified) throw new PlayedError(403, 'The location is not verified')
    return found.reviews
  }
  // Returns the stored object and not a copy; the reply routes depend on that when they set or
  // delete `reviewReply`.
  const reviewOf = (params: { account: string; location: string; review: string }): PlayedReview => {
    const found = reviewsOf(params).find(({ reviewId }) => reviewId === params.review)
    if (!found) throw new PlayedError(404, 'Requested entity was not found.')
    return found
  }

  routes.get(place, (context) => {
    const { pageSize = '50', pageToken, orderBy = 'updateTime desc' } = context.req.query()
    const size = Math.min(largestPage, Number(pageSize))
    // Copied because `sort` works in place and would reorder the world's own list.
    const reviews = [...reviewsOf(context.req.param())]
    // Timestamps are compared as text, newest first, which follows time as long as they share one
    // ISO format.
    if (orderBy === 'updateTime desc') reviews.sort((one, other) => other.updateTime.localeCompare(one.updateTime))
    else throw new PlayedError(400, `Request contains an invalid argument: ${orderBy}`)
    // The token carries the offset: `after-50` starts at 50. Any other form makes
    // `Number(undefined)`, which is NaN and is refused below.
    const start = pageToken ? Number(/^after-(\d+)$/.exec(pageToken)?.[1]) : 0
    if (Number.isNaN(start)) throw new PlayedError(400, 'Request contains an invalid argument: pageToken')
    const end = start + size
    // The average and the count cover all reviews, not just this page. With 140 reviews and pages
    // of 50 the tokens are `after-50` and `after-100`; the third page ends at 150 and gets none.
    return context.json({
      // an empty list is left out, as everywhere in these interfaces
      ...(reviews.length > 0 && {
        reviews: reviews.slice(start, end).map(withTranslations),
        averageRating: reviews.reduce((sum, { starRating }) => sum + stars.indexOf(starRating) + 1, 0) / reviews.length,
        totalReviewCount: reviews.length,
      }),
      ...(end < reviews.length && { nextPageToken: `after-${end}` }),
    })
  })

  routes.get(`${place}/:review`, (context) => context.json(withTranslations(reviewOf(context.req.param()))))

  routes.put(`${place}/:review/reply`, async (context) => {
    const review = reviewOf(context.req.param())
    const { comment } = await context.req.json<{ comment?: string }>()
    // The limit is in bytes, so 2049 times "ł" at two bytes each makes 4098 and is refused. A
    // reply of nothing but spaces is refused too.
    if (!comment?.trim() || Buffer.byteLength(comment) > longestReply)
      throw new PlayedError(400, 'Request contains an invalid argument: comment')
    // a reply is no place for advertising
    const reviewReplyState = /https?:/.test(comment) ? 'REJECTED' : 'APPROVED'
    // A rejected reply is stored as well and replaces the earlier one; only its state tells the
    // difference.
    review.reviewReply = { comment, updateTime: new Date().toISOString(), reviewReplyState }
    return context.json(withTranslations(review).reviewReply)
  })

  routes.delete(`${place}/:review/reply`, (context) => {
    // Removing a reply that is not there changes nothing and gets the same empty answer.
    delete reviewOf(context.req.param()).reviewReply
    return context.json({})
  })
}
