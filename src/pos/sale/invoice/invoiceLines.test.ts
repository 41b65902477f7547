import { expect, test } from 'vitest'
import { mapPosOrderToInvoiceLines, type SoldOrder, spreadOrderDiscount, sumsOf } from './invoiceLines'

const item = (
  total_price: number,
  change: Partial<SoldOrder['pos_order_items'][number]> = {},
): SoldOrder['pos_order_items'][number] => ({
  product_name: 'Pizza',
  variant_name: null,
  variant_path_names: null,
  quantity: 1,
  vat_rate: 23,
  exclude_from_fiscal: false,
  pos_order_item_addons: [],
  total_price,
  ...change,
})
const linesOf = (...pos_order_items: SoldOrder['pos_order_items']) =>
  mapPosOrderToInvoiceLines({ discount_amount: 0, pos_order_items })

test('an order becomes the lines of its invoice', () => {
  const lines = linesOf(
    item(24.6, { quantity: 2 }),
    item(10, {
      vat_rate: -1,
      variant_name: 'Duża',
      variant_path_names: 'Duża / Cienkie',
      pos_order_item_addons: [{ addon_name: 'Ser' }, { addon_name: 'Oliwki' }],
    }),
    item(5, { vat_rate: 0 }),
    item(1, { exclude_from_fiscal: true }),
  )
  expect(lines.map((line) => [line.name, line.vat_rate, line.price_net, line.amount_net, line.amount_vat])).toEqual([
    ['Pizza', '23', 10, 20, 4.6],
    ['Pizza > Duża / Cienkie (+ Ser, Oliwki)', 'zw', 10, 10, 0],
    ['Pizza', '0', 5, 5, 0],
  ])
  expect(sumsOf(lines)).toEqual({ amount_net: 35, amount_vat: 4.6, amount_gross: 39.6 })
})

test('the invoice comes to what the guest paid', () => {
  const grosses = (lines: ReturnType<typeof linesOf>) => lines.map(({ amount_gross }) => amount_gross)
  expect(grosses(spreadOrderDiscount(linesOf(item(30), item(10)), 4))).toEqual([27, 9])
  const thirds = spreadOrderDiscount(linesOf(item(10), item(10), item(10)), 10)
  expect(sumsOf(thirds).amount_gross).toBe(20)
  expect(thirds.every((line) => line.amount_gross === Math.round(line.amount_gross * 100) / 100)).toBe(true)
})
