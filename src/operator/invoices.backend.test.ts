import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { createApplication } from '#backend/application'
import { signAccessToken } from '#backend/auth/tokens'
import { makeHouse, makePerson } from '#backend/testing/people'
import { createInvoke } from '@/core/client/functions'
import { connectedRestaurant, NIP, type Restaurant } from '@/ksef/backend/restaurant.fixture'
import { schemaErrors } from '@/ksef/backend/standIn/schema'
import issuing from './backend/jobs/issue-operator-invoices'

type Person = Awaited<ReturnType<typeof makePerson>>
/**
 * Filled once in beforeAll and shared by the tests, which change its settings and the customer as
 * they go.
 */
let place: Restaurant
let customer: Awaited<ReturnType<typeof makeHouse>>
let owner: Person
let stranger: Person

// Sets up the two sides of an invoice, the operator as seller and the Bistro as buyer, along with
// a second house whose admin must not see the Bistro's invoices.
beforeAll(async () => {
  place = await connectedRestaurant()
  const { run, house, office, backend } = place
  customer = await makeHouse(backend.database, 'Bistro')
  owner = await makePerson(backend.database, customer, 'admin')
  stranger = await makePerson(backend.database, await makeHouse(backend.database, 'Inni'), 'admin')
  await run(`update staff.people set email = 'jan@bistro.example' where id = $1`, [owner.uid])
  // Sending to KSeF by hand needs this role: the owner, an admin of his own house, gets 403 for
  // the same request.
  await run(`update user_roles set role = 'super_admin' where user_id = $1`, [office.uid])
  await run(
    `update organizations set company_name = 'Bistro & "Smak"', nip = '1234563218', country = 'PL' where id = $1`,
    [customer.organization],
  )
  // The seller has the same NIP that the KSeF error note is later expected to name. The ampersand
  // and quotes in the buyer's name above make the XML depend on proper escaping.
  await run(
    `update saas_invoice_settings set company_name = 'Kelmora sp. z o.o.', company_nip = $1, company_address = 'Prosta 1',
       company_postal_code = '00-838', company_city = 'Warszawa', company_bank_account = '61 1090 1014 0000 0712 1981 2874',
       auto_send_to_ksef = true`,
    [NIP],
  )
  const credential = await place.connect()
  await run('update branches set ksef_credential_id = $2 where id = $1', [house.branch, credential])
})
// The question mark covers a setup that failed before place was assigned, so that the cleanup
// doesn't hide the first error.
afterAll(() => place?.close())

/**
 * Pays for a period of 30 days after the given date: from 2028-01-01 it ends on 2028-01-31, the
 * dates that taking the payment back must name. The default 246 is gross, 200 net and 46 of tax at
 * 23%.
 */
const pay = (from: string, amount = 246, currency = 'PLN', rate: number | null = null) =>
  place.run(`select take_payment(slug, $1, $2, $3, $4::date, $4::date + 30, null) from organizations where id = $5`, [
    amount,
    currency,
    rate,
    from,
    customer.organization,
  ])
/**
 * One run of the issuing job, on demand instead of by schedule.
 */
const clock = () => issuing.work({ backend: place.backend, due: new Date(), run: place.run as never })
/**
 * The assertion at the end expects at least one invoice, so a test that calls this without paying
 * first relies on an earlier test.
 */
const newest = async () =>
  (await place.run<Record<string, string>>('select * from saas_invoices order by created_at desc limit 1'))[0]!

/**
 * Sends a request as the given person with a token signed for his session. The fetch handed to
 * createInvoke passes the request straight to the application, so no server has to listen at the
 * URL. It resolves to the bare HTTP status on failure and to the data otherwise, which is why
 * tests compare the answer with 403 or 404.
 */
async function ask(person: Person, body: object) {
  const token = await signAccessToken(place.backend, person.uid, person.sid, 3600)
  const application = createApplication(place.backend)
  const invoke = createInvoke({
    url: 'http://backend',
    key: 'public-key',
    accessToken: () => Promise.resolve(token),
    fetch: async (input, init) => application.request(input as string, init),
  })
  const { data, error } = await invoke('saas-invoice', { body: body as never })
  return error ? error.status : (data as unknown)
}
/**
 * The mail folder may not exist before the first letter, and that counts as no letters.
 */
const letters = () => {
  const folder = join(place.backend.settings.dataFolder, 'mail')
  return existsSync(folder) ? readdirSync(folder).map((name) => readFileSync(join(folder, name), 'utf8')) : []
}

it('is one invoice on paper, as a file and in KSeF, and is mailed once KSeF has it', async () => {
  await pay('2027-01-01')
  await clock()
  const invoice_id = (await newest()).id
  const file = async (format: string, by = owner) => ask(by, { action: 'download', invoice_id, format })
  // The job has already run, yet nothing is mailed, because KSeF has not confirmed the invoice.
  expect(letters()).toEqual([])
  // Confirmation takes two rounds, here and in the tests below; the status is read after both.
  await place.later()
  await place.later()
  const sent = await newest()
  expect(sent).toMatchObject({ ksef_status: 'confirmed', ksef_number: expect.any(String) as string, status: 'paid' })
  const { xml } = place.system.archive.kept.find(({ ksefNumber }) => ksefNumber === sent.ksef_number)!
  // The download must equal the document KSeF keeps, character for character, not merely hold the
  // same data.
  expect(await ((await file('xml')) as Blob).text()).toBe(xml)
  expect(xml).toContain('<Nazwa>Kelmora sp. z o.o.</Nazwa>')
  // The s flag lets the dots run across line breaks, so this checks the amounts and their order:
  // 200.00 net + 46.00 tax = 246.00 gross, marked as paid.
  expect(xml).toMatch(/<P_13_1>200\.00<.*<P_14_1>46\.00<.*<P_15>246\.00<.*<Zaplacono>1</s)
  expect(await ((await file('pdf')) as Blob).text()).toMatch(/^%PDF/)
  // A stranger gets 404 and not 403, so the answer doesn't reveal that the invoice exists.
  expect([await file('pdf', stranger), await file('xml', stranger)]).toEqual([404, 404])

  // The first run after the confirmation mails the invoice; the second shows that another run
  // doesn't mail it again.
  await clock()
  await clock()
  expect(letters().filter((letter) => letter.includes('jan@bistro.example'))).toHaveLength(1)
})

// The columns are country, number, gross amount, currency, rate and the XML expected. The 123 EUR
// hold 23 EUR of tax, and 23 * 4.3 = 98.90 in PLN. Where tax applies, 246 splits into 200 net and
// 46; the German and Dutch tax numbers and the American company leave the whole 200 untaxed, in
// fields of their own.
it.each([
  ['PL', '1234563218', 246, 'PLN', null, '<P_13_1>200.00</P_13_1>'],
  ['PL', '1234563218', 123, 'EUR', 4.3, '<P_14_1W>98.90</P_14_1W>'],
  // nobody gets rid of the tax by choosing another country
  ['DE', '123-456-32-18', 246, 'PLN', null, '<P_13_1>200.00</P_13_1>'],
  ['pl', null, 246, 'PLN', null, '<P_13_1>200.00</P_13_1>'],
  ['DE', null, 246, 'PLN', null, '<P_13_1>200.00</P_13_1>'],
  ['DE', 'DE 136695976', 200, 'EUR', 4.3, '<P_13_9>200.00</P_13_9>'],
  ['NL', '004495445B01', 200, 'EUR', 4.3, '<P_13_9>200.00</P_13_9>'],
  ['US', null, 200, 'PLN', null, '<P_13_8>200.00</P_13_8>'],
])(
  'for a company in %s with the number %s that pays %d %s, is what the official schema asks for',
  async (country, nip, amount, currency, rate, sum) => {
    await place.run('update organizations set country = $1, nip = $2 where id = $3', [
      country,
      nip,
      customer.organization,
    ])
    // Stays off for the next test too, which sends its invoice by hand; the last test turns it on
    // again.
    await place.run('update saas_invoice_settings set auto_send_to_ksef = false')
    // The select names no columns but still returns one row per invoice, so its length is the
    // count. With the one invoice of the first test, 1 + 2 gives March, clear of the January
    // already paid for, and each new invoice moves the next case on by a month.
    const month = (await place.run('select from saas_invoices')).length + 2
    await pay(`2027-${String(month).padStart(2, '0')}-01`, amount, currency, rate)
    const { id } = await newest()
    const blob = (await ask(owner, { action: 'download', invoice_id: id, format: 'xml' })) as Blob
    const xml = await blob.text()
    expect(await schemaErrors(xml)).toEqual([])
    expect(xml).toContain(sum)
  },
)

// Pays nothing itself: it takes the invoice left by the last case of the table above, which has
// not been sent.
it('says why KSeF does not get an invoice, and sends it when that is mended', async () => {
  await place.run('update ksef_credentials set is_active = false')
  const { id } = await newest()
  const send = (by: Person = place.office) => ask(by, { action: 'send_to_ksef', invoice_id: id })
  expect(await send(owner)).toBe(403)
  // This refusal comes back as data with an error text, not as an HTTP failure, so ask returns the
  // object instead of a status.
  expect(await send()).toEqual({ error: expect.stringContaining('nie ma integracji KSeF') as string })
  // The reason is also kept on the invoice, where the list can show it.
  expect(await newest()).toMatchObject({ ksef_status: 'error', ksef_note: expect.stringContaining(NIP) as string })
  await place.run('update ksef_credentials set is_active = true')
  // An empty answer means just that the sending was accepted; the confirmation again needs the two
  // rounds below.
  expect(await send()).toEqual({})
  await place.later()
  await place.later()
  expect((await newest()).ksef_status).toBe('confirmed')
})

it('is corrected to zero when its payment is taken back, and both are mailed', async () => {
  // The table above left the customer with a foreign country and no number, which would make the
  // invoice untaxed.
  await place.run(`update organizations set country = 'PL', nip = '1234563218' where id = $1`, [customer.organization])
  await place.run('update saas_invoice_settings set auto_send_to_ksef = true')
  await pay('2028-01-01')
  // Names the same amount, currency and period as the payment. It can be called again, which the
  // test does on purpose.
  const takeBack = () =>
    place.run(
      `select back.* from organizations, take_back_payment(slug, 246, 'PLN', '2028-01-01', '2028-01-31') back where id = $1`,
      [customer.organization],
    )
  // Runs the job both before and after the two rounds, since mailing has to wait for KSeF's
  // confirmation.
  const later = async () => {
    await clock()
    await place.later()
    await place.later()
    await clock()
  }
  // The invoice must be confirmed before it is read, because the correction's XML has to quote its
  // KSeF number.
  await later()
  const issued = await newest()
  await takeBack()
  const correction = await newest()
  // Taking the same payment back twice makes no second correction: the repeat returns the number
  // of the first one with is_new false.
  expect(await takeBack()).toMatchObject([{ is_new: false, correction: correction.invoice_number }])
  // The correction mirrors the invoice with the signs turned, so that -246 and 246 add up to zero.
  expect(correction).toMatchObject({ corrects: issued.id, amount_net: -200, amount_vat: -46, amount_gross: -246 })
  await later()

  const sent = await newest()
  expect(sent).toMatchObject({ id: correction.id, ksef_status: 'confirmed' })
  const { xml } = place.system.archive.kept.find(({ ksefNumber }) => ksefNumber === sent.ksef_number)!
  expect(await schemaErrors(xml)).toEqual([])
  expect(xml).toContain(`<NrKSeFFaKorygowanej>${issued.ksef_number}</NrKSeFFaKorygowanej>`)
  expect(xml).toMatch(/<P_13_1>-200\.00<.*<P_14_1>-46\.00<.*<P_15>-246\.00</s)
  const paper = (await ask(owner, { action: 'download', invoice_id: sent.id, format: 'pdf' })) as Blob
  expect(await paper.text()).toMatch(/^%PDF/)
  // in the operator's own books, nobody owes anything and nobody has paid
  const own = await place.run(
    `select amount_gross, amount_paid, amount_remaining, payment_status from invoices
     where id in (select invoice_id from saas_invoices where $1 in (id, corrects)) order by created_at`,
    [issued.id!],
  )
  expect(own).toEqual([
    { amount_gross: 246, amount_paid: 0, amount_remaining: 0, payment_status: 'paid' },
    { amount_gross: -246, amount_paid: 0, amount_remaining: 0, payment_status: 'paid' },
  ])
  // Counts by the correction's own number, because the customer has other letters in the same
  // folder.
  expect(letters().filter((letter) => letter.includes(sent.invoice_number!))).toHaveLength(1)
})
