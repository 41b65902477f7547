import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { refuse } from '#backend/functions/serverFunction'
import { Refusal } from '#backend/refusal'
import { type Connected, connectionById, listingOf } from '../connection/connection'
import { GoogleFailure } from '../google/failure'
import { type Review, reviewColumns, sendReply } from './answer'

const notWaiting = 'Ta odpowiedź nie czeka już na wysłanie'

/** The connection whose review a prepared reply answers. */
export async function connectionOfReply(backend: Backend, id: string): Promise<string> {
  const [found] = await asService(backend)<{ credentials_id: string }>(
    `select credentials_id from google_review_auto_reply_queue entry join google_reviews review on review.id = review_id
     where entry.id = $1`,
    [id],
  )
  return found?.credentials_id ?? refuse(notWaiting, 404)
}

interface Claimed extends Review {
  prepared: string
  status_before: 'pending' | 'approved' | 'failed'
}

/** Takes a reply for sending, which one process does at a time. One that goes by itself may have been stopped meanwhile. */
async function claim(backend: Backend, id: string, byItself: boolean): Promise<Claimed | undefined> {
  const [claimed] = await asService(backend)<Claimed>(
    `with waiting as (
       select id, status from google_review_auto_reply_queue entry
       where id = $1 and status in ('pending', 'approved', 'failed')
         and coalesce(sending_since < now() - interval '2 minutes', true)
         and (not $2 or status = 'approved' or scheduled_at <= now())
         and not exists (select from google_review_auto_reply_queue other where other.review_id = entry.review_id
           and other.id <> entry.id and other.status in ('pending', 'approved'))
       for update
     )
     update google_review_auto_reply_queue entry set status = 'approved', sending_since = now(), error_text = null
     from waiting, google_reviews review where entry.id = waiting.id and review.id = review_id
     returning ${reviewColumns}, entry.reply_text as prepared, waiting.status as status_before`,
    [id, byItself],
  )
  return claimed
}

/** What becomes of a reply that was not sent: Google refuses it, the review needs it no longer, or it waits as before. */
function outcomeOf(error: unknown, before: Claimed['status_before']): [status: string, text: string | null] {
  if (error instanceof GoogleFailure) return error.reason === 'refused' ? ['failed', error.message] : [before, null]
  return error instanceof Refusal ? ['cancelled', error.message] : [before, null]
}

/** Publishes a prepared reply. While Google cannot be reached, a due one waits for ten more minutes. */
export async function sendPrepared(
  backend: Backend,
  connection: Connected,
  id: string,
  { byItself = false } = {},
): Promise<void> {
  const run = asService(backend)
  listingOf(connection)
  const claimed = await claim(backend, id, byItself)
  if (!claimed) return refuse(notWaiting, 409)
  const { prepared, status_before, ...review } = claimed
  const onSent = async () => {
    await run(`update google_review_auto_reply_queue set status = 'sent', sending_since = null where id = $1`, [id])
  }
  try {
    await sendReply(backend, connection, review, prepared, { isPrepared: true, onSent })
  } catch (error) {
    await run(
      // an approved one is taken up again by itself
      `update google_review_auto_reply_queue set status = $2, error_text = $3,
         sending_since = case when $2 = 'approved' then sending_since end,
         scheduled_at = case when scheduled_at < now() then now() + interval '10 minutes' else scheduled_at end
       where id = $1 and status = 'approved'`,
      [id, ...outcomeOf(error, status_before)],
    )
    throw error
  }
}

/** A reply that is never sent. */
export async function dropPrepared(backend: Backend, id: string, status: 'rejected' | 'cancelled'): Promise<void> {
  const [dropped] = await asService(backend)(
    `update google_review_auto_reply_queue set status = $2, sending_since = null
     where id = $1 and status in ('pending', 'approved') and coalesce(sending_since < now() - interval '2 minutes', true)
     returning id`,
    [id, status],
  )
  if (!dropped) refuse(notWaiting, 409)
}

/** As many edits as Google takes of one profile in a minute. */
const editsAMinute = 10

/** Sends the replies whose time has come, and those on whose way a server has stopped. */
export async function sendDue(backend: Backend): Promise<void> {
  const run = asService(backend)
  // nobody expects an answer to go out weeks late, after a long stop: somebody has to approve it
  await run(
    `update google_review_auto_reply_queue set scheduled_at = null
     where status = 'pending' and scheduled_at < now() - interval '7 days'`,
  )
  const due = await run<{ id: string; credentials_id: string }>(
    `select id, credentials_id from (
       select entry.id, credentials_id, scheduled_at,
         row_number() over (partition by credentials_id order by scheduled_at) as place
       from google_review_auto_reply_queue entry
       join google_reviews review on review.id = review_id
       join google_reviews_credentials connection on connection.id = credentials_id
       where connection_status = 'active' and google_location_id is not null and access.is_open(connection.organization_id)
         and (entry.status = 'pending' and scheduled_at <= now()
           or entry.status = 'approved' and sending_since < now() - interval '2 minutes')
     ) due where place <= ${editsAMinute} order by scheduled_at`,
  )
  const paused = new Set<string>()
  for (const { id, credentials_id } of due) {
    if (paused.has(credentials_id)) continue
    try {
      const connection = await connectionById(backend, credentials_id)
      await sendPrepared(backend, connection!, id, { byItself: true })
    } catch (error) {
      const isExpected = error instanceof Refusal
      // the other companies are no worse for it
      if (!isExpected || (error instanceof GoogleFailure && error.reason !== 'refused')) paused.add(credentials_id)
      backend.log(isExpected ? 'info' : 'error', `A prepared reply was not sent: ${(error as Error).message}`)
    }
  }
}
