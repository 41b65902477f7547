/*
 * Runs the contractor functions of the client against a seeded backend with two organisations,
 * north and south, and pins down search, NIP uniqueness, lists, totals and register lookups. The
 * functions under test share one mocked client object, which signIn refills, so they act for
 * whoever signed in last. The database is seeded once and then kept, so rows made by one test
 * remain for the next: the list test counts three contractors in north, before the register test
 * adds a fourth.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { createInvoke } from '@/core/client/functions'
import { findContractors } from '@/core/contractors/useContractorChoice'
import { EMPTY_CONTRACTOR, entriesOf } from './profile/contractor'
import { addContractor, changeContractor, deleteContractor } from './profile/useContractor'

/**
 * Vitest lifts vi.mock above the imports, and its factory needs this object, so vi.hoisted has to
 * create it just as early. It starts empty, and a call made before the first signIn would find no
 * methods on it.
 */
const client = vi.hoisted(() => ({}) as ReturnType<typeof createData>)
vi.mock('@/core/client/backendClient', () => ({ backendClient: client }))

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => {
  house = await twoOrganisations()
  const { north, south } = house
  // The same mill stands in both organisations, so a NIP has to be unique within one organisation,
  // not across them. The other rows serve the search: one without a NIP and with a percent sign in
  // its name, one with a foreign number that begins with letters.
  await house.seed(`
    insert into contractors (organization_id, company_name, nip) values
      ('${north.organization}', 'Młyn Sp. z o.o.', '5422011840'),
      ('${north.organization}', 'Łoś 100% owoców', null),
      ('${north.organization}', 'Frantoio S.r.l.', 'IT01234567890'),
      ('${south.organization}', 'Młyn Sp. z o.o.', '5422011840')`)
})
// If the set-up fails, house is still undefined, and the optional call keeps that first error from
// being followed by a second one.
afterAll(() => house?.close())

/**
 * Overwrites the members in place rather than replacing the object, since modules that have
 * imported backendClient hold on to this very object. It must be awaited before the next call, or
 * that call still runs as the person before.
 */
async function signIn(person: Person) {
  Object.assign(client, createData(await house.connection(person)))
}

it('finds a contractor by any part of his name or NIP, however that is written', async () => {
  const { north, south } = house
  // Reduces each result to the first word of the name. The order counts too, because the arrays
  // are compared as they come.
  const find = async (text: string) =>
    (await findContractors(north.organization, text)).map(({ company_name }) => company_name.split(' ')[0])
  await signIn(await north.employee({ haccp: ['can_view'], settings: [] }))
  const all = ['Frantoio', 'Łoś', 'Młyn']
  // Case and Polish accents don't matter, nor does the order of the words; spaces, dashes and the
  // PL prefix drop out of a NIP, so 'PL 542-201-18-40' meets the stored 5422011840. The signs %
  // and _ stand for themselves: '0%' finds only the name with '100%', and '_' finds nobody.
  // Punctuation alone, as in '..', doesn't narrow the search at all.
  const cases: [string, string[]][] = [
    ['MLYN', ['Młyn']],
    ['o.o. mły', ['Młyn']],
    ['sp z oo', ['Młyn']],
    ['PL 542-201-18-40', ['Młyn']],
    ['it0123', ['Frantoio']],
    ['0%', ['Łoś']],
    ['_', []],
    ['..', all],
  ]
  // The text stands on both sides so that a failure shows which search went wrong.
  for (const [text, found] of cases) expect([text, await find(text)]).toEqual([text, found])
  // bank accounts and notes are not for the kitchen
  expect((await client.from('contractors').select()).data).toEqual([])
  // The search still asks for the contractors of north, so the admin of south gets an empty list,
  // not an error.
  await signIn(south.admin)
  expect(await find('..')).toEqual([])
})

it('keeps a NIP once in a company, however it is typed, and of foreign ones the letters, too', async () => {
  const { organization, admin } = house.south
  await signIn(admin)
  // The id can be passed in, so that a test can send the same contractor a second time, as a retry
  // would.
  const add = async (
    company_name: string,
    nip: string,
    country_type: 'krajowy' | 'zagraniczny' = 'krajowy',
    id = crypto.randomUUID(),
  ) => {
    await addContractor(organization, id, { ...EMPTY_CONTRACTOR, company_name, nip, country_type })
    return id
  }
  const read = async (id: string) => (await client.from('contractors').select().eq('id', id).single()).data!

  const first = await read(await add('Kos', 'PL 113-256-77-08'))
  expect(first).toMatchObject({ nip: '1132567708', category: 'dostawca', bank_account_number: null })
  // The refusal carries the NIP in its stored form and the name of the contractor that has it
  // already.
  await expect(add('Kos bis', '1132567708')).rejects.toMatchObject({ nip: '1132567708', holder: 'Kos' })
  // Stored with its letters, as IT1132567708, this number doesn't clash with the 1132567708 of
  // Kos. The second call sends the same id and must succeed, although the number is by then taken
  // by that very row.
  const italian = await add('Italia', 'it 11325-67708', 'zagraniczny')
  // the answer to the first try got lost
  await add('Italia', 'it 11325-67708', 'zagraniczny', italian)
  const french = await read(await add('France', 'FR1132567708', 'zagraniczny'))
  expect(french.nip).toBe('FR1132567708')
  const entries = entriesOf(french)
  // The new number is the one stored for Italia, so a change is refused just as an addition is.
  await expect(changeContractor(french, entries, { ...entries, nip: 'IT1132567708' })).rejects.toMatchObject({
    holder: 'Italia',
  })

  // two people at the same moment
  const [one, other] = await Promise.allSettled([add('Sowa', '5260250274'), add('Sowa', '526-025-02-74')])
  // Either call may win, so the two states are sorted before they are compared, and the refused
  // one is looked up by its state.
  expect([one.status, other.status].toSorted()).toEqual(['fulfilled', 'rejected'])
  expect([one, other].find(({ status }) => status === 'rejected')).toMatchObject({ reason: { holder: 'Sowa' } })

  // whom another company deals with is not told by the refusal either
  const stolen = { organization_id: house.north.organization, company_name: 'Młyn', nip: '5422011840' }
  // 42501 is PostgreSQL's code for a missing privilege. A unique violation, 23505, would have told
  // the caller that north already deals with this NIP.
  expect((await client.from('contractors').insert(stolen)).error).toMatchObject({ code: '42501' })

  // somebody else has changed the phone since the form was opened
  await client.from('contractors').update({ phone: '600' }).eq('id', first.id)
  // Both sets of entries come from the row as read before the phone changed, so the phone counts
  // as untouched and the newer 600 survives. The NIP typed with spaces comes to the same stored
  // number and doesn't collide with its own row.
  await changeContractor(first, entriesOf(first), { ...entriesOf(first), nip: '113 256 77 08', city: 'Łódź' })
  expect(await read(first.id)).toMatchObject({ nip: '1132567708', city: 'Łódź', phone: '600' })
})

it('lists contractors with the documents that the caller may see, and lets none of these lose its contractor', async () => {
  const { north, south } = house
  await signIn(north.admin)
  const [mill] = await findContractors(north.organization, 'młyn')
  // Three expenses, from 2, 5 and 40 days ago: without a limit all three count, with a limit of 10
  // days two are left.
  await house.seed(`
    insert into expenses (organization_id, branch_id, contractor_id, expense_date)
    select '${north.organization}', '${north.branch}', '${mill!.id}', current_date - days from unnest('{2,5,40}'::int[]) days`)
  // One row from offset 2 is the third and last contractor by name, the mill, while total_count
  // still tells of all three.
  const list = async (p_date_range_limit: number | null = null) =>
    (
      await client.call('get_organization_contractors_paginated', {
        p_organization_id: north.organization,
        p_limit: 1,
        p_offset: 2,
        p_date_range_limit,
      })
    ).data?.map(({ company_name, expense_count, total_count }) => [company_name, expense_count, total_count])

  expect(await list()).toEqual([['Młyn Sp. z o.o.', 3, 3]])
  expect(await list(10)).toEqual([['Młyn Sp. z o.o.', 2, 3]])
  // 23503 is a foreign key violation: the admin may delete, but the expenses still refer to the
  // mill.
  await expect(deleteContractor(mill!.id)).rejects.toMatchObject({ code: '23503' })
  // Without a right to expenses the count falls to 0 and the contractor stays listed. The deletion
  // now fails for want of the privilege, before the expenses come into it.
  await signIn(await north.employee({ contractors: ['can_view'] }))
  expect(await list()).toEqual([['Młyn Sp. z o.o.', 0, 3]])
  await expect(deleteContractor(mill!.id)).rejects.toMatchObject({ code: '42501' })
  for (const stranger of [south.admin, await north.employee({ pos: ['pos_can_access_sales'] })]) {
    await signIn(stranger)
    expect(await list()).toEqual([])
  }
})

it('adds up what a buyer was sold, not what a pro forma asked of him, and in złoty', async () => {
  const { organization, branch, admin } = house.north
  await signIn(admin)
  const [buyer] = await findContractors(organization, 'frantoio')
  // The first four values are the same in all three rows; what differs is the type, number,
  // currency, rate and amount.
  const of = `'${organization}', '${branch}', '${buyer!.id}', '2026-06-12'`
  await house.seed(`
    insert into invoices (organization_id, branch_id, contractor_id, invoice_date, invoice_type, invoice_number,
        currency_code, exchange_rate, amount_gross) values
      (${of}, 'PRO', 'PF/1', 'PLN', null, 100),
      (${of}, 'VAT', 'FV/1', 'PLN', null, 100),
      (${of}, 'VAT', 'FV/2', 'EUR', 4.2, 10)`)
  const { data } = await client.call('get_contractor_sales_invoices_paginated', {
    p_organization_id: organization,
    p_contractor_id: buyer!.id,
    p_limit: 1,
    p_offset: 0,
  })
  // 100 zł and 10 euros at 4.2 make 142; the 100 of the pro forma is left out of the sum but
  // counted among the three documents. Both totals cover the whole result, though the limit lets
  // only one row through.
  expect(data).toMatchObject([{ total_count: 3, total_sum: 142 }])
})

it('adds a buyer from the register for whoever sells, as the register knows him', async () => {
  const { north } = house
  const subject = { name: 'Kruk Sp. z o.o.', regon: '1', workingAddress: 'Polna 1, 00-001 Warszawa' }
  // Builds a new Response for each call, since the body of a response can be read only once.
  const register = vi.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json({ result: { subject } }))
  const add = async (person: Person) =>
    createInvoke(await house.connection(person))('add-invoice-buyer', {
      body: { organizationId: north.organization, nip: '777-123-45-09' },
    })
  const [seller, cook] = [
    await north.employee({ pos: ['pos_can_access_sales'] }),
    await north.employee({ pos: ['pos_can_access_kitchen'] }),
  ]
  for (const nobody of [cook, house.south.admin]) expect((await add(nobody)).error?.status).toBe(403)
  // Both requests run at once and must end with the same buyer, not with two rows for one NIP.
  const [one, other] = await Promise.all([add(seller), add(seller)])
  expect(one.data?.buyer).toMatchObject({ company_name: 'Kruk Sp. z o.o.', nip: '7771234509' })
  expect(other.data?.buyer.id).toBe(one.data?.buyer.id)
  register.mockRestore()
})

it('asks the register once a day for a company, and says when it answers no more', async () => {
  const { north, south } = house
  const subject = { name: 'Czapla S.A.', regon: '2', workingAddress: 'Wodna 2, 00-002 Warszawa' }
  const register = vi.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json({ result: { subject } }))
  const ask = async (person: Person, nip: string) =>
    (await createInvoke(await house.connection(person))('gus-lookup', { body: { action: 'fetch_data', nip } })).data
  expect(await ask(north.admin, '5252248481')).toMatchObject({ company_name: 'Czapla S.A.' })
  // Only the last digit differs from the number above, which breaks the checksum.
  expect(await ask(north.admin, '5252248482')).toMatchObject({ error: 'Nieprawidłowa suma kontrolna NIP' })

  // From here on the register refuses, so the answer south gets for the first NIP must come from
  // what was kept when north asked.
  register.mockImplementation(async () => Response.json({ code: 'WL-191' }, { status: 429 }))
  expect(await ask(south.admin, '5252248481')).toMatchObject({ company_name: 'Czapla S.A.', city: 'Warszawa' })
  expect(await ask(south.admin, '7010001453')).toEqual({
    success: false,
    error: 'Rejestr firm odpowie dopiero jutro. Wpisz dane firmy ręcznie.',
  })
  // The first lookup and the unknown 7010001453 reached the register; the wrong checksum and the
  // repeated NIP did not.
  expect(register).toHaveBeenCalledTimes(2)
  register.mockRestore()
})
