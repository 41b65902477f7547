import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useRef } from 'react'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { DEFAULT_PRINTER_MODEL, type FiscalPrinter, getDefaultPrinterPort, logPrint } from '@/pos/fiscal'
import { notSavedText, savePrinterAddress } from '../recovery/printerAddress'
import { type Station, useScreen } from '../screen/state'
import { useDevices, useTill } from '../screen/TillProvider'

/** The station's own port, else the one on which its model listens. */
export const printerPortOf = ({ printer_port, printer_model }: Station): number =>
  printer_port ?? getDefaultPrinterPort(printer_model ?? DEFAULT_PRINTER_MODEL)

/** Connects to the station's printer; without an address there is nothing to connect to. */
export const connectPrinter = async (printer: FiscalPrinter, station: Station | null): Promise<boolean> =>
  station?.printer_ip ? printer.connect(station.printer_ip, printerPortOf(station)) : false

/** Keeps the printer of the chosen station connected, and its address right when the network gives it another one. */
export function usePrinterLink(): void {
  const queryClient = useQueryClient()
  const { organizationId, branchId, startData } = useTill()
  const { printer } = useDevices()
  const station = useScreen((state) => state.selectedStation)
  const stationId = station?.id
  const asked = useRef('')
  const hasNeighbours = startData.terminals.some(({ id, printer_ip }) => id !== stationId && printer_ip)

  useEffect(() => printer.setHasNeighbours(hasNeighbours), [printer, hasNeighbours])

  useEffect(() => {
    if (!station) return
    printer.setSavedMac(station.printer_mac)
    printer.setModel(station.printer_model ?? DEFAULT_PRINTER_MODEL)
    const port = printerPortOf(station)
    const place = `${station.printer_ip}:${port}`
    const hasMoved = place !== asked.current
    asked.current = place
    if (hasMoved) printer.clearRediscoveryCandidates()
    if (printer.isConnected && printer.printerIp === station.printer_ip && printer.printerPort === port) return
    // the printer of another station gets none of this one's receipts, and is not sought any more when it was lost
    if (hasMoved && (printer.printerIp || printer.isConnecting)) {
      printer.setAutoReconnectEnabled(false)
      void printer.disconnect()
    }
    void connectPrinter(printer, station)
  }, [printer, station])

  useEffect(() => {
    if (!stationId) return
    const persistRediscoveredPrinter = async (ip: string, oldIp: string, port: number, mac?: string) => {
      console.log('[POS] Printer found at a new address:', oldIp, '→', ip)
      const refusal = await savePrinterAddress({ branchId, queryClient }, stationId, { ip, port, mac })
      if (refusal !== null) {
        console.error('[POS] Saving the new address of the printer failed:', refusal)
        notify.error(notSavedText(ip, refusal))
        return
      }
      notify.success(translate('till.printerMovedTo', { address: ip }))
      logPrint({
        organization_id: organizationId,
        branch_id: branchId,
        event_type: 'ip_rediscovered',
        metadata: { old_ip: oldIp, new_ip: ip, port, terminal_id: stationId, reason: 'auto_rediscovery_single_match' },
      })
    }
    printer.setOnIpRediscovered((...found) => {
      persistRediscoveredPrinter(...found).catch((error: unknown) => console.error('[POS] Printer address:', error))
    })
    return () => printer.setOnIpRediscovered(null)
  }, [queryClient, printer, organizationId, branchId, stationId])
}
