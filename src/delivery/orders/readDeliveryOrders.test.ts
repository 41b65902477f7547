import { beforeEach, expect, it, vi } from 'vitest'

/**
 * Hoisted together with vi.mock, whose factory reads it.
 */
const tables = vi.hoisted(() => new Map<string, object[] | Error>())
vi.mock('@/core/client/backendClient', () => ({
  backendClient: {
    from: (table: string) => {
      const asked: Record<string, unknown> = {}
      // Every step returns the same object, so the steps chain in whatever sequence; limit alone
      // ends the query with a promise.
      for (const step of ['select', 'eq', 'in', 'is', 'gte', 'order']) asked[step] = () => asked
      asked.limit = () => {
        const found = tables.get(table) ?? []
        return Promise.resolve(found instanceof Error ? { data: null, error: found } : { data: found, error: null })
      }
      return asked
    },
  },
}))

/**
 * Imported dynamically, once the mock and the table map are in place.
 */
const { readDeliveryOrders, stageOf } = await import('./readDeliveryOrders')
const read = (known?: Awaited<ReturnType<typeof readDeliveryOrders>>) =>
  readDeliveryOrders('lipowa', { stages: ['pending', 'active'], newest: 100 }, known)

beforeEach(() => {
  tables.clear()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})

it('gives the orders of all platforms one form', async () => {
  tables.set('wolt_orders', [
    {
      id: 'w',
      wolt_order_id: '0123456789',
      wolt_status: 'fetched',
      delivery_instructions: 'Domofon 3',
      raw_webhook_payload: { comment: 'Alergia na orzechy', delivery_instructions: 'Domofon 3' },
    },
  ])
  tables.set('bolt_food_orders', [{ id: 'b', bolt_order_id: 77, bolt_status: 'ready' }])
  tables.set('pyszne_orders', [
    {
      id: 'p',
      pyszne_order_id: 'abcdefghij',
      pyszne_status: 'received',
      customer_last_name: 'Lis',
      delivery_city: null,
    },
  ])
  tables.set('hubrise_orders', [
    {
      id: 'h',
      hubrise_order_id: 'x1',
      hubrise_status: 'new',
      platform: null,
      delivery_address: 'Lipowa 1',
      delivery_city: 'Łódź',
      delivery_notes: 'Domofon 12',
      customer_notes: 'Proszę o sztućce',
      raw_payload: { customer_notes: 'Proszę o sztućce', customer: { delivery_notes: 'Domofon 12' } },
    },
    { id: 'g', hubrise_order_id: 'x2', hubrise_status: 'completed', platform: 'glovo' },
  ])
  // The result follows the order of the readers, not that in which tables were filled. The
  // completed Glovo row comes back although only pending and active were asked for, because the
  // fake does not filter.
  const orders = await read()
  expect(
    orders.map((order) => [order.source, order.external_order_id, order.external_display_id, stageOf(order)]),
  ).toEqual([
    ['wolt', '0123456789', '01234567', 'pending'],
    ['bolt_food', '77', '77', 'active'],
    ['pyszne', 'abcdefghij', 'abcdefgh', 'pending'],
    ['other', 'x1', 'x1', 'pending'],
    ['glovo', 'x2', 'x2', 'history'],
  ])
  expect(orders[2]).toMatchObject({ customer_name: 'Lis', delivery_address: null })
  expect(orders[3]).toMatchObject({ channel: 'hubrise', delivery_address: 'Lipowa 1, Łódź' })
  // Wolt's comment is put in front, while "Domofon 3" is not repeated since the column already
  // holds it. Bolt Food stays undefined because its row has no such column and there is no bill to
  // fill it.
  expect(orders.map((order) => order.delivery_instructions)).toEqual([
    'Alergia na orzechy. Domofon 3',
    undefined,
    null,
    'Proszę o sztućce. Domofon 12',
    null,
  ])
})

it('keeps the orders of a platform that does not answer, and never takes a dead network for an empty evening', async () => {
  tables.set('wolt_orders', [{ id: 'w', wolt_order_id: 'w1', wolt_status: 'received' }])
  tables.set('hubrise_orders', [{ id: 'h', hubrise_order_id: 'h1', hubrise_status: 'new', platform: 'wolt' }])
  const known = await read()
  tables.set('wolt_orders', new Error('lost'))
  tables.set('hubrise_orders', [])
  // The aggregator answered with an empty list, so its order is gone even though its source is
  // wolt; only the order from the failed Wolt table is kept.
  expect((await read(known)).map(({ id }) => id)).toEqual(['w'])

  // Wolt still fails from above, so now all six do, and the known orders no longer hide it.
  for (const platform of ['uber_eats', 'bolt_food', 'glovo', 'pyszne', 'hubrise'])
    tables.set(`${platform}_orders`, new Error('lost'))
  await expect(read(known)).rejects.toThrow('lost')
})
