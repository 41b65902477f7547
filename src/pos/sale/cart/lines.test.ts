/*
 * Checks the cart's functions against the real sale and saleRules stores: each case calls them as
 * the till does and then reads the cart back. The amounts follow from one pizza and the charges
 * set up before each case, so a change to those fixtures moves the expected sums of several steps
 * at once. Within a case the steps build on each other and cannot be reordered.
 */
import { beforeEach, expect, it } from 'vitest'
import { type SetSelections, setLine } from '../choosing/set/selections'
import type { CartLine } from '../records/cartLine'
import { chargeLinksOf } from '../records/charges'
import type { SaleSet } from '../records/startData'
import {
  addCartLine,
  addSetToCart,
  loadDeliveryIntoCart,
  removeCartLine,
  setLinePrice,
  setLineQuantity,
  toggleDeclinedFee,
} from './lines'
import { addSection, removeSection } from './sections'
import { emptySale, sale, saleRules } from './state'

/**
 * Two units for each piece sold: Pudełko at 0.35 costs 0.70 on one pizza.
 */
const fee = (sup_packaging_id: string, sell_price_gross: number, more = {}) => ({
  sup_packaging_id,
  quantity: 2,
  is_optional: false,
  include_in_price: false,
  pos_sup_packaging_types: { name: sup_packaging_id, sell_price_gross },
  ...more,
})
/**
 * One of the 3 olives is free, so the add-on costs 2 × 4 = 8 for each pizza.
 */
const pizza: CartLine = {
  product_id: 'pizza',
  product_name: 'Pizza',
  variant_id: 'large',
  variant_name: 'Duża',
  variant_price: 30,
  quantity: 1,
  total_price: 30,
  vat_rate: 8,
  inventory_product_id: null,
  inventory_deduction_qty: null,
  addons: [
    {
      addon_id: null,
      name: 'Oliwki',
      quantity: 3,
      unit_price: 4,
      total_price: 8,
      free_quantity: 1,
      vat_rate: 8,
      inventory_product_id: null,
      inventory_deduction_qty: null,
    },
  ],
}

// The stores are shared by all cases, so each starts with an empty sale and without table service;
// a case about rounds turns that on itself.
beforeEach(() => {
  sale.set(emptySale)
  // The variant's links take the place of the product's, so Karton at 9 is in none of the sums.
  // Serwetka is listed among the items but adds nothing, being in the price already.
  const charges = chargeLinksOf({
    sup_product_links: [{ product_id: 'pizza', ...fee('Karton', 9) }],
    sup_variant_links: [
      { variant_id: 'large', ...fee('Pudełko', 0.35, { is_optional: true }) },
      { variant_id: 'large', ...fee('Serwetka', 5, { include_in_price: true }) },
    ],
    deposit_product_links: [
      { product_id: 'pizza', deposit_type_id: 'd', pos_deposit_types: { name: 'Butelka', amount: 0.5 } },
    ],
  })
  saleRules.set({ tableService: false, defaultSectionName: 'Runda', charges })
})

/**
 * Reads the store at each call, as a change puts a new object in the cart and an older one would
 * show old sums.
 */
const only = () => sale.get().cart[0]!

it('whatever changes of a line, its add-ons, packaging and deposits follow', () => {
  addCartLine(pizza)
  const { lineId } = only()
  const sums = () => [only().total_price, only().sup_total, only().deposit_total, only().sup_items?.length]
  // 30 + 8 + 0.70 = 38.70. The deposit of 0.50 is kept beside the total and not in it.
  expect(sums()).toEqual([38.7, 0.7, 0.5, 2])
  setLineQuantity(lineId, 3)
  // Add-ons count for each pizza too: 90 + 24 + 2.10 = 116.10.
  expect(sums()).toEqual([116.1, 2.1, 1.5, 2])
  toggleDeclinedFee(lineId, 'Pudełko')
  // Without Pudełko nothing is charged for packaging, which is stored as undefined and not as 0;
  // Serwetka is the item that stays.
  expect(sums()).toEqual([114, undefined, 1.5, 1])
  setLinePrice(lineId, -5)
  // A price below zero becomes 0, which leaves the add-ons: 3 × 8 = 24.
  expect([only().custom_price, ...sums()]).toEqual([0, 24, undefined, 1.5, 1])
  setLinePrice(lineId, 10)
  toggleDeclinedFee(lineId, 'Pudełko')
  // original_price keeps the 114 from before the first change of price, although a second one
  // followed. The total is now 30 + 24 + 2.10 = 56.10.
  expect([only().original_price, ...sums()]).toEqual([114, 56.1, 2.1, 1.5, 2])
  setLineQuantity(lineId, 12_000)
  expect(only().quantity).toBe(9999)
  setLineQuantity(lineId, 0)
  expect(only().quantity).toBe(1)
})

it('what the kitchen has stays as it is', () => {
  addCartLine({ ...pizza, isSentToKitchen: true })
  const before = only()
  setLineQuantity(before.lineId, 2)
  setLinePrice(before.lineId, 1)
  removeCartLine(before.lineId)
  // Changes to a fixed line are passed over without an error, and removal leaves it in the cart.
  expect(sale.get().cart).toEqual([before])
})

it('a set costs its price with what was chosen on top, and says what that is', () => {
  const step = (id: string, is_included_in_price: boolean) =>
    ({ id, name: id, step_number: 1, is_included_in_price, is_required: true, categories: [], products: [] }) as const
  const lunch = {
    id: 'lunch',
    name: 'Lunch',
    sell_price_gross: 39,
    vat_rate: 8,
    steps: [step('Danie', true), step('Deser', false)],
  } as unknown as SaleSet
  // Dessert is put in first on purpose of order: set_selections keeps the order of this map, while
  // the text in variant_name follows the steps of the set.
  const selections: SetSelections = new Map([
    ['Deser', { stepId: 'Deser', stepName: 'Deser', productId: 't', productName: 'Tiramisu', extraPrice: 15 }],
    [
      'Danie',
      {
        stepId: 'Danie',
        stepName: 'Danie',
        productId: 'p',
        productName: 'Pizza',
        extraPrice: 0,
        variantId: 's',
        variantName: '32 cm',
        variantAddons: [{ name: 'Sos', quantity: 2, unitPrice: 1, totalPrice: 2 }],
        variantAddonsTotalPrice: 2,
      },
    ],
  ])
  addSetToCart(setLine(lunch, selections))
  // 39 for the set, 15 extra for the dessert and 2 for the sauce make 56.
  expect(only()).toMatchObject({
    total_price: 56,
    variant_price: 56,
    is_set: true,
    set_selections: [{ step_id: 'Deser' }, { variant_id: 's' }],
  })
  expect(only().variant_name?.replaceAll('\u00a0', ' ')).toBe(
    'Danie: Pizza (32 cm) + Sos x2, Deser: Tiramisu (+15,00 zł)',
  )
})

it('the lines of a removed round go to the one before it, and numbers do not come twice', () => {
  saleRules.set({ tableService: true })
  addSection()
  addSection()
  addCartLine(pizza)
  removeSection(2)
  // Round 2 is gone by now, so the round before 3 is 1, and the line takes over its number and
  // name.
  removeSection(3)
  expect(only()).toMatchObject({ section_number: 1, section_name: 'Runda 1' })
  addSection()
  // With round 1 alone left, the next one is number 2 again and becomes the active one.
  expect([sale.get().activeSection, sale.get().sections.length]).toEqual([2, 2])
})

it("puts a platform's order on a bill of its own, not on that of the table served before", () => {
  sale.set({ tableId: 'table', existingOrderId: 'order', selectedDiscount: { id: 'regulars' } as never })
  addCartLine(pizza)
  const order = { source: 'wolt', externalOrderId: '7' } as Parameters<typeof loadDeliveryIntoCart>[2]
  // The last argument is what the platform took off; it turns into a fixed discount on the whole
  // bill, without an id.
  loadDeliveryIntoCart([{ ...pizza, product_name: 'Zupa' }], 'row', order, 5)
  expect(sale.get()).toMatchObject({
    cart: [{ product_name: 'Zupa' }],
    tableId: null,
    existingOrderId: null,
    // what the platform took off is no discount of the branch
    selectedDiscount: { id: null, name: 'Promocja Wolt', discount_type: 'fixed', value: 5 },
    deliveryOrderRowId: 'row',
    deliveryMeta: order,
    platformSource: 'wolt',
  })
})
