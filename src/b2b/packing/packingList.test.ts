import { expect, it } from 'vitest'
import { packingList, totalOf } from './packingList'

const order = { delivery_branch_id: null, delivery_branch_name: null }
const line = { seller_product_id: null, unit: 'kg', package_size: null, product: null }

it('sums products by place, whatever stands behind the comma', () => {
  const { branches, categories } = packingList(
    [
      { id: '1', delivery_branch_id: 'l', delivery_branch_name: 'Łódź' },
      { id: '2', delivery_branch_id: 'g', delivery_branch_name: 'Gdynia' },
      { ...order, id: '3' },
    ],
    [
      ...['1', '1', '2'].map((order_id) => ({
        ...line,
        order_id,
        seller_product_id: 'flour',
        product_name: 'Mąka',
        ordered_quantity: 0.125,
        product: { sku: ' M-1 ', category_name: 'Sypkie' },
      })),
      { ...line, order_id: '3', product_name: 'Worek', unit: 'szt', ordered_quantity: 2 },
      { ...line, order_id: '3', product_name: 'Worek', ordered_quantity: 1 },
      { ...line, order_id: 'of another day', product_name: 'Worek', ordered_quantity: 9 },
    ],
  )
  expect(branches.map(({ name }) => name)).toEqual(['Gdynia', 'Łódź', 'Nieznany'])
  expect(
    categories.map(({ name, items }) => [name, ...items.map((item) => [item.productName, item.sku, item.totalQty])]),
  ).toEqual([
    ['Sypkie', ['Mąka', 'M-1', 0.38]],
    ['Inne', ['Worek', null, 2], ['Worek', null, 1]],
  ])
  expect(categories[0]!.items[0]!.branchQtys).toEqual({ l: 0.25, g: 0.13 })
  expect(
    totalOf(
      categories.flatMap(({ items }) => items),
      'Nieznany',
    ),
  ).toBe(3)
})
