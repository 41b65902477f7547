import { expect, it } from 'vitest'
import { item, order } from '../history.fixture'
import { paymentRows, soldOf, summarise } from './summary'

const at = (hour: number) => `2026-06-12T${String(hour).padStart(2, '0')}:30:00+02:00`
const orders = [
  order({ total_amount: 12, deposit_total: 0.5, discount_amount: 3, creator_name: 'Ola', created_at: at(13) }),
  order({ total_amount: 40, payment_method: '', receipt_number: 'MANUAL-OK', created_at: at(13) }),
  order({ total_amount: 20, payment_method: 'mixed', creator_name: 'Ola', is_voided: true, created_at: at(9) }),
  order({
    total_amount: 7.5,
    payment_method: 'card',
    creator_name: 'Kuba',
    discount_amount: 8,
    discount_name: 'Stały gość',
    discount_type: 'percentage',
    discount_value: 10,
    created_at: at(9),
    items: [
      item({ product_name: 'Pizza', variant_name: '32 cm', quantity: 1, total_price: 34 }),
      item({ product_name: 'Woda', quantity: 3, total_price: 40 }),
      item({ product_name: 'Pizza', variant_name: '45 cm', quantity: 2, total_price: 90 }),
    ],
  }),
]

it('adds up what was sold, by whom, when and of what', () => {
  expect(summarise(orders)).toMatchObject({
    totalSales: 80,
    totalOrders: 4,
    avgOrderValue: 20,
    printedReceipts: 1,
    unprintedReceipts: 3,
    hourlyData: { 9: 27.5, 13: 52.5 },
    topStaff: [
      { name: 'Nieznany', orders: 1, revenue: 40 },
      { name: 'Ola', orders: 2, revenue: 32.5 },
      { name: 'Kuba', orders: 1, revenue: 7.5 },
    ],
    topProducts: [
      { name: 'Pizza', quantity: 3, revenue: 124 },
      { name: 'Woda', quantity: 3, revenue: 40 },
    ],
    totalDiscountAmount: 11,
    discountStaffList: [
      { name: 'Kuba', amount: 8 },
      { name: 'Ola', amount: 3 },
    ],
    discountNameList: [
      { name: 'Stały gość', type: 'percentage', value: 10, count: 1, amount: 8 },
      { name: 'Ręczna modyfikacja', type: 'unknown', count: 1, amount: 3 },
    ],
  })
  expect(summarise([])).toMatchObject({ avgOrderValue: 0, topProducts: [], hourlyData: {} })
})

it('counts a voided order as no sale, unless somebody looks at what was voided', () => {
  expect(summarise(soldOf(orders, 'all'))).toMatchObject({ totalSales: 60, totalOrders: 3 })
  const voided = orders.filter(({ is_voided }) => is_voided)
  expect(summarise(soldOf(voided, 'voided'))).toMatchObject({ totalSales: 20, totalOrders: 1 })
})

it('lists payments as the branch does, then others, and last those without a name', () => {
  const methods = ['card', 'blik', 'cash'].map((code) => ({ code }))
  const rows = paymentRows(summarise(orders).paymentBreakdown, methods)
  expect(rows.map(({ code }) => code)).toEqual(['card', 'cash', 'mixed', 'unknown'])
})
