import { act, cleanup, renderHook } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { notices } from '@/core/ui/messages/notify'
import { diagnosisReport, testPage } from './printerReports'
import { modelOnPort, type Station, STATION_SCHEMA } from './stations'
import { usePrinterChecks } from './usePrinterChecks'

const printer = vi.hoisted(() => ({
  error: null as string | null,
  clearError: vi.fn(),
  setModel: vi.fn(),
  connect: vi.fn(),
  printNonFiscal: vi.fn(),
  disconnect: vi.fn(),
}))
vi.mock('@/core/texts', async (original) => {
  const texts = await original<typeof import('@/core/texts')>()
  return { ...texts, useLanguage: () => ({ t: texts.translate }) }
})
vi.mock('@/pos/fiscal', async (original) => ({ ...(await original<object>()), useFiscalPrinter: () => printer }))

const typed = {
  name: ' Bar ',
  printer_model: 'elzab_online',
  printer_ip: ' 10.0.0.7 ',
  printer_port: '2001',
  printer_mac: null,
  auto_print: true,
  print_order_number: false,
}

it.each([
  [{}, { name: 'Bar', printer_ip: '10.0.0.7', printer_port: 2001 }],
  [{ printer_ip: '  ' }, { printer_ip: null }],
  [{ printer_port: '' }, { printer_port: 1001 }],
  [{ printer_port: '0', printer_model: 'posnet_thermal_xl' }, { printer_port: 6666 }],
  [{ printer_ip: '10.0.0' }, null],
  [{ printer_port: '70000' }, null],
  [{ name: '  ' }, null],
])('a station typed with %j is stored as %j', (changes, stored) => {
  const { data = null } = STATION_SCHEMA.safeParse({ ...typed, ...changes })
  if (stored) expect(data).toMatchObject(stored)
  else expect(data).toBeNull()
})

it('guesses a printer by the port on which it answers', () => {
  expect([6666, 6001, 9100, 1001].map(modelOnPort)).toEqual([
    'posnet_thermal_xl',
    'novitus_deon_online',
    'escpos_generic',
    'elzab_online',
  ])
})

const tested = { ip: '10.0.0.7', port: 6001, tcpConnected: true, pingReachable: true, responseTime: 12 }
it.each([
  [
    { printerResponse: 'OK', otherOpenPorts: [80, 9100] },
    'Ping: OK|TCP 6001: OK (12ms)|Odpowiedź: OK|Inne otwarte porty: 80, 9100',
  ],
  [{ printerResponse: 'none', otherOpenPorts: [] }, 'Ping: OK|TCP 6001: OK (12ms)'],
  [{ tcpConnected: false, tcpError: 'refused', pingReachable: false }, 'Ping: BRAK|TCP 6001: refused'],
  [{ tcpConnected: false }, 'Ping: OK|TCP 6001: BRAK'],
])('a test of the connection with %j is told line by line', (changes, report) => {
  expect(
    diagnosisReport(6001, { ...tested, ...changes })
      .split('\n')
      .join('|'),
  ).toBe(report)
})

const station = { name: 'Bar', printer_ip: '10.0.0.7', printer_port: null, printer_model: 'escpos_generic' } as Station
let told: unknown[]
beforeEach(() => {
  told = []
  vi.spyOn(notices, 'add').mockImplementation(({ title }) => String(told.push(title)))
  for (const level of ['log', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => {})
  printer.error = null
  printer.connect.mockResolvedValue(true)
  printer.printNonFiscal.mockResolvedValue(true)
  printer.disconnect.mockReset().mockResolvedValue(undefined)
})
afterEach(() => {
  cleanup()
  vi.restoreAllMocks()
})

it('a test page names the port that is tried, also of a printer that keeps none', () => {
  expect(testPage(station, new Date()).map(({ text }) => text)).toContain('Drukarka: 10.0.0.7:9100')
})

const fails = (reason: string) => async () => {
  printer.error = reason
  return false
}

it.each([
  ['is printed', () => {}, 'Strona testowa wydrukowana'],
  [
    'needs the printer',
    () => printer.connect.mockImplementation(fails('timeout')),
    'Nie udało się połączyć z drukarką: timeout',
  ],
  [
    'needs paper',
    () => printer.printNonFiscal.mockImplementation(fails('brak papieru')),
    'Strona testowa się nie wydrukowała: brak papieru',
  ],
  [
    'may break off',
    () => printer.printNonFiscal.mockRejectedValue(new Error('broken pipe')),
    'Strona testowa się nie wydrukowała: broken pipe',
  ],
])('a test page %s, and the printer is free again', async (_, prepare, word) => {
  prepare()
  const { result } = renderHook(() => usePrinterChecks())
  await act(() => result.current.printTestPage(station))
  expect(printer.connect).toHaveBeenCalledWith('10.0.0.7', 9100)
  expect([told, printer.disconnect.mock.calls.length, result.current.isPrinting]).toEqual([[word], 1, false])
})
