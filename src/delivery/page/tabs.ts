import { Bike, ChartColumn, type LucideIcon, SlidersHorizontal, Utensils } from 'lucide-react'
import type { ComponentType } from 'react'
import { partOfScreen } from '@/core/ui'
import { usePermissions } from '@/core/permissions'
import type { DeliveryOrders } from '../orders/useDeliveryOrders'

export interface DeliveryTab {
  value: 'orders' | 'menu' | 'reports' | 'settings'
  icon: LucideIcon
  /** Reads the organisation and the branch of the POS itself. */
  Content: ComponentType<{ orders: DeliveryOrders; hasSound: boolean }>
}

/** The parts of the page in their order; their names stand in `deliveryPage.tabs`. */
const tabs: readonly DeliveryTab[] = [
  { value: 'orders', icon: Bike, Content: partOfScreen(() => import('../board/OrdersTab')) },
  { value: 'menu', icon: Utensils, Content: partOfScreen(() => import('../menu/DeliveryMenuTab')) },
  { value: 'reports', icon: ChartColumn, Content: partOfScreen(() => import('../reports/DeliveryReportsTab')) },
  { value: 'settings', icon: SlidersHorizontal, Content: partOfScreen(() => import('../connection/SettingsTab')) },
]

/** Without the reports for whoever may not see those of the platforms. */
export function useDeliveryTabs(): readonly DeliveryTab[] {
  const { canAccessReportTab } = usePermissions()
  const seesReports = canAccessReportTab('delivery')
  return tabs.filter(({ value }) => value !== 'reports' || seesReports)
}
