/*
 * Runs the link's upkeep and the search for printers against a fake TCP plugin and a fake clock.
 * The shared `network` object says which printers answer and whether sending fails, and the plugin
 * reads it at each call, so a test can kill a printer and bring it back midway. `beforeEach`
 * resets that object, and time moves just as far as a test advances it.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { ShellPlugins } from '@/core/native/plugins'
import type { DiscoveredPrinter } from '../printer'
import { rediscoverPrinter, scanForPrinters } from './discovery'
import { LinkUpkeep } from './LinkUpkeep'
import { PrinterLink } from './PrinterLink'

const network = { printers: ['192.168.8.40:6666'], connections: [] as string[], socket: 0, isBroken: false }

beforeEach(() => {
  vi.useFakeTimers()
  for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => {})
  Object.assign(network, { printers: ['192.168.8.40:6666'], connections: [], socket: 0, isBroken: false })
  const TcpSocket: ShellPlugins['TcpSocket'] = {
    async connect({ ipAddress, port }) {
      // Noted before the refusal, so failed attempts count as well in the totals that the tests
      // compare.
      network.connections.push(`${ipAddress}:${port}`)
      if (!network.printers.includes(`${ipAddress}:${port}`)) throw new Error('ECONNREFUSED')
      return { client: ++network.socket }
    },
    disconnect: async () => {},
    async send() {
      if (network.isBroken) throw new Error('EPIPE')
    },
    read: async () => ({ result: '\x02scomm\t#0000\x03' }),
  }
  window.kelmoraShell = { platform: 'android', plugins: { TcpSocket } }
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
  delete window.kelmoraShell
})

it('an idle link that died is noticed and opened again; one that was closed stays closed', async () => {
  // The callback may run only after the next statement: `upkeep` is not initialised while the link
  // is being constructed, and reading it then would throw.
  const link: PrinterLink = new PrinterLink(() => upkeep.renew())
  const upkeep = new LinkUpkeep(
    link,
    () => {},
    () => false,
  )
  link.model = 'posnet_thermal_xl'
  await link.open('192.168.8.40', 6666)
  await vi.advanceTimersByTimeAsync(19_000)
  network.isBroken = true
  await vi.advanceTimersByTimeAsync(1500)
  expect(link.isConnected).toBe(false)

  network.printers = []
  await vi.advanceTimersByTimeAsync(150_000)
  const tries = network.connections.length
  // The limit includes the first opening. It keeps the upkeep from hammering an absent printer
  // through these 150 seconds.
  expect(tries).toBeLessThan(70)
  Object.assign(network, { printers: ['192.168.8.40:6666'], isBroken: false })
  await vi.advanceTimersByTimeAsync(10_500)
  expect([link.isConnected, network.connections.length]).toEqual([true, tries + 1])

  upkeep.isEnabled = false
  await link.close()
  await vi.advanceTimersByTimeAsync(60_000)
  expect([link.isConnected, await upkeep.attemptReconnect()]).toEqual([false, false])
  upkeep.stop()
})

/**
 * Moves the clock 5 seconds in one go. Work that needs more fake time than this would never
 * settle, as nothing advances the clock afterwards.
 */
async function settled<Told>(work: Promise<Told>): Promise<Told> {
  await vi.advanceTimersByTimeAsync(5000)
  return work
}

it('finds printers on the ports of their makers, and stops when told to', async () => {
  network.printers = ['192.168.8.7:1001', '192.168.8.200:6666', '192.168.8.9:9100']
  const scan = { model: 'posnet_thermal_xl', subnet: '192.168.8', tell: () => {}, isStopped: () => false }
  const found = await settled(scanForPrinters(scan))
  expect(found.map(({ name }) => name)).toEqual(['Elzab @ 192.168.8.7', 'Posnet @ 192.168.8.200'])
  expect(network.connections).toHaveLength(254 * 3)

  let seen: readonly DiscoveredPrinter[] = []
  const tell = (_: unknown, printers: typeof seen) => (seen = printers)
  const stopped = await settled(scanForPrinters({ ...scan, port: 1001, tell, isStopped: () => seen.length > 0 }))
  // The second scan ends after 25 attempts instead of 254, because `tell` has filled `seen` and
  // `isStopped` then answers true.
  expect([stopped.length, network.connections.length]).toEqual([1, 254 * 3 + 25])
})

it('knows a printer that moved by its MAC address, where the device can read it', async () => {
  network.printers = ['192.168.8.41:6666', '192.168.8.42:6666']
  expect(await settled(rediscoverPrinter('192.168.8.40', 6666, 'AA:BB'))).toHaveLength(2)
  const printers = [
    { ip: '192.168.8.41', port: 6666, mac: 'cc:dd' },
    { ip: '192.168.8.42', port: 6666, mac: 'aa:bb' },
  ]
  const NovitusPrinter = { scanForPrinters: async () => ({ printers }) } as unknown as ShellPlugins['NovitusPrinter']
  window.kelmoraShell!.plugins.NovitusPrinter = NovitusPrinter
  // The addresses match whatever their case: 'AA:BB' picks 'aa:bb' and drops 'cc:dd'. Without the
  // plugin, above, both printers came back.
  expect(await rediscoverPrinter('192.168.8.40', 6666, 'AA:BB')).toEqual([
    { ip: '192.168.8.42', port: 6666, mac: 'aa:bb', name: 'Posnet' },
  ])
  expect(await rediscoverPrinter('printer.local', 6666)).toEqual([])
})
