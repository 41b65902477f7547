/*
 * Sends or withdraws the house's answer to a review. Both actions check the 'view' right and then
 * look the review up under the connection just checked.
 */
import { refuse, serverActions } from '#backend/functions/serverFunction'
import { connectionFor } from '../connection/connection'
import { reviewOf, sendOwnReply, takeReplyBack } from '../replies/answer'

/** bytes, which Google counts */
const longestReply = 4096

/** Answers of the house under its guests' reviews. */
export default serverActions<'google-reviews-respond'>({
  async reply({ review_id, credentials_id, reply_text, replaces }, context) {
    const connection = await connectionFor(credentials_id, 'view', context)
    // Anything but a string becomes empty and is refused below.
    const text = typeof reply_text === 'string' ? reply_text.trim() : ''
    if (!text) refuse('Wpisz odpowiedź')
    // Measured after trimming, in UTF-8: 2100 letters "ż" take 4200 bytes and are too long, though
    // they are fewer than 4096 characters.
    if (Buffer.byteLength(text) > longestReply) refuse('Ta odpowiedź jest za długa dla Google. Skróć ją.')
    const review = await reviewOf(context.backend, connection.id, review_id)
    // what he saw may not be what stands there by now
    await sendOwnReply(
      context.backend,
      connection,
      { ...review, ...(replaces !== undefined && { reply_text: replaces }) },
      text,
    )
    return {}
  },
  async delete_reply({ review_id, credentials_id }, context) {
    const connection = await connectionFor(credentials_id, 'view', context)
    // Works from the review as reviewOf finds it, with no text from the caller to compare.
    await takeReplyBack(context.backend, connection, await reviewOf(context.backend, connection.id, review_id))
    return {}
  },
})
