/*
 * Checks that `readPlatformItems` turns the payloads of four platforms into lines of one shape,
 * with prices in whole units, and that a price text is read by its leading number. The cases give
 * just the fields under test, and `toMatchObject` passes over the rest.
 */
import { expect, test } from 'vitest'
import { parseLeadingNumber } from './entries'
import { readPlatformItems } from './platformItems'

test('each platform tells its prices, quantities and options in its own way', () => {
  const item = (source: string, payload: unknown) => readPlatformItems(source, payload)[0]
  expect(item('wolt', { items: [{ id: 'a', price: 1250, quantity: { amount: 2 }, title: 'Zupa' }] })).toMatchObject({
    id: 'a',
    name: 'Zupa',
    unitPrice: 12.5,
    quantity: 2,
  })
  // With no `sku`, `key` comes before `id`. The price is not divided by 100, and the missing
  // quantity becomes 1.
  expect(item('bolt_food', { items: [{ key: 'k', id: 'i', price: { value: 12.5 } }] })).toMatchObject({
    id: 'k',
    unitPrice: 12.5,
    quantity: 1,
  })
  // An attribute without an id gets one made from its name, "attr_Ser".
  expect(
    item('glovo', { products: [{ id: 7, price: 900, attributes: [{ name: 'Ser', price: 250, quantity: 2 }] }] }),
  ).toMatchObject({ id: '7', options: [{ addon_id: 'attr_Ser', quantity: 2, unit_price: 2.5 }] })

  // Reached through `cart_item_id`: 1_990_000 / 100_000 = 19.9.
  const charges = [{ cart_item_id: 'c', unit: { gross: { amount_e5: 1_990_000 } } }]
  const uber = {
    carts: [
      { items: [{ id: 'free', cart_item_id: 'c' }] },
      {
        items: [
          {
            id: 'paid',
            price: { unit_price: { decimal_value: 8 } },
            selected_modifier_groups: [
              { selected_items: [{ external_data: 'x', title: 'Lód', price: { decimal_value: 1 } }] },
            ],
          },
        ],
      },
    ],
    payment: { payment_detail: { item_charges: { price_breakdown: charges } } },
  }
  // The first line has no price of its own and takes that of the charge; the second one's 8
  // stands.
  expect(readPlatformItems('uber_eats', uber)).toMatchObject([
    { id: 'free', unitPrice: 19.9 },
    { id: 'paid', unitPrice: 8, options: [{ addon_id: 'x', name: 'Lód', unit_price: 1 }] },
  ])
  // No payload means no lines, not an error.
  expect(readPlatformItems('wolt', null)).toEqual([])
})

test('a price is the number at the start of its text', () => {
  const texts = ['12.50 PLN', '-3 PLN', '7.5.1', '12,50', 'PLN 5', '', null, 4]
  expect(texts.map(parseLeadingNumber)).toEqual([12.5, -3, 7.5, 12, 0, 0, 0, 4])
})
