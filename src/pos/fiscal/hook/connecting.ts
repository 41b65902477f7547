/*
 * Makes, follows and ends a screen's connection to its printer, and runs the scans for printers. A
 * connect that meets silence searches the network, then either moves the link to the printer
 * found, puts the candidates on the desk for somebody to choose, or reports an error. The closure
 * remembers the running attempt, the last vain search and the printers already offered, so that
 * repeated tries stay short. After each long wait an attempt checks that it is still wanted before
 * it touches the shared state.
 */
import { findPlugin } from '@/core/native'
import { notify } from '@/core/ui'
import { rediscoverPrinter, scanForPrinters, stopSdkScan } from '../link/discovery'
import type { LinkUpkeep } from '../link/LinkUpkeep'
import { NOVITUS_PORT, type PrinterLink } from '../link/PrinterLink'
import { ensureTcpSocketPlugin } from '../link/socket'
import { textOf } from '@/core/waiting'
import { loadNovitusSdk } from '../novitus/loadNovitusSdk'
import type { DiscoveredPrinter } from '../printer'
import { isNovitusModel } from '../printerModels'
import type { Desk, PrinterWork } from './FiscalPrinter'
import { SILENT } from './silent'

const NOBODY_THERE = /timeout|refused|ETIMEDOUT|unreachable|EHOSTUNREACH/i
/** A printer that is switched off holds up no sale for long, and is not sought anew for each. */
const REST_AFTER_SEARCH = 30_000
/** A printer that was not the till's own is not offered again for so long. */
const REFUSAL_HOLDS = 15 * 60_000

type Connecting = Pick<
  PrinterWork,
  | 'connect'
  | 'disconnect'
  | 'attemptReconnect'
  | 'testConnection'
  | 'scanForPrinters'
  | 'stopScan'
  | 'rediscoverPrinter'
>

export function connecting(desk: Desk, link: PrinterLink, upkeep: LinkUpkeep): Connecting {
  const { state, set } = desk
  const fail = (error: string) => {
    set({ error })
    return false
  }
  // Only the latest vain search is remembered, so one for another address and port replaces it.
  let searchedInVain = { place: '', at: 0 }
  /** When a printer was last offered in place of another one. */
  const offered = new Map<string, number>()
  // While the list of candidates is still on the desk nothing counts as refused. Once it is
  // cleared, an offer made less than 15 minutes ago hides that printer for this saved address.
  const isRefused = (savedIp: string, { ip }: DiscoveredPrinter) =>
    !state.rediscoveryCandidates && Date.now() - (offered.get(`${savedIp} ${ip}`) ?? -Infinity) < REFUSAL_HOLDS
  const isKnownSilent = (place: string) =>
    searchedInVain.place === place && Date.now() - searchedInVain.at < REST_AFTER_SEARCH

  async function search(ip: string, port: number): Promise<DiscoveredPrinter[]> {
    const place = `${ip}:${port}`
    if (isKnownSilent(place)) return []
    const notice = notify.loading('Szukam drukarki w sieci…', { duration: 30_000 })
    try {
      const others = (await rediscoverPrinter(ip, port, desk.savedMac)).filter((printer) => printer.ip !== ip)
      // The till's own printer is kept even if it was offered a moment ago. If refusals leave
      // nothing, the search counts as vain and the rest of 30 seconds begins.
      const found = others.filter((printer) => isOwn(printer) || !isRefused(ip, printer))
      if (found.length === 0) searchedInVain = { place, at: Date.now() }
      return found
    } finally {
      notify.dismiss(notice)
    }
  }

  /** Whether a printer is the till's own: the next till may have one, too. Unknown without the addresses of both cards. */
  const isOwn = ({ mac }: DiscoveredPrinter) =>
    mac && desk.savedMac ? mac.toLowerCase() === desk.savedMac.toLowerCase() : undefined

  /** Follows a printer that has moved to another address; null when none answers. */
  async function follow(savedIp: string, port: number, isWanted: () => boolean): Promise<boolean | null> {
    const found = await search(savedIp, port)
    // Novitus printers are followed only when it is certain that it is the same one
    const candidates = port === NOVITUS_PORT ? found.filter(isOwn) : found
    const [only] = candidates
    // Asked before the candidates are looked at, so that an attempt given up meanwhile puts no
    // list on the desk.
    if (!isWanted()) return false
    if (!only) return null
    // One printer with the saved MAC is followed, and one with a different MAC is only offered. If
    // either MAC is unknown, hasNeighbours decides: followed without neighbours, offered with
    // them. Two or more candidates are always left to somebody's choice.
    if (candidates.length > 1 || !(isOwn(only) ?? !desk.hasNeighbours)) {
      for (const candidate of candidates) offered.set(`${savedIp} ${candidate.ip}`, Date.now())
      set({ rediscoveryCandidates: { candidates, savedIp, port } })
      return fail('Drukarka zmieniła adres — wybierz z listy.')
    }
    await link.open(only.ip, port)
    if (!isWanted()) return false
    // Told only after the link has opened at the new address, so a listener never hears of one
    // that failed.
    desk.onIpRediscovered?.(only.ip, savedIp, port, only.mac)
    return true
  }

  /** `isWanted` ends with the station that the printer belongs to: the next one has another. */
  async function open(ip: string, port: number, isWanted: () => boolean): Promise<boolean> {
    try {
      // A place just searched for in vain gets the shorter limit, 2000 in place of 6000.
      await link.open(ip, port, isKnownSilent(`${ip}:${port}`) ? 2000 : 6000)
      return true
    } catch (failure) {
      const reason = textOf(failure)
      const isSilent = NOBODY_THERE.test(reason)
      console.warn(`[FiscalPrinter] No connection to ${ip}:${port}:`, reason)
      // On the Novitus port only a printer with the saved MAC would pass the filter in follow, so
      // without that MAC a search could bring nothing.
      if (isSilent && isWanted() && (port !== NOVITUS_PORT || desk.savedMac))
        try {
          const followed = await follow(ip, port, isWanted)
          // False is passed on as it is: the attempt was given up, or the error already asks for a
          // choice and must not be overwritten. Null, like a failed search, falls through to the
          // error for the first address.
          if (followed !== null) return followed
        } catch (error) {
          console.warn('[FiscalPrinter] The printer was not found elsewhere:', textOf(error))
        }
      // An attempt that was replaced must not write its error over the state of the newer one.
      if (!isWanted()) return false
      if (isSilent) return fail(SILENT)
      return fail(reason || 'Nie można połączyć z drukarką')
    }
  }

  let running: { place: string; result: Promise<boolean> } | null = null

  async function connect(ip = '', port = NOVITUS_PORT): Promise<boolean> {
    if (!ip) return fail('Nie podano adresu IP drukarki')
    const place = `${ip}:${port}`
    // A second call for the same place shares the attempt under way; one for another place
    // replaces it below.
    if (running?.place === place) return running.result
    set({ isConnecting: true, error: null })
    console.log('[FiscalPrinter] connect', {
      isNative: state.isNative,
      currentModel: state.currentModel,
      targetPort: port,
      useNovitusSdk: port === NOVITUS_PORT,
      isNovitusModel: isNovitusModel(state.currentModel),
      NovitusPrinterAvailable: loadNovitusSdk(),
      TcpSocketAvailable: ensureTcpSocketPlugin(),
    })
    // The SDK alone serves only the Novitus port; any other port needs the socket plugin.
    const isSdkEnough = port === NOVITUS_PORT && loadNovitusSdk()
    const result: Promise<boolean> =
      ensureTcpSocketPlugin() || isSdkEnough
        ? open(ip, port, () => running?.result === result)
        : Promise.resolve(
            fail(
              port === NOVITUS_PORT
                ? 'Plugin NovitusPrinter nie jest dostępny i brak TCP.'
                : 'Brak dostępnego pluginu do połączenia z drukarką',
            ),
          )
    // From here on the isWanted test above holds for this attempt, until another connect or a
    // disconnect changes `running`.
    const own = (running = { place, result })
    const isConnected = await result
    // A replaced attempt leaves isConnecting alone, since by then it belongs to the newer one.
    // Reconnecting is switched on by success only; a failure leaves it as it was.
    if (running === own) {
      running = null
      set({ isConnecting: false, ...(isConnected && { autoReconnectEnabled: true }) })
    }
    return isConnected
  }

  let isStopped = false

  return {
    connect,
    async disconnect() {
      // a connection that is still being made is closed as well
      running = null
      // Reconnecting is switched off before the link closes, so that the close does not count as a
      // loss to be mended.
      set({ autoReconnectEnabled: false, isConnecting: false })
      await link.close()
      set({ status: null })
      console.log('[FiscalPrinter] Disconnected (auto-reconnect disabled)')
    },
    attemptReconnect: () => upkeep.attemptReconnect(),
    // A failure is part of the answer here, in tcpError, and does not touch the desk's error.
    async testConnection(ip, port) {
      const refused = (tcpError: string) => ({ ip, port, tcpConnected: false, tcpError })
      if (!loadNovitusSdk()) return refused('Native plugin not available')
      try {
        return await findPlugin('NovitusPrinter')!.testConnection({ ip, port, timeout: 3000 })
      } catch (failure) {
        return refused(textOf(failure))
      }
    },
    async scanForPrinters(port, subnet) {
      isStopped = false
      set({ isScanning: true, error: null, discoveredPrinters: [] })
      try {
        const found = await scanForPrinters({
          model: state.currentModel,
          port,
          subnet,
          tell: (scanProgress, discoveredPrinters) => {
            if (!isStopped) set({ scanProgress, discoveredPrinters })
          },
          // The scan is also told to stop when the screen is gone, though nobody called stopScan.
          isStopped: () => isStopped || desk.isLeft,
        })
        console.log('[FiscalPrinter] Skanowanie zakończone. Znaleziono', found.length)
        set({ discoveredPrinters: found })
        return found
      } catch (failure) {
        fail(textOf(failure) || 'Błąd podczas skanowania sieci')
        return []
      } finally {
        set({ isScanning: false, scanProgress: null })
      }
    },
    async stopScan() {
      isStopped = true
      stopSdkScan()
      set({ isScanning: false, scanProgress: null })
    },
    rediscoverPrinter,
  }
}
