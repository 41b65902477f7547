/*
 * Runs the report's summary and its full reading against a test database as an employee who may
 * only view. Both must agree on where a Polish day begins and ends, and both must leave out a
 * register that fails without losing the others.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { service } from '#backend/database/database'
import { twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { loadHaccpReportData, reportNames } from './reportData'
import { loadReportSummary } from './summary'

/**
 * `vi.mock` is lifted above the imports, so the object it hands out must be made there too. It
 * stays empty until the test gives it `from`.
 */
const { backendClient } = vi.hoisted(() => ({ backendClient: {} as ReturnType<typeof createData> }))
vi.mock('@/core/client/backendClient', () => ({ backendClient }))

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => void (house = await twoOrganisations()))
// `house` is still unset if the setup failed.
afterAll(() => house?.close())

it('tells of whole days in Poland, and of all registers but the one that cannot be read', async () => {
  const { organization, branch } = house.north
  const place = `'${organization}', '${branch}'`
  // In June Poland is two hours ahead of UTC, so 12 June runs from 22:00Z on the 11th up to, but
  // not including, 22:00Z on the 12th. The middle two of four readings fall inside, and one of
  // them ends in `:59Z`, hence 2 records and 1 wrong. Of three protocols, one has that date.
  for (const statement of [
    `insert into haccp_temperature_readings (organization_id, branch_id, temperature, is_alert, reading_time)
      select ${place}, 9, at like '%:59Z', at::timestamptz from unnest(array[
        '2026-06-11 21:59Z', '2026-06-11 22:00Z', '2026-06-12 21:59Z', '2026-06-12 22:00Z']) at`,
    `insert into haccp_ddd_protocols (organization_id, branch_id, service_provider, protocol_date)
      select ${place}, 'Bezszkodnik', '2026-06-11'::date + days from generate_series(0, 2) days`,
  ])
    await house.backend.database.run(service, statement, [])
  const cook = await house.north.employee({ haccp: ['can_view'] })
  const data = createData(await house.connection(cook))
  // Sends the waste register to a table that does not exist, so that its reading fails.
  backendClient.from = ((table: 'haccp_alerts') =>
    data.from((table as string) === 'haccp_waste_records' ? ('nothing' as typeof table) : table)) as typeof data.from

  const day = { from: '2026-06-12', to: '2026-06-12' }
  const summary = await loadReportSummary(branch, day)
  expect(summary).toMatchObject({ temperature: { records: 2, wrong: 1 }, ddd: { records: 1, wrong: 0 } })
  const read = await loadHaccpReportData(branch, day, reportNames)
  expect(read.temperature?.map(({ reading_time }) => Date.parse(reading_time))).toEqual([
    Date.parse('2026-06-11T22:00Z'),
    Date.parse('2026-06-12T21:59Z'),
  ])
  expect(read.ddd).toMatchObject([{ protocol_date: '2026-06-12' }])
  const others = reportNames.filter((name) => name !== 'waste')
  expect([Object.keys(summary), Object.keys(read)]).toEqual([others, others])
})
