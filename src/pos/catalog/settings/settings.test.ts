/*
 * Checks the plain functions behind the settings without a database: how a payment method is made
 * ready to store, which discount values are possible and how they read, and how charges are summed
 * for each product or variant.
 */
import { expect, it } from 'vitest'
import { carriersOf } from './charges/carriers'
import { formatDiscount, isPossibleDiscount } from './discounts/discounts'
import { paymentMethodRecord } from './payments/paymentMethodEntries'

/**
 * Entries that each case changes in part. Both delivery flags are on, so it shows when the code
 * under test turns them off.
 */
const asked = {
  code: 'blik',
  name: 'BLIK',
  icon: 'smartphone',
  is_delivery_platform: true,
  delivery_platform_required: true,
  opens_cash_drawer: false,
}
const plain = { is_cash_based: false, requires_terminal: false }
const delivers = { is_delivery_platform: true, delivery_platform_required: true }
/**
 * Expected for cash and card whatever was asked, and for any method whose delivery switch is off.
 */
const sells = { is_delivery_platform: false, delivery_platform_required: false }

// “gotówka” stays an ordinary method, as only the code “cash” makes a new one cash-based. The last
// case shows that a stored requires_terminal survives an edit, and that the platform duty falls
// away with the delivery flag.
it.each([
  [{ code: ' Blik  Online ' }, null, { code: 'blik-online', ...plain, ...delivers }],
  [{ code: 'Cash' }, null, { code: 'cash', ...plain, is_cash_based: true, ...sells }],
  [{ code: 'card' }, null, { code: 'card', ...plain, requires_terminal: true, ...sells }],
  [{ code: 'gotówka' }, null, { code: 'gotówka', ...plain, ...delivers }],
  [
    { is_delivery_platform: false },
    { ...plain, requires_terminal: true },
    { ...plain, requires_terminal: true, ...sells },
  ],
])('a payment method with %j is stored as a sale needs it', (changes, stored, record) => {
  // Compares only the fields named in the case, so name and icon are not checked here.
  expect(paymentMethodRecord({ ...asked, ...changes }, stored)).toMatchObject(record)
})

// A percentage must lie above 0 and reach at most 100. A fixed discount of 0 is refused, but a
// final price of 0 is allowed. Impossible values still get a text.
it.each([
  ['percentage', 100, true, '-100%'],
  ['percentage', 100.5, false, '-100,5%'],
  ['percentage', 0, false, '-0%'],
  ['fixed', 0, false, '-0,00 PLN'],
  ['fixed', 250, true, '-250,00 PLN'],
  ['final_price', 0, true, '= 0,00 PLN'],
] as const)('a discount of the kind %s may be %d: %s', (discount_type, value, isPossible, text) => {
  const discount = { discount_type, value }
  expect([isPossibleDiscount(discount), formatDiscount(discount)]).toEqual([isPossible, text])
})

it('tells by name what carries charges, a variant apart from its product, and passes over what is gone', () => {
  const [cup, lid] = [
    { name: 'Kubek', price: 0.2 },
    { name: 'Wieczko', price: 0.1 },
  ]
  const latte = { id: '1', name: 'Latte' }
  // Latte gets 2 × 0.20 for the cups and 0.10 for the lid, so 0.50 in all. Entries without a
  // quantity count once, and those with a null type or product add nothing.
  const carriers = carriersOf([
    { product: { id: '2', name: 'Żurek' }, type: cup },
    { product: latte, type: cup, quantity: 2 },
    { product: latte, type: lid },
    { product: latte, type: null },
    { product: null, type: lid },
    { variant: { id: '3', name: 'Duża', product: latte }, type: cup },
  ])
  // The result is sorted by name, not by input, where Żurek came first. Only a variant carries a
  // productName, and its charge is not added to the product's own.
  expect(carriers.map(({ name, productName, total }) => [name, productName, total.toFixed(2)])).toEqual([
    ['Duża', 'Latte', '0.20'],
    ['Latte', undefined, '0.50'],
    ['Żurek', undefined, '0.20'],
  ])
})
