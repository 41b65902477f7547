/*
 * Shows the station chosen for this device and the state of its printer. Without a station it is
 * either a warning or nothing.
 */
import { Monitor, TriangleAlert, Wifi, WifiOff } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { screen, useScreen } from '../state'
import { useDevices, useTill } from '../TillProvider'

/** Where this device sells, and whether its printer is there; a tap opens the choice. */
export function StationBadge() {
  const { t } = useLanguage()
  const { branchId, startData, startDataState } = useTill()
  const { isConnected } = useDevices().printer
  const station = useScreen((state) => state.selectedStation)
  // The warning needs a chosen branch and finished start data, because an empty list of terminals
  // says nothing before that. If terminals exist but none is picked, nothing is shown here.
  if (!station)
    return branchId && startDataState === 'ready' && startData.terminals.length === 0 ? (
      <span className="k-device" data-tone="wait">
        <TriangleAlert aria-hidden />
        <span>{t('pos.noTerminalAssigned')}</span>
      </span>
    ) : null
  // The printer's icon appears only for a station with a printer address; the good tone follows
  // the connection alone.
  return (
    <button
      type="button"
      className="k-device"
      data-tone={isConnected ? 'good' : undefined}
      title={station.name}
      onClick={() => screen.set({ stationDialogOpen: true })}
    >
      <Monitor aria-hidden />
      <span>{t('till.thisStation')}</span>
      {station.printer_ip &&
        (isConnected ? (
          <Wifi aria-label={t('till.printerThere')} />
        ) : (
          <WifiOff aria-label={t('till.printerGone')} className="opacity-50" />
        ))}
    </button>
  )
}
