import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { fetchOrdersToPack } from './usePackingReport'

const client = vi.hoisted(() => ({}))
vi.mock('@/core/client/backendClient', () => ({ backendClient: client }))

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => {
  house = await twoOrganisations()
})
afterAll(() => house?.close())

it('keeps on the list of today whatever has no day or is late, until it is shipped', async () => {
  const { organization, admin } = house.north
  const orders = [
    ['no day', 'sent', null],
    ['late', 'confirmed', '2027-03-01'],
    ['today', 'confirmed', '2027-03-04'],
    ['tomorrow', 'confirmed', '2027-03-05'],
    ['no day, shipped', 'shipped', null],
    ['no day, a draft', 'draft', null],
  ]
  await house.seed(
    `insert into inter_org_orders (order_number, order_type, seller_org_id, buyer_org_id, status, sent_at, expected_delivery_date) values ${orders
      .map(
        ([number, status, day]) =>
          `('${number}', 'purchase_order', '${organization}', '${organization}', '${status}', now(), ${day ? `'${day}'` : null})`,
      )
      .join()}`,
  )
  Object.assign(client, createData(await house.connection(admin)))
  const listed = async (day: string) =>
    new Set((await fetchOrdersToPack(organization, day, '2027-03-04')).map((order) => order.order_number))
  expect(await listed('2027-03-04')).toEqual(new Set(['no day', 'late', 'today']))
  expect(await listed('2027-03-05')).toEqual(new Set(['tomorrow']))
})
