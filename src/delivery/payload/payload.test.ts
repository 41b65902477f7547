/*
 * Feeds small made-up payloads to the readers of cart lines and of order details and checks what
 * comes out. Orders built by `sent` carry no channel and hold a platform's own payload, those
 * built by `viaAggregator` carry the channel `hubrise`, and the expected shapes differ between the
 * two. Lines are compared with `toMatchObject`, which ignores fields that are not named but still
 * wants lists of the same length, so a line too many fails. Details go through `toEqual` after the
 * empty ones are dropped, so an unexpected field with a value fails too.
 */
import { expect, test } from 'vitest'
import { readPayloadCartItems, readPayloadItems } from './cartItems'
import { type PayloadDetails, readPayloadDetails } from './details'
import { parseLeadingNumber } from './entries'

/**
 * Leaves `channel` out altogether, which makes the payload count as the platform's own.
 */
const sent = (source: string, raw_webhook_payload: unknown) => ({ source, raw_webhook_payload })
const viaAggregator = (raw_webhook_payload: unknown) => ({
  source: 'wolt',
  channel: 'hubrise' as const,
  raw_webhook_payload,
})

// Wolt and Glovo send whole hundredths, so 1250 is 12.5, while Bolt Food sends 12.5 as it is.
test('each platform tells its prices, quantities and options in its own way', () => {
  const item = (source: string, payload: unknown) => readPayloadCartItems(sent(source, payload))[0]
  expect(item('wolt', { items: [{ id: 'a', price: 1250, count: 3, title: 'Zupa' }] })).toMatchObject({
    key: 'a',
    name: 'Zupa',
    unitPrice: 12.5,
    quantity: 3,
  })
  // Three ways to price an option in one list: 2.5 stays 2.5, 300 is taken as hundredths and gives
  // 3, and a record with `decimal_value` 1 gives 1. The last has no name and must come out as
  // "Dodatek".
  const options = [
    { values: [{ name: 'Ser', price: 2.5 }, { name: 'Sos', price: 300 }, { price: { decimal_value: 1 } }] },
  ]
  // `key` wins over `id` here, and a line without a quantity counts as one.
  expect(item('bolt_food', { items: [{ key: 'k', id: 'i', price: { value: 12.5 }, options }] })).toMatchObject({
    key: 'k',
    unitPrice: 12.5,
    quantity: 1,
    addons: [{ name: 'Ser', unitPrice: 2.5 }, { unitPrice: 3 }, { name: 'Dodatek', unitPrice: 1 }],
  })
  // A price record without a value gives 0 rather than NaN, and a line that nothing identifies
  // gets the key null, not an empty text.
  expect(item('bolt_food', { items: [{ price: { currency: 'PLN' } }] })).toMatchObject({ key: null, unitPrice: 0 })
  // The number 7 has to become the text "7", since keys are compared as texts.
  expect(
    item('glovo', { products: [{ id: 7, price: 900, attributes: [{ name: 'Ser', price: 250, quantity: 2 }] }] }),
  ).toMatchObject({ key: '7', addons: [{ name: 'Ser', quantity: 2, unitPrice: 2.5 }] })
  // Nothing readable gives an empty list and must not throw: null, an empty record, a text where a
  // list belongs, and an empty `carts` beside a `cart` whose one line is an empty record.
  for (const nothing of [null, {}, { carts: [], cart: { items: [{}] } }, { items: 'none' }])
    expect(readPayloadCartItems(sent('uber_eats', nothing))).toEqual([])
})

test('an order of Uber Eats names prices in three places, and what a guest must not eat', () => {
  // This price stands apart from its line and is found through `cart_item_id`. It counts in
  // hundred-thousandths: 1_990_000 / 100_000 = 19.9.
  const charges = [{ cart_item_id: 'c', unit: { gross: { amount_e5: 1_990_000 } } }]
  const uber = {
    carts: [
      { items: [{ id: 'listed', cart_item_id: 'c', special_requests: 'Bez sztućców' }] },
      {
        items: [
          {
            price: { unit_price: { decimal_value: 8 } },
            quantity: { amount: 2 },
            special_requests: [{ allergy: { allergens_to_exclude: ['orzechy', ''] } }],
            selected_modifier_groups: [
              {
                selected_items: [
                  { external_data: 'x', title: 'Lód', quantity: { amount: 2 }, price: { decimal_value: 1 } },
                ],
              },
            ],
          },
          { price: { base_unit_price: { amount: 7.5 } } },
        ],
      },
    ],
    payment: { payment_detail: { item_charges: { price_breakdown: charges } } },
  }
  // Lines of both carts come out as one list in the order sent. `special_requests` is a note when
  // it is a text and a source of allergens when it is a list, and the empty allergen is dropped.
  // The prices come from the charge (19.9), from `unit_price` (8) and from `base_unit_price`
  // (7.5).
  expect(readPayloadCartItems(sent('uber_eats', uber))).toMatchObject([
    { key: 'listed', unitPrice: 19.9, notes: 'Bez sztućców', allergens: [] },
    {
      unitPrice: 8,
      quantity: 2,
      notes: null,
      allergens: ['orzechy'],
      addons: [{ key: 'x', name: 'Lód', unitPrice: 1, quantity: 2 }],
    },
    { unitPrice: 7.5 },
  ])
})

test('what the aggregator took off an order is not in it, and what was bought in an offer names it', () => {
  // The deal is found by its key: the number 7 on the line meets the property "7" of `deals`.
  const payload = {
    deals: { 7: { name: 'Lunch', ref: 'L' } },
    items: [
      {
        deal_line: { deal_key: 7 },
        product_name: 'Pizza',
        sku_name: '32 cm',
        sku_ref: 'P',
        quantity: '2',
        price: '12.50 PLN',
        options: [
          { name: 'Ser', price: '2.00 PLN' },
          { name: 'Orzechy', price: '-1.50 PLN', removed: true },
        ],
        customer_notes: 'Dobrze wypieczona',
      },
      { product_name: 'Zupa', deleted: true },
      { quantity: 'abc' },
    ],
  }
  // The removed option takes its price along: 12.50 - 1.50 = 11, while the 2.00 for "Ser" stays
  // with the addon. Its name moves into the notes as something to leave out. The deleted line is
  // gone, but the one with the quantity "abc" stays, as one piece of "?" for 0.
  expect(readPayloadItems(viaAggregator(payload))).toMatchObject([
    {
      name: '[Lunch] Pizza',
      variant: '32 cm',
      key: 'P',
      quantity: 2,
      unitPrice: 11,
      addons: [{ name: 'Ser', unitPrice: 2 }],
      notes: 'Bez: Orzechy. Dobrze wypieczona',
    },
    { name: '?', quantity: 1, unitPrice: 0 },
  ])
})

test('fees, promotions and the way to the guest are read from every kind of order', () => {
  // Drops null, empty texts and empty lists, as `String([])` is empty too. 0 and false survive,
  // because "0" and "false" are not empty, so a tip of 0 can be told from no word about a tip.
  const told = (order: Parameters<typeof readPayloadDetails>[0]) =>
    Object.fromEntries(
      Object.entries(readPayloadDetails(order)).filter(([, value]) => value !== null && String(value) !== ''),
    ) as Partial<PayloadDetails>
  expect(told(sent('glovo', null))).toEqual({})
  // A phone number sent as a number becomes text. The tip of 0 and the refused cutlery are kept as
  // answers.
  expect(told(sent('pyszne', { phone: 600, delivery_notes: 'Domofon', tip: 0, cutlery_requested: false }))).toEqual({
    customerPhone: '600',
    deliveryInstructions: 'Domofon',
    tip: 0,
    includeCutlery: false,
  })
  // Make and plate are joined into one text, and a promotion without a type is called "promotion",
  // its value taken from `amount` where there is no `discount`. The brand here merely repeats the
  // platform, and the expected result has none.
  expect(
    told(
      sent('uber_eats', {
        brand: 'UBER_EATS',
        customers: [],
        eater: { phone_code: '12', delivery: { type: 'LEAVE_AT_DOOR', location: { unit_number: '4' } } },
        deliveries: [{ vehicle: { make: 'Skoda', license_plate: 'KR 1' }, current_state: 'EN_ROUTE_TO_PICKUP' }],
        packaging: { disposable_items: { should_include: false } },
        payment: {
          charges: { delivery_fee: { decimal_value: 9.9 }, tip: { decimal_value: 0 } },
          promotions: [{ promo_type: 'BOGO', discount: { decimal_value: 5 } }, { amount: 1 }],
        },
      }),
    ),
  ).toEqual({
    customerPhone: '12',
    deliveryDropoffType: 'LEAVE_AT_DOOR',
    unitNumber: '4',
    courierVehicle: 'Skoda, KR 1',
    courierState: 'EN_ROUTE_TO_PICKUP',
    includeCutlery: false,
    deliveryFee: 9.9,
    tip: 0,
    promotions: [
      { type: 'BOGO', value: 5 },
      { type: 'promotion', value: 1 },
    ],
  })
  const charge = (name: string, price: string, rest?: object) => ({ name, price, ...rest })
  // Charges are told apart by name: "Delivery tip" is a tip although it also speaks of delivery,
  // and the service charge of 1.50 falls under other fees. The deleted bag counts nowhere. A
  // discount without a name goes by its `ref`.
  expect(
    told(
      viaAggregator({
        channel: 'Wolt',
        charges: [
          charge('Delivery tip', '3.00 PLN'),
          charge('Opłata za dostawę', '7.99 PLN'),
          charge('Opłata serwisowa', '1.50 PLN'),
          charge('Torba', '0.50 PLN', { deleted: true }),
        ],
        discounts: [{ ref: 'NEW', price_off: '5.00 PLN' }],
      }),
    ),
  ).toEqual({ tip: 3, deliveryFee: 7.99, otherFees: 1.5, promotions: [{ type: 'NEW', value: 5 }] })
})

test('what a guest has not paid on the platform is still to be collected', () => {
  // Each payment is 40.00 unless the case gives its own amount, which wins because it is spread
  // last.
  const payments = (...list: object[]) => list.map((payment) => ({ amount: '40.00 PLN', ...payment }))
  // Out of 52: with no payments all of it is due, 40 paid online leaves 12, and 52 paid online
  // leaves null, not 0. Cash does not count as paid, whether the name or the `ref` tells it, so 40
  // in cash beside a voucher of 12 leaves 40. A deleted payment paid nothing.
  const cases: [unknown, number | null][] = [
    [undefined, 52],
    [payments({ name: 'Online' }), 12],
    [payments({ name: 'Online', amount: '52.00 PLN' }), null],
    [payments({ name: 'Gotówka', amount: '52.00 PLN' }), 52],
    [payments({ name: 'Przy odbiorze', ref: 'CASH' }, { name: 'Voucher', amount: '12.00 PLN' }), 40],
    [payments({ name: 'Online', amount: '52.00 PLN', deleted: true }), 52],
  ]
  for (const [sum, toCollect] of cases)
    expect(readPayloadDetails(viaAggregator({ total: '52.00 PLN', payments: sum })).toCollect).toBe(toCollect)
})

test('a price is the number at the start of its text', () => {
  // "7.5.1" stops at its second dot, "12,50" stops at the comma and gives 12, and a text that
  // begins with letters gives 0.
  const texts = ['12.50 PLN', '-3 PLN', '7.5.1', '12,50', 'PLN 5', '', null, 4]
  expect(texts.map(parseLeadingNumber)).toEqual([12.5, -3, 7.5, 12, 0, 0, 0, 4])
})
