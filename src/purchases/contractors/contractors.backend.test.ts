import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { createApplication } from '#backend/application'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { findContractors } from './picker/useContractorChoice'

const client = vi.hoisted(() => ({}) as ReturnType<typeof createData>)
vi.mock('@/core/client/backendClient', () => ({ backendClient: client }))

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => {
  house = await twoOrganisations()
  const { north, south } = house
  await house.seed(`
    insert into contractors (organization_id, company_name, nip) values
      ('${north.organization}', 'Młyn Sp. z o.o.', '5422011840'),
      ('${north.organization}', 'Kos 100% owoców', null),
      ('${north.organization}', 'Frantoio S.r.l.', 'IT01234567890'),
      ('${south.organization}', 'Młyn Sp. z o.o.', '5422011840')`)
})
afterAll(() => house?.close())

async function signIn(person: Person) {
  const application = createApplication(house.backend)
  const send: typeof fetch = async (address, init) => application.request(address as string, init)
  Object.assign(client, createData(await house.connection(person, 'http://backend', send)))
}

it('finds a contractor by any part of his name or NIP, however that is written', async () => {
  const { north, south } = house
  const find = async (text: string) =>
    (await findContractors(north.organization, text)).map(({ company_name }) => company_name.split(' ')[0])
  await signIn(await north.employee({ haccp: ['can_view'] }))
  const all = ['Frantoio', 'Kos', 'Młyn']
  const cases: [string, string[]][] = [
    ['MLYN', ['Młyn']],
    ['o.o. mły', ['Młyn']],
    ['sp z oo', ['Młyn']],
    ['PL 542-201-18-40', ['Młyn']],
    ['it0123', ['Frantoio']],
    ['0%', ['Kos']],
    ['_', []],
    ['..', all],
  ]
  for (const [text, found] of cases) expect([text, await find(text)]).toEqual([text, found])
  await signIn(south.admin)
  expect(await find('..')).toEqual([])
})
