/*
 * Searches the local network for card terminals in two stages: first collect addresses that accept
 * a connection, then ask them one by one whether they are terminals. The addresses come from the
 * printer plugin's scanner if it finds any, and otherwise from trying every host of the local
 * subnets. Failures in either stage are turned into "no hit" or "not verified", so one bad device
 * does not end the search. The questions share a single native plugin that holds one address at a
 * time, hence their strict order.
 */
import { findPlugin, plugin, reachesDevices } from '@/core/native'
import { translate } from '@/core/texts'
import { closeSocket, detectLocalSubnets, openSocket } from '@/pos/fiscal'
import { getEServiceStatusLabel } from './words'

const USUAL_PORT = 3000
/**
 * Connections tried together, milliseconds to wait for one of them, and the number of hits after
 * which the search stops.
 */
const [AT_ONCE, PATIENCE_MS, ENOUGH] = [40, 600, 8]

export interface FoundTerminal {
  ip: string
  port: number
  /** milliseconds until the connection stood */
  responseTime: number
  /** it answered as a card terminal */
  verified: boolean
  /**
   * This and the two ids below are filled in only for a verified terminal, and an id only when the
   * terminal told it.
   */
  statusLabel?: string
  terminalId?: string
  merchantId?: string
}

type Hit = Pick<FoundTerminal, 'ip' | 'port' | 'responseTime'>
type Tell = (progress: string) => void

/**
 * An absent plugin, a failed scan and a scan without finds all give an empty list, which the
 * caller takes as the sign to try the addresses itself.
 */
async function askPrinterMaker(port: number): Promise<Hit[]> {
  const scanner = findPlugin('NovitusPrinter')
  if (!scanner) return []
  try {
    const { printers } = await scanner.scanForPrinters({ port, timeout: 500 })
    return printers.map(({ ip, port: at, responseTime = 0 }) => ({ ip, port: at, responseTime }))
  } catch (failure) {
    console.warn('[eService] Skan SDK nieudany, fallback TCP:', failure)
    return []
  }
}

/**
 * Gives a list of one or none, so that the misses vanish when the batch is flattened. It never
 * rejects on a refused connection, which would otherwise make Promise.all lose the whole batch.
 */
async function probe(ip: string, port: number): Promise<Hit[]> {
  const startedAt = Date.now()
  try {
    const client = await openSocket(ip, port, PATIENCE_MS)
    // The open connection was all that had to be learned, so the closing is not waited for.
    void closeSocket(client)
    return [{ ip, port, responseTime: Date.now() - startedAt }]
  } catch {
    return []
  }
}

async function probeNetwork(port: number, tell: Tell): Promise<Hit[]> {
  const subnets = await detectLocalSubnets()
  // Hosts run from .1 to .254, leaving out .0 and .255. One subnet makes seven batches: six of 40
  // and a last one of 14.
  const addresses = subnets.flatMap((subnet) => Array.from({ length: 254 }, (_, host) => `${subnet}.${host + 1}`))
  const hits: Hit[] = []
  // The limit is looked at between batches, so a batch can bring more than eight hits; the caller
  // cuts the list.
  for (let from = 0; from < addresses.length && hits.length < ENOUGH; from += AT_ONCE) {
    const batch = addresses.slice(from, from + AT_ONCE)
    // Counts to the end of the batch that is starting: the second one of a single subnet shows
    // 80/254.
    tell(`${translate('cardTerminal.scanning')} ${from + batch.length}/${addresses.length}`)
    hits.push(...(await Promise.all(batch.map((ip) => probe(ip, port)))).flat())
  }
  return hits
}

/** Asks what answers at an address whether it is a card terminal, and which. */
async function verify(hit: Hit): Promise<FoundTerminal> {
  const terminal = plugin('EServiceTerminal')
  try {
    // Has to come before the questions, which go to whatever address was configured last.
    await terminal.configure({ ip: hit.ip, port: hit.port, timeoutMs: 4000 })
    const { ok, status } = await terminal.getStatus()
    if (!ok || !status) return { ...hit, verified: false }
    // The ids are an extra: if this question fails, the device still counts as verified, because
    // it has already given its status.
    const { terminalId, merchantId } = await terminal.terminalInfo().catch(() => ({}) as Partial<FoundTerminal>)
    return {
      ...hit,
      verified: true,
      statusLabel: getEServiceStatusLabel(status),
      ...(terminalId && { terminalId }),
      ...(merchantId && { merchantId }),
    }
  } catch (failure) {
    console.warn(`[eService] Weryfikacja ${hit.ip} nieudana:`, failure)
    // Something does listen at this address, so it stays in the result as unverified.
    return { ...hit, verified: false }
  }
}

/** Looks for card terminals in the local network. Afterwards the plugin speaks to the last one that it asked. */
export async function scanEServiceTerminals({
  port: wanted,
  onProgress: tell = () => {},
}: { port?: number; onProgress?: Tell } = {}): Promise<FoundTerminal[]> {
  if (!reachesDevices()) throw new Error(translate('cardTerminal.scanInShell'))
  // A missing, zero or negative port falls back to the usual one.
  const port = wanted && wanted > 0 ? wanted : USUAL_PORT
  tell(translate('cardTerminal.scanning'))
  let hits = await askPrinterMaker(port)
  if (hits.length === 0) hits = await probeNetwork(port, tell)
  const terminals: FoundTerminal[] = []
  // One at a time on purpose: side by side, the second `configure` would redirect the questions
  // meant for the first terminal.
  for (const hit of hits.slice(0, ENOUGH)) {
    tell(translate('cardTerminal.verifying', { ip: hit.ip }))
    terminals.push(await verify(hit))
  }
  // Filtering twice keeps the order of the hits within both groups.
  return [...terminals.filter(({ verified }) => verified), ...terminals.filter(({ verified }) => !verified)]
}
