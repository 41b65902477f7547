/*
 * Checks the rules behind the guest's screen without rendering it: how large the lines are, which
 * variant is named, and how messages move the display from one mode to another.
 */
import { expect, test } from 'vitest'
import type { CustomerDisplayItem, CustomerDisplayMessage } from '../customerDisplay/messages'
import { type DisplayMode, nextMode, sizeOf, variantOf } from './displayMode'

/**
 * Holds only the fields that sizeOf reads, hence the cast.
 */
const items = (count: number, addons = 0) =>
  Array.from({ length: count }, () => ({
    addons: Array.from({ length: addons }, () => ({ name: 'Ser' })),
  })) as CustomerDisplayItem[]

// An add-on counts half a line: 3 items with 4 each make 3 + 6 = 9, which is medium, as it is
// above 6 and at most 10.
test.each([
  [5, 0, 'large'],
  [7, 0, 'medium'],
  [3, 4, 'medium'],
  [17, 0, 'tiny'],
])('%i lines with %i add-ons each are %s', (count, addons, size) => expect(sizeOf(items(count, addons))).toBe(size))

// The path wins over the bare name, and "Standard" counts as no choice.
test.each([
  ['42 cm', null, '42 cm'],
  ['42 cm', 'Cienkie › 42 cm', 'Cienkie › 42 cm'],
  ['Standard', 'Standard', null],
  [null, null, null],
])('of the variant %s in %s a guest reads %s', (variant_name, variant_path_names, shown) =>
  expect(variantOf({ variant_name, variant_path_names } as CustomerDisplayItem)).toBe(shown),
)

test('the thanks stay when the till empties its bill, and go for the next guest', () => {
  // Plays the messages in order through nextMode, starting from idle.
  const after = (...messages: (Partial<CustomerDisplayMessage> | 'thanked')[]) =>
    messages.reduce<DisplayMode>((now, message) => nextMode(now, message as CustomerDisplayMessage), { mode: 'idle' })
  const order = { type: 'cart_update', items: items(1), total: 9 } as const
  const paid = { type: 'checkout_complete', order_number: 118 } as const
  expect(after(order, { type: 'ping' })).toMatchObject({ mode: 'active_order', total: 9 })
  // Neither the idle message nor the empty cart may remove the thanks.
  expect(after(order, paid, { type: 'idle' }, { ...order, items: [] })).toEqual({ mode: 'thank_you', orderNumber: 118 })
  expect(after(order, paid, 'thanked').mode).toBe('idle')
  // A "thanked" that comes late must not wipe the next guest's bill.
  expect(after(order, paid, order, 'thanked').mode).toBe('active_order')
  expect(after(order, { type: 'idle' }).mode).toBe('idle')
})
