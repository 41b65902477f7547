/*
 * Copies a listing's reviews from Google in passes of a limited number of pages, and tells the
 * caller through Pass whether to come again. read picks the way: it goes on with a full reading
 * that is under way, tries the short readNew where a full one was completed before, and otherwise
 * begins a full one. The place reached lies in google_reviews_tokens, so a later call can go on
 * from it. A way that reaches its end calls finish, which records the time and prepares replies.
 */
import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { type Connected, listingOf } from '../connection/connection'
import { GoogleFailure } from '../google/failure'
import { type Listing, oneReview, reviewPage } from '../google/reviews'
import { prepareReplies } from '../replies/prepare'
import { keepReviews } from './keepReviews'

const pagesAtOnce = 10

export interface Pass {
  /**
   * Adds up what keepReviews returned in this pass alone; the caller sums the passes.
   */
  synced: number
  complete: boolean
}

interface Progress {
  /**
   * Set only while a full reading is under way; next_page null then means its first page.
   */
  reading_since: string | null
  next_page: string | null
  last_sync_at: string | null
  all_read_at: string | null
}

/** What all pages left out was deleted, unless a page moved while it was turned: each is asked for once more. */
async function dropDeleted(backend: Backend, listing: Listing, since: string): Promise<void> {
  const run = asService(backend)
  const missing = await run<{ id: string; google_review_id: string }>(
    'select id, google_review_id from google_reviews where credentials_id = $1 and seen_at < $2',
    [listing.id, since],
  )
  for (const { id, google_review_id } of missing)
    try {
      // Only 'gone' deletes the row; a review that is still there is kept again. Another failure
      // stops the loop before reading_since is cleared, so unless readReviews clears it, the next
      // pass turns the last page again and comes back here.
      await keepReviews(run, listing.id, [await oneReview(backend, listing, google_review_id)])
    } catch (error) {
      if (!(error instanceof GoogleFailure && error.reason === 'gone')) throw error
      await run('delete from google_reviews where id = $1', [id])
    }
}

async function finish(backend: Backend, listing: Listing, readAt: string, total: number | null): Promise<void> {
  // readAt is when the reading began, not when it ended, so that a review changed in between is
  // still new to the next readNew. A null total leaves the old count.
  await asService(backend)(
    `update google_reviews_credentials set last_sync_at = $2, last_sync_error = null, connection_status = 'active',
       google_place_reviews_count = coalesce($3, google_place_reviews_count)
     where id = $1 and is_active`,
    [listing.id, readAt, total],
  )
  await prepareReplies(asService(backend), listing.id)
}

/** Reads on where the last pass ended, until the last page is turned. */
async function readAll(backend: Backend, listing: Listing, { reading_since, next_page }: Progress): Promise<Pass> {
  const run = asService(backend)
  const since = reading_since!
  let page = next_page
  let synced = 0
  for (let turned = 0; turned < pagesAtOnce; turned++) {
    const { reviews, next, total } = await reviewPage(backend, listing, page)
    // Kept before next_page is saved: a pass that breaks off here repeats a page instead of
    // skipping one.
    synced += await keepReviews(run, listing.id, reviews)
    page = next
    if (!next) {
      await dropDeleted(backend, listing, since)
      await run(
        `update google_reviews_tokens set reading_since = null, next_page = null, all_read_at = now()
         where credentials_id = $1`,
        [listing.id],
      )
      await finish(backend, listing, since, total ?? 0)
      return { synced, complete: true }
    }
    // The condition on reading_since keeps this pass from writing its page into a reading that was
    // ended or begun anew elsewhere.
    const [going] = await run(
      `update google_reviews_tokens set next_page = $3 where credentials_id = $1 and reading_since = $2
       returning credentials_id`,
      [listing.id, since, next],
    )
    // somebody else has turned the last page
    if (!going) return { synced, complete: true }
  }
  return { synced, complete: false }
}

const overlapMs = 3_600_000

/** Reads what guests wrote or changed since the last time; nothing when that is more than a few pages. */
async function readNew(backend: Backend, listing: Listing, lastRead: string): Promise<Pass | null> {
  const run = asService(backend)
  const readAt = new Date().toISOString()
  // Last read at 12:00, it takes changes from 11:00 on; what is read twice goes through
  // keepReviews again.
  const until = new Date(new Date(lastRead).getTime() - overlapMs)
  let page: string | null = null
  let synced = 0
  for (let turned = 0; turned < pagesAtOnce; turned++) {
    const { reviews, next, total } = await reviewPage(backend, listing, page)
    const changed = reviews.filter(({ updated_at }) => new Date(updated_at) >= until)
    // the first page also tells what was answered at Google
    synced += await keepReviews(run, listing.id, page === null ? reviews : changed)
    // One review older than until ends the reading, which counts on pages that come with the
    // latest change first.
    if (!next || changed.length < reviews.length) {
      await finish(backend, listing, readAt, total)
      return { synced, complete: true }
    }
    page = next
  }
  // Ten pages were not enough. What they brought stays kept, and read begins a full reading
  // instead.
  return null
}

async function read(backend: Backend, listing: Listing, all: boolean): Promise<Pass> {
  const run = asService(backend)
  const [progress] = await run<Progress>(
    `select reading_since, next_page, all_read_at, last_sync_at from google_reviews_tokens
     join google_reviews_credentials connection on connection.id = credentials_id where credentials_id = $1`,
    [listing.id],
  )
  const { reading_since, all_read_at, last_sync_at } = progress!
  // Comes before the look at all, so that repeated calls with all set go on with the reading
  // instead of starting it over.
  if (reading_since) return readAll(backend, listing, progress!)
  if (!all && all_read_at && last_sync_at) {
    const pass = await readNew(backend, listing, last_sync_at)
    if (pass) return pass
  }
  // The database's now() becomes the bound for seen_at in dropDeleted and, at the end,
  // last_sync_at.
  const [begun] = await run<Progress>(
    `update google_reviews_tokens set reading_since = now(), next_page = null where credentials_id = $1
     returning reading_since, next_page, all_read_at, null as last_sync_at`,
    [listing.id],
  )
  return readAll(backend, listing, begun!)
}

/** Brings a part of a place's reviews here. Passes follow each other until one says that all is complete. */
export async function readReviews(backend: Backend, connection: Connected, all: boolean): Promise<Pass> {
  const listing = listingOf(connection)
  try {
    return await read(backend, listing, all)
  } catch (error) {
    const failure = error instanceof GoogleFailure ? error : null
    // These two also clear the saved place, so the next reading starts from the first page. After
    // other failures, such as a used-up quota, the place stays and the next call goes on from it.
    const isRefused = failure?.reason === 'refused' || failure?.reason === 'gone'
    // Only 'active' turns into 'error'; a status that already says something else is left as it
    // is.
    await asService(backend)(
      `with anew as (
         update google_reviews_tokens set reading_since = null, next_page = null where credentials_id = $1 and $3
       )
       update google_reviews_credentials set last_sync_error = $2,
         connection_status = case when $3 and connection_status = 'active' then 'error' else connection_status end
       where id = $1 and is_active`,
      [connection.id, failure?.message ?? 'Synchronizacja nie powiodła się', isRefused],
    )
    throw error
  }
}
