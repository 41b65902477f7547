/*
 * Checks the limits on the address search against a test backend with two organisations, with the
 * map service replaced by a fake fetch that notes when it was asked.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { service } from '#backend/database/database'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createInvoke } from '@/core/client/functions'

let house: Awaited<ReturnType<typeof twoOrganisations>>
// The void matters: vitest would take a returned function for a cleanup step.
beforeAll(async () => void (house = await twoOrganisations()))
afterAll(() => house?.close())

it('asks the map once a second for all, once for each address, and twenty times an hour for a person', async () => {
  const asked: number[] = []
  const map = vi.spyOn(globalThis, 'fetch').mockImplementation(async () => {
    asked.push(performance.now())
    return Response.json([{ lat: '52.1', lon: '21.5', display_name: 'Lipowa' }])
  })
  const find = async (person: Person, address: string) => {
    const { data, error } = await createInvoke(await house.connection(person))('geocode-address', { body: { address } })
    return error ? error.status : data.place
  }
  const [north, south] = [house.north.admin, house.south.admin]
  const lipowa = { latitude: 52.1, longitude: 21.5, name: 'Lipowa' }
  expect(await Promise.all([find(north, 'Lipowa 1'), find(south, 'Lipowa 2'), find(north, 'Lipowa 3')])).toEqual([
    lipowa,
    lipowa,
    lipowa,
  ])
  // After slice(1), index place points at the previous request in asked, so each gap is measured
  // between neighbours.
  expect(asked.slice(1).filter((moment, place) => moment - asked[place]! < 1000)).toEqual([])

  await house.backend.database.run(
    service,
    `update auth.tries set count = 20 where key like 'address searches of %'`,
    [],
  )
  // The first address differs from "Lipowa 1" only in spaces and was asked by the other
  // organisation, yet it is answered despite the used-up limit. The new address gets 429, and
  // neither reaches the map.
  expect([await find(south, ' Lipowa  1'), await find(south, 'Lipowa 4')]).toEqual([lipowa, 429])
  expect(asked).toHaveLength(3)
  map.mockRestore()
})
