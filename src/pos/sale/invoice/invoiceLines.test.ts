/*
 * Runs small carts through invoiceLinesOf and compares names, rates and amounts with a table of
 * expected lines. Each case also gives the order's total, which the gross sum of the lines has to
 * meet exactly.
 */
import { expect, it, vi } from 'vitest'
import { type CartLine, lineTotal } from '../records/cartLine'
import { invoiceLinesOf, sumsOf } from './invoiceLines'

// Swaps the whole fiscal module for its positions part, so the real calculation runs without
// loading the rest.
vi.mock('@/pos/fiscal', () => import('@/pos/fiscal/positions'))

const addon = (name: string, total_price: number, vat_rate: number) => ({
  addon_id: null,
  name,
  quantity: 1,
  unit_price: total_price,
  total_price,
  free_quantity: 0,
  vat_rate,
  inventory_product_id: null,
  inventory_deduction_qty: null,
})
function line(variant_price: number, change: Partial<CartLine> = {}): CartLine {
  const made: CartLine = {
    product_id: null,
    product_name: 'Pizza',
    variant_id: null,
    variant_name: null,
    variant_price,
    quantity: 1,
    total_price: 0,
    vat_rate: 23,
    inventory_product_id: null,
    inventory_deduction_qty: null,
    addons: [],
    ...change,
  }
  // The total is worked out last, from the finished line, so it follows any quantity, add-ons or
  // packaging in the change and replaces a total given there.
  return { ...made, total_price: lineTotal(made) }
}
const fee = { packaging_id: 'k', packaging_name: 'Karton', is_optional: false, include_in_price: false, vat_rate: 8 }

/** Each line as [name, rate, quantity, net of one, net, VAT]. */
it.each([
  ['a rate', [line(12.3, { quantity: 2 })], 24.6, [['Pizza', '23', 2, 10, 20, 4.6]]],
  ['net from the whole line', [line(1, { quantity: 100 })], 100, [['Pizza', '23', 100, 0.81, 81.3, 18.7]]],
  [
    'add-ons at their own rate; free ones stay in the name',
    [
      line(30, {
        vat_rate: 8,
        quantity: 2,
        variant_name: 'Duża',
        variant_path_names: 'Duża / Cienkie',
        addons: [addon('Ser', 0, 8), addon('Cola', 6.15, 23)],
      }),
    ],
    72.3,
    [
      ['Pizza > Duża / Cienkie (+ Ser)', '8', 2, 27.78, 55.56, 4.44],
      ['+ Cola', '23', 2, 5, 10, 2.3],
    ],
  ],
  [
    'packaging',
    [line(30, { vat_rate: 8, sup_total: 1, sup_items: [{ ...fee, quantity: 1, unit_price: 1, total_price: 1 }] })],
    31,
    [['Pizza', '8', 1, 28.7, 28.7, 2.3]],
  ],
  [
    'no VAT',
    [line(10, { vat_rate: -1 }), line(10, { vat_rate: 0 })],
    20,
    [
      ['Pizza', 'zw', 1, 10, 10, 0],
      ['Pizza', '0', 1, 10, 10, 0],
    ],
  ],
  [
    'a discount to the grosz',
    [line(10), line(10), line(10)],
    29,
    [
      ['Pizza', '23', 1, 7.85, 7.85, 1.81],
      ['Pizza', '23', 1, 7.86, 7.86, 1.81],
      ['Pizza', '23', 1, 7.86, 7.86, 1.81],
    ],
  ],
  ['a free dish with a deposit', [line(30), line(1, { exclude_from_fiscal: true })], 1, []],
])('an invoice has its receipt’s lines: %s', (_, cart, total, expected) => {
  // Net comes from the whole line, not from the rounded unit price: 100 pieces for 100.00 at 23%
  // give 81.30 net, while 100 times 0.81 would give 81.00.
  const lines = invoiceLinesOf(cart, total)
  expect(
    lines.map((one) => [one.name, one.vat_rate, one.quantity, one.price_net, one.amount_net, one.amount_vat]),
  ).toEqual(expected)
  // Lost grosze would show here: the discounted pizzas cost 9.66 + 9.67 + 9.67 = 29.00. In the
  // deposit case the total of 1 is all deposit, which leaves 0 for the dish and therefore no
  // lines.
  expect(sumsOf(lines).amount_gross).toBe(expected.length ? total : 0)
})
