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

it.each<[string, [number, number][], [number, string][]]>([
  [
    'the first step that is taken once',
    [
      [1, 1],
      [1, 1],
    ],
    [
      [1, '40.00 PLN'],
      [1, '0.00 PLN'],
    ],
  ],
  [
    'no step that guests may pass',
    [
      [0, 1],
      [2, 2],
      [1, 1],
    ],
    [
      [0, '0.00 PLN'],
      [2, '0.00 PLN'],
      [1, '40.00 PLN'],
    ],
  ],
  [
    'a step that must be taken then, where all could be passed',
    [
      [0, 1],
      [0, 1],
    ],
    [
      [1, '40.00 PLN'],
      [0, '0.00 PLN'],
    ],
  ],
])('puts the price of a set on %s', (_, steps, expected) => {
  const [deal] = buildCatalogue(menu, [setOf(steps)]).catalogue.deals
  expect(deal!.lines.map((line) => [line.min_selections, line.pricing_value])).toEqual(expected)
})
