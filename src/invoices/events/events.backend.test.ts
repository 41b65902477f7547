/*
 * Tests the database function save_event as people with different rights in two organisations.
 * Both tests share the house and planner made in beforeAll, but each saves an event with a fresh
 * id, so neither depends on the other. Results are read back as the northern admin through stored.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { calculateEventItemAmounts } from './records/event'

let house: Awaited<ReturnType<typeof twoOrganisations>>
let planner: Person
beforeAll(async () => {
  house = await twoOrganisations()
  // May view and create, but not edit; the refusals in the second test rest on this.
  planner = await house.north.employee({ tasks: ['can_view', 'can_create'] })
})
// The house is undefined if the setup failed, and closing it must not add a second error.
afterAll(() => house?.close())

const as = (person: Person, sql: string, values: unknown[] = []) =>
  house.backend.database.run<Record<string, unknown>>({ role: 'authenticated', ...person }, sql, values as string[])
const line = (name: string, quantity: number, price_net: number, vat_rate: number) => ({
  name,
  quantity,
  unit: 'szt.',
  price_net,
  vat_rate,
  ...calculateEventItemAmounts(quantity, price_net, vat_rate),
})
/**
 * Null lines are passed as an SQL null, while an empty array is sent as the JSON text "[]".
 */
const save = (person: Person, event: object, lines: object[] | null) =>
  as(person, 'select save_event($1, $2)', [JSON.stringify(event), lines && JSON.stringify(lines)])
const wedding = () => ({
  id: randomUUID(),
  organization_id: house.north.organization,
  branch_id: house.north.branch,
  event_name: 'Wesele',
  event_date: '2027-06-12',
  delivery_time: '15:00',
  people_count: 80,
})
const stored = async (id: string) => {
  const [event] = await as(
    house.north.admin,
    `select event_name, status, total_gross::float, array(
       select name || ' ' || display_order from event_items where event_id = events.id order by display_order) as lines
     from events where id = $1`,
    [id],
  )
  return event
}

it('keeps an event and its lines together, however often it is sent', async () => {
  const event = wedding()
  // Bufet is 80 × 62 = 4960 net plus 396.80 VAT, so 5356.80. Wino is 40.50 net, whose 5% of 2.025
  // rounds up to 2.03, so 42.53. Together they make 5399.33.
  const lines = [line('Bufet', 80, 62, 8), line('Wino', 10, 4.05, 5)]
  await save(planner, event, lines)
  // the answer was lost
  await save(planner, event, lines)
  const whole = { event_name: 'Wesele', status: 'new', total_gross: 5399.33, lines: ['Bufet 0', 'Wino 1'] }
  expect(await stored(event.id)).toEqual(whole)

  const { admin } = house.north
  // The rate is replaced after the amounts were counted at 8. PostgreSQL reports a broken check
  // constraint as 23514.
  const broken = { ...line('Tort', 1, 300, 8), vat_rate: 7 }
  await expect(save(admin, { id: event.id, event_name: 'Bal' }, [broken])).rejects.toMatchObject({ code: '23514' })
  // The new name was not kept either: a refused line undoes the whole save.
  expect(await stored(event.id)).toEqual(whole)
  await save(admin, { id: event.id, event_name: 'Bal' }, null)
  // Null lines above changed only the name; here the lines are replaced and the name stays. 300
  // plus 24 VAT gives 324.
  await save(admin, { id: event.id }, [line('Tort', 1, 300, 8)])
  expect(await stored(event.id)).toMatchObject({ event_name: 'Bal', total_gross: 324, lines: ['Tort 0'] })
})

it('refuses who may not change events', async () => {
  const event = wedding()
  const { admin } = house.north
  await save(admin, event, [line('Bufet', 80, 62, 8)])
  // PostgreSQL's code for insufficient privilege.
  const refused = { code: '42501' }
  await expect(save(planner, { id: event.id, event_name: 'Bal' }, null)).rejects.toMatchObject(refused)
  await expect(save(planner, { id: event.id }, [])).rejects.toMatchObject(refused)
  // This admin has full standing only in the south, while the event names the northern
  // organisation.
  await expect(save(house.south.admin, { ...wedding() }, [])).rejects.toMatchObject(refused)
})
