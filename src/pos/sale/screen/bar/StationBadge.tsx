import { Monitor, TriangleAlert } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { screen, useScreen } from '../state'
import { useTill } from '../TillProvider'

/** Where this device sells; a tap opens the choice and the printer. */
export function StationBadge() {
  const { t } = useLanguage()
  const { branchId, startData, startDataState } = useTill()
  const station = useScreen((state) => state.selectedStation)
  if (!station)
    return branchId && startDataState === 'ready' && startData.terminals.length === 0 ? (
      <span className="k-device" data-tone="wait">
        <TriangleAlert aria-hidden />
        <span>{t('pos.noTerminalAssigned')}</span>
      </span>
    ) : null
  return (
    <button
      type="button"
      className="k-device"
      title={station.name}
      onClick={() => screen.set({ stationDialogOpen: true })}
    >
      <Monitor aria-hidden />
      <span>Kasa</span>
    </button>
  )
}
