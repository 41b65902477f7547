/*
 * Runs reachesBuyers against a seeded test database, signed in as an employee with access to
 * sales. One branch is taken through a series of states, each building on the one before, so the
 * order of the steps matters.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { reachesBuyers } from './useKsefAvailability'

/**
 * Mocks are hoisted above the imports, so the object they hand out must exist by then. It starts
 * empty and is filled in place once the test has a connection.
 */
const client = vi.hoisted(() => ({}))
vi.mock('@/core/client/backendClient', () => ({ backendClient: client }))

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => {
  house = await twoOrganisations()
})
// The optional call keeps a failed setup from causing a second error here.
afterAll(() => house?.close())

it('lets an invoice stand for a receipt only where the branch itself sends to the real system', async () => {
  const { organization, branch, employee } = house.north
  Object.assign(client, createData(await house.connection(await employee({ pos: ['pos_can_access_sales'] }))))
  const add = async (nip: string, environment: string) => {
    const id = crypto.randomUUID()
    await house.seed(`insert into ksef_credentials (id, organization_id, nip, name, ksef_environment)
      values ('${id}', '${organization}', '${nip}', 'Piec', '${environment}')`)
    return id
  }
  const link = (id: string) => house.seed(`update branches set ksef_credential_id = '${id}' where id = '${branch}'`)

  // An integration that the organisation merely owns is not enough; the branch has to be linked to
  // it.
  const real = await add('5252248481', 'prod')
  expect(await reachesBuyers(branch)).toBe(false)
  await link(await add('5252248481', 'test'))
  expect(await reachesBuyers(branch)).toBe(false)
  await link(real)
  expect(await reachesBuyers(branch)).toBe(true)
  // its invoices are another company's by now
  await house.seed(`update branches set company_nip = '1234563218' where id = '${branch}'`)
  expect(await reachesBuyers(branch)).toBe(false)
  // The same number written with dashes must still match the integration's.
  await house.seed(`update branches set company_nip = '525-224-84-81' where id = '${branch}'`)
  expect(await reachesBuyers(branch)).toBe(true)
  await house.seed(`update ksef_credentials set is_active = false`)
  expect(await reachesBuyers(branch)).toBe(false)
})
