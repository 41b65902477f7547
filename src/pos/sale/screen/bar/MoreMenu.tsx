/*
 * Builds the menu at the end of the till's bar. Its entries mostly just set a field in the
 * screen's state, and whatever watches that field reacts; others change the cashier, toggle
 * fullscreen or navigate away. Some entries depend on the till: the station needs terminals in the
 * start data, settling a shift needs the branch's setting, and changing the cashier needs a shared
 * till with somebody chosen.
 */
import { Bike, ClipboardCheck, History, LayoutGrid, List, Maximize, Minimize, Monitor, UserRound } from 'lucide-react'
import { useNavigate } from 'react-router'
import { usePosTerminal } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { ActionMenu, DropdownMenuItem } from '@/core/ui'
import { DeliveryCount } from '../../delivery/DeliveryOrdersButton'
import { useDeliveryCount } from '../../delivery/useDeliveryDashboard'
import { screen, useScreen } from '../state'
import { useTill } from '../TillProvider'
import { BranchSubmenu } from './BranchChoice'
import { toggleFullscreen } from './fullscreen'

/**
 * Keyed by the view mode an entry leads to, not the one in use. The const assertion keeps the
 * labels as literal text keys instead of plain strings.
 */
const views = {
  grid: { icon: LayoutGrid, label: 'till.asTiles' },
  list: { icon: List, label: 'till.asList' },
} as const

/** What is seldom needed, and on a narrow screen what has no place in the bar. */
export function MoreMenu() {
  const { t } = useLanguage()
  const isFullscreen = useScreen((state) => state.isFullscreen)
  // The mode that a tap would switch to. With "grid" on screen this is "list", so the entry shows
  // the list icon and its tap sets viewMode to "list"; the next render offers "grid".
  const other = useScreen((state) => (state.viewMode === 'grid' ? 'list' : 'grid'))
  // May be null: the entry then asks to pick a station instead of naming one.
  const station = useScreen((state) => state.selectedStation)
  const { startData, cashierReports } = useTill()
  const navigate = useNavigate()
  // Shown in brackets only above zero. On a narrow screen the count also sits on the menu's
  // button, so it is seen while the menu is closed.
  const deliveries = useDeliveryCount()
  const { isTerminal, activeCashier, clearCashier } = usePosTerminal()
  return (
    <span className="relative">
      <ActionMenu label={t('till.oneMore')}>
        <BranchSubmenu />
        {isTerminal && activeCashier && (
          <DropdownMenuItem icon={UserRound} onClick={clearCashier}>
            {t('cashierPin.change')}
          </DropdownMenuItem>
        )}
        {startData.terminals.length > 0 && (
          <DropdownMenuItem icon={Monitor} onClick={() => screen.set({ stationDialogOpen: true })}>
            {station ? t('till.stationNamed', { name: station.name }) : t('till.pickStation')}
          </DropdownMenuItem>
        )}
        <DropdownMenuItem icon={Bike} onClick={() => screen.set({ deliveryLoaderOpen: true })}>
          {t('till.platformOrders')}
          {deliveries > 0 && ` (${deliveries})`}
        </DropdownMenuItem>
        <DropdownMenuItem icon={History} onClick={() => screen.set({ orderHistoryOpen: true })}>
          {t('till.orderHistory')}
        </DropdownMenuItem>
        {cashierReports && (
          <DropdownMenuItem
            icon={ClipboardCheck}
            onClick={() => navigate('/dashboard/pos/cashier-report', { state: { ownShift: 'preview' } })}
          >
            {t('till.settleShift')}
          </DropdownMenuItem>
        )}
        <DropdownMenuItem icon={views[other].icon} onClick={() => screen.set({ viewMode: other })}>
          {t(views[other].label)}
        </DropdownMenuItem>
        <DropdownMenuItem icon={isFullscreen ? Minimize : Maximize} onClick={toggleFullscreen}>
          {isFullscreen ? t('till.leaveFullscreen') : t('till.fullscreen')}
        </DropdownMenuItem>
      </ActionMenu>
      <span className="lg:hidden">
        <DeliveryCount />
      </span>
    </span>
  )
}
