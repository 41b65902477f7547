/*
 * Runs the contract functions and the list query against a backend with two organisations, signed
 * in as different people in turn. The functions under test import one shared client, which signIn
 * refills with the connection of the next person. The first test follows one contract from a
 * refused file to its deletion; the second checks the order, filters and visibility of the list.
 * Both write to the same house, and the second expects to find five contracts in all, so the first
 * has to delete its own.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { createFiles } from '@/core/client/files'
import type { ContractEntries, Reminder } from './form/contract'
import {
  addContract,
  changeContract,
  deleteContract,
  DOCUMENTS,
  readContract,
  storeContractDocument,
} from './form/useContractRecord'

/**
 * Vitest lifts vi.mock above the imports, so the object its factory hands out has to be hoisted as
 * well. It starts empty and is of no use before the first signIn.
 */
const client = vi.hoisted(() => ({}) as ReturnType<typeof createData> & { files: ReturnType<typeof createFiles> })
vi.mock('@/core/client/backendClient', () => ({ backendClient: client }))

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => {
  house = await twoOrganisations()
})
// The question mark covers a beforeAll that failed before house was set.
afterAll(() => house?.close())

/**
 * Overwrites the members of the shared object in place. The modules under test hold a reference to
 * that object, so a new one put in its place would not reach them.
 */
async function signIn(person: Person) {
  const connection = await house.connection(person)
  Object.assign(client, createData(connection), { files: createFiles(connection) })
}

/**
 * A valid contract with the fewest facts; changes come last and win. It reads house when called,
 * so it can only be used once beforeAll is done.
 */
const rent = (changes: Partial<ContractEntries> = {}): ContractEntries => ({
  branch_id: house.north.branch,
  contract_type: 'rent',
  provider: 'Kamienica',
  contract_number: null,
  start_date: '2026-01-01',
  end_date: null,
  monthly_cost: 0,
  notes: null,
  contract_reminders: [],
  ...changes,
})
const reminder = (description: string): Reminder => ({
  id: crypto.randomUUID(),
  reminder_date: '2027-01-10',
  reminder_type: 'payment',
  description,
  is_active: true,
})

it('saves a contract once, however often it is tried, and its files only with it', async () => {
  const { organization, admin, employee } = house.north
  const writer = await employee({ contracts: ['can_view', 'can_create'] })
  await signIn(writer)
  const id = crypto.randomUUID()
  const file = new File(['umowa'], 'umowa najmu.pdf', { type: 'application/pdf' })
  // 42501 is PostgreSQL's code for a missing privilege. The same writer and file are accepted
  // further down, once the contract itself is stored.
  await expect(storeContractDocument(id, organization, file)).rejects.toMatchObject({ code: '42501' })

  const [kept, dropped, late] = ['a', 'b', 'c'].map(reminder) as [Reminder, Reminder, Reminder]
  await addContract(organization, id, rent({ contract_reminders: [kept, dropped] }))
  // A second save under the same id, now with one reminder instead of two: the contract must not
  // double, and the dropped reminder has to go.
  await addContract(organization, id, rent({ contract_reminders: [kept] }))
  await storeContractDocument(id, organization, file)
  await storeContractDocument(id, organization, file)
  const stored = await readContract(id)
  // A cost of 0 must come back as 0 and not as null.
  expect([stored.monthly_cost, stored.contract_reminders]).toEqual([0, [kept]])

  // somebody else has added a reminder since the form was opened
  await signIn(admin)
  await client.from('contract_reminders').insert({ ...late, contract_id: id, organization_id: organization })
  // The arguments are the stored contract, the changes and the entries as they were before. The
  // form knew only of kept and now has none, so kept is removed; late was never in the form and
  // has to survive.
  await changeContract(stored, { contract_reminders: [] }, rent({ contract_reminders: [kept] }))
  const changed = await readContract(id)
  expect(changed.contract_reminders).toEqual([late])
  expect([changed.created_by, changed.updated_by]).toEqual([writer.uid, admin.uid])

  // The file was stored twice, yet one row is expected: others must be empty.
  const [document, ...others] = (await client.from('contract_attachments').select()).data!
  expect(others).toEqual([])
  const read = async () => (await client.files(DOCUMENTS).signedUrls([document!.file_path], 60)).data
  expect(await read()).toEqual([expect.any(String)])
  // The same path gives an address to the contract's own organisation, but null to the admin of
  // the other.
  await signIn(house.south.admin)
  expect(await read()).toEqual([null])
  await signIn(admin)
  await deleteContract(id)
  // Deleting the contract must take both the stored file and its row along.
  expect(await read()).toEqual([null])
  expect((await client.from('contract_attachments').select()).data).toEqual([])
})

it('lists what ends next first, with what is over on request, for those who may see contracts', async () => {
  const { organization, branch, admin, employee } = house.north
  await signIn(admin)
  // The Swedish locale writes dates as year-month-day, the form the contracts use. The time zone
  // makes it the day in Poland, which can differ from the UTC day around midnight.
  const today = new Date(Date.now()).toLocaleDateString('sv-SE', { timeZone: 'Europe/Warsaw' })
  const ends = { Prąd: '2999-01-01', Najem: null, Woda: today, Gaz: '2026-12-31', Telefon: '2026-01-31' }
  for (const [provider, end_date] of Object.entries(ends)) {
    // Only Woda gets reminders, one active and one switched off, so that the count below can tell
    // them apart.
    const contract_reminders = provider === 'Woda' ? [reminder('a'), { ...reminder('b'), is_active: false }] : []
    await addContract(organization, crypto.randomUUID(), rent({ provider, end_date, contract_reminders }))
  }
  const list = async (asked: object = {}) =>
    (await client.call('get_organization_contracts_paginated', { p_organization_id: organization, ...asked })).data!
  const providers = async (asked?: object) => (await list(asked)).map(({ provider }) => provider)

  // Running contracts come first by their end, with the open-ended Najem after the dated ones.
  // Those that are over follow, the latest end first: Gaz before Telefon. Woda ends today and
  // still counts as running.
  expect(await providers()).toEqual(['Woda', 'Prąd', 'Najem', 'Gaz', 'Telefon'])
  expect(await providers({ p_status: 'active' })).toEqual(['Woda', 'Prąd', 'Najem'])
  expect(await providers({ p_status: 'inactive', p_branch_ids: [branch] })).toEqual(['Gaz', 'Telefon'])
  // The search has to overlook both the capital letter and the Polish accent.
  expect(await providers({ p_search_query: 'prad' })).toEqual(['Prąd'])
  // The first row is Woda: one of its two reminders is active. The total stays 5 although the
  // limit lets only one row through.
  expect((await list({ p_limit: 1 }))[0]).toMatchObject({ active_reminders_count: 1, total_count: 5 })

  // Neither the admin of the other organisation nor an employee without a right to contracts gets
  // an error; the list is simply empty for them.
  for (const person of [house.south.admin, await employee({ dashboard: [], expenses: ['can_view'] })]) {
    await signIn(person)
    expect(await providers()).toEqual([])
  }
})
