/*
 * Checks that the practice printer is lent to a station of the practice model without an address
 * of its own, and to no other.
 */
import { afterEach, expect, it } from 'vitest'
import { withPracticePrinter } from './practicePrinter'

// The shell is a global, and one left behind would spoil the first expectation of the next case.
afterEach(() => delete window.kelmoraShell)

it.each([
  ['to practise at', 'posnet_practice', null, '127.0.0.1'],
  ['to practise at that got a real printer', 'posnet_practice', '192.168.8.40', '192.168.8.40'],
  ['whose printer has no address yet', 'posnet_thermal_xl', null, null],
  ['without a printer', null, null, null],
])('a station %s prints there', (_, printer_model, printer_ip, printsOn) => {
  const station = { printer_model, printer_ip, printer_port: null }
  // Without a shell the very same object comes back, not a copy.
  expect(withPracticePrinter(station)).toBe(station)
  window.kelmoraShell = { platform: 'desktop', plugins: {}, practicePrinter: { ip: '127.0.0.1', port: 6666 } }
  expect(withPracticePrinter(station).printer_ip).toBe(printsOn)
})
