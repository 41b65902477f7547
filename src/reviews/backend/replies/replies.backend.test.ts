/*
 * Plays the automatic replies from end to end: a review is put into the played Google, a sync
 * copies it to the database and queues a reply, and the send job or a person's approval carries
 * that reply back. Most tests follow this path, change something halfway, then compare the queue
 * rows with what stands at the played place. The house, the connection and the place are made once
 * and shared, so whatever a test changes beyond reviews and rules stays for the next ones. A rule
 * has to exist before the sync that should queue its reply.
 */
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest'
import { makeGoogleHouse, playedLocation, playedReview } from '../google.fixture'
import sendReplies from '../jobs/send-review-replies'

let google: Awaited<ReturnType<typeof makeGoogleHouse>>
let connection: string
const place = playedLocation(1)

beforeAll(async () => {
  // The world gets this very object, so a test that changes place.reviews changes what the played
  // Google answers from then on.
  google = await makeGoogleHouse([place])
  connection = (await google.consent()).credentials_id!
})
// The question mark matters when beforeAll failed: google is then unset, and a second error here
// would hide the first.
afterAll(() => google?.database.close())
beforeEach(async () => {
  // Emptied in place, so whoever holds this array sees it empty. The queue is not cleared by name,
  // though the tests count its rows from zero: they have to go along with the reviews and rules
  // deleted below.
  place.reviews.length = 0
  await google.run('delete from google_reviews')
  await google.run('delete from google_review_auto_reply_rules')
})

const sync = () =>
  google.ask(google.owner, 'google-reviews-sync', { action: 'sync', credentials_id: connection, full_sync: true })
const addRule = (mode: string, more = '') =>
  google.run(`insert into google_review_auto_reply_rules (credentials_id, star_rating, mode, reply_template, answers_since)
    values ('${connection}', 5, '${mode}', 'Dziękujemy {imię}' ${more}, now() - interval '1 day')`)
const queue = () =>
  google.run<{
    id: string
    status: string
    reply_text: string
    scheduled_at: string | null
    error_text: string | null
  }>('select * from google_review_auto_reply_queue order by created_at')
const makeDue = () => google.run('update google_review_auto_reply_queue set scheduled_at = now()')
/**
 * The due moment is read at each call, so makeDue has to come first for an entry to count as due.
 */
const send = () => sendReplies.work({ backend: google.backend, run: google.run as never, due: new Date() })
/**
 * Approves or rejects an entry as the owner would; callers read the outcome from the status of the
 * response.
 */
const act = (action: string, queue_item_id: string) =>
  google.ask(google.owner, 'google-reviews-auto-reply', { action, queue_item_id })
/**
 * Reads the played Google, not the database, so it shows what really arrived there. The number is
 * the place in the order of pushing.
 */
const reply = (number = 0) => place.reviews[number]!.reviewReply?.comment

it('answers what was written since the rule is on, at a time of its own', async () => {
  // The rule looks one day back, so the review of two days ago stays unanswered and only the fresh
  // one, at index 1, gets an entry.
  place.reviews.push(playedReview('old', 2), playedReview('new', 0))
  await addRule('auto')
  await sync()
  const [entry, ...others] = await queue()
  expect(others).toEqual([])
  // The name is filled in when the entry is made, so the queue already holds the final words.
  expect(entry).toMatchObject({ status: 'pending', reply_text: 'Dziękujemy Gość' })
  // Milliseconds divided by 3,600,000 give hours. The accepted window is two to eight hours with
  // six minutes to spare on either side.
  const hours = (new Date(entry!.scheduled_at!).getTime() - Date.now()) / 3_600_000
  expect(hours).toBeGreaterThan(1.9)
  expect(hours).toBeLessThan(8.1)
  // Not due yet, so this run has to leave the entry alone.
  await send()
  expect(reply(1)).toBeUndefined()
  await makeDue()
  // Two jobs run at once over a single due entry, and together they must leave one proper reply
  // and one answered row.
  await Promise.all([send(), send()])
  expect([reply(0), reply(1)]).toEqual([undefined, 'Dziękujemy Gość'])
  expect(await google.run('select reply_text from google_reviews where has_reply')).toHaveLength(1)
})

it.each([
  [
    'answered at Google',
    () => (place.reviews[0]!.reviewReply = { comment: 'Dzięki!', updateTime: '2027-01-01T10:00:00Z' }),
  ],
  ['changed by its guest', () => (place.reviews[0]!.starRating = 'ONE')],
  ['deleted', () => place.reviews.splice(0)],
])('sends nothing to a review that was %s meanwhile', async (_, happen) => {
  place.reviews.push(playedReview('new', 0))
  await addRule('auto')
  await sync()
  // This comes after the sync, so the queue still rests on the older state and the job has to
  // notice the change by itself.
  happen()
  // A deep copy is needed because the reviews are changed in place; compared with itself, the
  // array would match whatever was sent.
  const before = structuredClone(place.reviews)
  await makeDue()
  await send()
  expect(place.reviews).toEqual(before)
  // An empty queue passes as well as a cancelled entry, so it doesn't matter whether the row
  // survives its review.
  expect((await queue()).filter(({ status }) => status !== 'cancelled')).toEqual([])
})

it('lets nothing out by itself once the rule is off or asks for approval', async () => {
  place.reviews.push(playedReview('new', 0))
  await addRule('auto')
  await sync()
  // No sync or job runs between these updates and the checks, so the database itself has to adjust
  // the waiting entries.
  await google.run(`update google_review_auto_reply_rules set mode = 'semi'`)
  expect(await queue()).toMatchObject([{ status: 'pending', scheduled_at: null }])
  // Going back to auto gives no new time: an entry that once waited for a person keeps waiting for
  // one.
  await google.run(`update google_review_auto_reply_rules set mode = 'auto'`)
  expect(await queue()).toMatchObject([{ status: 'pending', scheduled_at: null }])
  await google.run('update google_review_auto_reply_rules set is_active = false')
  expect(await queue()).toMatchObject([{ status: 'cancelled' }])
  // switched on again, it looks only at what comes from then on
  await google.run('update google_review_auto_reply_rules set is_active = true')
  // 0.01 of a day is about 14 minutes, so this review is older than the switching on. The single
  // entry counted below is the cancelled one from before.
  place.reviews.push(playedReview('before', 0.01))
  await sync()
  expect(await queue()).toHaveLength(1)
})

it('knows a reply that did arrive before the server died', async () => {
  place.reviews.push(playedReview('new', 0))
  await addRule('auto')
  await sync()
  // The same words as in the queue, which is how the job can tell its own reply from somebody
  // else's.
  const arrived = { comment: 'Dziękujemy Gość', updateTime: new Date().toISOString() }
  place.reviews[0]!.reviewReply = arrived
  // The state a sender leaves when it dies midway: approved, with a start of sending but no
  // result.
  await google.run(
    `update google_review_auto_reply_queue set status = 'approved', sending_since = now() - interval '3 minutes'`,
  )
  await send()
  // Compares identity, not content, so a fresh object with the same words would fail too.
  expect(place.reviews[0]!.reviewReply).toBe(arrived)
  expect(await queue()).toMatchObject([{ status: 'sent', error_text: null }])
})

it('sends nothing that was stopped while it was on its way', async () => {
  place.reviews.push(playedReview('one', 0), playedReview('two', 0))
  await addRule('auto')
  await sync()
  // the server died before Google got them
  const stopped = () =>
    google.run(
      `update google_review_auto_reply_queue set status = 'approved', sending_since = now() - interval '1 hour'`,
    )
  // Both entries look interrupted an hour ago. The rule's change that follows must win over
  // finishing them: approval takes them back to pending.
  await stopped()
  await google.run(`update google_review_auto_reply_rules set mode = 'semi'`)
  await send()
  expect(await queue()).toMatchObject([{ status: 'pending' }, { status: 'pending' }])
  // Put on their way again, because the round before left them pending. This time the rule is
  // switched off, which has to cancel them.
  await stopped()
  await google.run('update google_review_auto_reply_rules set is_active = false')
  await send()
  expect(await queue()).toMatchObject([{ status: 'cancelled' }, { status: 'cancelled' }])
  expect([reply(0), reply(1)]).toEqual([undefined, undefined])
})

it('forgets a wording that was corrected in the rule', async () => {
  place.reviews.push(playedReview('new', 0))
  await addRule('auto')
  await sync()
  // The template becomes two wordings, 'Drugi' and the old one, parted by a line of three dashes.
  // The doubled backslashes leave \n for Postgres to turn into line breaks. As the old wording is
  // still among them, the entry keeps its text.
  await google.run(
    `update google_review_auto_reply_rules set reply_template = 'Drugi' || E'\\n---\\n' || reply_template`,
  )
  expect(await queue()).toMatchObject([{ reply_text: 'Dziękujemy Gość' }])
  // Now the old wording is gone from the rule, so the next sync has to replace the waiting text.
  await google.run(`update google_review_auto_reply_rules set reply_template = 'Do zobaczenia'`)
  await sync()
  expect(await queue()).toMatchObject([{ reply_text: 'Do zobaczenia', status: 'pending' }])
})

it('leaves to people what is weeks old by the time it could go out', async () => {
  place.reviews.push(playedReview('long ago', 20), playedReview('new', 0))
  await addRule('auto')
  // With a year of reach the rule covers the review of 20 days ago too, so only its age can keep
  // it out of the queue.
  await google.run(`update google_review_auto_reply_rules set answers_since = now() - interval '1 year'`)
  await sync()
  expect(await queue()).toHaveLength(1)
  // An entry overdue by eight days, as after a long standstill. It must lose its time and wait for
  // a person instead of going out late.
  await google.run(`update google_review_auto_reply_queue set scheduled_at = now() - interval '8 days'`)
  await send()
  expect(await queue()).toMatchObject([{ status: 'pending', scheduled_at: null }])
  expect(reply(1)).toBeUndefined()
})

it('keeps a refused reply to be sent once more, and one that Google had no time for as it was', async () => {
  place.reviews.push(playedReview('new', 0))
  // In semi mode nothing leaves without approval, so each call below is the only thing that sends.
  await addRule('semi')
  await sync()
  const [{ id }] = (await queue()) as never as [{ id: string }]
  // With no requests left Google judges nothing, so the entry stays pending and is not marked as
  // failed.
  google.world.quota.requests = 0
  expect((await act('approve', id)).status).toBe(429)
  expect(await queue()).toMatchObject([{ status: 'pending' }])
  // Has to be put back, as the world is shared with the tests that follow.
  google.world.quota.requests = 1000
  // Too long for Google, which is a real refusal: the entry turns to failed and keeps the reason.
  // A failed entry can still be approved once its text is shorter.
  await google.run(`update google_review_auto_reply_queue set reply_text = repeat('a', 5000)`)
  expect((await act('approve', id)).status).toBe(400)
  expect(await queue()).toMatchObject([{ status: 'failed', error_text: expect.stringContaining('Google') }])
  await google.run(`update google_review_auto_reply_queue set reply_text = 'Krócej'`)
  expect((await act('approve', id)).status).toBe(200)
  expect(reply()).toBe('Krócej')
  // Already sent, so there is nothing left to reject.
  expect((await act('reject', id)).status).toBe(409)
})

it('asks before it answers a changed review whose first reply somebody threw away', async () => {
  place.reviews.push(playedReview('new', 0))
  await addRule('auto')
  await sync()
  const [{ id }] = (await queue()) as never as [{ id: string }]
  expect((await act('reject', id)).status).toBe(200)
  // The changed words earn a second entry beside the rejected one. It gets no time although the
  // rule is auto, since a person has already said no once.
  place.reviews[0]!.comment = 'Teraz ze słowami'
  await sync()
  expect(await queue()).toMatchObject([{ status: 'rejected' }, { status: 'pending', scheduled_at: null }])
})

it('drops what was prepared when somebody answers by hand, and writes nothing after he took it back', async () => {
  place.reviews.push(playedReview('new', 0))
  await addRule('auto')
  await sync()
  // The id of the database row, which the respond endpoint expects, not the name Google uses.
  const [{ id: review_id }] = (await google.run<{ id: string }>('select id from google_reviews')) as [{ id: string }]
  const body = { review_id, credentials_id: connection }
  const write = (reply_text: string, more = {}) =>
    google.ask(google.owner, 'google-reviews-respond', { action: 'reply', reply_text, ...body, ...more })
  // The spaces around the words are cut off before they reach Google.
  expect((await write(' Od szefa ')).status).toBe(200)
  expect(reply()).toBe('Od szefa')
  expect(await queue()).toMatchObject([{ status: 'cancelled' }])
  // Taking the reply back leaves the review unanswered within the rule's reach, yet the sync must
  // not queue it anew. The one row left is the cancelled entry.
  await google.ask(google.owner, 'google-reviews-respond', { action: 'delete_reply', ...body })
  await sync()
  expect(reply()).toBeUndefined()
  expect(await queue()).toHaveLength(1)
  // a colleague was quicker, at Google itself
  place.reviews[0]!.reviewReply = { comment: 'Z telefonu', updateTime: new Date().toISOString() }
  expect((await write('Drugi raz')).status).toBe(409)
  // his screen is older than what is known here by now
  expect((await write('Drugi raz', { replaces: null })).status).toBe(409)
  expect(reply()).toBe('Z telefonu')
  // Overwriting works only when the caller names the reply that stands there now, which proves he
  // has seen it.
  expect((await write('Drugi raz', { replaces: 'Z telefonu' })).status).toBe(200)
})

it('counts a reply that Google refuses as none, at once and later, and lets no automatic one follow', async () => {
  place.reviews.push(playedReview('new', 0))
  // Synced without a rule, so the review is known but nothing is queued for it.
  await sync()
  const review = () => google.run('select id, has_reply, reply_text, reply_refused from google_reviews')
  const [{ id: review_id }] = (await review()) as [{ id: string }]
  const write = (reply_text: string) =>
    google.ask(google.owner, 'google-reviews-respond', {
      action: 'reply',
      reply_text,
      review_id,
      credentials_id: connection,
    })
  const refused = { has_reply: false, reply_text: null, reply_refused: true }
  expect(await write('Zniżki: https://piec.example')).toMatchObject({ status: 400 })
  expect(await review()).toMatchObject([refused])
  expect((await write('Dziękujemy')).status).toBe(200)
  expect(await review()).toMatchObject([{ has_reply: true, reply_refused: false }])

  // Google may also turn a reply down after accepting it. The sending is moved an hour back, so
  // the sync doesn't meet it as one just sent.
  place.reviews[0]!.reviewReply!.reviewReplyState = 'REJECTED'
  await google.run(`update google_reviews set reply_sent_at = now() - interval '1 hour'`)
  // The rule comes only now and its reach covers the review, so an empty queue shows that the
  // refusal itself holds the automatic reply back.
  await addRule('auto')
  await sync()
  expect(await review()).toMatchObject([refused])
  expect(await queue()).toEqual([])
})

it('sends the replies of other companies when one connection fails as nobody expected', async () => {
  const [{ id: other }] = (await google.run<{ id: string }>(`
    with branch as (insert into branches (organization_id, name) values ('${google.house.organization}', 'Druga') returning *)
    insert into google_reviews_credentials (organization_id, branch_id, is_sample, google_location_id)
    select organization_id, id, true, 'locations/2' from branch returning id`)) as [{ id: string }]
  // Copies the token of the first connection, so both act for the same account and the second
  // needs no consent of its own.
  await google.run(`
    insert into google_reviews_tokens (credentials_id, refresh_token, google_account_id)
    select '${other}', refresh_token, google_account_id from google_reviews_tokens where credentials_id = '${connection}'`)
  const broken = playedLocation(2, [playedReview('broken', 0)])
  google.world.locations.push(broken)
  place.reviews.push(playedReview('new', 0))
  await addRule('auto')
  await google.run(`insert into google_review_auto_reply_rules (credentials_id, star_rating, mode, reply_template, answers_since)
    values ('${other}', 5, 'auto', 'Dziękujemy', now() - interval '1 day')`)
  for (const credentials_id of [other, connection])
    await google.ask(google.owner, 'google-reviews-sync', { action: 'sync', credentials_id, full_sync: true })
  // Broken only after the sync, so the entry is already queued and the trouble starts while
  // sending.
  broken.reviews[0]!.createTime = 'no moment'
  // Both are overdue, the broken one by an hour more, so in order of time its failure comes before
  // the good reply. The join is there because the connection is known from the review.
  await google.run(`update google_review_auto_reply_queue entry set scheduled_at =
    now() - case when credentials_id = '${other}' then interval '2 hours' else '1 hour' end
    from google_reviews review where review.id = review_id`)
  await send()
  expect([broken.reviews[0]!.reviewReply, reply()]).toEqual([undefined, 'Dziękujemy Gość'])
})

it('knows who had clocked in, or who was planned until the hours of that day are entered', async () => {
  const { house, owner } = google
  const onShift = async (moment: string) =>
    (
      await google.run<{ who: { id: string }[] }>(`select access.on_shift('${house.branch}', '${moment}') as who`)
    )[0]!.who.map(({ id }) => id)
  // Hides the outer place: here it is the start of a SQL row, shared by the inserts below.
  const place = `'${house.organization}', '${house.branch}', '${owner.uid}'`
  // The first shift ends before it starts on the clock, so it runs past midnight: half past
  // midnight on the 7th still belongs to it, half past two doesn't.
  await google.run(`insert into schedules (organization_id, branch_id, user_id, date, start_time, end_time)
    values (${place}, '2026-03-06', '18:00', '02:00'), (${place}, '2026-03-08', '12:00', '20:00')`)
  expect(await onShift('2026-03-07T00:30:00+01:00')).toEqual([owner.uid])
  expect(await onShift('2026-03-07T02:30:00+01:00')).toEqual([])
  // Once hours are entered for the 6th they replace its plan: 22:00 lies within them, while 00:30
  // is planned but no longer worked. The 8th has no hours yet, so its plan still counts.
  await google.run(`insert into timesheets (organization_id, branch_id, user_id, clock_in, clock_out)
    values (${place}, '2026-03-06 19:00', '2026-03-06 23:00')`)
  expect(await onShift('2026-03-06T22:00:00+01:00')).toEqual([owner.uid])
  expect(await onShift('2026-03-07T00:30:00+01:00')).toEqual([])
  expect(await onShift('2026-03-08T13:00:00+01:00')).toEqual([owner.uid])
})
