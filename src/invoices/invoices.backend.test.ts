/*
 * Tests how the database numbers invoices: by pattern, month and branch, and what becomes of
 * numbers that are typed, deleted or given elsewhere. Numbers are drawn with nextNumber, which
 * stores no invoice, or with issue, which does. The tests share one house, and numbers are taken
 * across its branches, so the later tests each use a letter of their own, K, W, E, Z and O, to
 * keep out of each other's way. The cashier stands for those who may invoice, the waiter for those
 * who may not.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { type Database, service } from '#backend/database/database'
import { testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'

let database: Database
let house: House
type Person = Awaited<ReturnType<typeof makePerson>>
let cashier: Person
let waiter: Person

beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  cashier = await makePerson(database, house, { pos: ['pos_can_access_sales'] })
  waiter = await makePerson(database, house, { pos: ['pos_can_access_tables'] })
})
afterAll(() => database.close())

/** Adds a row as the backend itself would; gives its id. */
async function add(table: string, row: Record<string, string | number | boolean>): Promise<string> {
  // The row is spread last, so it can name another branch than the first one. Table and column
  // names become part of the statement, while the values go in as $1, $2 and so on.
  const filled = { organization_id: house.organization, branch_id: house.branch, ...row }
  const columns = Object.keys(filled)
  const [made] = await database.run<{ id: string }>(
    service,
    `insert into ${table} (${columns.join(', ')}) values (${columns.map((_, index) => `$${index + 1}`).join(', ')}) returning id`,
    Object.values(filled),
  )
  return made!.id
}

const makePattern = (change: Record<string, string | number | boolean>) =>
  add('invoice_patterns', { name: 'Faktura', pattern: 'FV/{YYYY}/{MM}/{NNN}', ...change })

/**
 * The number is used up although no invoice is stored: the next draw gives the one after it.
 */
const nextNumber = async (pattern: string, caller: Person = cashier) => {
  const [row] = await database.run<{ number: string }>(caller, 'select generate_next_invoice_number($1) as number', [
    pattern,
  ])
  return row!.number
}

/**
 * The present time in Warsaw, read back as if it were local. In UTC the first hour or two of a
 * Warsaw month would still belong to the month before, and the expected numbers would be wrong.
 */
const now = new Date(new Date().toLocaleString('en-US', { timeZone: 'Europe/Warsaw' }))
const [year, month] = [now.getFullYear(), now.getMonth() + 1]

test('numbers follow their pattern and begin anew with the month', async () => {
  const month2 = String(month).padStart(2, '0')
  // current_number is the last number given, so 41 leads to 42, which {NNN} fills up to 042.
  expect(await nextNumber(await makePattern({ current_number: 41 }))).toBe(`FV/${year}/${month2}/042`)
  // The width is a minimum, so {NR2} does not cut 1234. Only the first placeholder with a number
  // of each kind is filled, hence the {NR} left at the end.
  expect(await nextNumber(await makePattern({ pattern: '{NR}-{NR2}-{NR4}-{NR}', current_number: 1233 }))).toBe(
    '1234-1234-1234-{NR}',
  )
  // In the same month and year the count goes on from 7 to 8. The same month of the year before
  // begins again at 1, so comparing the month alone would not do.
  const last = { pattern: '{NR}', current_number: 7, reset_monthly: true, last_reset_month: month }
  expect(await nextNumber(await makePattern({ ...last, last_reset_year: year }))).toBe('8')
  expect(await nextNumber(await makePattern({ ...last, last_reset_year: year - 1 }))).toBe('1')
})

test('who neither sells nor invoices draws no number', async () => {
  const pattern = await makePattern({})
  // 42501 is PostgreSQL's code for a missing privilege.
  await expect(nextNumber(pattern, waiter)).rejects.toMatchObject({ code: '42501' })
})

let lastOrder = 0

/**
 * Adds a new order for each invoice, as an order can have only one. The order is stored first and
 * by the service, so it is there even when the invoice is then refused.
 */
const issue = async (caller: Person, pattern: string, items: unknown[], branch = house.branch) =>
  database.run<{ made: { invoice_id: string; invoice_number: string } }>(
    caller,
    'select create_invoice_atomic($1, $2::jsonb, $3::jsonb, $4) as made',
    [
      pattern,
      JSON.stringify({
        organization_id: house.organization,
        branch_id: branch,
        invoice_date: '2026-06-12',
        ksef_status: 'draft',
        pos_order_id: await add('pos_orders', { order_number: ++lastOrder }),
      }),
      JSON.stringify(items),
      caller.uid,
    ],
  )

test('an invoice is stored with its lines or not at all, and no number is lost', async () => {
  const pattern = await makePattern({ pattern: 'K/{NR}' })
  // Lacks amount_gross, so storing it violates a NOT NULL rule, 23502. The next invoice is still
  // K/1, which shows that the failed attempt used up no number.
  const line = { name: 'Pizza', quantity: 1, price_net: 10, vat_rate: '8', amount_net: 10, amount_vat: 0.8 }
  await expect(issue(cashier, pattern, [line])).rejects.toMatchObject({ code: '23502' })

  const [first] = await issue(cashier, pattern, [
    { ...line, amount_gross: 10.8 },
    { ...line, name: 'Kawa', amount_gross: 10.8 },
  ])
  expect(first!.made.invoice_number).toBe('K/1')
  const stored = await database.run<{ name: string; organization_id: string }>(
    service,
    'select name, organization_id from invoice_items where invoice_id = $1 order by created_at',
    [first!.made.invoice_id],
  )
  // The items named no organisation, so it was filled in for them, and reading by created_at gives
  // them in the order in which they were sent.
  expect(stored).toEqual(['Pizza', 'Kawa'].map((name) => ({ name, organization_id: house.organization })))

  // a number that somebody typed by hand is passed over
  await database.run(service, `update invoices set invoice_number = 'K/2' where id = $1`, [first!.made.invoice_id])
  // The counter stands at 1 and K/2 is taken, so the next number is K/3. An invoice without lines
  // is accepted here.
  const [next] = await issue(cashier, pattern, [])
  expect(next!.made.invoice_number).toBe('K/3')
  await expect(issue(waiter, pattern, [])).rejects.toMatchObject({ code: '42501' })
})

test('branches that number alike never give the same number', async () => {
  const [made] = await database.run<{ id: string }>(
    service,
    `insert into branches (organization_id, name) values ($1, 'Druga') returning id`,
    [house.organization],
  )
  const branch = made!.id
  const admin = await makePerson(database, house, 'admin')
  // Two patterns, each with a counter of its own, that write the same text and so must share one
  // sequence.
  const patterns = [house.branch, branch].map((branch_id) => makePattern({ branch_id, pattern: 'W/{NR}' }))
  const [here, there] = await Promise.all(patterns)
  const numbers = []
  // Issued one after the other, for the order matters: the third comes from the second branch,
  // whose own counter has given nothing yet, and still has to be W/3.
  for (const place of [house.branch, house.branch, branch, house.branch]) {
    const [invoice] = await issue(admin, place === branch ? there! : here!, [], place)
    numbers.push(invoice!.made.invoice_number)
  }
  expect(numbers).toEqual(['W/1', 'W/2', 'W/3', 'W/4'])
  // a number that is drawn before its invoice is stored
  expect([await nextNumber(here!, admin), await nextNumber(there!, admin)]).toEqual(['W/5', 'W/6'])
  // one typed by hand, for an invoice of another type
  const typed = { branch_id: branch, invoice_number: 'W/2', invoice_date: '2026-06-12', invoice_type: 'KOR' }
  // W/2 was issued by the other branch, so the unique rule, 23505, spans the branches of the
  // organisation and the types of invoice.
  await expect(add('invoices', typed)).rejects.toMatchObject({ code: '23505' })
})

test('numbers that a company had given elsewhere are taken in each branch, also a later one', async () => {
  const branches = await database.run<{ id: string }>(
    service,
    `insert into branches (organization_id, name) values ($1, 'Wodna'), ($1, 'Leśna') returning id`,
    [house.organization],
  )
  const admin = await makePerson(database, house, 'admin')
  const pattern = 'E/{YYYY}/{MM}/{NR}'
  const resets = { reset_monthly: true, last_reset_month: month, last_reset_year: year }
  const [here, there] = [
    await makePattern({ pattern, ...resets }),
    await makePattern({ pattern, ...resets, branch_id: branches[0]!.id, current_number: 6 }),
  ]
  const set = (last: number) =>
    database.run(admin, 'update invoice_patterns set current_number = $2 where id = $1', [here, last])
  // The second value replaces the first: the count goes on at 50 and not at 491.
  await set(490)
  await set(49)
  // Made after the counter was set, so this branch did not exist in the numbering when 49 was
  // entered.
  const later = await makePattern({ pattern, branch_id: branches[1]!.id })
  const numbers = []
  // The first to draw has a counter at 6 and still gives 50, because numbers up to 49 count as
  // taken for this pattern in each branch. Drawn in turn, and cut down to what follows the last
  // slash.
  for (const one of [there, here, later]) numbers.push((await nextNumber(one, admin)).replace(/.*\//, ''))
  expect(numbers).toEqual(['50', '51', '52'])

  // No month has more than 31 days, so 32 days back is an earlier month on whatever day this runs.
  // What was entered then no longer holds for this month, and a new pattern begins at 1.
  await database.run(service, `update earlier_invoice_numbers set set_on = set_on - 32`)
  expect(await nextNumber(await makePattern({ pattern, ...resets }), admin)).toMatch(/\/1$/)
})

test('numbers of a branch that is deleted stay taken; the last invoice alone gives its number back', async () => {
  const admin = await makePerson(database, house, 'admin')
  const [made] = await database.run<{ id: string }>(
    service,
    `insert into branches (organization_id, name) values ($1, 'Trzecia') returning id`,
    [house.organization],
  )
  const branch = made!.id
  const here = await makePattern({ pattern: 'Z/{NR}' })
  const there = await makePattern({ pattern: 'Z/{NR}', branch_id: branch })
  const next = async (pattern = here, place = house.branch) => (await issue(admin, pattern, [], place))[0]!.made
  // This is Z/1, and the branch that is about to go issues Z/2 and Z/3. Once it is gone, the next
  // number here is still Z/4.
  await next()
  for (let sold = 0; sold < 2; sold++) await next(there, branch)
  await database.run(admin, 'select delete_branch($1)', [branch])
  await database.run(service, 'delete from branches where id = $1', [branch])

  const fourth = await next()
  expect(fourth.invoice_number).toBe('Z/4')
  await next()
  const remove = (id: string) => database.run(admin, 'delete from invoices where id = $1', [id])
  // Z/5 has been issued since, so Z/4 is not given back and the next invoice is Z/6.
  await remove(fourth.invoice_id)
  const last = await next()
  expect(last.invoice_number).toBe('Z/6')
  // Z/6 is the last one, so its number is free again. Even with the counter set back to 2, the
  // numbers 3 to 5 stay taken, among them Z/4, whose invoice is deleted.
  await remove(last.invoice_id)
  await database.run(admin, 'update invoice_patterns set current_number = 2 where id = $1', [here])
  expect([(await next()).invoice_number, (await next()).invoice_number]).toEqual(['Z/6', 'Z/7'])
})

test('the last invoice of a counter gives its number back when somebody deletes it, and no other does', async () => {
  // No admin: the right to delete invoices is enough for a number to be given back.
  const clerk = await makePerson(database, house, { invoices: ['can_view', 'can_create', 'can_delete'] })
  const pattern = await makePattern({ pattern: 'O/{MM}/{NR}', reset_monthly: true })
  const next = async () => (await issue(clerk, pattern, []))[0]!.made
  const remove = (...ids: string[]) => database.run(clerk, 'delete from invoices where id = any ($1)', [ids])
  // Issues this many invoices and joins the last parts of their numbers, such as '3,4'.
  const numbers = async (count: number) => {
    const made = []
    for (let n = 0; n < count; n++) made.push((await next()).invoice_number.replace(/.*\//, ''))
    return made.join()
  }
  const [, second, third] = [await next(), await next(), await next()]
  // The order counts. The second is deleted while the third still follows it, so 2 stays a gap;
  // the third is then the last one and gives 3 back. Hence 3 and 4 come next, and not 2.
  await remove(second.invoice_id)
  await remove(third.invoice_id)
  expect(await numbers(2)).toBe('3,4')

  // the last one of a month before, whose count ended at the same number
  const old = await next()
  await database.run(
    service,
    `update invoices set created_at = created_at - interval '1 month',
       invoice_number = 'O/' || to_char(now() - interval '1 month', 'MM') || '/5' where id = $1`,
    [old.invoice_id],
  )
  // This month's count also stands at 5. Were only the ending of the number compared, deleting the
  // older invoice would give back 5; the next one has to be 6.
  await remove(old.invoice_id)
  expect(await numbers(1)).toBe('6')
})
