/*
 * Checks the settings right and reads a connection's reviews, returning what readReviews reports;
 * translation goes directly to translateReview.
 */
import { serverActions } from '#backend/functions/serverFunction'
import { connectionFor } from '../connection/connection'
import { readReviews } from '../reading/readReviews'
import { translateReview } from '../reading/translate'

/** Brings reviews here and puts them into the reader's language. */
export default serverActions<'google-reviews-sync'>({
  async sync({ credentials_id, full_sync }, context) {
    const connection = await connectionFor(credentials_id, 'google_reviews_can_access_settings', context)
    // Only a literal true asks for a full sync; a missing value or "true" doesn't.
    return readReviews(context.backend, connection, full_sync === true)
  },
  translate: translateReview,
})
