/*
 * Checks the database functions behind the guest's loyalty card by calling them with the claims of
 * guests, of a cashier and of nobody. `call` runs one function and returns its answer, `makeGuest`
 * supplies a fresh signed-in person, and `add` and `ask` arrange rows as the service. All tests
 * share one programme and leave changes on it, such as its type and its deals, while each takes
 * new guests so that cards do not mix.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Claims, nobody, service, type Value } from '#backend/database/database'
import { testDatabase } from '#backend/testing/database'
import { makeHouse, makePerson } from '#backend/testing/people'

let database: Awaited<ReturnType<typeof testDatabase>>
let cashier: Claims
let organization: string
let program: string
// `ask` is declared further down, which works because this callback runs only after the whole
// module has been evaluated.
beforeAll(async () => {
  database = await testDatabase()
  const house = await makeHouse(database)
  organization = house.organization
  cashier = await makePerson(database, house, { pos: ['pos_can_access_sales'], loyalty: ['can_view'] })
  program = (await add('loyalty_programs', { organization_id: organization, name: 'Klub', slug: 'klub' }))!
})
afterAll(() => database?.close())

const ask = <Row = Record<string, unknown>>(sql: string, values: Value[] = [], who = service) =>
  database.run<Row>(who, sql, values)
/**
 * Lists only the columns that are given, so the others keep their defaults; a `null` that is given
 * is written as `null`.
 */
async function add(table: string, row: Record<string, unknown>) {
  const columns = Object.keys(row).join(', ')
  const [made] = await ask<{ id: string }>(
    `insert into ${table} (${columns}) select ${columns} from json_populate_record(null::${table}, $1::json) returning id`,
    [JSON.stringify(row)],
  )
  return made!.id
}

interface Card {
  code: string
  points_balance: number
  cards: { status: string }[]
  taken_rewards: { code: string }[]
  rewards: { id: string; is_in_reach: boolean }[]
  deals: { title: string }[]
}
/**
 * Two values make `name($1, $2)`. Arguments left off at the end fall to the defaults of the SQL
 * function, which is how `loyalty_join_program` can be called with the slug alone.
 */
async function call<Answer = Card>(guest: Claims, name: string, values: Value[]) {
  const places = values.map((_, index) => `$${index + 1}`).join(', ')
  const [row] = await ask<{ answer: Answer }>(`select ${name}(${places}) as answer`, values, guest)
  return row!.answer
}

/**
 * Builds the claims by hand instead of signing in, so the account has to be put into both tables
 * under the same id. The address contains the id, which keeps it unique and lets a test work it
 * out again.
 */
async function makeGuest(): Promise<Claims> {
  const uid = randomUUID()
  await ask(`insert into auth.users (id, email, email_confirmed_at) values ($1, $2, now())`, [
    uid,
    `${uid}@guest.example`,
  ])
  await ask(`insert into staff.people (id, email) values ($1, $2)`, [uid, `${uid}@guest.example`])
  return { role: 'authenticated', uid, sid: randomUUID() }
}

it('gives a guest his own card alone: no typed number, address or staff page opens another', async () => {
  const [anna, thief] = [await makeGuest(), await makeGuest()]
  expect(await call(anna, 'loyalty_get_my_card', ['klub'])).toBeNull()
  // The first has only seven digits and the second none at all; both are refused before a card
  // exists.
  for (const none of ['600 700 8', '- - - - - -'])
    await expect(call(anna, 'loyalty_join_program', ['klub', 'Anna', none])).rejects.toThrow('numer telefonu')
  const card = await call(anna, 'loyalty_join_program', ['klub', 'Anna', '600 700 800'])
  // Joining twice is harmless: the second call returns the card that is already there, even
  // without name and number.
  const again = await call(anna, 'loyalty_join_program', ['klub'])
  expect(again).toEqual(card)
  const stolen = await call(thief, 'loyalty_join_program', ['klub', 'Anna', '600 700 800'])
  expect(stolen.code).not.toBe(card.code)
  // two have told the same number now: the till asks for the code
  const find = (asked: string) =>
    call<{ full_name: string } | null>(cashier, 'loyalty_find_customer', [asked, organization])
  expect(await find('600 700 800')).toEqual({ several: true })
  expect(await find(card.code)).toMatchObject({ full_name: 'Anna' })
  // `select from` without columns still returns one empty row for each visible record, so an empty
  // list means that the guest sees none.
  for (const table of ['loyalty_customers', 'loyalty_memberships', 'loyalty_redemptions', 'organizations'])
    expect(await ask(`select from ${table}`, [], thief), table).toEqual([])
  expect(await call(thief, 'recreate_organization_for_orphaned_user', [thief.uid!])).toBeNull()
})

it('keeps a card with its owner when his former e-mail address becomes somebody else’s', async () => {
  const anna = await makeGuest()
  const card = await call(anna, 'loyalty_join_program', ['klub'])
  const readdress = (uid: string, email: string) => ask('update auth.users set email = $2 where id = $1', [uid, email])
  // Anna gives up the address before the heir takes it, so the two accounts never hold it at the
  // same time.
  await readdress(anna.uid!, 'anna@nowa.example')
  const heir = await makeGuest()
  // This is the address that `makeGuest` gave Anna, put together again from her id.
  await readdress(heir.uid!, `${anna.uid}@guest.example`)
  expect((await call(heir, 'loyalty_join_program', ['klub'])).code).not.toBe(card.code)
  // The card follows the account and not the address: Anna finds it unchanged under her new one.
  expect(await call(anna, 'loyalty_get_my_card', ['klub'])).toEqual(card)
})

it('gives a reward once for each tap, and takes full cards or points for it', async () => {
  const guest = await makeGuest()
  await call(guest, 'loyalty_join_program', ['klub'])
  const [member] = await ask<{ id: string }>(
    'select m.id from loyalty_memberships m join loyalty_customers c on c.id = customer_id where user_id = $1',
    [guest.uid!],
  )
  // Has a price in both currencies; the type of the programme decides which one is charged.
  const reward = await add('loyalty_rewards', { program_id: program, name: 'Kawa', stamps_cost: 2, points_cost: 30 })
  // The default is worked out anew at each call, so `take()` is a new tap every time, and passing
  // an id repeats an earlier one.
  const take = (request = randomUUID()) =>
    call<{ code: string }>(guest, 'loyalty_take_reward', ['klub', reward, request])
  await expect(take()).rejects.toThrow('Masz za mało pełnych kart na tę nagrodę.')
  // Three full cards and one in use. The status alone makes a card count as full, since each of
  // them holds only 1 stamp of 10.
  for (const status of ['completed', 'completed', 'completed', 'active'])
    await add('loyalty_cards', { membership_id: member!.id, stamps_collected: 1, stamps_required: 10, status })
  const tap = randomUUID()
  // Both requests carry the same tap and run together. They must share one code and cost two cards
  // once, which leaves one full card of three.
  const [first, second] = await Promise.all([take(tap), take(tap)])
  expect(second).toEqual(first)
  expect(first.code).toMatch(/^[A-Z0-9]{8}$/)
  // A new tap needs two full cards and finds one.
  await expect(take()).rejects.toThrow('Masz za mało pełnych kart na tę nagrodę.')
  const card = await call(guest, 'loyalty_get_my_card', ['klub'])
  expect(card.cards.map(({ status }) => status).toSorted()).toEqual(['active', 'completed'])
  expect(card.rewards).toMatchObject([{ id: reward, is_in_reach: false }])
  expect(await call(cashier, 'loyalty_validate_code', [first.code])).toMatchObject({
    valid: true,
    kind: 'reward',
    name: 'Kawa',
  })

  await ask(`update loyalty_programs set type = 'points' where id = $1`, [program])
  await ask('update loyalty_memberships set points_balance = 50 where id = $1', [member!.id])
  // Takes 30 of the 50 points. The 20 that are left do not pay for another, and the refused
  // attempt must not touch them.
  await take()
  await expect(take()).rejects.toThrow('Masz za mało punktów na tę nagrodę.')
  expect((await call(guest, 'loyalty_get_my_card', ['klub'])).points_balance).toBe(20)
})

it('shows the day’s draw and what is always on, to those whom a deal is meant for', async () => {
  const guest = await makeGuest()
  await call(guest, 'loyalty_join_program', ['klub'])
  const deal = { organization_id: organization, program_id: program, deal_type: 'discount_percent', value: 10 }
  const usual = { target: 'all', is_rotation_pool: false, valid_from: '2020-01-01', valid_until: null, is_active: true }
  const made = [
    { title: 'zawsze' },
    { title: 'stali', target: 'vip' },
    { title: 'minęła', valid_until: '2020-02-01' },
    ...['a', 'b', 'c', 'd', 'e'].map((title) => ({ title, is_rotation_pool: true })),
  ]
  // Later spreads win, so each entry states only where it differs from the usual deal.
  for (const each of made) await add('loyalty_deals', { ...deal, ...usual, ...each })
  const titles = async () => (await call(guest, 'loyalty_get_my_card', ['klub'])).deals.map(({ title }) => title)
  // Without a rotation the whole pool is shown: the five from it and `zawsze`. The guest has no
  // visits and so misses the `vip` deal, and the expired one is gone.
  expect(await titles()).toHaveLength(6)
  await ask('insert into loyalty_deal_rotation_config values ($1, $2, true, 2, 1)', [program, organization])
  const today = await titles()
  expect(today).toHaveLength(3)
  expect(today).toContain('zawsze')
  // The day is taken in Warsaw time, so that the draw asked for here is the one that the card
  // shows, whatever zone the server keeps.
  const drawn = await ask<{ deal_title: string }>(
    `select deal_title from loyalty_get_rotation_deals($1, (now() at time zone 'Europe/Warsaw')::date)`,
    [program],
    cashier,
  )
  // The two drawn deals come first and in the order of the draw, before the one that is always on.
  expect(today.slice(0, 2)).toEqual(drawn.map(({ deal_title }) => deal_title))
})

it('leads earlier addresses of the programme on, and lets nobody else have them', async () => {
  // An unknown address gives `null` from the database, which `?.` turns into `undefined`.
  const at = async (slug: string) =>
    (await call<{ slug: string } | null>(nobody, 'loyalty_get_program_by_slug', [slug]))?.slug
  await ask(`update loyalty_programs set slug = 'kawa' where id = $1`, [program])
  expect([await at('klub'), await at('kawa'), await at('nikt')]).toEqual(['kawa', 'kawa', undefined])
  const other = await makeHouse(database)
  await expect(
    add('loyalty_programs', { organization_id: other.organization, name: 'B', slug: 'klub' }),
  ).rejects.toThrow('zajęty')
  // The programme may take back its own earlier address, and the one it leaves then leads on in
  // turn.
  await ask(`update loyalty_programs set slug = 'klub' where id = $1`, [program])
  expect([await at('klub'), await at('kawa')]).toEqual(['klub', 'klub'])
})
