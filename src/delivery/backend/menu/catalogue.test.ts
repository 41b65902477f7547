/*
 * Checks buildCatalogue on a menu with one category and one dish, without a database. Both tests
 * compare the catalogue and the warnings together, because a part that is left out must also be
 * named to staff.
 */
import { expect, it } from 'vitest'
import { buildCatalogue } from './catalogue'
import type { MenuItem } from './content'
import type { OfferedSet } from './sets'

const dish: MenuItem = {
  id: 'soup',
  version: '1',
  ref: 'soup',
  item_type: 'product',
  product_id: 'soup',
  variant_id: null,
  category_id: 'food',
  export_as_product: false,
  name: 'Zupa',
  description: null,
  price: 15,
  platform_prices: {},
  image_id: null,
  is_active: true,
  is_sold: true,
  sort_order: 0,
}
const menu = { categories: [{ id: 'food', name: 'Dania', is_active: true }], items: [dish], groups: [], promotions: [] }

/**
 * Turns pairs of least and most choices into steps named by their place, counted from 0, so that
 * the expected labels tell which step a line came from.
 */
const setOf = (steps: [least: number, most: number][]) =>
  ({
    pos_set_id: 'lunch',
    name: 'Lunch',
    pos_price: 40,
    is_active: true,
    cfg: { hubrise_ref: 'lunch', hubrise_category_id: 'food', is_active: true },
    steps: steps.map(([min_selections, max_selections], index) => ({
      id: String(index),
      name: `Krok ${index}`,
      min_selections,
      max_selections,
      included_in_price: true,
      products: [{ id: 'soup', name: 'Zupa', extra: 0, variants: [] }],
    })),
  }) as unknown as OfferedSet

it('has a line for every dish that a set asks for, the price on one of them, and none for what may be passed', () => {
  const { catalogue, warnings } = buildCatalogue(menu, [
    setOf([
      [0, 1],
      [2, 2],
      [1, 3],
    ]),
  ])
  // The least number decides: 0 gives no line, 2 gives two, and 1 gives one although three may be
  // taken. The 40 zł stand on the first line that remains, which is why they are at Krok 1.
  expect(catalogue.deals[0]!.lines.map(({ label, pricing_value }) => [label, pricing_value])).toEqual([
    ['Krok 1', '40.00 PLN'],
    ['Krok 1', '0.00 PLN'],
    ['Krok 2', '0.00 PLN'],
  ])
  expect(warnings).toEqual([expect.stringContaining('Zestaw „Lunch” jest na platformach bez kroku „Krok 0”')])

  const free = buildCatalogue(menu, [setOf([[0, 1]])])
  expect([free.catalogue.deals, free.warnings]).toEqual([[], [expect.stringContaining('pominąć każdy krok')]])
})

it('leaves out a dish with two sizes of one name, and says so', () => {
  const size = { ...dish, item_type: 'variant' as const, name: 'Duża', variant_id: 'a' }
  const sizes = [
    { ...size, id: 'a', ref: 'a' },
    { ...size, id: 'b', ref: 'b' },
  ]
  const { catalogue, warnings } = buildCatalogue({ ...menu, items: [dish, ...sizes] }, [])
  // The sizes are not exported as products, so they fall away with the soup, and one warning
  // covers all three rows.
  expect([catalogue.products, warnings]).toEqual([
    [],
    ['Produkt „Zupa” nie trafi na platformy: ma dwa warianty o nazwie „Duża”'],
  ])
})
