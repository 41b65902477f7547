/*
 * Runs `orderLines` on made-up orders and compares names, VAT codes and amounts line by line, then
 * checks that the lines add up to the order's total again. The fiscal module is put together from
 * three of its parts, and the backend client is an empty object, since nothing here reads an
 * order.
 */
import { expect, it, vi } from 'vitest'
import { round2 } from '@/core/money'
import { invoiceTotals } from '../amounts'
import { orderLines } from './orderInvoice'

vi.mock('@/pos/fiscal', async () => ({
  ...(await import('@/pos/fiscal/payment')),
  ...(await import('@/pos/fiscal/positions')),
  ...(await import('@/pos/fiscal/reprint/orderReceipt')),
}))
vi.mock('@/core/client/backendClient', () => ({ backendClient: {} }))

type Item = Parameters<typeof orderLines>[0][number]

const addon = (addon_name: string, price: number, vat_rate: number) => ({
  addon_name,
  quantity: 1,
  unit_price: price,
  total_price: price,
  vat_rate,
})
/** `packaging` is charged on top of the whole line. */
function line(unit_price: number, { packaging = 0, ...change }: Partial<Item> & { packaging?: number } = {}): Item {
  const item: Item = {
    product_name: 'Pizza',
    variant_name: null,
    variant_path_names: null,
    unit_price,
    quantity: 1,
    total_price: 0,
    vat_rate: 23,
    exclude_from_fiscal: false,
    addons: [],
    deposits: [],
    ...change,
  }
  // One unit with its add-ons: 30 + 0 + 6.15 = 36.15, which makes 72.30 for a quantity of two.
  const each = item.addons.reduce((sum, { total_price }) => sum + total_price, unit_price)
  return { ...item, total_price: round2(each * item.quantity + packaging) }
}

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
  ['packaging', [line(30, { vat_rate: 8, packaging: 1 })], 31, [['Pizza', '8', 1, 28.7, 28.7, 2.3]]],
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
  [
    'a voucher, which no receipt shows',
    [line(30, { vat_rate: 8 }), line(100, { product_name: 'Bon', vat_rate: -2, exclude_from_fiscal: true })],
    127,
    [
      ['Pizza', '8', 1, 25, 25, 2],
      ['Bon', 'np', 1, 100, 100, 0],
    ],
  ],
  ['a free dish with a deposit', [line(30), line(1, { exclude_from_fiscal: true })], 1, []],
])('an invoice has its receipt’s lines: %s', (_, sold, total, expected) => {
  const lines = orderLines(sold, total)
  // The unit net is rounded just for comparison; `orderLines` leaves it unrounded.
  expect(
    lines.map((one) => [one.name, one.vat_rate, one.quantity, round2(one.price_net), one.amount_net, one.amount_vat]),
  ).toEqual(expected)
  // Three pizzas of 10 sold for 29 come to 9.66, 9.67 and 9.67, so no grosz is lost. In the last
  // case the deposit of 1 uses up the whole total, so no line remains and the sum is 0.
  expect(invoiceTotals({ items: lines }).amount_gross).toBe(expected.length ? total : 0)
})
