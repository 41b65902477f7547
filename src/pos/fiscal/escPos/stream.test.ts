/*
 * Checks the finished printer stream: byte for byte where commands and code page matter, and by
 * its text where sums do.
 */
import { expect, it } from 'vitest'
import { buildEscPosPrintout, buildEscPosReceipt, encodeEscPos, STAR } from './stream'

it('prints Polish letters, and nothing of a name as a command', () => {
  const stream = buildEscPosPrintout([{ text: 'Żółć „é”\x1bp\x00🍕', center: true, enlarged: true }])
  const bytes = Buffer.from(encodeEscPos(stream), 'hex').toString('latin1')
  expect(bytes).toContain('\x1b@\x1c.\x1bt\x12\x1ba\x01\x1d!\x11\x1bE\x00\xbd\xa2\x88\x86 "e" p ??\n')
  expect(bytes.endsWith('\x1dVB\x00')).toBe(true)
})

it('speaks to Star printers in their own sequences', () => {
  const stream = buildEscPosPrintout([{ text: 'Żur ½', center: true, bold: true, doubleHeight: true }], STAR)
  expect(Buffer.from(encodeEscPos(stream), 'hex').toString('latin1')).toBe(
    '\x1b@\x1b\x1dt\x05\x1b\x1da\x01\x1bi\x01\x00\x1bE\xbdur 1/2\n\x1bi\x00\x00\x1bF\x1b\x1da\x00\x1bd\x03',
  )
})

// Half of 99 grosze is 49.5, which each line rounds to 50 by itself. The total is therefore 100
// and not 99, and a payment of 100 leaves no change to print.
it('adds up what stands on the lines', () => {
  const halves = { name: 'Bułka', price: 99, quantity: '0.5', vat: 'C' }
  const receipt = buildEscPosReceipt([halves, halves], [{ method: 'cash', amount: 100 }], {})
  expect(receipt).toMatch(/SUMA: +1\.00 PLN/)
  expect(receipt).not.toContain('Reszta')
})
