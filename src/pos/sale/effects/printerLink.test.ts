/*
 * Runs the real useFiscalPrinter and usePrinterLink hooks together against a simulated Posnet
 * printer on a local port. The TCP plugin put on window.kelmoraShell leads the bar's address to
 * that port and refuses any other. The test goes from the bar to a station without a working
 * printer and back again, and checks which connection is left each time.
 */
import { act, renderHook } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import { posnet, Printer } from '../../../../platform/native/printers'
import { openTcpSockets } from '../../../../platform/native/till/tcpSocket'
import type { FiscalPrinter } from '@/pos/fiscal'
import { screen, type Station } from '../screen/state'

let printer: FiscalPrinter
vi.mock('@tanstack/react-query', async (original) => ({ ...(await original<object>()), useQueryClient: () => null }))
vi.mock('../screen/TillProvider', () => ({
  useTill: () => ({ startData: { terminals: [] } }),
  useDevices: () => ({ printer }),
}))
const { useFiscalPrinter } = await import('@/pos/fiscal')
const { usePrinterLink } = await import('./usePrinterLink')

afterEach(() => {
  vi.restoreAllMocks()
  delete window.kelmoraShell
})

const station = (id: string, printer_ip: string | null, printer_model: string) =>
  ({ id, printer_ip, printer_model, printer_port: null, printer_mac: null }) as Station

const bar = station('bar', '192.168.8.40', 'posnet_thermal_xl')
/**
 * The copy makes selectedStation a new object even for the same station, so the effect in
 * usePrinterLink runs again, as it would after a save.
 */
const sell = (at: Station) => act(() => screen.set({ selectedStation: { ...at } }))
const settled = () => vi.waitFor(() => expect(printer.isConnecting).toBe(false), 5000)

it.each([
  ['is switched off', '192.168.8.41', 'isConnected'],
  ['has no address', null, 'isConnected'],
  ['is switched off, chosen in haste,', '192.168.8.41', 'isConnecting'],
  ['has no address, chosen in haste,', null, 'isConnecting'],
] as const)('a station whose printer %s prints on no other station’s', async (_, ip, state) => {
  for (const level of ['log', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {})
  const device = new Printer(posnet)
  const port = await device.listen(0)
  const sockets = openTcpSockets()
  const connect: typeof sockets.connect = async ({ ipAddress }) => {
    // The delay keeps isConnecting true for a while, which the cases chosen in haste need in order
    // to switch stations midway.
    await new Promise((resolve) => setTimeout(resolve, 50))
    if (ipAddress !== bar.printer_ip) throw new Error('ECONNREFUSED')
    return sockets.connect({ ipAddress: '127.0.0.1', port })
  }
  window.kelmoraShell = { platform: 'android', plugins: { TcpSocket: { ...sockets, connect } } }
  const till = renderHook(() => {
    printer = useFiscalPrinter()
    usePrinterLink()
  })
  sell(bar)
  await vi.waitFor(() => expect(printer[state]).toBe(true), 5000)

  sell(station('garden', ip, 'novitus_deon_online'))
  await settled()
  await vi.waitFor(() => expect(printer.isConnected).toBe(false), 5000)
  act(() => printer.setModel('novitus_deon_online'))
  // Once the bar's printer is let go, even an explicit reconnect must not bring it back for the
  // garden.
  expect([await printer.attemptReconnect(), printer.isConnected]).toEqual([false, false])

  // somebody saves the station while its printer is being connected
  sell(bar)
  sell(bar)
  await settled()
  // Waits as long as the delay of one connect, so that a late result of either attempt would still
  // show.
  await new Promise((resolve) => setTimeout(resolve, 50))
  expect(printer).toMatchObject({ isConnected: true, autoReconnectEnabled: true })
  till.unmount()
  await device.close()
})
