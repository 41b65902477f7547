/*
 * Runs `toHubriseLines` against a restaurant opened by the fixture, with the backend client
 * replaced by a cashier's connection to it. The test stores a mapped pizza and a mapped set, then
 * sends one payload in which three deals and two loose items take different paths. The expected
 * list fixes both the order, sets first, and the number of lines.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { openRestaurant, type Restaurant } from '../backend/restaurant.fixture'
import { toHubriseLines } from './hubriseLines'
import type { DeliveryOrderToLoad } from './platformOrders'

/**
 * `vi.mock` is lifted above the imports, so its factory may use only what is hoisted with it. The
 * real `from` is put into this holder later, and the arrow function in the mock looks it up at
 * call time.
 */
const page = vi.hoisted(() => ({ from: null as unknown as (table: string) => unknown }))
vi.mock('@/core/client/backendClient', () => ({ backendClient: { from: (table: string) => page.from(table) } }))

let restaurant: Restaurant
beforeAll(async () => void (restaurant = await openRestaurant()))
afterAll(() => restaurant?.close())

it('rings up an offer of the aggregator as the set that it is, and everything else line by line', async () => {
  const { place, add, ask, cashier, connect, line } = restaurant
  page.from = (await connect(cashier)).from as typeof page.from
  const [connection] = await add('hubrise_connections', [place])
  const pizza = line('pizza')
  const [set] = await ask<{ id: string }>(`select id from pos_product_sets where name = 'Lunch'`)
  const [step] = await ask<{ id: string }>(`select id from pos_set_steps where set_id = $1`, [set!.id])
  // The pizza has to be a choice of the set's step, because the expected `set_selections` name
  // this step with the pizza's product and variant.
  await add('pos_set_step_products', [{ step_id: step!.id, product_id: pizza.product_id }])
  const known = { ...place, hubrise_connection_id: connection }
  await add('hubrise_catalog_items', [
    { ...known, hubrise_ref: 'P32', pos_product_id: pizza.product_id, pos_variant_id: pizza.variant_id },
  ])
  await add('hubrise_catalog_sets', [{ ...known, hubrise_ref: 'LUNCH', pos_set_id: set!.id }])

  // By default one pizza at 29.00 with a free extra, which fits the set; `rest` overrides what a
  // case needs to differ in.
  const inDeal = (deal_key: string, rest: object = {}) => ({
    deal_line: { deal_key },
    sku_ref: 'P32',
    price: '29.00 PLN',
    quantity: '1.0',
    options: [{ name: 'Bazylia', price: '0.00 PLN' }],
    ...rest,
  })
  const raw_webhook_payload = {
    deals: { 0: { ref: 'LUNCH', name: 'Lunch dnia' }, 1: { ref: 'LUNCH' }, 2: { ref: 'UNKNOWN' } },
    items: [
      inDeal('0'),
      // two of them, something paid extra, an offer that the till does not have
      inDeal('1', { quantity: '2', options: [{ name: 'Ser', price: '3.00 PLN', quantity: 1 }] }),
      inDeal('2', { options: [] }),
      { product_name: 'Sok', price: '8.00 PLN', quantity: 1 },
      { product_name: 'Zupa', price: '9.00 PLN', deleted: true },
    ],
  }
  const order = { source: 'wolt', channel: 'hubrise', credential_id: connection, raw_webhook_payload }
  const lines = await toHubriseLines(order as unknown as DeliveryOrderToLoad)
  // Deal 0 becomes the set at 29. Deal 1 stays a pizza line: (29 + 3) × 2 = 64. Deal 2 has an
  // unknown reference, so its pizza stands alone at 29. The juice has no catalogue entry and gets
  // a text id and 23% VAT, and the deleted soup gives no line.
  expect(lines).toMatchObject([
    {
      product_id: set!.id,
      product_name: 'Lunch dnia',
      variant_name: 'Danie: Pizza (32 cm) + Bazylia',
      is_set: true,
      set_selections: [{ step_id: step!.id, product_id: pizza.product_id, variant_id: pizza.variant_id }],
      total_price: 29,
    },
    { product_id: pizza.product_id, variant_id: pizza.variant_id, quantity: 2, total_price: 64, vat_rate: 8 },
    { product_id: pizza.product_id, total_price: 29 },
    { product_id: 'hubrise_Sok', product_name: 'Sok', total_price: 8, vat_rate: 23 },
  ])
})
