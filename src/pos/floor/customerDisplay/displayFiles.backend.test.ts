import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { createApplication } from '#backend/application'
import { twoOrganisations } from '#backend/testing/twoOrganisations'
import { createFiles } from '@/core/client/files'

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => {
  house = await twoOrganisations()
})
afterAll(() => house?.close())

it('lets a manager change what the display of his branch shows, and no other', async () => {
  const { organization, branch, employee } = house.north
  const [otherBranch, setup, otherSetup] = [randomUUID(), randomUUID(), randomUUID()]
  await house.seed(`
    insert into branches (id, name, organization_id) values ('${otherBranch}', 'Other', '${organization}');
    insert into customer_display_config (id, organization_id, branch_id)
    values ('${setup}', '${organization}', '${branch}'), ('${otherSetup}', '${organization}', '${otherBranch}')`)
  const manager = await employee({ pos: ['pos_can_access_config'] })
  const application = createApplication(house.backend)
  const files = createFiles(
    await house.connection(manager, 'http://backend', async (at, init) => application.request(at as string, init)),
  )('customer-display-media')

  const picture = new Blob(['x'], { type: 'image/png' })
  const store = async (path: string) => (await files.upload(`${organization}/${path}`, picture)).error?.code ?? 'stored'
  expect(
    await Promise.all(
      [`logo/${branch}.png`, `${setup}/a.png`, `logo/${otherBranch}.png`, `${otherSetup}/a.png`].map(store),
    ),
  ).toEqual(['stored', 'stored', '42501', '42501'])
})
