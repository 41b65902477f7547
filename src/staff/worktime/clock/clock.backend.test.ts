/*
 * Runs register_work_time and get_time_clock against a real database with two organisations. One
 * cook, one branch with a tag and two contracts are set up once and shared, while the timesheets
 * are emptied before each test. The tests act as a signed-in person through ask and hold, and read
 * or shift the rows directly through entries and house.seed. Moving the times back in the database
 * stands for waiting.
 */
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest'
import { DatabaseError, service } from '#backend/database/database'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'

let house: Awaited<ReturnType<typeof twoOrganisations>>
let cook: Person
let branch: string
/**
 * Ids of two rates of the same contract, fixed here so that a test can tell which one was picked.
 */
const [cheap, dear] = [crypto.randomUUID(), crypto.randomUUID()]

// The contract of today has rates of 35 and 30, the one from tomorrow has 20. The expected rate of
// 30 thus proves two things: the lowest is taken, and only from the contract valid today.
beforeAll(async () => {
  house = await twoOrganisations()
  cook = await house.north.employee({})
  branch = house.north.branch
  const { organization } = house.north
  // The dates are put in without quotes because they are SQL expressions, not values.
  const contract = (id: string, from: string, to: string) =>
    `('${id}', '${organization}', '${cook.uid}', 'umowa_zlecenie', ${from}, ${to}, 'hourly')`
  const [now, next] = [crypto.randomUUID(), crypto.randomUUID()]
  // Taken in Warsaw time, since around midnight the server's own date may be another day.
  const today = `(now() at time zone 'Europe/Warsaw')::date`
  await house.seed(`
    update branches set latitude = 50.061, longitude = 19.937 where id = '${branch}';
    insert into branch_nfc_tags (organization_id, branch_id, tag_id) values ('${organization}', '${branch}', '04:a2:3b:1c');
    -- the last day of one contract, with the next one signed already
    insert into employee_contracts (id, organization_id, user_id, contract_type, start_date, end_date, payment_type) values
      ${contract(now, `${today} - 30`, today)}, ${contract(next, `${today} + 1`, `${today} + 30`)};
    insert into contract_hourly_rates (id, contract_id, organization_id, user_id, rate_name, hourly_rate) values
      ('${dear}', '${now}', '${organization}', '${cook.uid}', 'Noc', 35),
      ('${cheap}', '${now}', '${organization}', '${cook.uid}', 'Dzień', 30),
      (gen_random_uuid(), '${next}', '${organization}', '${cook.uid}', 'Nowa', 20)`)
})
// If the setup failed, house is still undefined and there is nothing to close.
afterAll(() => house?.close())
beforeEach(() => house.seed('delete from timesheets'))

/**
 * Hands back the message of a database error as a plain result, so that a test can compare a
 * refusal like any other answer. Other errors still fail the test.
 */
const ask = (person: Person, sql: string) =>
  house.backend.database
    .run<Record<string, unknown>>({ role: 'authenticated', ...person }, sql)
    .catch((error: unknown) => {
      if (error instanceof DatabaseError) return error.message
      throw error
    })
/**
 * The default tag is written without colons and in capitals, while the branch stores 04:a2:3b:1c;
 * each successful call therefore also shows that both spellings match. Position and phone are
 * pieces of SQL, so an id has to bring its own quotes.
 */
const hold = (
  action: 'in' | 'out',
  entry: string,
  { tag = '04A23B1C', at = 'null, null', person = cook, phone = 'null' } = {},
) => ask(person, `select * from register_work_time('${branch}', '${tag}', '${action}', '${entry}', ${at}, ${phone})`)
/**
 * Reads as the service role, in the order of clock_in. Tests that expect several rows have to give
 * them different times.
 */
const entries = (columns: string) =>
  house.backend.database.run<Record<string, unknown>>(service, `select ${columns} from timesheets order by clock_in`)
const newEntry = () => crypto.randomUUID()

it('counts a phone that repeats itself once, and pays by the lowest rate of the day', async () => {
  const entry = newEntry()
  const first = await hold('in', entry)
  expect(first).toMatchObject([{ clock_out: null }])
  // The same entry id sent again returns the first answer; a new id while the first entry is open
  // is refused.
  expect(await hold('in', entry)).toEqual(first)
  expect(await hold('in', newEntry())).toMatch(/^Przyjście jest już zarejestrowane o godzinie \d\d:\d\d$/)
  // Both times are moved together. 500 minutes are 8.33 hours, the total expected below.
  await house.seed(`update timesheets set clock_in = clock_in - interval '500 minutes',
    clocked_in_at = clocked_in_at - interval '500 minutes'`)
  const last = await hold('out', entry)
  expect(await hold('out', entry)).toEqual(last)
  expect(await entries('id, hourly_rate_id, notes, total_hours::float, clock_out_method')).toEqual([
    { id: entry, hourly_rate_id: cheap, notes: 'Wpis z NFC', total_hours: 8.33, clock_out_method: 'nfc' },
  ])
})

it('knows who is at work, also in the second in which he went and came back', async () => {
  // Sorted so that the closed entry has the lower id on every run; random ids would make a tie
  // fall out differently from run to run.
  const [before, now] = [newEntry(), newEntry()].toSorted() as [string, string]
  for (const [action, entry] of [
    ['in', before],
    ['out', before],
    ['in', now],
  ] as const)
    await hold(action, entry)
  // Gives both entries the same beginning, so the time alone cannot tell which is the current one.
  await house.seed(
    'update timesheets set (clock_in, clocked_in_at) = (select max(clock_in), max(clocked_in_at) from timesheets)',
  )
  expect(await ask(cook, `select entry_id from get_time_clock('${branch}')`)).toEqual([{ entry_id: now }])
  expect(await hold('in', newEntry())).toMatch(/^Przyjście jest już zarejestrowane/)
})

it('marks an entry for good that was begun with another phone', async () => {
  const phones = [newEntry(), newEntry()]
  // The two phones get different hashes, 64 zeros and 64 ones.
  await house.seed(
    `insert into device_fingerprints (id, user_id, organization_id, fingerprint_hash) values ${phones
      .map((id, place) => `('${id}', '${cook.uid}', '${house.north.organization}', repeat('${place}', 64))`)
      .join()}`,
  )
  // Wrapped in quotes here because hold puts the phone into the SQL unchanged.
  const [usual, borrowed] = phones.map((phone) => ({ phone: `'${phone}'` }))
  const [first, second] = [newEntry(), newEntry()]
  for (const action of ['in', 'out'] as const) await hold(action, first, usual)
  // Moves the first entry back so that it surely comes before the second in the list.
  await house.seed(`update timesheets set clock_in = clock_in - interval '1 minute'`)
  for (const action of ['in', 'out'] as const) await hold(action, second, borrowed)
  expect(await entries('id, device_changed')).toEqual([
    { id: first, device_changed: false },
    { id: second, device_changed: true },
  ])
})

it('opens a second entry after midnight, and still closes the shift of the night', async () => {
  const [night, morning] = [newEntry(), newEntry()]
  await hold('in', night)
  // One second before today's midnight in Warsaw, so the entry belongs to yesterday however early
  // the test runs.
  await house.seed(`update timesheets set clock_in = (now() at time zone 'Europe/Warsaw')::date - interval '1 second'`)
  expect(await ask(cook, `select entry_id, left_open_id from get_time_clock('${branch}')`)).toEqual([
    { entry_id: null, left_open_id: night },
  ])
  // A success is a list of one row, whereas a refusal would be a text. The night's entry is closed
  // by its own id although the morning's is open too.
  expect(await hold('in', morning)).toHaveLength(1)
  expect(await hold('out', night)).toHaveLength(1)
  expect(await entries('id, clock_out is null as open')).toEqual([
    { id: night, open: false },
    { id: morning, open: true },
  ])
})

it('takes no strange tag, no strange person, and nobody from afar who has to be there', async () => {
  // This tag differs from the branch's in its last character only.
  expect(await hold('in', newEntry(), { tag: '04A23B1D' })).toBe('Nieprawidłowy tag NFC dla tego Lokalu')
  expect(await hold('in', newEntry(), { person: house.south.admin })).toBe('permission denied')
  expect(await hold('out', newEntry())).toBe('Brak wpisu do zamknięcia')
  await house.seed(`update staff.employments set require_location_for_nfc = true where user_id = '${cook.uid}'`)
  // Without coordinates the request is refused before any distance can be judged.
  expect(await hold('in', newEntry())).toBe('Najpierw wykonaj wymagane weryfikacje')
  // 0.003 degrees of latitude are about 334 metres, more than the 100 allowed. The 0.0001 degrees
  // used further down are about 11 metres and pass.
  expect(await hold('in', newEntry(), { at: '50.064, 19.937' })).toBe(
    'Jesteś za daleko od Lokalu (334m, wymagane: 100m)',
  )
  // None of the refusals may leave a row behind.
  expect(await entries('id')).toEqual([])
  expect(await hold('in', newEntry(), { at: '50.0611, 19.937' })).toHaveLength(1)
  expect(await entries('notes')).toEqual([{ notes: 'Wpis z NFC | Lokalizacja: 11m' }])
  // Only the timesheets are emptied between tests, so this setting has to be put back by hand.
  await house.seed('update staff.employments set require_location_for_nfc = false')
})
