import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { refuse } from '#backend/functions/serverFunction'
import { type Connected, listingOf } from '../connection/connection'
import { GoogleFailure } from '../google/failure'
import { deleteReply, type GoogleReview, oneReview, putReply } from '../google/reviews'
import { keepReviews } from '../reading/keepReviews'

export interface Review {
  id: string
  google_review_id: string
  reply_text: string | null
  star_rating: number
  review_text: string | null
}

export const reviewColumns = 'review.id, google_review_id, review.reply_text, star_rating, review_text'

/** A review of this connection. */
export async function reviewOf(backend: Backend, connection: string, id: string): Promise<Review> {
  const [review] = await asService(backend)<Review>(
    `select ${reviewColumns} from google_reviews review where id = $1 and credentials_id = $2`,
    [id, connection],
  )
  return review ?? refuse('Nie ma już tej opinii', 404)
}

/** The review as it stands at Google now, kept here as well. */
async function readAgain(
  backend: Backend,
  connection: Connected,
  review: Review,
  onRead?: (now: GoogleReview) => Promise<void>,
): Promise<GoogleReview> {
  const run = asService(backend)
  try {
    const now = await oneReview(backend, listingOf(connection), review.google_review_id)
    await onRead?.(now)
    await keepReviews(run, connection.id, [now])
    return now
  } catch (error) {
    if (!(error instanceof GoogleFailure && error.reason === 'gone')) throw error
    await run('delete from google_reviews where id = $1', [review.id])
    return refuse('Gość usunął tę opinię', 409)
  }
}

interface Sent {
  /** Somebody wrote it for this review as it is; what was prepared answers no other words. */
  isPrepared?: boolean
  /** Tells what wrote the reply that Google has it, before the review says so. */
  onSent?: () => Promise<void>
}

/**
 * Publishes a reply. Google would put it in the place of any other, so that the review is read once more: nothing is sent when
 * somebody has answered it there meanwhile.
 */
export async function sendReply(
  backend: Backend,
  connection: Connected,
  review: Review,
  text: string,
  { isPrepared = false, onSent = async () => {} }: Sent = {},
): Promise<void> {
  const isOurs = (now: GoogleReview) => now.reply_text === text
  const now = await readAgain(backend, connection, review, async (found) => {
    // an earlier try did arrive
    if (isOurs(found)) await onSent()
  })
  if (isOurs(now)) return
  if (now.reply_text !== null && (isPrepared || now.reply_text !== review.reply_text))
    refuse('Na tę opinię odpowiedziano już w Google', 409)
  if (isPrepared && (now.star_rating !== review.star_rating || now.review_text !== review.review_text))
    refuse('Gość zmienił swoją opinię. Przeczytaj ją jeszcze raz.', 409)
  const isTaken = await putReply(backend, listingOf(connection), review.google_review_id, text)
  if (!isTaken) {
    await asService(backend)(
      `update google_reviews set has_reply = false, reply_text = null, reply_sent_at = null, reply_refused = true
       where id = $1`,
      [review.id],
    )
    throw new GoogleFailure('refused', 'ta odpowiedź łamie jego zasady')
  }
  await onSent()
  await asService(backend)(
    `update google_reviews set has_reply = true, reply_text = $2, reply_sent_at = now(), reply_removed = false,
       reply_refused = false
     where id = $1`,
    [review.id, text],
  )
}

/** Sends what somebody has written himself. The prepared reply to the same review stays behind meanwhile, and for good once this one is out. */
export async function sendOwnReply(
  backend: Backend,
  connection: Connected,
  review: Review,
  text: string,
): Promise<void> {
  const run = asService(backend)
  // one that another process has just taken for sending is not touched
  const held = await run<{ id: string }>(
    `update google_review_auto_reply_queue set sending_since = now()
     where review_id = $1 and status in ('pending', 'approved') and coalesce(sending_since < now() - interval '2 minutes', true)
     returning id`,
    [review.id],
  )
  const ids = held.map(({ id }) => id)
  const settle = (change: string) =>
    run(`update google_review_auto_reply_queue set sending_since = null ${change} where id = any ($1)`, [ids])
  const [leaving] = await run(
    `select from google_review_auto_reply_queue
     where review_id = $1 and status in ('pending', 'approved') and sending_since is not null and id <> all ($2)`,
    [review.id, ids],
  )
  if (leaving) {
    await settle('')
    refuse('Przygotowana odpowiedź właśnie wychodzi. Sprawdź ją za chwilę.', 409)
  }
  try {
    await sendReply(backend, connection, review, text)
  } catch (error) {
    await settle('')
    throw error
  }
  await settle(`, status = 'cancelled'`)
}

export async function takeReplyBack(backend: Backend, connection: Connected, review: Review): Promise<void> {
  await deleteReply(backend, listingOf(connection), review.google_review_id).catch((error: unknown) => {
    // it was deleted at Google itself
    if (!(error instanceof GoogleFailure && error.reason === 'gone')) throw error
  })
  await asService(backend)(
    `update google_reviews set has_reply = false, reply_text = null, reply_sent_at = null, reply_removed = true,
       reply_refused = false
     where id = $1`,
    [review.id],
  )
}
