import { Bike, History, LayoutGrid, List, Maximize, Minimize, Monitor, UserRound } from 'lucide-react'
import { usePosTerminal } from '@/core/organisation'
import { ActionMenu, DropdownMenuItem } from '@/core/ui'
import { DeliveryCount } from '../../delivery/DeliveryOrdersButton'
import { useDeliveryCount } from '../../delivery/useDeliveryDashboard'
import { screen, useScreen } from '../state'
import { useTill } from '../TillProvider'
import { BranchSubmenu } from './BranchChoice'
import { toggleFullscreen } from './fullscreen'

const views = {
  grid: { icon: LayoutGrid, label: 'Produkty jako kafelki' },
  list: { icon: List, label: 'Produkty jako lista' },
}

/** What is seldom needed, and on a narrow screen what has no place in the bar. */
export function MoreMenu() {
  const isFullscreen = useScreen((state) => state.isFullscreen)
  const other = useScreen((state) => (state.viewMode === 'grid' ? 'list' : 'grid'))
  const station = useScreen((state) => state.selectedStation)
  const { startData } = useTill()
  const deliveries = useDeliveryCount()
  const { isTerminal, activeCashier, clearCashier } = usePosTerminal()
  return (
    <span className="relative">
      <ActionMenu label="Więcej">
        <BranchSubmenu />
        {isTerminal && activeCashier && (
          <DropdownMenuItem icon={UserRound} onClick={clearCashier}>
            Zmień kasjera
          </DropdownMenuItem>
        )}
        {startData.terminals.length > 0 && (
          <DropdownMenuItem icon={Monitor} onClick={() => screen.set({ stationDialogOpen: true })}>
            {station ? `Kasa: ${station.name}` : 'Wybierz kasę'}
          </DropdownMenuItem>
        )}
        <DropdownMenuItem icon={Bike} onClick={() => screen.set({ deliveryLoaderOpen: true })}>
          Zamówienia delivery{deliveries > 0 && ` (${deliveries})`}
        </DropdownMenuItem>
        <DropdownMenuItem icon={History} onClick={() => screen.set({ orderHistoryOpen: true })}>
          Historia zamówień
        </DropdownMenuItem>
        <DropdownMenuItem icon={views[other].icon} onClick={() => screen.set({ viewMode: other })}>
          {views[other].label}
        </DropdownMenuItem>
        <DropdownMenuItem icon={isFullscreen ? Minimize : Maximize} onClick={toggleFullscreen}>
          {isFullscreen ? 'Wyjdź z pełnego ekranu' : 'Pełny ekran'}
        </DropdownMenuItem>
      </ActionMenu>
      <span className="lg:hidden">
        <DeliveryCount />
      </span>
    </span>
  )
}
