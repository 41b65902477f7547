import { Bike, History, Maximize, Minimize, Monitor } from 'lucide-react'
import { ActionMenu, DropdownMenuItem } from '@/core/ui'
import { useDeliveryCount } from '../../delivery/useDeliveryDashboard'
import { screen, useScreen } from '../state'
import { useTill } from '../TillProvider'
import { BranchSubmenu } from './BranchChoice'
import { toggleFullscreen } from './fullscreen'
import { views } from './ViewButtons'

/** On a phone: what has no place in the bar. */
export function MoreMenu() {
  const isFullscreen = useScreen((state) => state.isFullscreen)
  const viewMode = useScreen((state) => state.viewMode)
  const station = useScreen((state) => state.selectedStation)
  const { startData } = useTill()
  const deliveries = useDeliveryCount()
  const other = views.find(({ view }) => view !== viewMode)!
  return (
    <span className="md:hidden">
      <ActionMenu label="Więcej">
        <BranchSubmenu />
        {startData.terminals.length > 0 && (
          <DropdownMenuItem icon={Monitor} onClick={() => screen.set({ stationDialogOpen: true })}>
            {station ? `Kasa: ${station.name}` : 'Wybierz kasę'}
          </DropdownMenuItem>
        )}
        <DropdownMenuItem icon={other.icon} onClick={() => screen.set({ viewMode: other.view })}>
          {other.label}
        </DropdownMenuItem>
        <DropdownMenuItem icon={Bike} onClick={() => screen.set({ deliveryLoaderOpen: true })}>
          Zamówienia delivery{deliveries > 0 && ` (${deliveries})`}
        </DropdownMenuItem>
        <DropdownMenuItem icon={History} onClick={() => screen.set({ orderHistoryOpen: true })}>
          Historia zamówień
        </DropdownMenuItem>
        <DropdownMenuItem icon={isFullscreen ? Minimize : Maximize} onClick={toggleFullscreen}>
          {isFullscreen ? 'Wyjdź z pełnego ekranu' : 'Pełny ekran'}
        </DropdownMenuItem>
      </ActionMenu>
    </span>
  )
}
