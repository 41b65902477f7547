import { expect, it } from 'vitest'
import { buildEscPosPrintout, buildEscPosReceipt, encodeEscPos } from './stream'

it('prints Polish letters, and nothing of a name as a command', () => {
  const stream = buildEscPosPrintout([{ text: 'Żółć „é”\x1bp\x00🍕', center: true, enlarged: true }])
  const bytes = Buffer.from(encodeEscPos(stream), 'hex').toString('latin1')
  expect(bytes).toContain('\x1b@\x1bt\x12\x1ba\x01\x1d!\x11\x1bE\x00\xbd\xa2\x88\x86 "e" p ??\n')
  expect(bytes.endsWith('\n\n\n\x1dV\x01')).toBe(true)
})

it('adds up what stands on the lines', () => {
  const halves = { name: 'Bułka', price: 99, quantity: '0.5', vat: 'C' }
  const receipt = buildEscPosReceipt([halves, halves], [{ method: 'cash', amount: 100 }], {})
  expect(receipt).toMatch(/SUMA: +1\.00 PLN/)
  expect(receipt).not.toContain('Reszta')
})
