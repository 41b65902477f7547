import { afterAll, beforeAll, expect, it } from 'vitest'
import { makeHouse, makePerson } from '#backend/testing/people'
import { sellerOf } from '../../settings/ksefSeller'
import { connectedRestaurant, type Restaurant, supplierXml } from '../restaurant.fixture'

let place: Restaurant
let ksef_credential_id: string
beforeAll(async () => {
  place = await connectedRestaurant()
  ksef_credential_id = await place.connect()
  await place.run('update branches set ksef_credential_id = $2 where id = $1', [place.house.branch, ksef_credential_id])
})
afterAll(() => place?.close())

it('does nothing for a stranger or for somebody without the right, whatever ids he knows', async () => {
  const { house, run, call, callAs, system } = place
  const { database } = place.backend
  const [sent, unsent] = [await place.issue(), await place.issue()]
  await call('send_invoice', { invoice_id: sent })
  const ksef_number = system.archive.kept[0]!.ksefNumber
  const { ksefNumber: ksef_reference_number } = system.archive.store(supplierXml('FV/1'), 'SO', 'EE1')
  await run('update ksef_credentials set auto_create_expenses = false')
  await call('fetch_invoices', { ksef_credential_id })
  const [purchase] = await run<{ id: string }>('select id from ksef_invoices')
  const ksef_invoice_id = purchase!.id

  const days = { date_from: '2026-12-01', date_to: '2027-02-01' }
  const expense_data = { branch_id: house.branch, category_id: null, payment_status: null, splits: null }
  const actions: [string, object][] = [
    ['send_invoice', { invoice_id: unsent }],
    ['check_invoice_status', { invoice_id: sent }],
    ['get_upo', { invoice_id: sent }],
    ['get_upo_pdf', { invoice_id: sent }],
    ['get_invoice_xml', { invoice_id: sent }],
    ['download_invoice_xml', { invoice_id: sent, ksef_number }],
    ['fetch_invoices', { ksef_credential_id }],
    ['fetch_own_invoices', { ksef_credential_id, ...days }],
    ['import_own_invoice', { ksef_credential_id, ksef_number }],
    ['get_invoice', { ksef_reference_number }],
    ['lookup_contractor_mapping', { ksef_invoice_id }],
    ['create_expense_from_ksef', { ksef_invoice_id, expense_data }],
    ['upsert_contractor_mapping', { mapping: { contractor_nip: '1234563218', default_branch_id: house.branch } }],
    ['upload_xades_certificate', { ksef_credential_id, certificate_pem: 'x', private_key_pem: 'x' }],
    ['test_connection', { ksef_credential_id }],
  ]
  const elsewhere = await makeHouse(database)
  const stranger = await callAs(await makePerson(database, elsewhere, 'admin'))
  const waiter = await callAs(await makePerson(database, house, { pos: ['pos_can_access_sales'] }))
  const tries = [
    [stranger, elsewhere.organization],
    [stranger, house.organization],
    [waiter, house.organization],
  ] as const
  for (const [ask, organization_id] of tries) {
    for (const [action, body] of actions)
      await expect(ask(action, { organization_id, ...body }), action).rejects.toThrow()
    expect(await ask('send_invoices_batch', { organization_id, invoice_ids: [unsent] })).toMatchObject({
      sent_count: 0,
    })
  }
  expect(system.archive.kept).toHaveLength(2)
  expect(await run('select from expenses union all select from ksef_contractor_mappings')).toEqual([])
})

it('books a purchase for an accountant who works in no branch, where she may add expenses', async () => {
  const { house, run, callAs } = place
  const [purchase] = await run<{ id: string }>('select id from ksef_invoices')
  const body = {
    ksef_invoice_id: purchase!.id,
    expense_data: { branch_id: house.branch, category_id: null, payment_status: null, splits: null },
  }
  const accountant = await makePerson(place.backend.database, house, {
    invoices_ksef: ['can_view'],
    expenses: ['can_view', 'scope_all_branches'],
  })
  await run('delete from employee_branches where user_id = $1', [accountant.uid])
  const ask = await callAs(accountant)
  await expect(ask('create_expense_from_ksef', body)).rejects.toThrow()
  await run(`update user_permissions set can_create = true where user_id = $1 and module_name = 'expenses'`, [
    accountant.uid,
  ])
  expect(await ask('create_expense_from_ksef', body)).toMatchObject({ success: true })
})

it('frees no purchase whose expense lies in a branch that the caller does not see', async () => {
  const { house, run } = place
  const { database } = place.backend
  const rights = { invoices_ksef: ['can_view', 'can_edit'], expenses: ['can_view', 'can_edit'] }
  const neighbour = await makePerson(database, house, rights)
  await run('delete from employee_branches where user_id = $1', [neighbour.uid])
  const links = () => run('select linked_expense_id from ksef_invoices where linked_expense_id is not null')
  const before = await links()
  expect(before).toHaveLength(1)
  const free = (person: Parameters<typeof database.run>[0]) =>
    database.run(person, 'select link_ksef_invoice(id) from ksef_invoices where linked_expense_id is not null')
  await expect(free(neighbour)).rejects.toThrow('którego nie widzisz')
  expect(await links()).toEqual(before)
  await free(await makePerson(database, house, 'admin'))
  expect(await links()).toEqual([])
})

it('sends an invoice for whoever issues or corrects invoices, and not for whoever only sees them', async () => {
  const { house, callAs } = place
  const invoice_id = await place.issue()
  const as = async (right: string) =>
    callAs(await makePerson(place.backend.database, house, { invoices: ['can_view', right] }))
  const viewer = await as('can_view')
  await expect(viewer('send_invoice', { invoice_id })).rejects.toThrow('Nie masz prawa wystawiać faktur')
  await expect(viewer('send_invoices_batch', { invoice_ids: [invoice_id] })).rejects.toThrow('Nie masz prawa')
  expect(await viewer('check_invoice_status', { invoice_id })).toMatchObject({ dbStatus: 'not_sent' })
  for (const right of ['can_create', 'can_edit'])
    expect(await (await as(right))('send_invoice', { invoice_id })).toMatchObject({ success: true })
})

it('lets whoever keeps the integrations put a branch under another company, and change nothing else of it', async () => {
  const { house, run } = place
  const { database } = place.backend
  const keeper = await makePerson(database, house, { settings: ['can_view'] })
  await run(`update user_permissions set settings_tabs = '{ksef}' where user_id = $1`, [keeper.uid])
  await run(`update branches set company_nip = '1234563218', company_regon = '141234567', company_krs = '0000123456'`)
  const account = {
    nip: '5252248481',
    seller_legal_name: 'Piec sp. z o.o.',
    seller_address: 'Lipowa 14',
    seller_city: 'Warszawa',
    seller_postal_code: '00-316',
    seller_bank_account: null,
    seller_bank_name: null,
  }
  const company = Object.entries(sellerOf(account, '1234563218')!)
  const changes = company.map(([column], place) => `${column} = nullif($${place + 2}, '')`).join(', ')
  const values = [house.branch, ...company.map(([, entry]) => entry)]
  const change = `update branches set ${changes} where id = $1 returning company_nip, company_regon, company_krs`
  expect(await database.run(keeper, change, values)).toEqual([
    { company_nip: account.nip, company_regon: null, company_krs: null },
  ])
  await expect(
    database.run(keeper, `update branches set name = 'Inny' where id = $1`, [house.branch]),
  ).rejects.toThrow()
})
