/*
 * Checks the two outcomes of an answer: the bill line it becomes, and the mapping that the next
 * order finds. The first test is pure calculation, the second writes through keepMappings to the
 * restaurant fixture and reads back with readMappings. The messages are mocked and not reset in
 * between, so their call counts run on through the second test.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { notify } from '@/core/ui'
import { openRestaurant, type Restaurant } from '../../pos/sale/backend/restaurant.fixture'
import type { UnmappedLine } from '../bill/billLine'
import { readMappings } from '../bill/mappings'
import { answeredLine, choiceOf, type MappingChoice } from './choice'
import { keepMappings } from './keepMappings'

/**
 * vi.mock is lifted above the imports, so what its factory uses has to be hoisted as well. The
 * holder starts empty and gets its `from` in the second test, once a cashier is connected; the
 * mock looks it up at each call.
 */
const page = vi.hoisted(() => ({ from: null as unknown as (table: string) => unknown }))
vi.mock('@/core/client/backendClient', () => ({ backendClient: { from: (table: string) => page.from(table) } }))
vi.mock('@/core/ui', () => ({ notify: { success: vi.fn(), error: vi.fn() } }))

let restaurant: Restaurant
beforeAll(async () => void (restaurant = await openRestaurant()))
// The question mark covers a restaurant that never opened, so the failure shown is the one from
// opening it.
afterAll(() => restaurant?.close())

const cheese = {
  addon_id: 'x',
  name: 'Ser',
  quantity: 1,
  unit_price: 3,
  total_price: 3,
  free_quantity: 0,
  vat_rate: null,
  inventory_product_id: null,
  inventory_deduction_qty: null,
}
/**
 * Two portions at 10 with cheese at 3 each make 2 × (10 + 3) = 26, the total expected below
 * wherever the platform told a price.
 */
const soup: UnmappedLine = {
  platformItemId: 'soup',
  name: 'Zupa',
  variantName: '',
  quantity: 2,
  price: 10,
  addons: [cheese],
}

it('rings up an unknown dish as somebody said, its add-ons too', () => {
  const product = { id: 'p', name: 'Pomidorowa', vat_rate: 0, sell_price_gross: 12 }
  const variant = { ...product, id: 'v', vat_rate: 5, inventory_product_id: null, inventory_deduction_qty: null }
  // Builds the answer the way the dialog does, with a till that sells one product at 23 %. The
  // name decides whether a line gets that rate or the usual 8.
  const as = (choice: Partial<MappingChoice>, line = soup) => {
    const { product_id, product_name, vat_rate, addons, total_price } = answeredLine(
      line,
      choiceOf(line, [{ ...product, name: 'IPA 0,5 l', vat_rate: 23 }], choice),
    )
    return [product_id, product_name, vat_rate, addons[0]!.vat_rate, total_price]
  }
  expect(as({})).toEqual([null, '[DELIVERY] Zupa', 8, 8, 26])
  // The names differ only in upper and lower case, yet count as the same, so the till's 23
  // replaces the 8.
  expect(as({}, { ...soup, name: 'Ipa 0,5 L' })).toEqual([null, '[DELIVERY] Ipa 0,5 L', 23, 23, 26])
  expect(as({ vatRate: -1 })).toEqual([null, '[DELIVERY] Zupa', -1, -1, 26])
  // A rate of 0 is a real rate and must not fall back to 8; the add-on takes it over, too.
  expect(as({ mode: 'map', product })).toEqual(['p', 'Pomidorowa', 0, 0, 26])
  // The variant's 5 goes before the product's 0. In the next case the price is null, so the
  // product's 12 steps in: 2 × (12 + 3) = 30.
  expect(as({ mode: 'map', product, variant })).toEqual(['p', 'Pomidorowa', 5, 5, 26])
  // the platform told no price
  expect(as({ mode: 'map', product }, { ...soup, price: null })).toEqual(['p', 'Pomidorowa', 0, 0, 30])
})

it('knows the dish in the next order, and says so only of what was kept', async () => {
  const { place, add, cashier, connect, line } = restaurant
  page.from = (await connect(cashier)).from as typeof page.from
  const [account] = await add('delivery_accounts', [{ ...place, platform: 'wolt', store_id: '1' }])
  const { organization_id } = place
  const mapping = { organization_id, wolt_credentials_id: account, wolt_item_id: 'soup' }
  // An earlier mapping of the same dish, inactive and pointing to the beer. That 18 is read back
  // later together with the pizza shows that saving changes the product and leaves the override
  // price alone.
  await add('wolt_product_mappings', [
    { ...mapping, pos_product_id: line('beer').product_id, override_price: 18, is_active: false },
  ])
  const [connection] = await add('hubrise_connections', [place])

  const product = { id: line('pizza').product_id!, name: 'Pizza', vat_rate: 8 }
  const choice: MappingChoice = choiceOf(soup, [], { mode: 'map', product, saveMapping: true })
  const wolt = { source: 'wolt', credential_id: account!, organizationId: organization_id }
  // Four answers, one mapping: the second repeats the first, the third has no item id from the
  // platform, and the fourth was not to be saved. The message therefore counts 1, and "other" is
  // not found afterwards.
  await keepMappings(wolt, [
    { line: soup, choice },
    { line: soup, choice },
    { line: { ...soup, platformItemId: null }, choice },
    { line: { ...soup, platformItemId: 'other' }, choice: { ...choice, saveMapping: false } },
  ])
  expect(await readMappings('wolt', account!, ['soup', 'other'])).toMatchObject(
    new Map([['soup', { override_price: 18, pos_products: { name: 'Pizza' } }]]),
  )
  expect(vi.mocked(notify.success).mock.calls).toEqual([['Zapisano 1 mapowanie na przyszłość']])

  // The same dish through a channel takes the other path, linking a menu item. The test has added
  // none for this connection, so the link fails: the success count stays at 1, and the error names
  // the dish and the reason.
  await keepMappings({ ...wolt, channel: 'hubrise', credential_id: connection! }, [{ line: soup, choice }])
  expect(notify.success).toHaveBeenCalledTimes(1)
  expect(vi.mocked(notify.error).mock.calls).toEqual([
    ['Mapowanie nie zostało zapisane (Zupa): tego już nie ma, ktoś to usunął'],
  ])
})
