/*
 * Lets a person's own reply and the prepared one race for the same review, once with each started
 * first. Either may win; what counts is that the text at Google and the status of the queue entry
 * tell the same story.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { makeGoogleHouse, playedLocation, playedReview } from '../google.fixture'
import sendReplies from '../jobs/send-review-replies'

let google: Awaited<ReturnType<typeof makeGoogleHouse>>
const place = playedLocation(1)
beforeAll(async () => void (google = await makeGoogleHouse([place])))
afterAll(() => google?.database.close())

it('sends either what somebody has written or what was prepared, never both', async () => {
  const { credentials_id } = await google.consent()
  // answers_since lies a day back, so that the reviews added below are new enough for the rule.
  await google.run(`insert into google_review_auto_reply_rules (credentials_id, star_rating, mode, reply_template, answers_since)
    values ('${credentials_id}', 5, 'auto', 'Dziękujemy', now() - interval '1 day')`)
  const send = () => sendReplies.work({ backend: google.backend, run: google.run as never, due: new Date() })
  for (const isPreparedFirst of [true, false]) {
    // Put in front, so that reviews[0] is this round's review.
    place.reviews.unshift(playedReview(`review ${isPreparedFirst}`, 0))
    await google.ask(google.owner, 'google-reviews-sync', {
      action: 'sync',
      credentials_id: credentials_id!,
      full_sync: true,
    })
    // Skips the rule's delay: the entry is due at once.
    await google.run(`update google_review_auto_reply_queue set scheduled_at = now() where status = 'pending'`)
    // The round before left its review answered, so only the new one matches.
    const [review] = await google.run<{ id: string }>('select id from google_reviews where not has_reply')
    const own = () =>
      google.ask(google.owner, 'google-reviews-respond', {
        action: 'reply',
        review_id: review!.id,
        credentials_id: credentials_id!,
        reply_text: 'Zapraszamy znów',
        replaces: null,
      })
    const both = isPreparedFirst ? [send, own] : [own, send]
    // The loser may fail, and that is no failure of the test.
    await Promise.all(both.map((work) => Promise.resolve(work()).catch(() => undefined)))
    // Sends what the race may have left waiting, so that the entry is settled before it is read.
    await send()
    const [entry] = await google.run<{ status: string }>(
      `select status from google_review_auto_reply_queue where review_id = '${review!.id}'`,
    )
    const published = place.reviews[0]!.reviewReply?.comment
    expect([published, entry!.status]).toEqual(
      published === 'Dziękujemy' ? ['Dziękujemy', 'sent'] : ['Zapraszamy znów', 'cancelled'],
    )
  }
})
