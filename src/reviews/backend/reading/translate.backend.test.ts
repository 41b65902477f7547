/*
 * Asks for the translation of one review twice: first with no language model set, then with
 * settings and fetch replaced by played ones. The review is synced beforehand, since the test
 * takes its id from the database.
 */
import { afterAll, afterEach, beforeAll, expect, it, vi } from 'vitest'
import { makeGoogleHouse, playedLocation, playedReview } from '../google.fixture'

let google: Awaited<ReturnType<typeof makeGoogleHouse>>
beforeAll(async () => {
  google = await makeGoogleHouse([playedLocation(1, [playedReview('r', 1, { comment: 'Lovely place' })])])
  const { credentials_id } = await google.consent()
  await google.ask(google.owner, 'google-reviews-sync', { action: 'sync', credentials_id })
})
afterAll(() => google?.database.close())
afterEach(() => vi.unstubAllGlobals())

it("translates by the assistant's language model, and says so where there is none", async () => {
  const [{ id: review_id }] = (await google.run('select id from google_reviews')) as [{ id: string }]
  const translate = () =>
    google.ask(google.owner, 'google-reviews-sync', { action: 'translate', review_id, target_language: 'pl' })
  // Has to come before the settings are replaced below.
  expect((await translate()).body.error).toBe('Tłumaczenie nie jest włączone na tym serwerze')

  // Every setting whose name starts with ASSISTANT gets the same address, all others null.
  google.backend.settings.get = (name) => (name.startsWith('ASSISTANT') ? 'https://model.example' : null)
  vi.stubGlobal('fetch', async () => Response.json({ choices: [{ message: { content: 'Urocze miejsce' } }] }))
  expect((await translate()).status).toBe(200)
  // review_language was found at the sync, where "place" in the comment matched the English words;
  // translating leaves it alone.
  expect(await google.run('select translated_text, translated_to, review_language from google_reviews')).toEqual([
    { translated_text: 'Urocze miejsce', translated_to: 'pl', review_language: 'en' },
  ])
})
