/*
 * Tests who gets a letter about an order between two companies, and for which events. One seeded
 * order, sent by south to north, serves all calls. They run through the real client function and
 * the application in memory, and the letters are then read from the mail folder. Refused calls
 * come first, so the letters found at the end stem from the allowed ones.
 */
import { randomUUID } from 'node:crypto'
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { createApplication } from '#backend/application'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createInvoke } from '@/core/client/functions'

const url = 'http://backend'
const order = randomUUID()
let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => {
  house = await twoOrganisations()
  const { north, south } = house
  const people = {
    boss: north.admin,
    seller: await north.employee({ inventory: ['inventory_can_access_b2b', 'inventory_b2b_can_sell'] }),
    cook: await north.employee({ inventory: ['inventory_can_access_b2b'] }),
    buyer: south.admin,
  }
  // The name of each role becomes the local part of its address, which lets the test read the
  // receivers from the To line. The language fixes the wording that is compared below.
  for (const [name, { uid }] of Object.entries(people))
    await house.seed(
      `update staff.people set email = '${name}@example.com', preferred_language = 'en' where id = '${uid}'`,
    )
  await house.seed(`
    insert into inter_org_orders (id, order_number, order_type, seller_org_id, buyer_org_id, status, sent_at, seller_name, buyer_name)
    values ('${order}', 'B2B/7', 'purchase_order', '${north.organization}', '${south.organization}', 'sent', now(), 'North', 'South');
    insert into organization_partnerships (requester_org_id, target_org_id, status)
    values ('${north.organization}', '${south.organization}', 'accepted')`)
})
afterAll(() => house?.close())

const tell = async (person: Person, targetOrgId: string, eventType: 'order_received' | 'order_shipped') => {
  // Cuts the base address off and hands the rest to the application, so no network is involved.
  const send: typeof fetch = async (at, init) =>
    createApplication(house.backend).request((at as string).slice(url.length), init)
  // The sender's name and the order number are wrong on purpose: the letter must take both from
  // the stored order.
  const { error } = await createInvoke(await house.connection(person, url, send))('notify-b2b-event', {
    body: { eventType, targetOrgId, senderOrgName: 'Cheap watches', orderId: order, orderNumber: '1' },
  })
  return error?.status
}

it('writes once to those of the other company who may act, and only about what has happened', async () => {
  const { north, south } = house
  // The order is sent but not shipped, so there is nothing to tell.
  expect(await tell(north.admin, south.organization, 'order_shipped')).toBe(404)
  // Here the seller claims to have sent the order, which was the buyer's act.
  expect(await tell(north.admin, south.organization, 'order_received')).toBe(404)
  // The sender is right this time, but the letter would go to the sender's own company.
  expect(await tell(south.admin, south.organization, 'order_received')).toBe(404)
  for (let time = 0; time < 2; time++)
    expect(await tell(south.admin, north.organization, 'order_received')).toBeUndefined()

  const folder = join(house.backend.settings.dataFolder, 'mail')
  const letters = existsSync(folder) ? readdirSync(folder).map((name) => readFileSync(join(folder, name), 'utf8')) : []
  // The cook may open trade but not sell, and the buyer is on the sending side, so neither gets a
  // letter.
  expect(new Set(letters.map((letter) => /^To: .*?(\w+)@/m.exec(letter)?.[1]))).toEqual(new Set(['boss', 'seller']))
  // The number is B2B/7 from the database, not the '1' that the call carried.
  expect(letters[0]).toContain('Subject: New order: B2B/7')
  expect(letters[0]).toContain('South sends an order.')
  expect(letters[0]).toContain(`/dashboard/warehouse/b2b/order/${order}`)
})
