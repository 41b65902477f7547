/*
 * Reads the Google reviews of the day and derives from them what the widget shows.
 * readReviewsToday keeps two cases apart: an empty list is a day without reviews, null an
 * organisation with no active connection. The other functions work on the rows in memory and leave
 * the list they are given unchanged.
 */
import { backendClient } from '@/core/client/backendClient'
import { getPolishToday, momentsOf } from '@/core/dates'
import { groupBy } from '@/core/groupBy'
import { fetchAllPages, fetchData } from '@/core/queries'

/**
 * Tells the schema what the shift_employees column holds, so that id and name can be read below.
 * It is a type only and checks nothing at run time.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    'google_reviews.shift_employees': { id: string; name: string }[]
  }
}

/** What guests have written on Google since midnight, the newest first; null while no branch is connected to it. */
export async function readReviewsToday(organizationId: string) {
  const places = backendClient.from('google_reviews_credentials').select(['id']).eq('organization_id', organizationId)
  // Both reads start together, and the reviews are dropped if nothing is connected. One active row
  // is enough to know, hence the limit of 1.
  const [connected, reviews] = await Promise.all([
    fetchData(places.eq('is_active', true).limit(1)),
    readSinceMidnight(organizationId),
  ])
  return connected.length > 0 ? reviews : null
}

function readSinceMidnight(organizationId: string) {
  const today = getPolishToday()
  const { start } = momentsOf(today, today)
  // The id settles the order of reviews written at the same moment. Without it a review could turn
  // up on two pages, or on none.
  return fetchAllPages((from, to) =>
    backendClient
      .from('google_reviews')
      .select([
        'id',
        'star_rating',
        'reviewer_name',
        'review_text',
        'review_created_at',
        'shift_employees',
        { google_reviews_credentials: ['google_place_name', { branches: ['name'] }] },
      ])
      .eq('organization_id', organizationId)
      .gte('review_created_at', start)
      .order('review_created_at', 'desc')
      .order('id')
      .range(from, to),
  )
}
export type TodaysReview = Awaited<ReturnType<typeof readSinceMidnight>>[number]

type Rated = Pick<TodaysReview, 'star_rating'>

/**
 * Ratings of 5 and 4 give 4.5. An empty list would give 0 / 0, which is NaN, so callers pass at
 * least one review.
 */
export const meanOf = (reviews: readonly Rated[]): number =>
  reviews.reduce((sum, { star_rating }) => sum + star_rating, 0) / reviews.length

/** Those that came while somebody was on shift. */
export const reviewsOf = (reviews: readonly TodaysReview[], userId: string | undefined) =>
  reviews.filter(({ shift_employees }) => shift_employees.some(({ id }) => id === userId))

/** The place whose guest wrote last comes first; in each, who was on shift for the most reviews. */
export const byLocation = (reviews: readonly TodaysReview[], unknown: string) =>
  [
    ...groupBy(reviews, ({ google_reviews_credentials: place }) => {
      // With || an empty name falls through like a missing one: first the branch, then the place
      // name, then the given word. Reviews whose names come out the same share a group.
      return place?.branches?.name || place?.google_place_name || unknown
    }),
  ].map(([location, its]) => {
    // Keyed by id, so that two people of the same name stay apart.
    const people = new Map<string, { id: string; name: string; reviews: TodaysReview[] }>()
    for (const review of its)
      for (const { id, name } of review.shift_employees) {
        const known = people.get(id) ?? { id, name, reviews: [] }
        people.set(id, known)
        // Somebody listed twice on one review still gets it once.
        if (!known.reviews.includes(review)) known.reviews.push(review)
      }
    // The sort is stable, so people with equally many reviews stay in the order in which they were
    // met.
    return {
      location,
      reviews: its,
      people: [...people.values()].toSorted((one, other) => other.reviews.length - one.reviews.length),
    }
  })
