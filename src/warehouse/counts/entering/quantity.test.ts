/*
 * Checks how typed text becomes a quantity, and how a barcode typed behind a quantity is split
 * from it.
 */
import { expect, it } from 'vitest'
import type { CountItem } from '../countItem'
import { readQuantity, splitScan, stepped } from './quantity'

it('reads what people type, in Poland and elsewhere', () => {
  const read = ['2,5', '3 kg', '1.25', ' ', '-4', ',5', 'brak', '7,'].map(readQuantity)
  expect(read).toEqual([2.5, 3, 1.25, null, -4, 0.5, undefined, 7])
  expect([stepped('', -1), stepped('0,3', -1), stepped('2,4', 1)]).toEqual(['0', '0', '3,4'])
})

it('does not take the code of the next product for a quantity', () => {
  const milk = { id: 'milk', inventory_products: { barcode: '5901234123457' } } as CountItem
  // The first two have fewer than 8 characters before the comma; the fourth ends with the milk's
  // code and leaves "5"; the last is long enough but fits no item.
  const scanned = ['12', '123456,5', '5901234123457', '55901234123457', '4006381333931'].map((text) => {
    const scan = splitScan(text, [milk])
    return scan && [scan.quantity, scan.item?.id]
  })
  expect(scanned).toEqual([null, null, ['', 'milk'], ['5', 'milk'], ['', undefined]])
})
