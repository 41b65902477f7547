/*
 * Checks that a fiscal receipt comes to exactly what the guest pays. The first table covers
 * spreading a discount over prices in grosze; the later tests build cart lines in zloty and follow
 * them through receiptContent and receiptOf, up to the payments and the footer. The helpers fill
 * in plain lines, so a test names just what matters to it.
 */
import { expect, test } from 'vitest'
import { type CartLine, lineTotal } from '../../records/cartLine'
import { saleAmounts } from '../../records/saleAmounts'
import type { SaleToStore } from '../order/saleToStore'
import { receiptContent } from './receiptLines'
import { receiptOf } from './receiptOf'
import { spreadReceiptDiscount } from '@/pos/fiscal'

/**
 * The price is in grosze for one unit, unlike the zloty of the cart lines further down.
 */
const position = (price: number, quantity = 1) => ({ name: 'Danie', vatRate: 8, price, quantity })
/**
 * Quantity comes first here, the reverse of the arguments of position.
 */
const pairs = (positions: { price: number; quantity: number }[]) => positions.map((one) => [one.quantity, one.price])

test.each([
  [
    [position(1000), position(1000), position(1000)],
    300,
    [
      [1, 900],
      [1, 900],
      [1, 900],
    ],
  ],
  // a sum that its quantity does not divide
  [
    [position(333, 3)],
    100,
    [
      [2, 299],
      [1, 301],
    ],
  ],
  // the dearest line takes what rounding leaves over
  [
    [position(100), position(500), position(100)],
    10,
    [
      [1, 99],
      [1, 492],
      [1, 99],
    ],
  ],
  // printers take no unit for nothing
  [[position(1000, 3)], 2999, [[1, 1]]],
  // a pinch that comes to nothing is no line
  [[position(10, 0.04), position(100)], 50, [[1, 50]]],
  // no line goes below one grosz
  [
    [position(1), position(3)],
    3,
    [
      [1, 1],
      [1, 1],
    ],
  ],
])('a discount is spread to the grosz', (positions, discount, expected) => {
  // In the second case 3 x 333 less 100 leaves 899, which three units cannot share evenly: 2 x 299
  // + 301. In the third, shares of 1, 7 and 1 are taken, and the tenth grosz comes off the 500 as
  // well, giving 492.
  expect(pairs(spreadReceiptDiscount(positions, discount))).toEqual(expected)
})

function line(change: Partial<CartLine>): CartLine {
  const made: CartLine = {
    product_id: 'p',
    product_name: 'Pizza',
    variant_id: null,
    variant_name: null,
    variant_price: 34,
    quantity: 1,
    total_price: 0,
    vat_rate: 8,
    inventory_product_id: null,
    inventory_deduction_qty: null,
    addons: [],
    ...change,
  }
  // Worked out last, so it fits the changed price, quantity and add-ons; a total_price passed in
  // the change is overwritten.
  return { ...made, total_price: lineTotal(made) }
}

/**
 * The total is given separately because it need not be price times quantity: three at 2.50 with
 * one free cost 5, not 7.50.
 */
const addon = (name: string, unit_price: number, quantity: number, total_price: number) => ({
  addon_id: null,
  name,
  quantity,
  unit_price,
  total_price,
  free_quantity: 0,
  vat_rate: 23,
  inventory_product_id: null,
  inventory_deduction_qty: null,
})

test('the receipt comes to what the guest pays, whatever is on the bill', () => {
  const fee = { packaging_id: 'k', packaging_name: 'Karton', vat_rate: 8, is_optional: false, include_in_price: false }
  const lines = [
    line({
      variant_name: 'Duża',
      quantity: 3,
      // one of three slices is free; the cheese is weighed
      addons: [addon('Oliwki', 2.5, 3, 5), addon('Ser', 39.9, 1, 4.39), addon('Sos', 0, 1, 0)],
      sup_items: [{ ...fee, quantity: 3, unit_price: 1.2, total_price: 3.6 }],
      sup_total: 3.6,
    }),
    line({ product_name: 'Butelka', variant_price: 0.5, exclude_from_fiscal: true }),
    line({
      product_name: 'Woda',
      variant_price: 6.99,
      vat_rate: 23,
      addons: [{ ...addon('Kubek', 2, 1, 2), vat_rate: -2 }],
    }),
    line({ product_name: 'Dostawa', variant_price: 8, is_fee: true }),
  ]
  // The pizza's packaging of 1.20 for each piece is part of its price, hence 3520. Two paid
  // portions of olives on three pizzas make 6, the free sauce has no line, and the bottle is left
  // out as not fiscal. In all the lines come to 15076 grosze.
  const whole = saleAmounts({ cart: lines })
  const { items, total } = receiptContent(lines, null, whole.payNow.fiscal)
  expect(total).toBe(Math.round(whole.payNow.fiscal * 100))
  expect(items.map(({ name, quantity, price, vat }) => [name, quantity, price, vat])).toEqual([
    ['Pizza Duża', '3', 3520, 'B'],
    ['+ Oliwki', '6', 250, 'A'],
    ['+ Ser', '3', 439, 'A'],
    ['Woda', '1', 699, 'A'],
    ['+ Kubek', '1', 200, 'A'],
    // what is charged at the rate of most of the order has a name for each
    ['Dostawa 8%', '1', 800, 'B'],
  ])

  const discount = { discount_type: 'percentage', value: 15 } as const
  // With the discount the target lies below the sum of the lines, so this run also goes through
  // the spreading.
  const reduced = saleAmounts({ cart: lines, discount })
  expect(receiptContent(lines, null, reduced.payNow.fiscal).total).toBe(Math.round(reduced.payNow.fiscal * 100))
})

test('a rate that the printer does not know keeps the receipt back', () => {
  // One bad rate empties the whole receipt instead of dropping the line, so nothing incomplete can
  // be printed from it.
  const content = receiptContent([line({ vat_rate: 12 })], null, 34)
  expect(content.items).toEqual([])
  expect(content.errors[0]).toMatch(/"Pizza" \(nr 1\): nieprawidłowa stawka VAT 12%/)
})

/** A beer for 19 zł with a deposit of 1 zł. */
test.each([
  ['the change is what the guest gets back', 'cash', '50', null, [['cash', 4900]]],
  ['a card pays no deposit', 'card', '', null, [['card', 1900]]],
  [
    'a deposit is paid last',
    'mixed',
    '',
    [
      { method: 'card', amount: 10 },
      { method: 'cash', amount: 10 },
    ],
    [
      ['card', 1000],
      ['cash', 900],
    ],
  ],
])('%s', (_, method, receivedAmount, payments, expected) => {
  const deposit_items = [{ deposit_name: 'Butelka', quantity: 1, unit_amount: 1, total_amount: 1 }]
  const beer = { ...line({ deposit_total: 1 }), unit_price: 19, variant_price: 19, total_price: 19, deposit_items }
  // The cast allows a sale with little more than the fields that receiptOf reads.
  const sale = {
    lines: [beer],
    amounts: { amount: 19, fiscal: 19, deposits: 1 },
    method,
    payments,
    buyer: {},
    state: { receivedAmount },
  } as unknown as SaleToStore
  // Cash: 50 zł handed over less the 1 zł deposit gives 4900, more than the 1900 due, so the
  // printer can show the change. By card the amount is the fiscal total. Of the mixed 20 zł, the
  // last part loses the deposit.
  const { receipt } = receiptOf(sale, null, false)
  expect(receipt?.payments.map((payment) => [payment.method, payment.amount])).toEqual(expected)
})

test('below the receipt stands every deposit, also a cup that was sold for one, and what the guest pays in all', () => {
  const deposit_items = [{ deposit_name: 'Butelka', quantity: 1, unit_amount: 1, total_amount: 1 }]
  const other = { exclude_from_fiscal: true, vat_rate: 0 as const }
  const lines = [
    { ...line({ variant_price: 19, deposit_total: 1 }), deposit_items },
    line({ ...other, product_name: 'Kaucja za kubek', variant_price: 5, quantity: 2 }),
    line({ ...other, product_name: 'Napiwek', variant_price: 3, is_fee: true }),
  ]
  // The 32 are the beer at 19, two cups at 5 and the tip of 3. With the bottle's deposit of 1 the
  // guest pays 33, while the deposits alone are 10 + 1 = 11.
  const amounts = { amount: 32, fiscal: 19, deposits: 1 }
  const sale = { lines, amounts, method: 'card', payments: null, buyer: {}, state: {} } as unknown as SaleToStore
  expect(receiptOf(sale, null, false).receipt?.footerLines?.slice(2)).toEqual([
    'Kaucja Butelka 1x1.00 = 1.00',
    'Kaucja kubek 2x5.00 = 10.00',
    'RAZEM KAUCJA: 11.00 PLN',
    'DO ZAPLATY: 33.00 PLN',
  ])
})
