/*
 * Checks how dishes and sizes become rows, which price a row shows, how platform prices are kept
 * and how an id moves in a list. Two small builders make items with just the fields these
 * functions read, and each case overrides what it is about.
 */
import { expect, it } from 'vitest'
import type { DeliveryItem } from '../catalogue/useMenuReads'
import { keptPrices } from '../platforms'
import { moved, priceOn, rowsByCategory, shownName } from './menuRows'

/**
 * The name serves as id, product id and till name at once, so the expected lists can be read
 * without looking anything up. The till's price is 30 unless a case says otherwise.
 */
const item = (name: string, more: object = {}) =>
  ({
    id: name,
    item_type: 'product',
    hubrise_category_id: 'pizza',
    pos_product_id: name,
    pos_products: { name, sell_price_gross: 30 },
    platform_prices: {},
    price_delivery: null,
    sort_order: 0,
    ...more,
  }) as unknown as DeliveryItem
/**
 * It keeps the product's pos_product_id, by which rowsByCategory puts sizes under their product;
 * only the id becomes the size's own name.
 */
const size = (product: string, name: string, more: object = {}) =>
  item(product, {
    id: name,
    item_type: 'variant',
    pos_product_variants: { name, sell_price_gross: 40 },
    ...more,
  })

it('lists products with their sizes, and sizes that are products of their own in their place', () => {
  const alone = { export_as_product: true }
  const rows = rowsByCategory([
    item('Żurek'),
    item('Łosoś', { sort_order: 10 }),
    size('Łosoś', 'mały'),
    item('Cola'),
    size('Cola', '0,3 l', alone),
    size('Cola', '0,5 l', { ...alone, hubrise_category_id: 'napoje' }),
    item('Ananas'),
  ])
  // A row turns into 'name: size, size' in short form, as in 'Łosoś: mały'. Cola has no row of its
  // own since both its sizes are sold as products, and Łosoś comes last because its sort_order is
  // 10 while the others have 0 and go by name.
  const shown = (category: string) =>
    rows.get(category)!.map((row) => [shownName(row.item), ...row.sizes.map(({ id }) => id)].join(': '))
  expect(shown('pizza')).toEqual(['Ananas', 'Cola 0,3 l', 'Żurek', 'Łosoś: mały'])
  expect(shown('napoje')).toEqual(['Cola 0,5 l'])
})

// With sizes the dish's own 30 does not count: of 40 and 55 the least is 40, and isFrom is true
// because 55 differs. For wolt, 2590 grosze become 25.9, which differs from the base of 30, so
// isOwn is true. A price_delivery of 0 stays 0 and does not fall back to the till's.
it.each([
  ['the till’s price', item('a'), [], null, { price: 30, isFrom: false, isOwn: false }],
  ['a free dish', item('a', { price_delivery: 0 }), [], 'wolt', { price: 0, isFrom: false, isOwn: false }],
  [
    'a platform’s own',
    item('a', { platform_prices: { wolt: 2590 } }),
    [],
    'wolt',
    { price: 25.9, isFrom: false, isOwn: true },
  ],
  [
    'the least of the sizes',
    item('a'),
    [size('a', 'b'), size('a', 'c', { price_delivery: 55 })],
    null,
    { price: 40, isFrom: true, isOwn: false },
  ],
  ['none', item('a', { pos_products: null }), [], null, { price: null, isFrom: false, isOwn: false }],
] as const)('shows %s', (_, dish, sizes, platform, shown) => expect(priceOn(platform, dish, sizes)).toEqual(shown))

it('keeps prices of platforms in whole grosze and leaves out 0', () =>
  expect(keptPrices({ wolt: 25.9 * 100, glovo: 0 })).toEqual({ wolt: 2590 }))

// At either end moved gives null, which ?.join turns into undefined, hence undefined in the table.
it.each([
  ['c', -1, 'acbde'],
  ['a', -1, undefined],
  ['e', 1, undefined],
] as const)('moves %s by %i', (id, by, order) => expect(moved('abcde'.split(''), id, by)?.join('')).toBe(order))
