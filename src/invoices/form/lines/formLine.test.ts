/*
 * Checks how invoice lines are counted, stored, opened again and added from picked products. Most
 * cases build a line with newLine, change it through updateInvoiceLine and compare its price and
 * amounts as one short text.
 */
import { expect, it } from 'vitest'
import { changesOf } from '@/core/ui'
import { faultOf } from '../invoice'
import {
  addPickedProductsAsLines,
  type FormLine,
  formLineOf,
  newLine,
  storedLineOf,
  updateInvoiceLine,
} from './formLine'

/**
 * The net price is rounded to four decimals, so that 8 / 1.08 reads 7.4074, while the amounts are
 * compared just as they were counted.
 */
const written = ({ price_net, amount_net, amount_vat, amount_gross }: FormLine) =>
  [Number(price_net.toFixed(4)), amount_net, amount_vat, amount_gross].join(' ')

/** Net price, net, VAT, gross. */
it.each<[string, Partial<FormLine>, string]>([
  ['no VAT', { quantity: 10, price_net: 12.5, vat_rate: '0 KR' }, '12.5 125 0 125'],
  ['to the grosz', { quantity: 3, price_net: 33.33, discount_percent: 10 }, '33.33 89.99 20.7 110.69'],
  ['gross prices', { quantity: 100, price_gross: 1, input_mode: 'gross' }, '0.813 81.3 18.7 100'],
  ['a rate from elsewhere', { price_net: 100, vat_rate: '5.5' }, '100 100 5.5 105.5'],
  ['given back as it was given', { quantity: -1, price_net: 10.5 }, '10.5 -10.5 -2.42 -12.92'],
  ['given away', { price_net: 10, discount_percent: 100 }, '10 0 0 0'],
  ['no quantity', { quantity: null, price_net: 10 }, '10 0 0 0'],
])('counts a line: %s', (_, changes, amounts) => {
  // A case names only what differs from newLine, which brings one piece at 23%. So 3 × 33.33 less
  // 10% is 89.99, its VAT 20.70 and the gross 110.69.
  const line = updateInvoiceLine(newLine(), changes)
  expect(written(line)).toBe(amounts)
  // saved and opened again, it is the same, also once it is touched
  const opened = formLineOf(storedLineOf(line))
  expect(changesOf(storedLineOf(line), storedLineOf(opened))).toEqual({})
  // Quantity is among the fields that make updateInvoiceLine count anew, so even the same value
  // proves that the stored prices and discount lead back to the same amounts.
  expect(written(updateInvoiceLine(opened, { quantity: line.quantity ?? 0 }))).toBe(amounts)
})

it('keeps a line through the other way of typing prices', () => {
  const line = updateInvoiceLine(newLine(), { price_net: 100 })
  const gross = updateInvoiceLine(line, { input_mode: 'gross' })
  expect([gross.price_gross, gross.amount_gross]).toEqual([123, 123])
})

// The line that gives way has no name and no price, yet its gross mode passes to the wine. Sala
// has no price either, but its name keeps it.
it('puts picked products in place of an empty line, behind others, and by the prices that are typed', () => {
  const picked = [{ id: 'a', name: 'Wino', unit: 'szt.', price: 10, quantity: 2, vat_rate: '8' }]
  const [wine, ...rest] = addPickedProductsAsLines([newLine({ input_mode: 'gross' })], picked)
  expect([written(wine!), wine!.input_mode, rest]).toEqual(['10 20 1.6 21.6', 'gross', []])
  expect(addPickedProductsAsLines([newLine({ name: 'Sala' })], picked).map(({ name }) => name)).toEqual([
    'Sala',
    'Wino',
  ])
})

it('leaves a dish of the menu at its price with VAT, however many are sold and whichever prices are typed', () => {
  const dish = { id: 'a', name: 'Żurek', unit: 'szt.', price: 7.41, price_gross: 8, quantity: 100, vat_rate: '8' }
  for (const input_mode of ['net', 'gross'] as const)
    expect(written(addPickedProductsAsLines([newLine({ input_mode })], [dish])[0]!)).toBe('7.4074 740.74 59.26 800')
})

// A free line stored at price 0 has no discount amount left to store. formLineOf reads the 100%
// back from the zero price, and that is why the opened line has no fault.
it('marks a price that was forgotten, and none of what was given away or is taken back', () => {
  const given = newLine({ name: 'Deser' })
  expect([faultOf(given, false), faultOf(given, true)]).toEqual(['needsPrice', undefined])
  const free = updateInvoiceLine(given, { discount_percent: 100 })
  expect(faultOf(formLineOf(storedLineOf(free)), false)).toBeUndefined()
})
