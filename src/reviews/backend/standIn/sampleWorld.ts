import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { makeOpinions, sampleAccount, samplePlaces } from './opinions'
import { makeListing, sampleInformation } from './sampleListing'
import { makeStandIn, type StandIn } from './standIn'
import { makeWorld, type PlayedReview } from './world'

const played = new WeakMap<Backend, Promise<StandIn>>()

/** Lets a test say what Google knows. */
export const playGoogle = (backend: Backend, standIn: StandIn) => played.set(backend, Promise.resolve(standIn))

/** What the sample restaurant was told of its reviews before this start. */
const known = (backend: Backend, location: string) =>
  asService(backend)<PlayedReview>(
    `select google_review_id as "reviewId", jsonb_build_object('displayName', reviewer_name) as reviewer,
       ('{ONE,TWO,THREE,FOUR,FIVE}'::text[])[star_rating] as "starRating", review_text as comment,
       to_json(review_created_at) as "createTime", to_json(review_created_at) as "updateTime",
       case when has_reply then jsonb_build_object('comment', reply_text, 'updateTime', reply_sent_at) end as "reviewReply"
     from google_reviews join google_reviews_credentials place on place.id = credentials_id
     where is_sample and google_location_id = $1`,
    [location],
  )

async function open(backend: Backend): Promise<StandIn> {
  backend.log('warning', 'Google is a stand-in for the sample restaurant: its replies stay on this server')
  const world = makeWorld({ accounts: [sampleAccount] })
  for (const { name, information } of samplePlaces) {
    const reviews = await known(backend, name)
    // The place's own title and address come last and win over the shared information. They are
    // cloned because `samplePlaces` is one constant for the whole process, and a nested change
    // would otherwise show up in the next world.
    world.locations.push({
      name,
      account: sampleAccount.name,
      isVerified: true,
      ...makeListing(name, sampleAccount.name),
      information: { ...sampleInformation(), ...structuredClone(information) },
      reviews: reviews.length > 0 ? reviews : makeOpinions(name),
    })
  }
  return makeStandIn(world)
}

/** Google as the sample restaurant knows it. */
export function standInOf(backend: Backend): Promise<StandIn> {
  const standIn = played.get(backend) ?? open(backend)
  // The promise is stored before it settles, so calls that arrive while the world is still being
  // made share it instead of opening a second one.
  played.set(backend, standIn)
  return standIn
}
