/*
 * Reads a location's reviews from Google, one page or one review at a time, and puts or deletes
 * the replies under them. Both ways of reading pass through `readReview`, which turns Google's
 * shape into the one kept here. A caller walks the pages by handing `next` back to `reviewPage`
 * until it is null. The paths all grow from `reviewsAt`, so a listing needs both its account and
 * its location.
 */
import type { Backend } from '#backend/backend'
import { askGoogle, type Connection } from './google'
import { originalOf } from './original'

/** Where a connection's reviews stand: "accounts/1" and "locations/2". */
export interface Listing extends Connection {
  google_account_id: string
  google_location_id: string
}

/** A review as it is kept here. */
export interface GoogleReview {
  google_review_id: string
  star_rating: number
  reviewer_name: string | null
  reviewer_photo_url: string | null
  review_text: string | null
  review_created_at: string
  /** when its guest last changed it */
  updated_at: string
  reply_text: string | null
  reply_sent_at: string | null
  /** the house has answered, and Google shows it to nobody */
  reply_refused: boolean
}

/** The same in Google's words. */
interface Given {
  reviewId: string
  reviewer?: { displayName?: string; profilePhotoUrl?: string; isAnonymous?: boolean }
  starRating: string
  comment?: string
  createTime: string
  updateTime: string
  reviewReply?: GivenReply
}

interface GivenReply {
  comment?: string
  updateTime?: string
  reviewReplyState?: string
}

/**
 * No reply, or a reply without a state, does not count as refused.
 */
const isRefused = (reply: GivenReply | undefined) => reply?.reviewReplyState === 'REJECTED'

/**
 * The order matters, as the position plus one is the rating: "THREE" stands at 2 and gives 3. A
 * word that is not listed is found at -1 and gives 0.
 */
const stars = ['ONE', 'TWO', 'THREE', 'FOUR', 'FIVE']

export const readReview = ({
  reviewId,
  reviewer,
  starRating,
  comment,
  createTime,
  updateTime,
  reviewReply,
}: Given): GoogleReview => {
  // A refused reply is dropped here, so its text and time become null and it cannot pass for a
  // published one. `reply_refused` is read from the untouched `reviewReply` and still tells that
  // there was one.
  const reply = isRefused(reviewReply) ? undefined : reviewReply
  return {
    google_review_id: reviewId,
    star_rating: stars.indexOf(starRating) + 1,
    reviewer_name: (!reviewer?.isAnonymous && reviewer?.displayName) || null,
    reviewer_photo_url: reviewer?.profilePhotoUrl ?? null,
    review_text: originalOf(comment) || null,
    review_created_at: createTime,
    updated_at: updateTime,
    reply_text: originalOf(reply?.comment) ?? null,
    reply_sent_at: reply?.updateTime ?? null,
    reply_refused: isRefused(reviewReply),
  }
}

const reviewsAt = ({ google_account_id, google_location_id }: Listing) =>
  `/${google_account_id}/${google_location_id}/reviews`

export interface ReviewPage {
  reviews: GoogleReview[]
  next: string | null
  /** all reviews of the place */
  total: number | null
}

/** One page of the reviews, the last changed first. */
export async function reviewPage(backend: Backend, listing: Listing, page: string | null): Promise<ReviewPage> {
  // A null page becomes undefined, which `askGoogle` leaves out of the query, and so asks for the
  // first page. At most 50 reviews come at once.
  const said = await askGoogle<{ reviews?: Given[]; nextPageToken?: string; totalReviewCount?: number }>(
    backend,
    listing,
    {
      at: 'listing',
      path: reviewsAt(listing),
      query: { pageSize: '50', orderBy: 'updateTime desc', pageToken: page ?? undefined },
    },
  )
  return {
    reviews: (said.reviews ?? []).map(readReview),
    next: said.nextPageToken ?? null,
    total: said.totalReviewCount ?? null,
  }
}

/**
 * The review's id is escaped as a single path segment. The account and location names are not,
 * since they contain a slash of their own.
 */
const pathOf = (listing: Listing, review: string) => `${reviewsAt(listing)}/${encodeURIComponent(review)}`

export const oneReview = async (backend: Backend, listing: Listing, review: string): Promise<GoogleReview> =>
  readReview(await askGoogle<Given>(backend, listing, { at: 'listing', path: pathOf(listing, review) }))

/** Puts a reply under a review, in place of whatever stands there. Says whether Google takes it. */
export async function putReply(backend: Backend, listing: Listing, review: string, comment: string): Promise<boolean> {
  // As this is not a GET, `askGoogle` does not repeat it when Google fails to answer, because the
  // reply may already be in place. It does repeat it when Google is busy, and once after a refused
  // token.
  const reply = await askGoogle<GivenReply>(backend, listing, {
    at: 'listing',
    method: 'PUT',
    path: `${pathOf(listing, review)}/reply`,
    body: { comment },
  })
  // False means that Google took the request but rejected the reply. A request that fails throws
  // instead.
  return !isRefused(reply)
}

/**
 * If Google answers that there is nothing at this path, this rejects with the reason "gone", and
 * the caller decides whether that matters.
 */
export const deleteReply = (backend: Backend, listing: Listing, review: string): Promise<unknown> =>
  askGoogle(backend, listing, { at: 'listing', method: 'DELETE', path: `${pathOf(listing, review)}/reply` })
