/*
 * Saves and loads organisation settings through a data client connected to a test backend, as an
 * administrator and as an employee. `signIn` swaps the person behind the one mocked client, so
 * every later call runs with that person's rights.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { loadOrgSetting, saveOrgSetting } from './orgSettings'

/**
 * One object for the whole file: the settings code keeps its reference to it, and `signIn` fills
 * it in place.
 */
const client = vi.hoisted(() => ({}))
vi.mock('@/core/client/backendClient', () => ({ backendClient: client }))

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => {
  house = await twoOrganisations()
})
// `house` is still undefined if the setup failed.
afterAll(() => house?.close())

async function signIn(person: Person) {
  Object.assign(client, createData(await house.connection(person)))
}

it('keeps one value for each key, which every member reads', async () => {
  const { organization, admin } = house.north
  const mode = (fallback: 'rate' | 'amount') => loadOrgSetting(organization, 'expense_items_default_vat_mode', fallback)
  await signIn(admin)
  expect(await mode('amount')).toBe('amount')
  await saveOrgSetting(organization, 'expense_items_default_vat_mode', 'rate')
  await saveOrgSetting(organization, 'report_finance_branches', ['a'])
  // The second save replaces the first under the same key. Null is stored as the text "null", so
  // loading it gives null and not the fallback.
  await saveOrgSetting(organization, 'report_finance_branches', null)
  await signIn(await house.north.employee({}))
  expect(await mode('amount')).toBe('rate')
  expect(await loadOrgSetting(organization, 'report_finance_branches', ['b'])).toBeNull()
})

it('says when a value was refused, and falls back where text is no JSON', async () => {
  const { organization } = house.north
  await signIn(await house.north.employee({}))
  await expect(saveOrgSetting(organization, 'expense_items_default_vat_mode', 'rate')).rejects.toMatchObject({
    code: '42501',
  })
  // Seeded directly, because `saveOrgSetting` would have turned the value into JSON.
  await house.seed(`insert into app_settings (id, organization_id, key, value)
    values (gen_random_uuid(), '${organization}', 'report_finance_sources', 'plain')`)
  const all = { dr: true, inv: true, pos: true }
  // The very object passed as fallback comes back.
  expect(await loadOrgSetting(organization, 'report_finance_sources', all)).toBe(all)
})
