/*
 * Reads, creates, changes and deletes the posts of a listing, and keeps a copy of them in the
 * database. Google holds the posts that count: each change goes there first, and then the whole
 * list is read again and handed to the database. A failure of that last reading is only logged, so
 * it does not make a finished change look failed.
 */
import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import type { GoogleDate, PostData, PostTopic } from '../../profile/listing'
import { askGoogle, entryIn } from '../google/google'
import { allPages, type Page } from '../google/pages'
import type { Listing } from '../google/reviews'

/**
 * A post as Google gives it. Nearly everything may be missing, and the open index in `schedule`
 * lets the hours through without naming them.
 */
export interface GivenPost {
  name: string
  topicType?: PostTopic
  summary?: string
  callToAction?: { actionType?: string; url?: string }
  media?: { googleUrl?: string; sourceUrl?: string }[]
  event?: { title?: string; schedule?: { startDate?: GoogleDate; endDate?: GoogleDate; [time: string]: unknown } }
  offer?: PostData['offer']
  state?: string
  createTime?: string
}

/**
 * Pads to two digits so that the text reads as an ISO date: year 2026, month 5, day 8 gives
 * '2026-05-08'. Without a date it is null.
 */
const asDay = (date?: GoogleDate) =>
  date ? [date.year, date.month, date.day].map((part) => String(part).padStart(2, '0')).join('-') : null

/**
 * Flattens a post into the columns kept here, with null for whatever is missing. Of several photos
 * only the first is kept, by Google's own address if it has one and by its source otherwise.
 */
export const readPost = ({ callToAction, media, event, offer, ...post }: GivenPost) => ({
  google_post_name: post.name,
  topic_type: post.topicType ?? 'STANDARD',
  summary: post.summary ?? null,
  call_to_action_type: callToAction?.actionType ?? null,
  call_to_action_url: callToAction?.url ?? null,
  media_source_url: media?.[0]?.googleUrl ?? media?.[0]?.sourceUrl ?? null,
  event_title: event?.title ?? null,
  event_start_date: asDay(event?.schedule?.startDate),
  event_end_date: asDay(event?.schedule?.endDate),
  offer_coupon: offer?.couponCode ?? null,
  offer_redeem_online_url: offer?.redeemOnlineUrl ?? null,
  offer_terms: offer?.termsConditions ?? null,
  state: post.state ?? null,
  create_time: post.createTime ?? null,
})

const postsAt = ({ google_account_id, google_location_id }: Listing) =>
  `/${google_account_id}/${google_location_id}/localPosts`

const postsOf = (backend: Backend, listing: Listing): Promise<GivenPost[]> =>
  allPages(
    (pageToken) =>
      askGoogle<Page & { localPosts?: GivenPost[] }>(backend, listing, {
        at: 'listing',
        path: postsAt(listing),
        query: { pageSize: '100', pageToken },
      }),
    ({ localPosts }) => localPosts,
  )

/** Makes the posts kept here those that stand at Google. */
export async function readPosts(backend: Backend, listing: Listing): Promise<void> {
  const posts = await postsOf(backend, listing)
  // The full list goes in one call, so the database can also drop posts that no longer stand at
  // Google.
  await asService(backend)('select access.keep_google_posts($1, $2)', [listing.id, JSON.stringify(posts.map(readPost))])
}

/** What was changed is changed, even if the list cannot be read again at once. */
const readAgain = (backend: Backend, listing: Listing) =>
  readPosts(backend, listing).catch((error: Error) =>
    backend.log('warning', `The posts of a listing cannot be read again: ${error.message}`),
  )

const sentAgainWithinMs = 10 * 60_000

/** Whose answer was lost on the way sends the same post again: it stands there once. */
export async function createPost(backend: Backend, listing: Listing, body: PostData): Promise<void> {
  const known = await postsOf(backend, listing)
  // Same topic, same summary apart from spaces around it, and less than ten minutes old. Without a
  // creation time the age is NaN, the comparison is false, and the post does not count as already
  // sent.
  const isThere = known.some(
    ({ topicType, summary, createTime }) =>
      topicType === body.topicType &&
      summary?.trim() === body.summary?.trim() &&
      Date.now() - Date.parse(createTime ?? '') < sentAgainWithinMs,
  )
  // When the post is already there, the call still succeeds and goes on to refresh the copy, so
  // whoever repeats it sees the result the lost answer would have given.
  if (!isThere) await askGoogle(backend, listing, { at: 'listing', method: 'POST', path: postsAt(listing), body })
  await readAgain(backend, listing)
}

/** Changes the named parts of a post. Of these, hours of an event and further photos stay, which no form shows. */
export async function changePost(
  backend: Backend,
  listing: Listing,
  name: string,
  data: PostData,
  changed: readonly (keyof PostData)[],
): Promise<void> {
  const path = entryIn(postsAt(listing), name)
  if (changed.length > 0) {
    // The post as it stands is needed because a named part is replaced whole: what is not sent
    // back with it would be lost.
    const now = await askGoogle<GivenPost>(backend, listing, { at: 'listing', path })
    const { event, media } = data
    // The given event wins over the old one, but old hours survive: with 7 May at 19:00 standing
    // and only 8 May given, 8 May at 19:00 is sent. Given media replace just the first photo, so
    // [a] over [x, y, z] becomes [a, y, z].
    const merged = {
      ...data,
      ...(event && { event: { ...now.event, ...event, schedule: { ...withoutDays(now), ...event.schedule } } }),
      ...(media && { media: [...media, ...(now.media ?? []).slice(1)] }),
    }
    // Mask and body are both built from `changed`, so a part that is in `data` but not named there
    // is not sent.
    await askGoogle(backend, listing, {
      at: 'listing',
      method: 'PATCH',
      path,
      query: { updateMask: changed.join() },
      body: Object.fromEntries(changed.map((part) => [part, merged[part]])),
    })
  }
  await readAgain(backend, listing)
}

/**
 * The old days are taken out before merging. Otherwise an end date that the caller left out would
 * come back from the old schedule.
 */
function withoutDays({ event }: GivenPost) {
  const { startDate: _, endDate: __, ...times } = event?.schedule ?? {}
  return times
}

export async function deletePost(backend: Backend, listing: Listing, name: string): Promise<void> {
  await askGoogle(backend, listing, { at: 'listing', method: 'DELETE', path: entryIn(postsAt(listing), name) })
  await readAgain(backend, listing)
}
