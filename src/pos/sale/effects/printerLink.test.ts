import { act, renderHook } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import { posnet, Printer } from '../../../../platform/native/printers'
import { openTcpSockets } from '../../../../platform/native/till/tcpSocket'
import type { FiscalPrinter } from '@/pos/fiscal'
import { screen, type Station } from '../screen/state'

let printer: FiscalPrinter
vi.mock('@tanstack/react-query', async (original) => ({ ...(await original<object>()), useQueryClient: () => null }))
vi.mock('../screen/TillProvider', () => ({ useTill: () => ({}), useDevices: () => ({ printer }) }))
const { useFiscalPrinter } = await import('@/pos/fiscal')
const { usePrinterLink } = await import('./usePrinterLink')

afterEach(() => {
  vi.restoreAllMocks()
  delete window.kelmoraShell
})

const station = (id: string, printer_ip: string | null, printer_model: string) =>
  ({ id, printer_ip, printer_model, printer_port: null, printer_mac: null }) as Station

it.each([
  ['is switched off', '192.168.8.41'],
  ['has no address', null],
])('a station whose printer %s prints on no other station’s', async (_, ip) => {
  for (const level of ['log', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {})
  const bar = new Printer(posnet)
  const port = await bar.listen(0)
  const sockets = openTcpSockets()
  const connect: typeof sockets.connect = async ({ ipAddress }) => {
    if (ipAddress !== '192.168.8.40') throw new Error('ECONNREFUSED')
    return sockets.connect({ ipAddress: '127.0.0.1', port })
  }
  window.kelmoraShell = { platform: 'android', plugins: { TcpSocket: { ...sockets, connect } } }
  const till = renderHook(() => {
    printer = useFiscalPrinter()
    usePrinterLink()
  })
  act(() => screen.set({ selectedStation: station('bar', '192.168.8.40', 'posnet_thermal_xl') }))
  await vi.waitFor(() => expect(printer.isConnected).toBe(true), 5000)

  act(() => screen.set({ selectedStation: station('garden', ip, 'novitus_deon_online') }))
  await vi.waitFor(() => expect([printer.isConnected, printer.isConnecting]).toEqual([false, false]), 5000)
  expect([await printer.attemptReconnect(), printer.isConnected]).toEqual([false, false])

  act(() => screen.set({ selectedStation: station('bar', '192.168.8.40', 'posnet_thermal_xl') }))
  await vi.waitFor(() => expect(printer).toMatchObject({ isConnected: true, autoReconnectEnabled: true }), 5000)
  till.unmount()
  await bar.close()
})
