import { useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { notify } from '@/core/ui'
import { DEFAULT_PRINTER_MODEL, type FiscalPrinter, getDefaultPrinterPort } from '@/pos/fiscal'
import { screen, type Station, useScreen } from '../screen/state'
import { useDevices, useTill } from '../screen/TillProvider'
import { startDataKey } from '../startData/useStartData'

/** Connects to the station's printer; without an address there is nothing to connect to. */
export async function connectPrinter(printer: FiscalPrinter, station: Station | null): Promise<boolean> {
  if (!station?.printer_ip) return false
  const port = station.printer_port ?? getDefaultPrinterPort(station.printer_model ?? DEFAULT_PRINTER_MODEL)
  return printer.connect(station.printer_ip, port)
}

/** The makers that listen on a port of their own. */
const modelOfPort: Readonly<Record<number, string | undefined>> = { 6001: DEFAULT_PRINTER_MODEL, 1001: 'elzab_online' }

/** Keeps the printer of the chosen station connected, and its address right when the network gives it another one. */
export function usePrinterLink(): void {
  const queryClient = useQueryClient()
  const { organizationId, branchId } = useTill()
  const { printer } = useDevices()
  const station = useScreen((state) => state.selectedStation)
  const stationId = station?.id

  useEffect(() => {
    if (!station) return
    printer.setSavedMac(station.printer_mac)
    if (!station.printer_ip || printer.isConnected || printer.isConnecting) return
    if (station.printer_model) printer.setModel(station.printer_model)
    void connectPrinter(printer, station)
  }, [printer, station])

  useEffect(() => {
    if (!stationId) return
    const persistRediscoveredPrinter = async (ip: string, oldIp: string, port: number, mac?: string) => {
      console.log('[POS] Printer found at a new address:', oldIp, '→', ip)
      const { selectedStation } = screen.get()
      const { error } = await backendClient.call('update_terminal_printer_connection', {
        p_terminal_id: stationId,
        p_ip: ip,
        p_port: port,
        p_model: modelOfPort[port] ?? selectedStation?.printer_model ?? 'posnet_thermal_xl',
        ...(mac && { p_mac: mac }),
      })
      if (error) {
        console.error('[POS] Saving the new address of the printer failed:', error)
        notify.error(`Drukarka połączona na ${ip}, ale nie zapisano w bazie: ${error.message}`)
        return
      }
      screen.set(({ selectedStation: now }) =>
        now?.id === stationId
          ? { selectedStation: { ...now, printer_ip: ip, printer_port: port, printer_mac: mac ?? now.printer_mac } }
          : {},
      )
      void queryClient.invalidateQueries({ queryKey: startDataKey(branchId) })
      notify.success(`Drukarka znaleziona na nowym adresie ${ip} — zapisano automatycznie`)
      await backendClient.from('printer_logs').insert({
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
