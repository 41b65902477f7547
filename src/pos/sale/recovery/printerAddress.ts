/*
 * Moves a station to the address at which its printer was found: in the backend, in the screen
 * state and in the cached start data. savePrinterAddress does the writing for both callers, which
 * differ in order. applyFoundPrinter saves first and then connects, while
 * chooseRediscoveredPrinter connects first and saves only an address that answered.
 */
import type { QueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { DEFAULT_PRINTER_MODEL, type DiscoveredPrinter, type FiscalPrinter, logPrint } from '@/pos/fiscal'
import { screen } from '../screen/state'
import { startDataKey } from '../startData/useStartData'

/** Where printer addresses are kept. */
interface PrinterPlace {
  organizationId: string
  branchId: string
  printer: FiscalPrinter
  queryClient: QueryClient
}

interface PrinterAddress {
  ip: string
  port: number
  mac?: string | null
}

/** The makers that listen on a port of their own. */
const modelOfPort: Readonly<Record<number, string | undefined>> = { 6001: DEFAULT_PRINTER_MODEL, 1001: 'elzab_online' }

const USUAL_MODEL = 'posnet_thermal_xl'

/** Writes a station's printer to its new address, for all tills of the branch. Says why when that fails. */
export async function savePrinterAddress(
  { branchId, queryClient }: Pick<PrinterPlace, 'branchId' | 'queryClient'>,
  stationId: string,
  { ip, port, mac }: PrinterAddress,
  model?: string,
): Promise<string | null> {
  // The first known model wins: the caller's, the one tied to the port, the selected station's,
  // then USUAL_MODEL. Port 1001 without a model gives elzab_online whatever the station had; a
  // port outside the table keeps the station's model.
  const printer_model = model ?? modelOfPort[port] ?? screen.get().selectedStation?.printer_model ?? USUAL_MODEL
  const { error } = await backendClient.call('update_terminal_printer_connection', {
    p_terminal_id: stationId,
    p_ip: ip,
    p_port: port,
    p_model: printer_model,
    ...(mac && { p_mac: mac }),
  })
  if (error) return error.message
  // The station is read again here because another may have been selected during the call. Then
  // the empty object leaves the state as it is. Without a new mac the known one is kept.
  screen.set(({ selectedStation: now }) =>
    now?.id === stationId
      ? {
          selectedStation: {
            ...now,
            printer_ip: ip,
            printer_port: port,
            printer_model,
            printer_mac: mac || now.printer_mac,
          },
        }
      : {},
  )
  void queryClient.invalidateQueries({ queryKey: startDataKey(branchId) })
  return null
}

/**
 * The text says that the printer is connected, so it fits only after a successful connect.
 */
export const notSavedText = (ip: string, reason: string) => translate('till.addressNotSaved', { address: ip, reason })

/** Takes a printer that a search has found for the chosen station; true once it is saved and connected. */
export async function applyFoundPrinter(
  place: PrinterPlace,
  ip: string,
  port: number,
  mac?: string | null,
): Promise<boolean> {
  const { selectedStation: station } = screen.get()
  if (!station) return false
  // Port 6666 has a fixed model here, though modelOfPort does not list it. For other ports the
  // table comes before the station's own model.
  const model = port === 6666 ? 'posnet_thermal_hs_ej' : (modelOfPort[port] ?? station.printer_model)
  const refusal = await savePrinterAddress(place, station.id, { ip, port, mac }, model ?? DEFAULT_PRINTER_MODEL)
  if (refusal !== null) {
    notify.error(translate('till.ipNotSaved', { reason: refusal }))
    return false
  }
  // False from here on does not mean that nothing changed: the new address is already saved.
  const isConnected = await place.printer.connect(ip, port)
  if (isConnected) notify.success(translate('till.printerFound', { address: ip, port }))
  else notify.error(translate('till.ipSavedOnly'))
  return isConnected
}

/** The cashier knows which of several printers is the till's. */
export async function chooseRediscoveredPrinter(place: PrinterPlace, { ip, mac }: DiscoveredPrinter): Promise<void> {
  const { printer, organizationId, branchId } = place
  const found = printer.rediscoveryCandidates
  const { selectedStation: station } = screen.get()
  if (!found || !station) return
  const { candidates, savedIp, port } = found
  // The candidates were read above, since the log entry below still needs their count and the old
  // address. Clearing them comes before connecting, so they are gone even if the connection fails.
  printer.clearRediscoveryCandidates()
  if (!(await printer.connect(ip, port))) {
    notify.error(translate('till.notConnected', { address: ip }))
    return
  }
  // No model is passed, so savePrinterAddress derives it from the port or the station. If saving
  // is refused, the printer stays connected but the station keeps its old address.
  const refusal = await savePrinterAddress(place, station.id, { ip, port, mac })
  if (refusal !== null) {
    notify.error(notSavedText(ip, refusal))
    return
  }
  notify.success(translate('till.printerSaved', { address: ip }))
  logPrint({
    organization_id: organizationId,
    branch_id: branchId,
    event_type: 'ip_rediscovered',
    metadata: {
      old_ip: savedIp,
      new_ip: ip,
      port,
      terminal_id: station.id,
      candidates_count: candidates.length,
      reason: 'user_chose_from_multiple',
    },
  })
}
