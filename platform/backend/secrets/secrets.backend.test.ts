/*
 * Takes one secret through its life on a single row: written and changed by a client's requests,
 * then put there by plain SQL and sealed by the job. The steps build on one another, so their
 * order matters.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { createApplication } from '../application'
import { service } from '../database/database'
import { twoOrganisations } from '../testing/twoOrganisations'
import sealJob from './jobs/seal-secrets'
import { readSecret } from './secrets'
import { createData } from '@/core/client/data'

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => {
  house = await twoOrganisations()
})
// `house` is still undefined if the setup failed.
afterAll(() => house?.close())

it('keeps what somebody writes into a secret column sealed, and gives it to the server alone', async () => {
  const { backend, north } = house
  const application = createApplication(backend)
  // The client's requests are handed to the application directly, without a network.
  const { from } = createData(
    await house.connection(north.admin, 'http://backend', async (at, init) => application.request(at as string, init)),
  )
  const id = crypto.randomUUID()
  const ask = <Row>(sql: string) => backend.database.run<Row>(service, sql)
  // Shows the three forms side by side: the mark in the row, what the database keeps behind it,
  // and the text that the server reads.
  const find = async () => {
    const [row] = await ask<{ mark: string; kept: string }>(
      `select gptom_api_key as mark, access.secret(gptom_api_key) as kept from payment_terminals where id = '${id}'`,
    )
    return { ...row!, read: await readSecret(backend, row!.mark) }
  }
  const place = { organization_id: north.organization, branch_id: north.branch }
  // The letters outside ASCII show that the text survives sealing and unsealing as UTF-8.
  const added = await from('payment_terminals').insert({ id, ...place, name: 'Ogród', gptom_api_key: 'zażółć-1' })
  expect(added.error).toBeNull()
  const first = await find()
  expect(first.read).toBe('zażółć-1')
  expect(first.kept).toMatch(/^sealed:/)

  // A change to another column must leave the secret readable.
  await from('payment_terminals').update({ name: 'Bar' }).eq('id', id)
  expect((await find()).read).toBe('zażółć-1')
  await from('payment_terminals').update({ gptom_api_key: 'nowy' }).eq('id', id)
  expect((await find()).read).toBe('nowy')

  // This goes past the application, whose request handling does the sealing, so the value is kept
  // as written until the job runs.
  await ask(`update payment_terminals set gptom_api_key = 'jawny' where id = '${id}'`)
  expect((await find()).kept).toBe('jawny')
  await sealJob.work({ backend, run: (sql, values) => backend.database.run(service, sql, values), due: new Date() })
  expect(await find()).toMatchObject({ read: 'jawny', kept: expect.stringMatching(/^sealed:/) as string })
})
