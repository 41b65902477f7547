/*
 * Checks the rank tracker against a small HTTP server that plays the map search and a test
 * database. The tests share one tracker and its results and build on each other: the first leaves
 * one row, and later ones count from there, so their order matters.
 */
import { randomUUID } from 'node:crypto'
import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { asService } from '#backend/auth/accounts'
import { makePerson } from '#backend/testing/people'
import { makeGoogleHouse, playedLocation } from '../google.fixture'
import check from '../jobs/check-keyword-ranks'
import { keepRank } from './checkRank'

let google: Awaited<ReturnType<typeof makeGoogleHouse>>
let service: Server
let tracker: string
/**
 * Each request that reached the played search, so that a test can look at the query that was
 * really sent.
 */
const asked: URL[] = []
/** What the search answers; null when its quota is used up. */
let places: object[] | null = [
  { name: 'Lokal 1', place_id: 'other' },
  { name: 'Bufala' },
  { name: 'Piec', place_id: 'own' },
]

beforeAll(async () => {
  google = await makeGoogleHouse([playedLocation(1)])
  // Answers 200 only with the right key and while there are places, otherwise 429. The list is
  // wrapped once more because the search answers with one list per query.
  service = createServer((request, response) => {
    asked.push(new URL(request.url!, 'http://localhost'))
    response.statusCode = places && request.headers['x-api-key'] === 'key' ? 200 : 429
    response.end(JSON.stringify({ data: [places] }))
  })
  // Port 0 lets the system pick a free one, which is known only once the server listens; hence the
  // wait before the address is read.
  await new Promise<void>((resolve) => service.listen(0, '127.0.0.1', resolve))
  const url = `http://127.0.0.1:${(service.address() as AddressInfo).port}/search`
  // Points the search at the local server. Any other setting reads as null.
  Object.assign(google.backend.settings, {
    get: (name: string) => ({ MAP_SEARCH_URL: url, MAP_SEARCH_KEY: 'key' })[name] ?? null,
  })
  const { credentials_id } = await google.consent()
  // As a sample the connection would get a played answer and never reach the server. The id 'own'
  // matches the third of the places.
  await google.run(
    `update google_reviews_credentials set is_sample = false, google_place_id = 'own' where id = '${credentials_id}'`,
  )
  const [row] = await google.run<{ id: string }>(
    `insert into keyword_rank_trackers (credentials_id, keyword, location_name)
     values ('${credentials_id}', 'pizza', 'gdańsk') returning id`,
  )
  tracker = row!.id
})
afterAll(async () => {
  service?.close()
  await google?.database.close()
})

const checkNow = (person = google.owner) =>
  google.ask(person, 'google-rank-tracker', { action: 'check_rank', tracker_id: tracker })

it('finds the place by what it is, not by its name, and keeps the result', async () => {
  // The first place has another id and the second has none, so neither matches; the third has
  // index 2 and thus position 3.
  expect(await checkNow()).toMatchObject({ status: 200, body: { found: true, position: 3 } })
  expect(asked[0]!.searchParams.get('query')).toBe('pizza, gdańsk')
  expect(await google.run('select found, position, top3_names from keyword_rank_results')).toEqual([
    { found: true, position: 3, top3_names: ['Lokal 1', 'Bufala', 'Piec'] },
  ])
})

it('says that the quota is used up, and keeps nothing', async () => {
  const before = places
  places = null
  expect(await checkNow()).toMatchObject({ status: 429 })
  places = before
  // The one row is that of the test before; the refused search must not add a row saying 'not
  // found'.
  expect(await google.run('select id from keyword_rank_results')).toHaveLength(1)
})

it('is for who may read the reports', async () => {
  const reader = await makePerson(google.database, google.house, { google_reviews: ['can_view'] })
  // The right to the reports is switched off explicitly, leaving this person only the right to
  // view.
  await google.run(
    `update user_permissions set google_reviews_can_access_reports = false where user_id = '${reader.uid}'`,
  )
  expect(await checkNow(reader)).toMatchObject({ status: 404 })
})

it('looks by itself once a day', async () => {
  const run = asService(google.backend)
  const work = () => check.work({ backend: google.backend, run, due: new Date() })
  const count = async () => (await google.run('select id from keyword_rank_results')).length
  // The result from the first test is only moments old, so nothing is due and the count stays at
  // 1.
  await work()
  expect(await count()).toBe(1)
  // Moved back by a day, the result makes the tracker due. The first run adds a row, and the
  // second finds it fresh, which gives 2 and not 3.
  await google.run(`update keyword_rank_results set checked_at = now() - interval '1 day'`)
  await work()
  await work()
  expect(await count()).toBe(2)
  // Two days would be enough for a daily tracker but not for a weekly one, so the count stays at
  // 2.
  await google.run(`update keyword_rank_results set checked_at = now() - interval '2 days'`)
  await google.run(`update keyword_rank_trackers set check_frequency = 'weekly'`)
  await work()
  expect(await count()).toBe(2)
})

it('keeps nothing of a phrase that was deleted while its search ran', async () => {
  const before = await google.run('select id from keyword_rank_results')
  const place = { google_place_id: 'own', google_cid: null, google_place_name: 'Piec', is_sample: false }
  const found = [{ name: 'Piec', place_id: 'own' }]
  // The random id stands for a tracker that no longer exists: the insert selects from no row and
  // writes nothing, while the caller still gets the position that was found.
  expect(await keepRank(asService(google.backend), randomUUID(), place, found)).toEqual({ found: true, position: 1 })
  expect(await google.run('select id from keyword_rank_results')).toEqual(before)
})
