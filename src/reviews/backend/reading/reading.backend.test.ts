/*
 * Plays the life of one connection against a made-up Google: connecting, reading, failing,
 * disconnecting and connecting again. The tests run in order and share state: the first sets
 * connection, which the others send, and the counts build on the reviews that earlier tests added
 * to place or took from it. sync repeats the request until a pass is complete, while count and
 * state look straight into the database.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { makePerson } from '#backend/testing/people'
import { makeGoogleHouse, playedLocation, playedReview } from '../google.fixture'

let google: Awaited<ReturnType<typeof makeGoogleHouse>>
let connection: string
const place = playedLocation(
  1,
  Array.from({ length: 3000 }, (_, index) => playedReview(`r${index}`, 1 + index / 4)),
)

beforeAll(async () => {
  google = await makeGoogleHouse([place])
})
afterAll(() => google?.database.close())

/** Passes follow each other as the page asks for them. */
async function sync(more = {}) {
  let total = 0
  for (let pass = 1; ; pass++) {
    const { status, body } = await google.ask(google.owner, 'google-reviews-sync', {
      action: 'sync',
      credentials_id: connection,
      ...more,
    })
    // A failed pass ends the loop, and the total so far is not returned.
    if (status !== 200) return { status, error: body.error }
    total += body.synced as number
    if (body.complete !== false) return { total, passes: pass }
  }
}
const count = async (condition = 'true') =>
  (await google.run<{ count: number }>(`select count(*)::integer from google_reviews where ${condition}`))[0]!.count
const state = async () =>
  (await google.run(`select connection_status, last_sync_error from google_reviews_credentials where is_active`))[0]

it('connects a branch for who may, by a consent that counts once', async () => {
  const { house, database } = google
  const reader = await makePerson(database, house, { google_reviews: ['can_view'] })
  // The reader keeps the right to view but not the one to settings, so the consent has to end in
  // 403.
  await google.run(
    `update user_permissions set google_reviews_can_access_settings = false where user_id = '${reader.uid}'`,
  )
  expect(await google.consent(reader)).toEqual({ status: '403' })
  // somebody else's browser was sent back
  expect(await google.consent(google.owner, 'other=1')).toHaveProperty('error')
  const outcome = await google.consent()
  expect(outcome).toMatchObject({ success: '1', auto_linked: 'true', needs_location_selection: 'false' })
  connection = outcome.credentials_id!
  expect(await google.run('select google_place_id from google_reviews_credentials where is_active')).toEqual([
    { google_place_id: 'place-1' },
  ])
  const [kept] = await google.run<{ refresh_token: string }>('select * from google_reviews_tokens')
  // The token must not lie in the table as Google gave it.
  expect(kept!.refresh_token).toMatch(/^sealed:/)
})

it('reads 3,000 reviews in passes, then what is new, changed and deleted', async () => {
  // Six passes of ten pages are 60 pages, which fits 50 reviews a page.
  expect(await sync({ full_sync: true })).toEqual({ total: 3000, passes: 6 })
  place.reviews.push(playedReview('new', 0))
  // The new updateTime brings this old review within the reach of readNew.
  Object.assign(place.reviews[1500]!, { comment: 'Jednak świetnie', updateTime: new Date().toISOString() })
  place.reviews.splice(2000, 1)
  // A short reading adds the new review but cannot notice the deleted one: 3000 + 1 = 3001 rows.
  // The full one below misses r2000, asks for it once more and drops it, which leaves 3000.
  expect(await sync()).toMatchObject({ passes: 1 })
  expect(await count()).toBe(3001)
  expect(await count(`review_text = 'Jednak świetnie' and changed_at is not null`)).toBe(1)
  await sync({ full_sync: true })
  expect(await count()).toBe(3000)
})

it('says why Google gives nothing, and goes on when it does again', async () => {
  google.world.quota.requests = 0
  expect(await sync()).toMatchObject({ status: 429 })
  // A used-up quota leaves the connection active, with the reason beside it; the next reading that
  // succeeds clears the reason.
  expect(await state()).toMatchObject({ connection_status: 'active', last_sync_error: expect.any(String) })
  google.world.quota.requests = 100_000
  expect(await sync()).toMatchObject({ passes: 1 })
  expect(await state()).toEqual({ connection_status: 'active', last_sync_error: null })
})

it('has everything back, and nothing twice, once the branch is connected again', async () => {
  google.world.withdrawn.add('owner')
  expect(await sync()).toMatchObject({ status: 409 })
  expect(await state()).toMatchObject({ connection_status: 'token_error' })
  const act = { action: 'disconnect', credentials_id: connection }
  expect((await google.ask(google.owner, 'google-reviews-oauth', act)).status).toBe(200)
  // With the tokens row goes all_read_at as well, so nothing is left for a short reading to build
  // on.
  expect(await google.run('select * from google_reviews_tokens')).toEqual([])

  google.world.withdrawn.clear()
  // The same id comes back, so the reviews read again meet their old rows and the count stays at
  // 3000.
  expect(await google.consent()).toMatchObject({ credentials_id: connection, auto_linked: 'true' })
  await sync({ full_sync: true })
  expect(await count()).toBe(3000)
})

it('leaves the connection to who works in that branch', async () => {
  const { house, database } = google
  const settings = { google_reviews: ['can_view', 'google_reviews_can_access_settings'] }
  const elsewhere = await makePerson(database, house, settings)
  await google.run(
    `update user_permissions set google_reviews_branch_scope = 'assigned' where user_id = '${elsewhere.uid}'`,
  )
  // The right to settings is there, but its scope is assigned branches and none is left. The
  // answer is 404, as for a connection that does not exist.
  await google.run(`delete from employee_branches where user_id = '${elsewhere.uid}'`)
  for (const action of ['list_accounts', 'refresh_metadata', 'disconnect'])
    expect(
      (await google.ask(elsewhere, 'google-reviews-oauth', { action, credentials_id: connection })).status,
      action,
    ).toBe(404)
})
