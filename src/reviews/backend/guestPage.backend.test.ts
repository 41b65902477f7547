/*
 * Tests the guest's review form through the data routes on a test database: its addresses, its
 * link to Google, the answers it keeps and how many it accepts. `clientOf` makes a client for a
 * person or, with null, for a guest. The house, connection and form from `beforeAll` are shared,
 * and the tests depend on their order: the last one uses the slug that the first one leaves
 * behind.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { signAccessToken } from '#backend/auth/tokens'
import { dataRoutes } from '#backend/data/routes'
import { refusalOf } from '#backend/refusal'
import { makeHouse, makePerson } from '#backend/testing/people'
import { createData } from '@/core/client/data'
import { googleReviewAddress } from '../guestPage/googlePage'
import { makeGoogleHouse, type Person, playedLocation } from './google.fixture'
import clearAnswers from './jobs/clear-guest-answers'

let google: Awaited<ReturnType<typeof makeGoogleHouse>>
let connection: string
let address: string
let owner: ReturnType<typeof clientOf>
let guest: ReturnType<typeof clientOf>

const clientOf = (person: Person | null) => {
  const routes = dataRoutes(google.backend).onError((error) => refusalOf(error)!.toResponse())
  return createData({
    url: 'http://backend',
    key: 'key',
    // Calls the routes in process, with no network between. They are mounted without the prefix
    // that the client puts before each path, so it is cut off here.
    fetch: async (at, init) => routes.request((at as string).replace('http://backend/data/v1', ''), init),
    accessToken: async () => person && (await signAccessToken(google.backend, person.uid, person.sid, 600)),
  })
}

beforeAll(async () => {
  google = await makeGoogleHouse([playedLocation(1)])
  connection = (await google.consent()).credentials_id!
  owner = clientOf(google.owner)
  guest = clientOf(null)
  const { data, error } = await owner
    .from('review_collection_forms')
    .insert({ branch_id: google.house.branch, google_credentials_id: connection })
    .select(['token'])
  expect(error).toBeNull()
  address = data![0]!.token
})
afterAll(() => google?.database.close())

const change = (values: object) =>
  owner.from('review_collection_forms').update(values).eq('branch_id', google.house.branch)
/**
 * Gives undefined when no form opens at the address, and also when the call fails, as the error is
 * dropped.
 */
const open = async (at: string) =>
  (await guest.call('get_review_form_for_collection', { p_token_or_slug: at })).data?.[0]
const answers = () =>
  google.run<{ id: string; rating: number | null; feedback_text: string | null; is_read: boolean }>(
    'select * from review_collection_responses order by created_at',
  )

it('opens by every address that it was ever printed with, and by nobody else’s', async () => {
  // Two changes in a row turn "piec" into a former slug, which has to keep working because it may
  // be in print. The last address in the loop shows that capitals make no difference.
  await change({ slug: 'piec' })
  await change({ slug: 'piec-na-lipowej' })
  for (const at of [address, 'piec', 'piec-na-lipowej', 'Piec-na-Lipowej'])
    expect(await open(at)).toMatchObject({ branch_name: 'Pizzeria', template_id: 'classic' })

  // Another house may take neither the current slug nor the former one. 23505 is the code
  // PostgreSQL gives for a broken unique constraint.
  const other = await makeHouse(google.database, 'Inna')
  const stranger = clientOf(await makePerson(google.database, other, 'admin'))
  for (const slug of ['piec', 'piec-na-lipowej']) {
    const { error } = await stranger.from('review_collection_forms').insert({ branch_id: other.branch, slug })
    expect(error?.code).toBe('23505')
  }
  // A house may return to a former slug of its own, and the one it leaves then goes on working
  // too.
  await change({ slug: 'piec' })
  expect(await open('piec-na-lipowej')).toBeDefined()

  // An inactive form neither opens nor accepts an answer. It is switched on again at the end
  // because the following tests need it.
  await change({ is_active: false })
  expect(await open('piec')).toBeUndefined()
  expect((await guest.call('submit_review_response', { p_token_or_slug: 'piec' })).error).not.toBeNull()
  await change({ is_active: true })
})

it('leads to Google with an expired consent, without one, and after a new one', async () => {
  const leadsTo = async () => googleReviewAddress((await open(address))!)
  const known = await leadsTo()
  expect(known).toContain('google')
  // Sets by hand the status that `askGoogle` writes when a consent is lost. The guest's link has
  // to outlive this and the disconnection below.
  await google.run(`update google_reviews_credentials set connection_status = 'token_error' where id = '${connection}'`)
  expect(await leadsTo()).toBe(known)
  await google.ask(google.owner, 'google-reviews-oauth', { action: 'disconnect', credentials_id: connection })
  expect(await leadsTo()).toBe(known)
  await google.consent()
  expect(await leadsTo()).toBe(known)
})

it('keeps an answer once, however often the network sends it, and clears it away when it is old and read', async () => {
  // All sendings carry this one id, which is how a repeat is told from a second answer.
  const id = randomUUID()
  const say = (p_feedback: string, p_rating: number | null = null) =>
    guest.call('submit_review_response', { p_token_or_slug: address, p_answer_id: id, p_rating, p_feedback })
  // Two at the same moment test the race between identical sendings. The third, with a longer
  // text, has to replace the first text and not add a row.
  await Promise.all([say('Zimna zupa'), say('Zimna zupa')])
  await say('Zimna zupa i ciepłe piwo')
  expect(await answers()).toMatchObject([
    { id, rating: null, feedback_text: 'Zimna zupa i ciepłe piwo', is_read: false },
  ])
  // Six stars are out of range and have to be refused, even under an id that is already known.
  expect((await say('?', 6)).error).not.toBeNull()

  const clear = () => clearAnswers.work({ backend: google.backend, run: google.run as never, due: new Date() })
  // At 31 days the answer is past the limit of 30, yet it has to survive the first clearing
  // because nobody has read it. Once the owner marks it as read, the second clearing removes it.
  await google.run(`update review_collection_responses set created_at = now() - interval '31 days'`)
  await clear()
  expect(await answers()).toHaveLength(1)
  await owner.from('review_collection_responses').update({ is_read: true }).eq('id', id)
  await clear()
  expect(await answers()).toEqual([])
})

it('hears a full restaurant in one network, and not one person’s thousand', async () => {
  // These carry no answer id, so each counts as an answer of its own. Refusals come back as
  // `error` values, so `Promise.all` still delivers all thousand results.
  const sent = await Promise.all(
    Array.from({ length: 1000 }, () => guest.call('submit_review_response', { p_token_or_slug: 'piec', p_rating: 1 })),
  )
  const heard = sent.filter(({ error }) => !error).length
  // The bounds are loose on purpose: more than 200 for a full house, fewer than 400 for one
  // sender, with no exact limit fixed here.
  expect(heard).toBeGreaterThan(200)
  expect(heard).toBeLessThan(400)
})
