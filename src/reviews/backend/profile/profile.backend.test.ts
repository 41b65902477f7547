/*
 * Runs the profile actions against a played Google and a test database, from the request down to
 * what is left standing on both sides. One house, one connection and one place are shared by all
 * tests, and each test sets up the parts of the place it looks at. Most checks compare the played
 * place before and after a change, so that a field altered by accident shows up as well.
 */
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest'
import { makePerson } from '#backend/testing/people'
import { makeGoogleHouse, type Person, playedLocation } from '../google.fixture'

/**
 * Filled in `beforeAll`; the connection is the one that the owner's consent creates, and `ask`
 * sends its id with each request.
 */
let google: Awaited<ReturnType<typeof makeGoogleHouse>>
let connection: string
const place = playedLocation(1)
const posts = 'accounts/1/locations/1/localPosts'

beforeAll(async () => {
  google = await makeGoogleHouse([place])
  connection = (await google.consent()).credentials_id!
})
// The optional chaining matters when the setup itself fails: `google` is then undefined, and
// closing it would hide the first error behind a second.
afterAll(() => google?.database.close())
// One test below uses the quota up, so it is filled again before each.
beforeEach(() => {
  google.world.quota.edits = 1000
})

/**
 * Picks the function by the action's name: 'update_location' goes to the profile, 'get_food_menu'
 * to the extras. Passing null as the person asks without anybody signed in, while leaving it out
 * asks as the owner.
 */
const ask = (action: string, more = {}, person: Person | null = google.owner) => {
  const isProfile = /location|hours|categories|post/.test(action)
  const name = isProfile ? 'google-business-profile' : 'google-business-extras'
  return google.ask(person, name, { action, credentials_id: connection, ...more })
}

it('changes the fields that are named, and leaves all others', async () => {
  // The opening date beside the status is there to show that changing the status leaves it alone.
  // The service carries Google's prefixed category, for the check of both conversions.
  Object.assign(place.information, {
    openInfo: { status: 'OPEN', openingDate: { year: 2019 } },
    regularHours: {
      periods: [{ openDay: 'MONDAY', openTime: { hours: 9 }, closeDay: 'MONDAY', closeTime: { hours: 24 } }],
    },
    serviceItems: [{ freeFormServiceItem: { category: 'categories/gcid:bar', label: { displayName: 'Wino' } } }],
  })
  // A change alters the played place itself, so the state before has to be a copy.
  const before = structuredClone(place.information)
  const fields = { title: 'Piec', openInfo: { status: 'CLOSED_TEMPORARILY' } }
  expect((await ask('update_location', { fields })).status).toBe(200)
  expect(place.information).toEqual({
    ...before,
    title: 'Piec',
    openInfo: { status: 'CLOSED_TEMPORARILY', openingDate: { year: 2019 } },
  })
  const { location } = (await ask('get_location')).body as { location: { serviceItems: unknown[] } }
  expect(location.serviceItems).toEqual([
    { freeFormServiceItem: { categoryId: 'gcid:bar', label: { displayName: 'Wino' } } },
  ])
  // What was read is sent back unchanged. The result must equal the original, prefix included, or
  // merely saving a form would alter the services.
  await ask('update_location', { fields: { serviceItems: location.serviceItems } })
  expect(place.information.serviceItems).toEqual(before.serviceItems)

  const day = { year: 2026, month: 12, day: 24 }
  // The same day is start and end, closed as a whole. It has to stand at Google as `closed` and
  // come back as `isClosed`, with the regular hours untouched.
  const specialHours = { specialHourPeriods: [{ startDate: day, endDate: day, isClosed: true }] }
  expect((await ask('update_hours', { specialHours })).status).toBe(200)
  expect(place.information).toMatchObject({
    regularHours: before.regularHours,
    specialHours: { specialHourPeriods: [{ startDate: day, endDate: day, closed: true }] },
  })
  expect((await ask('get_hours')).body.hours).toMatchObject({ specialHours })
})

it('keeps the posts as they stand at Google, and what no form shows of them', async () => {
  // The start time is what no form shows; it must survive a change of the day.
  const schedule = { startDate: { year: 2026, month: 5, day: 7 }, startTime: { hours: 19 } }
  place.posts = [{ name: `${posts}/1`, topicType: 'EVENT', summary: 'Wino', event: { title: 'Wieczór', schedule } }]
  // A kept row for a post that Google does not have. It must be gone after the next reading.
  await google.run(
    `insert into google_business_posts (credentials_id, google_post_name) values ('${connection}', 'gone')`,
  )
  // the second time because the first answer was lost
  for (let time = 0; time < 2; time++)
    expect((await ask('create_post', { postData: { topicType: 'STANDARD', summary: 'Kurki' } })).status).toBe(200)

  // The new schedule has a day but no time, and the summary differs from the one at Google without
  // being named in `changed`. So 'Wino' and 19:00 have to stay, while title and day change.
  const event = { title: 'Noc', schedule: { startDate: { year: 2026, month: 5, day: 8 } } }
  const postData = { topicType: 'EVENT', summary: 'not to be changed', event }
  await ask('update_post', { post_name: `${posts}/1`, postData, changed: ['event'] })
  expect(place.posts.find(({ name }) => name === `${posts}/1`)).toMatchObject({
    summary: 'Wino',
    event: { title: 'Noc', schedule: { startDate: event.schedule.startDate, startTime: { hours: 19 } } },
  })
  // Two rows prove three things: the post sent twice stands once, the row 'gone' was removed, and
  // the changed day reached the copy.
  expect(
    await google.run('select summary, event_start_date::text as day from google_business_posts order by summary'),
  ).toEqual([
    { summary: 'Kurki', day: null },
    { summary: 'Wino', day: '2026-05-08' },
  ])
})

it('changes single attributes, and menus only as they were read', async () => {
  const kept = { name: 'attributes/has_delivery', valueType: 'BOOL', values: [true] }
  place.attributes = [
    kept,
    { name: 'attributes/url_menu', valueType: 'URL', uriValues: [{ uri: 'https://old.example' }] },
  ]
  // An empty `uriValues` means removal. The delivery attribute is not mentioned in the request and
  // has to remain.
  await ask('update_attributes', { attributes: [{ name: 'attributes/url_menu', valueType: 'URL', uriValues: [] }] })
  expect(place.attributes).toEqual([kept])

  place.information.metadata = { canHaveFoodMenus: true }
  // The version belongs to the menus before the first change. That change makes it outdated, so
  // using it a second time gives 409 and the menus of the first change stay.
  const { version } = (await ask('get_food_menu')).body
  const menus = [{ labels: [{ displayName: 'Menu' }], sections: [] }]
  expect((await ask('update_food_menu', { menus, version })).status).toBe(200)
  expect((await ask('update_food_menu', { menus: [], version })).status).toBe(409)
  expect(place.menus).toEqual(menus)
})

it('brings photos there in two steps, and leaves alone the links that Google keeps', async () => {
  const photo = { base64Data: btoa('photo'), mimeType: 'image/png', category: 'MENU' }
  expect((await ask('upload_media_bytes', photo)).status).toBe(200)
  const { mediaItems } = (await ask('list_media')).body as { mediaItems: { name: string }[] }
  // The address holds the very bytes and type that were sent, which shows that the new item was
  // tied to the right upload.
  expect(mediaItems).toMatchObject([
    { googleUrl: `data:image/png;base64,${btoa('photo')}`, locationAssociation: { category: 'MENU' } },
  ])
  await ask('delete_media', { media_name: mediaItems[0]!.name })
  expect(place.media).toEqual([])

  // The link says nothing about being editable. It must be listed as not editable, and an attempt
  // to change it must be refused with 400.
  place.links = [
    { name: 'locations/1/placeActionLinks/1', placeActionType: 'FOOD_DELIVERY', uri: 'https://other.example' },
  ]
  expect((await ask('list_action_links')).body.placeActionLinks).toMatchObject([{ isEditable: false }])
  const change = { link_name: 'locations/1/placeActionLinks/1', uri: 'https://own.example' }
  expect((await ask('update_action_link', change)).status).toBe(400)
})

it('says what Google says against a change', async () => {
  // With no edits left, the 429 from the played Google has to reach the caller as 429.
  google.world.quota.edits = 0
  expect(await ask('update_location', { fields: { title: 'x' } })).toMatchObject({ status: 429 })
  google.world.quota.edits = 1000
  // From 20:00 to 2:00 with Monday on both sides, the period ends before it begins. The refusal
  // must name the field, so that the person learns what to correct.
  const night = { openDay: 'MONDAY', openTime: { hours: 20 }, closeDay: 'MONDAY', closeTime: { hours: 2 } }
  expect(await ask('update_hours', { regularHours: { periods: [night] } })).toMatchObject({
    status: 400,
    body: { error: expect.stringContaining('regularHours') },
  })
})

it('gives figures of a period', async () => {
  // Both ends count, so 1 to 2 January gives two values in each series.
  const { body } = await ask('get_insights', { startDate: '2026-01-01', endDate: '2026-01-02' })
  const [{ dailyMetricTimeSeries: series }] = body.multiDailyMetricTimeSeries as [
    { dailyMetricTimeSeries: { timeSeries: { datedValues: unknown[] } }[] },
  ]
  expect([series.length, series[0]!.timeSeries.datedValues.length]).toEqual([11, 2])
  expect((await ask('get_search_keywords', { months: 3 })).body.searchKeywords).not.toEqual([])
  expect((await ask('get_verification')).body.verification).toMatchObject({ hasVoiceOfMerchant: true })
})

it('asks for the right and the branch of the page that calls', async () => {
  const { house, database } = google
  // Each person gets the right to view plus one more, and the updates below switch the other one
  // off explicitly, so that each has exactly one of the two.
  const may = (right: string) => makePerson(database, house, { google_reviews: ['can_view', right] })
  const editor = await may('google_reviews_can_access_business_profile')
  const reader = await may('google_reviews_can_access_reports')
  await google.run(
    `update user_permissions set google_reviews_can_access_reports = false where user_id = '${editor.uid}'`,
  )
  await google.run(
    `update user_permissions set google_reviews_can_access_business_profile = false where user_id = '${reader.uid}'`,
  )
  // Asks for one action of each kind, in a fixed order: two that need the profile right and one
  // that needs the reports right. A missing right looks like 404, and nobody signed in like 401.
  const statuses = async (person: Person | null) =>
    Promise.all(
      ['get_location', 'get_food_menu', 'get_verification'].map(async (one) => (await ask(one, {}, person)).status),
    )
  expect(await statuses(editor)).toEqual([200, 200, 404])
  expect(await statuses(reader)).toEqual([404, 404, 200])
  expect(await statuses(null)).toEqual([401, 401, 401])
  // Limited to assigned branches and with none assigned, the editor loses the two actions that
  // answered 200 just before, though the right itself is still there.
  await google.run(
    `update user_permissions set google_reviews_branch_scope = 'assigned' where user_id = '${editor.uid}'`,
  )
  await google.run(`delete from employee_branches where user_id = '${editor.uid}'`)
  expect(await statuses(editor)).toEqual([404, 404, 404])
})
