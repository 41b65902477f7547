import { Bike, Building2, CalendarCheck, Check, LayoutGrid, List, Maximize, Minimize, Monitor } from 'lucide-react'
import { usePosContext } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import {
  ActionMenu,
  DropdownMenuItem,
  DropdownMenuSub,
  DropdownMenuSubContent,
  DropdownMenuSubTrigger,
} from '@/core/ui'
import { useDeliveryCount } from '../../delivery/useDeliveryDashboard'
import { screen, useScreen } from '../state'
import { useTill } from '../TillProvider'
import { toggleFullscreen } from './fullscreen'

function BranchChoice() {
  const { t } = useLanguage()
  const { branches, selectedBranch, setSelectedBranch, scheduledBranchIds } = usePosContext()
  if (branches.length < 2) return null
  return (
    <DropdownMenuSub>
      <DropdownMenuSubTrigger icon={Building2}>
        {branches.find(({ id }) => id === selectedBranch)?.name ?? t('pos.selectBranch')}
      </DropdownMenuSubTrigger>
      <DropdownMenuSubContent>
        {branches.map(({ id, name }) => (
          <DropdownMenuItem
            key={id}
            icon={id === selectedBranch ? Check : undefined}
            onClick={() => setSelectedBranch(id)}
          >
            {name}
            {scheduledBranchIds.includes(id) && <CalendarCheck aria-label="dziś w grafiku" className="ml-auto" />}
          </DropdownMenuItem>
        ))}
      </DropdownMenuSubContent>
    </DropdownMenuSub>
  )
}

/** What is seldom needed while selling. */
export function MoreMenu() {
  const isFullscreen = useScreen((state) => state.isFullscreen)
  const viewMode = useScreen((state) => state.viewMode)
  const station = useScreen((state) => state.selectedStation)
  const { startData } = useTill()
  const deliveries = useDeliveryCount()
  return (
    <ActionMenu label="Więcej">
      <BranchChoice />
      <DropdownMenuItem icon={Bike} onClick={() => screen.set({ deliveryLoaderOpen: true })}>
        Zamówienia delivery{deliveries > 0 && ` (${deliveries})`}
      </DropdownMenuItem>
      {startData.terminals.length > 0 && (
        <DropdownMenuItem icon={Monitor} onClick={() => screen.set({ stationDialogOpen: true })}>
          {station ? `Kasa: ${station.name}` : 'Wybierz kasę'}
        </DropdownMenuItem>
      )}
      <DropdownMenuItem
        icon={viewMode === 'list' ? LayoutGrid : List}
        onClick={() => screen.set({ viewMode: viewMode === 'list' ? 'grid' : 'list' })}
      >
        {viewMode === 'list' ? 'Produkty jako kafelki' : 'Produkty jako lista'}
      </DropdownMenuItem>
      <DropdownMenuItem icon={isFullscreen ? Minimize : Maximize} onClick={toggleFullscreen}>
        {isFullscreen ? 'Wyjdź z pełnego ekranu' : 'Pełny ekran'}
      </DropdownMenuItem>
    </ActionMenu>
  )
}
