/*
 * Runs the job for recurring invoices against a test database and checks what it leaves behind:
 * history entries, invoices, the next date and letters. `repeat` makes a schedule that is overdue
 * by a chosen number of months, `work` lets the job run once, and `history` and `letters` read the
 * outcome as plain text to compare. Database, house and mail folder are shared by all tests, so
 * schedules and letters are cleared after each one. Time is never faked: the tests shift the dates
 * in the rows instead.
 */
import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, afterEach, beforeAll, expect, it } from 'vitest'
import type { Backend } from '#backend/backend'
import { type Claims, type Database, service } from '#backend/database/database'
import { readSettings } from '#backend/settings'
import { testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'
import job from '../backend/jobs/recurring-invoices'

const folder = mkdtempSync(join(tmpdir(), 'kelmora-'))
let database: Database
let backend: Backend
let house: House
let office: Claims
beforeAll(async () => {
  database = await testDatabase()
  // These settings name no mail server; letters then end up as files in the `mail` folder below,
  // where `letters` finds them.
  backend = { database, settings: readSettings({ DATA_FOLDER: folder, SECRET: 'of this test' }), log: () => {} }
  house = await makeHouse(database)
  office = await makePerson(database, house, 'admin')
  await run(`update staff.people set email = 'biuro@example.com'`)
})
afterEach(async () => {
  await run('delete from recurring_invoices')
  // `force` matters because most tests here write no letter, and removing a folder that is not
  // there would otherwise throw.
  rmSync(join(folder, 'mail'), { recursive: true, force: true })
})
afterAll(async () => {
  await database.close()
  rmSync(folder, { recursive: true, force: true })
})

/**
 * `database.run` without its first argument, always acting as `service`. The conditional type
 * takes the remaining parameters over from the real method, so they follow when it changes, and
 * adds the row type that a caller may name.
 */
const run: Database['run'] extends (claims: never, ...rest: infer Rest) => unknown
  ? <Row = Record<string, unknown>>(...rest: Rest) => Promise<Row[]>
  : never = (...statement) => database.run(service, ...(statement as [string])) as never
const work = () => job.work({ backend, run: (sql, values) => database.run(service, sql, values), due: new Date() })

/**
 * A piece of SQL, not a value: the database works out the date in Warsaw, so neither the time zone
 * of the machine nor that of the session shifts the day.
 */
const today = `(now() at time zone 'Europe/Warsaw')::date`
/**
 * The templates in these tests carry no totals of their own, so the 123.00 expected later can only
 * come from this item: 100 net and 23 VAT.
 */
const item = {
  name: 'Abonament',
  quantity: 1,
  price_net: 100,
  vat_rate: '23',
  amount_net: 100,
  amount_vat: 23,
  amount_gross: 123,
}

/** A schedule whose next invoice is due so many months ago, and the one after all missed ones tomorrow. */
async function repeat(monthsAgo: number, more: Record<string, unknown> = {}): Promise<string> {
  // `more` replaces whole fields, it does not merge: a test that passes its own `template_data`
  // loses the buyer's name as well. Day and date hold only until the update below.
  const row = {
    organization_id: house.organization,
    branch_id: house.branch,
    name: 'Cykliczna',
    frequency: 'monthly',
    day_of_month: 31,
    next_generation_date: '2027-01-01',
    template_data: { buyer_name: 'Jan Nowak', notes: 'Sala', organization_id: 'somebody else', items: [item] },
    ...more,
  }
  // The schedule is added with the rights of the office, not of the service. Columns and
  // placeholders come from the same keys, so they stay in step with the values.
  const [made] = await database.run<{ id: string }>(
    office,
    `insert into recurring_invoices (${Object.keys(row).join()}) values (${Object.keys(row)
      .map((_, at) => `$${at + 1}`)
      .join()}) returning id`,
    Object.values(row) as string[],
  )
  // Counts back from tomorrow. If today is 2027-05-10 and `monthsAgo` is 2, the next day becomes
  // 2027-03-11; that one and 2027-04-11 are missed, and 2027-05-11 is still to come. So
  // `monthsAgo` is also the number of missed invoices.
  await run(
    `update recurring_invoices set day_of_month = tomorrow.day,
       next_generation_date = access.next_recurring_day(${today} + 1, -$2::integer, tomorrow.day)
     from (select extract(day from ${today} + 1)::integer as day) tomorrow where id = $1`,
    [made!.id, monthsAgo],
  )
  return made!.id
}
/**
 * One line for each entry, oldest first. The left join keeps entries that have no invoice, and
 * `concat_ws` leaves out what is null, so a failed run gives just its status and message.
 */
const history = async (id: string) =>
  (
    await run<{ line: string }>(
      `select concat_ws(' ', history.status, error_message, invoice.amount_gross, invoice.buyer_name) as line
       from recurring_invoice_history history left join invoices invoice on invoice.id = invoice_id
       where recurring_invoice_id = $1 order by generation_date, history.created_at`,
      [id],
    )
  ).map(({ line }) => line)
const letters = () => {
  try {
    return readdirSync(join(folder, 'mail')).map((name) => readFileSync(join(folder, 'mail', name), 'utf8'))
  } catch {
    // The folder is missing until a letter is written, and reading it then throws; that counts as
    // no letters.
    return []
  }
}

// The second row shows that a cut date does not stick: after 28 February a schedule for day 31
// returns to 31 March. In the third, 30 November plus three months falls in a leap year and ends
// on 29 February.
it.each([
  ['2027-01-31', 1, 31, '2027-02-28'],
  ['2027-02-28', 1, 31, '2027-03-31'],
  ['2027-11-30', 3, 30, '2028-02-29'],
  ['2028-02-29', 12, 29, '2029-02-28'],
])('after %s, every %i months on day %i, comes %s', async (after, months, day, next) => {
  // Cast to text so that a plain string is compared, whatever the driver makes of dates.
  const [row] = await run<{ day: string }>('select access.next_recurring_day($1, $2, $3)::text as day', [
    after,
    months,
    day,
  ])
  expect(row!.day).toBe(next)
})

it('issues one invoice for each day that was missed, however often and by how many servers it is asked', async () => {
  const id = await repeat(2)
  // Two runs at once compete for the same two missed days, and a third comes after them. Exactly
  // two entries may result, so a day must not be issued twice.
  await Promise.all([work(), work()])
  await work()
  expect(await history(id)).toEqual(['generated 123.00 Jan Nowak', 'generated 123.00 Jan Nowak'])
  const [schedule] = await run<{ comes: boolean }>(
    `select next_generation_date >= ${today} as comes from recurring_invoices where id = $1`,
    [id],
  )
  expect(schedule!.comes).toBe(true)
  expect(letters()).toEqual([])
})

it('a pause makes up for nothing, nor does the time when a company was closed', async () => {
  const id = await repeat(3)
  const turn = (active: boolean) =>
    database.run(office, 'update recurring_invoices set is_active = $2 where id = $1', [id, active])
  // The job runs once during the pause and once after it. Both times the three missed days must
  // leave no entry.
  await turn(false)
  await work()
  await turn(true)
  await work()
  expect(await history(id)).toEqual([])

  const other = await repeat(3)
  const state = (status: string) =>
    run('update organizations set status = $2 where id = $1', [house.organization, status])
  await state('inactive')
  await work()
  await state('active')
  await work()
  expect(await history(other)).toEqual([])
})

it('mails the invoice with its document, and once more when the mail server was away, but issues no second one', async () => {
  const id = await repeat(1, { auto_send_email: true, email_recipient: 'jan@example.com' })
  const { settings } = backend
  // Nothing is expected to listen on port 1 of the local machine, so sending fails. The invoice is
  // issued all the same, and the one entry carries the mail error.
  backend.settings = { ...settings, smtpUrl: 'smtp://127.0.0.1:1' }
  await work()
  expect(await history(id)).toEqual([expect.stringContaining('Serwer poczty nie przyjął wiadomości')])
  backend.settings = settings
  // Mail works again, but the next attempt has its own time in `mail_at`, so this run sends
  // nothing yet.
  await work()
  expect(letters()).toEqual([])
  // Makes the next attempt due without waiting. Of the two runs that follow, only one may send the
  // letter.
  await run('update recurring_invoice_history set mail_at = now()')
  await work()
  await work()
  expect(letters()).toEqual([expect.stringMatching(/^To: jan@example\.com[^]*filename.*\.pdf/m)])
  // Still the same single entry, now without the error: the letter was repeated, not the invoice.
  expect(await history(id)).toEqual(['generated 123.00 Jan Nowak'])
})

it('says why an invoice was not issued, and issues it when that is mended', async () => {
  // An item without a name makes issuing fail. No buyer is given either, which is why the last
  // line expected below ends after the amount.
  const id = await repeat(1, { template_data: { items: [{ ...item, name: null }] } })
  await work()
  // Brings the retry forward so that the second run tries again. The same failure must add neither
  // a second entry nor a second letter.
  await run('update recurring_invoices set retry_at = now()')
  await work()
  expect(await history(id)).toEqual([expect.stringMatching(/^error .*"name"/)])
  expect(letters()).toEqual([expect.stringMatching(/Powód: .*"name"/)])
  // Mends the template and makes the retry due. The success becomes an entry of its own, and the
  // error before it stays in the history.
  await run('update recurring_invoices set retry_at = now(), template_data = $1::jsonb', [{ items: [item] }])
  await work()
  expect(await history(id)).toEqual([expect.stringMatching(/^error/), 'generated 123.00'])
})
