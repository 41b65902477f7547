/*
 * Checks rounding to grosze, and net to gross and back, for VAT rates given as numbers and as
 * codes.
 */
import { expect, it } from 'vitest'
import { grossToNet, netToGross, round2 } from './money'

// Math.round(-0.1) is -0, which toBe tells from 0; toGrosze adds 0 for this.
it.each([
  [1.005, 1.01],
  [8.165, 8.17],
  [2.344999, 2.34],
  [-0.001, 0],
])('rounds %d to %d', (amount, rounded) => expect(round2(amount)).toBe(rounded))

it.each([
  [23, 10, 12.3],
  ['8', 11.39, 12.3],
  [8, 10, 10.8],
  [0, 7.77, 7.77],
  [-1, 10, 10],
  [-2, 10, 10],
  ['zw', 10, 10],
  ['0 WDT', 10, 10],
  ['oo', 10, 10],
])('at %s a net price of %d is %d gross, and back', (rate, net, gross) => {
  expect(netToGross(net, rate)).toBe(gross)
  expect(grossToNet(gross, rate)).toBe(net)
})
