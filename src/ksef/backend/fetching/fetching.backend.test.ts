/*
 * Tests fetching, storing, booking and importing through the backend's own calls, against one
 * connected restaurant and a simulated KSeF whose archive the tests fill. Restaurant, database and
 * credential are shared, and the tests run in the order written: invoices of earlier ones stay and
 * enter into later counts. The moods of the simulated KSeF are reset before each test, the data is
 * not. supply puts an invoice into the archive, fetch brings it in, stored reads its row, and
 * forget lets the next fetch be a new one.
 */
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest'
import { connectedRestaurant, NIP, type Restaurant, supplierXml } from '../restaurant.fixture'

let place: Restaurant
let credential: string

beforeAll(async () => {
  place = await connectedRestaurant()
  credential = await place.connect()
})
// The question mark matters when the setup itself has failed and there is no place to close.
afterAll(() => place?.close())
// The moods are one shared object. An asksAgain of 1000 left over from one test would keep the
// next one waiting.
beforeEach(() => Object.assign(place.system.moods, { isDown: false, losesAnswersTo: null, asksAgain: 0 }))

/**
 * Grows with each supply, so that no two invoices are stored under the same third argument.
 */
let number = 0
const supply = (xml: string) => place.system.archive.store(xml, 'SO', `EE${(number += 1)}`).ksefNumber
/**
 * Hides the global fetch in this file. Whatever is passed in "rest" goes along with the
 * credential.
 */
const fetch = (rest = {}) => place.call('fetch_invoices', { ksef_credential_id: credential, ...rest })
const stored = (ksefNumber: string) =>
  place
    .run<{ row: Record<string, string | number> }>(
      'select to_jsonb(ksef_invoices) as row from ksef_invoices where ksef_reference_number = $1',
      [ksefNumber],
    )
    .then(([found]) => found?.row)
/** What was told is told again for two minutes: a range is asked for once. */
const forget = () => place.run(`update ksef_fetches set told_at = told_at - interval '5 minutes'`)

it('brings each purchase invoice once, and links what somebody has typed from paper', async () => {
  const [supplier] = await place.run<{ id: string }>(
    `insert into contractors (organization_id, company_name, nip) values ($1, 'Dąb', '1234563218') returning id`,
    [place.house.organization],
  )
  // Chosen here, so that the invoice's link can be compared with it further down.
  const typed = crypto.randomUUID()
  await place.backend.database.run(place.office, 'select from save_expense($1, $2, $3::jsonb)', [
    typed,
    place.house.organization,
    JSON.stringify({
      branch_id: place.house.branch,
      contractor_id: supplier!.id,
      expense_date: '2026-06-01',
      invoice_number: 'fv 1-2026',
      items: [{ amount_net: 100, vat_rate: 23, amount_vat: 23, amount_gross: 123 }],
    }),
  ])
  // The first is the expense typed above, whose number differs in case and separators: "fv 1-2026"
  // against "FV/1/2026".
  const [paper, fresh, foreign] = [
    supply(supplierXml('FV/1/2026')),
    supply(supplierXml('FV/2/2026', 50)),
    supply(supplierXml('FV/3/2026', 10, { currency_code: 'EUR', exchange_rate: 4 })),
  ]
  place.system.moods.asksAgain = 1
  // Three invoices are new but two expenses are made, as the first is linked to the typed one.
  expect(await fetch()).toMatchObject({ success: true, newInvoices: 3, expenses_created: 2, hasMoreNewInvoices: false })
  expect(await stored(paper)).toMatchObject({ linked_expense_id: typed, processing_status: 'linked_to_expense' })
  // 10 net and 2.30 VAT are 12.30 euro, which at a rate of 4 make 49.20 złoty.
  expect(await stored(foreign)).toMatchObject({ gross_amount: 49.2, gross_in_currency: 12.3, currency_code: 'EUR' })
  const booked = await place.run<{ sums: string }>(
    `select concat_ws(' ', invoice_number, amount_gross, payment_status, payment_due_date) as sums from expenses order by invoice_number`,
  )
  // concat_ws leaves out nulls, so the typed expense, which has no due date, ends after its
  // payment status.
  expect(booked.map(({ sums }) => sums)).toEqual([
    'FV/2/2026 61.50 nie_oplacone 2026-06-15',
    'FV/3/2026 49.20 nie_oplacone 2026-06-15',
    'fv 1-2026 123.00 nie_oplacone',
  ])
  expect(await fetch()).toMatchObject({ newInvoices: 0 })
  // Without this the next call would get the finished fetch again and miss the invoice supplied
  // below.
  await forget()
  supply(supplierXml('FV/4/2026'))
  expect(await fetch()).toMatchObject({ newInvoices: 1, invoices: [{ invoice_number: 'FV/4/2026' }] })
  expect(await stored(fresh)).toBeDefined()
})

it('books deposits as a line without VAT, and divides them, too', async () => {
  const [second] = await place.run<{ id: string }>(
    `insert into branches (organization_id, name) values ($1, 'Trzeci') returning id`,
    [place.house.organization],
  )
  const mapping = {
    contractor_nip: '1234563218',
    default_branch_id: place.house.branch,
    default_branch_splits: [place.house.branch, second!.id].map((branch_id) => ({ branch_id, percentage: 50 })),
  }
  await place.call('upsert_contractor_mapping', { mapping })
  const deposits = { deposit_items: [{ description: 'Kegi', amount: 17 }], deposit_amount: 17 }
  // 100 net with 23 VAT and a deposit of 17 come to 140, which the two halves below share as 70
  // each.
  const number = supply(supplierXml('FV/KEGI', 100, deposits))
  await forget()
  expect(await fetch()).toMatchObject({ expenses_created: 1 })
  const { linked_expense_id: expense } = (await stored(number))!
  const lines = 'select description, amount_gross::float as gross, amount_vat::float as vat from expense_items'
  // Sorted by VAT, so the deposit with 0 comes before the line with 23.
  expect(await place.run(`${lines} where expense_id = $1 order by vat`, [expense!])).toEqual([
    { description: 'Kegi', gross: 17, vat: 0 },
    { description: 'Stawka 23%', gross: 123, vat: 23 },
  ])
  const shares = 'select amount_gross::float as gross from expense_branch_splits where expense_id = $1'
  expect(await place.run(shares, [expense!])).toEqual([{ gross: 70 }, { gross: 70 }])
  // Mappings outlast the test, and later invoices of this supplier would be divided as well.
  await place.run('delete from ksef_contractor_mappings')
})

it('takes in all others when one supplier writes a sum that nobody can pay', async () => {
  // The sum is above the limit of a trillion in purchaseRow, so the invoice is stored with a null
  // gross amount.
  const joke = supply(supplierXml('JOKE').replace(/<P_15>[^<]+/, '<P_15>9999999999999999.99'))
  const honest = supply(supplierXml('FV/HONEST'))
  await forget()
  expect(await fetch()).toMatchObject({ success: true, newInvoices: 2 })
  expect([await stored(joke), await stored(honest)]).toMatchObject([{ gross_amount: null }, { gross_amount: 123 }])
})

it('books nothing by itself that came from the test system, where anybody can write', async () => {
  const become = (system: string) =>
    place.run('update ksef_credentials set ksef_environment = $2 where id = $1', [credential, system])
  await become('test')
  const forged = supply(supplierXml('FV/FORGED'))
  await forget()
  // Even an explicit wish to create expenses must not count here.
  expect(await fetch({ auto_create_expenses: true })).toMatchObject({ newInvoices: 1, expenses_created: 0 })
  expect(await stored(forged)).toMatchObject({ processing_status: 'pending', linked_expense_id: null })
  // Later tests use the same credential.
  await become('prod')
})

it('asks KSeF once for a range, and goes on where a fetch was cut off', async () => {
  supply(supplierXml('FV/5/2026'))
  const day = (shift: number) => new Date(Date.now() + shift * 86_400_000).toISOString().slice(0, 10)
  const range = { date_from: day(-30), date_to: day(0) }
  // High enough that the package stays unready while the test changes the row.
  place.system.moods.asksAgain = 1000
  // Not awaited yet: the fetch has to be still running when its order is spoiled.
  const cut = fetch(range)
  // Waits until an order is written down, since the update below would otherwise find no row to
  // change.
  await expect
    .poll(() => place.run('select from ksef_fetches where not is_done and export_reference is not null'))
    .toHaveLength(1)
  // KSeF keeps a package for a while only
  await place.run(`update ksef_fetches set export_reference = 'forgotten' where not is_done`)
  place.system.moods.asksAgain = 0
  // The unknown reference makes step order the same range again. One invoice is new, and the eight
  // are those that the tests above have brought in.
  expect(await cut).toMatchObject({ newInvoices: 1, skippedExisting: 8 })
  expect(await fetch(range)).toMatchObject({ newInvoices: 0, hasMoreNewInvoices: false })
  // The second call for the range was answered from the first one's row.
  expect(await place.run('select from ksef_fetches where asked_until is not null')).toHaveLength(1)
})

it('tries again at once after a fetch that KSeF has refused', async () => {
  await fetch()
  // A failure that was told is not handed out again, so this needs no forget: the next call begins
  // a new fetch within the two minutes.
  await place.run(`update ksef_sync_log set status = 'failed', error_message = 'refused'`)
  supply(supplierXml('FV/6/2026'))
  expect(await fetch()).toMatchObject({ success: true, newInvoices: 1 })
})

it('imports what the company has issued elsewhere: more than KSeF gives one by one, once, and under their own numbers', async () => {
  // Here the restaurant is the seller, so these are found as its own invoices and not as
  // purchases.
  const own = (name: string) =>
    supply(
      supplierXml(name, 200, { seller_nip: NIP, seller_name: 'Piec', buyer_nip: '1234563218', buyer_name: 'Dąb SA' }),
    )
  const numbers = Array.from({ length: 70 }, (_, place) => own(`FV/${place}`))
  // Gives an invoice made here the same number as one of the 70, which must not keep that one from
  // being imported.
  await place.issue({ invoice_number: 'FV/1' })
  const range = { ksef_credential_id: credential, date_from: '2026-05-01', date_to: '2026-12-31' }
  const found = await place.call('fetch_own_invoices', range)
  expect(found).toMatchObject({ totalInKsef: 70, alreadyInSystem: 0 })
  // The first number comes a second time at the end, and importing it again must not be an error.
  for (const ksef_number of [...numbers, numbers[0]])
    expect(await place.call('import_own_invoice', { ksef_credential_id: credential, ksef_number })).not.toHaveProperty(
      'error',
    )
  const [imported] = await place.run<{ id: string; text: string }>(
    `select id, concat_ws(' ', invoice_number, amount_gross, buyer_name, ksef_status) as text from invoices
     where ksef_invoice_reference = $1`,
    [numbers[1]!],
  )
  // 200 net with 23 percent VAT are 246.
  expect(imported!.text).toBe('FV/1 246.00 Dąb SA confirmed')
  expect(await place.call('get_invoice_xml', { invoice_id: imported!.id })).toMatchObject({
    invoice_xml: expect.stringContaining('<P_2>FV/1<') as string,
  })
  // none is missing, neither one that was sent from here while its number is still to come
  await place.run(`update invoices set (ksef_status, ksef_invoice_reference) = ('sent', null) where id = $1`, [
    imported!.id,
  ])
  // The invoice whose KSeF number was just taken away still counts as present, so all 70 are
  // found.
  expect(await place.call('fetch_own_invoices', range)).toMatchObject({ missing: [], alreadyInSystem: 70 })
})

it('says when KSeF wants to be left alone, and asks again by itself', async () => {
  // Asks until an answer carries a message, as the number of calls before that is not fixed here.
  // The limit of 20 ends the loop if none ever comes.
  for (let times = 0, answer: Record<string, unknown> = {}; !answer.message; times++) {
    expect(times).toBeLessThan(20)
    await forget()
    answer = await fetch()
    if (answer.message)
      expect(answer).toMatchObject({
        success: true,
        hasMoreNewInvoices: false,
        message: expect.stringContaining('kilka zapytań') as string,
      })
  }
})

it('books a correction below zero on two branches, remembers the supplier, and warns of another account', async () => {
  const [second] = await place.run<{ id: string }>(
    `insert into branches (organization_id, name) values ($1, 'Drugi') returning id`,
    [place.house.organization],
  )
  const xml = supplierXml('KOR/1', -100, {
    invoice_type: 'KOR',
    correction_reason: 'Zwrot',
    corrected_invoice_number: 'FV/1',
    corrected_invoice_date: '2026-05-01',
  })
  // Written straight into the table, with a bank account added to its document just before Fa
  // closes.
  const [row] = await place.run<{ id: string }>(
    `insert into ksef_invoices (organization_id, ksef_credential_id, ksef_reference_number, invoice_number, issue_date, seller_nip,
       buyer_nip, raw_xml) values ($1, $2, 'K', 'KOR/1', '2026-06-02', '1234563218', $3, $4) returning id`,
    [
      place.house.organization,
      credential,
      NIP,
      xml.replace(
        '</Fa>',
        '<Platnosc><RachunekBankowy><NrRB>10109010140000071219812874</NrRB></RachunekBankowy></Platnosc></Fa>',
      ),
    ],
  )
  const share = (branch_id: string, amount_gross: number) => ({
    branch_id,
    amount_gross,
    percentage: null,
    attributed_month: null,
    category_id: null,
  })
  // The parts -23 and -100 add up to the gross of -123, that is -100 net and -23 VAT.
  const body = {
    ksef_invoice_id: row!.id,
    expense_data: {
      branch_id: place.house.branch,
      category_id: null,
      payment_status: 'tak_przelew',
      payment_date: null,
      splits: [share(place.house.branch, -23), share(second!.id, -100)],
    },
  }
  const first = await place.call('create_expense_from_ksef', body)
  expect(first).toMatchObject({
    was_linked: false,
    bank_account_warning: expect.stringContaining('inny rachunek') as string,
  })
  // The same request again gives back the first expense and books nothing twice.
  expect(await place.call('create_expense_from_ksef', body)).toMatchObject({ expense: first.expense, was_linked: true })

  const mapping = {
    contractor_nip: '1234563218',
    default_branch_id: place.house.branch,
    ksef_credential_id: credential,
  }
  const save = (recipient_nip: string | null, default_branch_id = mapping.default_branch_id) =>
    place.call('upsert_contractor_mapping', { mapping: { ...mapping, default_branch_id, recipient_nip } })
  // A mapping with a recipient stands beside the one without, so the second save creates another
  // and the third updates the first.
  expect([await save(null), await save(NIP, second!.id), await save(null)].map(({ action }) => action)).toEqual([
    'created',
    'created',
    'updated',
  ])
  // The row's buyer is NIP, so the mapping for that recipient wins over the general one. The
  // document names an account but no payment, hence the null status.
  expect(await place.call('lookup_contractor_mapping', { ksef_invoice_id: row!.id })).toMatchObject({
    mapping: { default_branch_id: second!.id },
    xml_payment: { payment_status: null },
  })
})
