/*
 * Finds devices in the local network by trying to connect to each address and port. `scanNetwork`
 * lists the targets and lets a fixed number of workers empty that list through `probe`, then adds
 * the hardware addresses that the system's neighbour table knows.
 */
import { execFile } from 'node:child_process'
import { networkInterfaces } from 'node:os'
import { promisify } from 'node:util'
import type { DiscoveredPrinter } from '../../../src/pos/fiscal/printer'
import { openTcpSockets } from './tcpSocket'

const AT_ONCE = 64
/**
 * An IPv4 address and, later on the same line, a hardware address with colons or hyphens; its
 * parts may have one digit.
 */
const NEIGHBOUR = /\b(\d+\.\d+\.\d+\.\d+)\b.*?\b((?:[0-9a-f]{1,2}[:-]){5}[0-9a-f]{1,2})\b/gi

/** Milliseconds until the address answered, or why it did not. */
export async function probe(ip: string, port: number, timeout: number): Promise<number | string> {
  const sockets = openTcpSockets()
  const startedAt = Date.now()
  const late = new Promise<string>((resolve) => setTimeout(() => resolve('timeout'), timeout))
  const answered = sockets.connect({ ipAddress: ip, port }).then(
    () => Date.now() - startedAt,
    (error: Error) => error.message,
  )
  const result = await Promise.race([answered, late])
  // A connection that is made only after the timeout is closed as well. `answered` turns failures
  // into text, so it does not reject.
  void answered.then(() => sockets.closeAll())
  return result
}

/** The first three parts of this computer's own addresses. */
const ownSubnets = () => [
  ...new Set(
    Object.values(networkInterfaces())
      .flatMap((addresses = []) => addresses)
      .filter(({ family, internal }) => family === 'IPv4' && !internal)
      .map(({ address }) => address.split('.').slice(0, 3).join('.')),
  ),
]

/** The network cards of the devices that this computer has just spoken to, by their addresses. */
async function readNeighbours(): Promise<Map<string, string>> {
  for (const [program, ...options] of [
    ['ip', 'neigh'],
    ['arp', '-a'],
  ] as const)
    try {
      const { stdout } = await promisify(execFile)(program, options, { timeout: 3000 })
      const cards = [...stdout.matchAll(NEIGHBOUR)]
      // One spelling for both programs: 0A-1B becomes 0a:1b.
      return new Map(cards.map(([, ip = '', card = '']) => [ip, card.replaceAll('-', ':').toLowerCase()]))
    } catch {
      // another system has the other program
    }
  return new Map()
}

/** Looks for devices that listen on these ports. */
export async function scanNetwork(
  ports: readonly number[],
  subnets: readonly string[] = ownSubnets(),
  timeout: number,
  isStopped: () => boolean,
): Promise<DiscoveredPrinter[]> {
  const found: DiscoveredPrinter[] = []
  // Hosts 1 to 254 of each subnet, with the ports of one host side by side: two ports make 508
  // targets.
  const targets = subnets.flatMap((subnet) =>
    Array.from({ length: 254 }, (_, host) => ports.map((port) => ({ ip: `${subnet}.${host + 1}`, port }))).flat(),
  )
  const work = async () => {
    // The workers share one list. Nothing is awaited between looking and taking, so no target is
    // probed twice.
    for (let target = targets.shift(); target && !isStopped(); target = targets.shift()) {
      const responseTime = await probe(target.ip, target.port, timeout)
      if (typeof responseTime === 'number') found.push({ ...target, responseTime })
    }
  }
  await Promise.all(Array.from({ length: AT_ONCE }, work))
  // Read after the probes, because they are what fills the table; a device that is not in it gets
  // an undefined `mac`.
  const neighbours = await readNeighbours()
  return found.map((printer) => ({ ...printer, mac: neighbours.get(printer.ip) }))
}
