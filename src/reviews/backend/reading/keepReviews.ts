import type { Run } from '#backend/database/database'
import type { GoogleReview } from '../google/reviews'
import { languageOf } from './language'

/** Keeps reviews as Google gives them, and says how many. */
export async function keepReviews(run: Run, connection: string, reviews: GoogleReview[]): Promise<number> {
  // one without stars is not finished
  const finished = reviews.filter(({ star_rating }) => star_rating > 0)
  if (finished.length === 0) return 0
  const [kept] = await run<{ count: number }>('select access.keep_google_reviews($1, $2) as count', [
    connection,
    JSON.stringify(finished.map((review) => ({ ...review, review_language: languageOf(review.review_text) }))),
  ])
  return kept!.count
}
