import { signAccessToken } from '#backend/auth/tokens'
import type { Backend } from '#backend/backend'
import { service } from '#backend/database/database'
import { functionRoutes } from '#backend/functions/routes'
import { testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'
import { consentCode } from './standIn/consent'
import { playGoogle } from './standIn/sampleWorld'
import { makeStandIn } from './standIn/standIn'
import { makeWorld, type PlayedLocation, type PlayedReview } from './standIn/world'

export type Person = Awaited<ReturnType<typeof makePerson>>

const day = 86_400_000

/** A guest's review of so many days ago. */
export const playedReview = (reviewId: string, daysAgo: number, more: Partial<PlayedReview> = {}): PlayedReview => {
  // Both times come from this one instant, so a review looks unchanged since it was written.
  // `more` is spread last and can override either, for example `updateTime` alone for a review
  // edited later.
  const at = new Date(Date.now() - daysAgo * day).toISOString()
  return {
    reviewId,
    reviewer: { displayName: `Gość ${reviewId}` },
    starRating: 'FIVE',
    createTime: at,
    updateTime: at,
    ...more,
  }
}

/**
 * The number goes into the name, the title and the place id, so 1 gives "locations/1", "Lokal 1"
 * and "place-1". Use different numbers within one world, as the account is the same for all.
 */
export const playedLocation = (number: number, reviews: PlayedReview[] = []): PlayedLocation => ({
  name: `locations/${number}`,
  account: 'accounts/1',
  isVerified: true,
  reviews,
  information: { title: `Lokal ${number}`, metadata: { placeId: `place-${number}` } },
})

/** A restaurant, its owner and a Google of their own. */
export async function makeGoogleHouse(locations: PlayedLocation[]) {
  const database = await testDatabase()
  const settings = { publicUrl: 'http://localhost:4700', secret: 'of this test', get: () => null }
  // The cast hides that only these three members exist. Code under test that reaches for another
  // member of the backend finds undefined.
  const backend = { database, settings, log: () => {} } as unknown as Backend
  const standIn = makeStandIn(makeWorld({ locations }))
  playGoogle(backend, standIn)
  const house: House = await makeHouse(database)
  const owner = await makePerson(database, house, 'admin')
  const run = <Row = Record<string, unknown>>(sql: string, values?: never[]) => database.run<Row>(service, sql, values)
  // the stand-in plays for companies that have met it before
  const [{ id: elsewhere }] = (await run<{ id: string }>(
    `insert into branches (organization_id, name) values ('${house.organization}', 'Na próbę') returning id`,
  )) as [{ id: string }]
  // This row is inactive and sits on a second branch, so jobs that pick active connections pass
  // over it and `house.branch` starts without one.
  await run(`insert into google_reviews_credentials (organization_id, branch_id, is_sample, is_active, connection_status)
    values ('${house.organization}', '${elsewhere}', true, false, 'disconnected')`)

  // With null as the person no authorization header is sent, which is how a request without a
  // login is played.
  async function ask(person: Person | null, name: string, body: object) {
    const token = person && (await signAccessToken(backend, person.uid, person.sid, 60))
    const answer = await functionRoutes(backend).request(`/${name}`, {
      method: 'POST',
      headers: token ? { authorization: `Bearer ${token}` } : {},
      body: JSON.stringify(body),
    })
    // Only the part before the first semicolon is kept, since a browser sends back the name and
    // value without the attributes. Without a cookie this is an empty string.
    return {
      status: answer.status,
      body: (await answer.json()) as Record<string, unknown>,
      cookie: answer.headers.get('set-cookie')?.split(';')[0] ?? '',
    }
  }

  /** Goes to Google and back, and says what the page that opened the window is told. */
  async function consent(person = owner, cookie?: string) {
    const begun = await ask(person, 'google-reviews-oauth', {
      action: 'get_authorize_url',
      branch_id: house.branch,
      org_id: house.organization,
    })
    // A refused start ends here, its status as text, so that the result stays a record of strings
    // like the one below.
    if (begun.status !== 200) return { status: String(begun.status) }
    const asked = new URL(begun.body.url as string).searchParams
    const code = consentCode(asked, 'owner')
    // The state goes back exactly as the authorize address carried it. A cookie passed in replaces
    // the one just set, which lets a test return in a browser other than the one that began.
    const back = await functionRoutes(backend).request(
      `/google-reviews-return?${new URLSearchParams({ code, state: asked.get('state')! })}`,
      { headers: { cookie: cookie ?? begun.cookie } },
    )
    // The redirect is not followed: the query of its Location header is the result. An answer
    // without that header makes this throw.
    return Object.fromEntries(new URL(back.headers.get('location')!).searchParams) as Record<string, string>
  }

  return { database, backend, house, owner, run, ask, consent, world: standIn.world }
}
