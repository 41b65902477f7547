/*
 * Pins down how text is turned into printer bytes and receipt names, and both checksums.
 */
import { expect, it } from 'vitest'
import { cleanPrinterText, encodePrinterText, receiptLineName, toHexString } from './bytes'
import { crc16Arc, crc16Xmodem } from './checksums'

it('writes Polish letters as single bytes, and nothing of a name as a command', () => {
  expect(toHexString(encodePrinterText('ZażółćŁódź'))).toBe('5a61bff3b3e6a3f3649f')
  // Tab, escape and newline each become one space, hence two at the end.
  expect(cleanPrinterText('Żur\t„staropolski”\x1b\n')).toBe('Żur „staropolski”  ')
})

// Windows-1250 has é but neither è nor û, so only one accent survives.
it.each([
  ['Crème brûlée', 'Creme brulée'],
  ['Борщ', 'Borszcz'],
  ['Щі з м’ясом', 'Szczi z m’jasom'],
  ['Pizza 1½', 'Pizza 1 1/2'],
  ['饺子', 'Pozycja'],
])('"%s" stands on a receipt as "%s"', (name, printed) => expect(receiptLineName(name, 40)).toBe(printed))

it('knows the checksum of each protocol', () => {
  const digits = encodePrinterText('123456789')
  expect([crc16Xmodem, crc16Arc].map((crc) => crc(digits))).toEqual(['31C3', 'BB3D'])
})
