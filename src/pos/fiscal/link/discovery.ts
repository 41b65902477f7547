/*
 * Finds printers on the local network, either through the Novitus SDK or by trying to open a
 * socket to each host and port. Without the SDK, `search` works through the targets in batches of
 * parallel probes and reports after each batch. A full scan covers the device's subnets, while a
 * rediscovery looks only at the subnet and port where the printer was last.
 */
import { findPlugin, reachesDevices } from '@/core/native'
import { loadNovitusSdk } from '../novitus/loadNovitusSdk'
import type { DiscoveredPrinter, ScanProgress } from '../printer'
import { isEscPosModel } from '../printerModels'
import { closeSocket, ensureTcpSocketPlugin, openSocket } from './socket'
import { detectLocalSubnets } from './subnets'
import { textOf } from '@/core/waiting'

const BRANDS: Partial<Record<number, string>> = { 6001: 'Novitus', 6666: 'Posnet', 1001: 'Elzab' }
const RECEIPT_PRINTERS = 9100
const HOSTS = Array.from({ length: 254 }, (_, index) => index + 1)

interface Target {
  ip: string
  port: number
}

/**
 * Only the connection is tried and nothing is asked, so whatever accepts it counts as found, and
 * the name is derived from the port. A failure gives an empty list, which `flat` removes.
 */
async function probe({ ip, port }: Target, timeout: number): Promise<DiscoveredPrinter[]> {
  const startedAt = Date.now()
  try {
    const client = await openSocket(ip, port, timeout)
    void closeSocket(client)
    return [{ ip, port, name: `${BRANDS[port] ?? 'Drukarka'} @ ${ip}`, responseTime: Date.now() - startedAt }]
  } catch {
    return []
  }
}

interface Search {
  /** so many at once */
  batch: number
  timeout: number
  /**
   * Asked between batches only: a batch under way is finished, and a search that ends at five may
   * return more.
   */
  isOver: (found: readonly DiscoveredPrinter[]) => boolean
  tell?: (found: readonly DiscoveredPrinter[], scanned: number, last: Target) => void
}

async function search(targets: readonly Target[], { batch, timeout, isOver, tell }: Search) {
  const found: DiscoveredPrinter[] = []
  // One subnet with the three default ports makes 254 × 3 = 762 targets, or 31 batches of 25. At
  // 800 ms each that is about 25 seconds when nobody answers.
  for (let from = 0; from < targets.length && !isOver(found); from += batch) {
    const probed = targets.slice(from, from + batch)
    found.push(...(await Promise.all(probed.map((target) => probe(target, timeout)))).flat())
    // `found` goes on growing, so the listener gets a copy of its own. The count uses the real
    // length of the batch: the last one ends at 750 + 12 = 762, not at 775.
    tell?.([...found], from + probed.length, probed.at(-1)!)
  }
  return found
}

function nameOf({ name, port, ip }: DiscoveredPrinter): string {
  return name || BRANDS[port] || (port === RECEIPT_PRINTERS ? 'ESC/POS' : `Drukarka @ ${ip}`)
}

async function askSdk(where: { port?: number; ports?: string; subnet?: string }): Promise<DiscoveredPrinter[]> {
  const { printers, subnet, scannedHosts } = await findPlugin('NovitusPrinter')!.scanForPrinters({
    ...where,
    timeout: 500,
  })
  console.log('[FiscalPrinter] SDK scan:', { subnet, scannedHosts, printers })
  return printers.map((printer) => ({ ...printer, name: nameOf(printer) }))
}

interface Scan {
  model: string
  /** in place of those of all makers */
  port?: number
  /** as "192.168.8", in place of those that the device is in */
  subnet?: string
  /** What was found so far, and where the scan is. */
  tell: (progress: ScanProgress, found: readonly DiscoveredPrinter[]) => void
  isStopped: () => boolean
}

/** The printers that answer on the local network; fails with the reason why it cannot look. */
export async function scanForPrinters({ model, port, subnet, tell, isStopped }: Scan): Promise<DiscoveredPrinter[]> {
  tell({ current: 'Wykrywanie sieci...', scanned: 0, total: 0, found: 0 }, [])
  if (!reachesDevices()) throw new Error('Skanowanie sieci wymaga aplikacji natywnej')
  // Port 0 counts as none given. Port 9100 is added only for an ESC/POS model.
  const ports = port ? [port] : [6666, 6001, 1001, ...(isEscPosModel(model) ? [RECEIPT_PRINTERS] : [])]

  if (loadNovitusSdk()) {
    const current = `Skanowanie sieci (${ports.length} portów)...`
    tell({ current, scanned: 0, total: HOSTS.length * ports.length, found: 0 }, [])
    // On this path `isStopped` is not asked and no further progress is told; `stopSdkScan` is what
    // ends it. A failure goes to the caller, without a second try over sockets.
    return askSdk({ ...(port ? { port } : { ports: ports.join(',') }), subnet })
  }

  if (!ensureTcpSocketPlugin()) throw new Error('Brak dostępnego pluginu do skanowania sieci')
  const subnets = subnet ? [subnet] : await detectLocalSubnets()
  // Hosts come first and ports within them, so all ports of one address are tried close together.
  const targets = subnets.flatMap((net) =>
    HOSTS.flatMap((host) => ports.map((each) => ({ ip: `${net}.${host}`, port: each }))),
  )
  const total = targets.length
  tell({ current: 'Rozpoczynam skanowanie...', scanned: 0, total, found: 0 }, [])
  return search(targets, {
    batch: 25,
    timeout: 800,
    isOver: isStopped,
    tell: (found, scanned, { ip }) => tell({ current: ip, scanned, total, found: found.length }, found),
  })
}

export function stopSdkScan(): void {
  if (loadNovitusSdk())
    findPlugin('NovitusPrinter')!
      .stopScan()
      .catch(() => {})
}

/** Looks for a printer that no longer answers, on the network where it was: it alone if its MAC address is known there. */
export async function rediscoverPrinter(
  savedIp: string,
  port: number,
  savedMac?: string | null,
): Promise<DiscoveredPrinter[]> {
  const parts = savedIp.split('.')
  if (parts.length !== 4) return []
  const subnet = parts.slice(0, 3).join('.')
  console.log('[FiscalPrinter] Looking for the printer of', savedIp, savedMac || 'unknown')

  if (loadNovitusSdk())
    try {
      const printers = await askSdk({ port, subnet })
      // Without a saved MAC nothing matches, and then, as with an unknown one, all printers found
      // are returned as candidates. Letter case is ignored.
      const same = printers.filter(({ mac }) => savedMac && mac?.toLowerCase() === savedMac.toLowerCase())
      return same.length > 0 ? same : printers
    } catch (failure) {
      // Only a failure leads on to the sockets; an empty SDK result has already been returned as
      // the answer.
      console.warn('[FiscalPrinter] SDK scan failed:', textOf(failure))
    }
  if (!ensureTcpSocketPlugin()) return []
  return search(
    HOSTS.map((host) => ({ ip: `${subnet}.${host}`, port })),
    { batch: 50, timeout: 500, isOver: (found) => found.length >= 5 },
  )
}
