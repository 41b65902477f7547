/*
 * Runs against a real application and database to test how checks change the status of their
 * station. Two people with different permissions send the requests, and the station is read again
 * after each step.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { createApplication } from '#backend/application'
import { service } from '#backend/database/database'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { dayAfter, getPolishToday } from '@/core/dates'

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => void (house = await twoOrganisations()))
// The ?. covers a setup that failed before house was set.
afterAll(() => house?.close())

/**
 * Requests are handed straight to the application in the same process, so no server has to listen
 * at that address.
 */
async function as(person: Person) {
  const application = createApplication(house.backend)
  return createData(
    await house.connection(person, 'http://backend', async (at, init) => application.request(at as string, init)),
  )
}

it('a new check tells how its station is, also by somebody who may not change stations', async () => {
  const { organization, branch } = house.north
  const [station] = await house.backend.database.run<{ id: string }>(
    service,
    `insert into haccp_ddd_stations (organization_id, station_number, location) values ($1, '1', 'Magazyn') returning id`,
    [organization],
  )
  // The cook may enter checks but has no can_edit, so a changed station cannot come from a right
  // of their own; the chief may correct.
  const cook = await as(await house.north.employee({ haccp: ['can_view', 'can_create'] }))
  const chief = await as(await house.north.employee({ haccp: ['can_view', 'can_edit'] }))
  const check = (id: string, station_condition: 'good' | 'missing') =>
    cook
      .from('haccp_ddd_station_checks')
      .insert({ id, organization_id: organization, branch_id: branch, station_id: station!.id, station_condition })
  // Read through the cook's access, as the app would show it.
  const now = async () =>
    (await cook.from('haccp_ddd_stations').select(['status', 'last_check_date', 'next_check_date']).single()).data
  const [first, second] = [crypto.randomUUID(), crypto.randomUUID()]
  const today = getPolishToday()

  // The insert names no day, yet the station gets today as its last check and the day 30 days on
  // as its next.
  expect((await check(first, 'missing')).error).toBeNull()
  expect(await now()).toEqual({ status: 'needs_service', last_check_date: today, next_check_date: dayAfter(today, 30) })
  expect((await check(second, 'good')).error).toBeNull()
  expect((await now())?.status).toBe('active')

  // This corrects the earlier of the two checks. The later one was good, so the station must stay
  // active although the first now says damaged.
  const corrected = await chief
    .from('haccp_ddd_station_checks')
    .update({ station_condition: 'damaged' })
    .eq('id', first)
  expect(corrected.error).toBeNull()
  expect((await now())?.status).toBe('active')
})
