import {
  BookOpen,
  Calculator,
  ChefHat,
  ClipboardList,
  CupSoda,
  type LucideIcon,
  Recycle,
  UtensilsCrossed,
} from 'lucide-react'
import type { ComponentType } from 'react'
import { lazyWithReload } from '@/core/routes'

interface ConfigTab {
  value: 'products' | 'terminals' | 'cashier-report' | 'kitchen' | 'waiter' | 'deposits' | 'sup'
  icon: LucideIcon
  /** Works on the branch that is chosen for the POS (`usePosContext`); begins anew with another one. */
  Content: ComponentType
  /** also shown while no branch is chosen */
  withoutBranch?: boolean
}

/**
 * The parts of the configuration page in their order; each is loaded when it is first opened. Its subjects stand in
 * SettingsSections.
 */
export const tabs: readonly ConfigTab[] = [
  {
    value: 'products',
    icon: BookOpen,
    Content: lazyWithReload(async () => ({ default: (await import('../products/ProductsTab')).ProductsTab })),
    withoutBranch: true,
  },
  {
    value: 'terminals',
    icon: Calculator,
    Content: lazyWithReload(() => import('./sale/SaleTab')),
  },
  {
    value: 'cashier-report',
    icon: ClipboardList,
    Content: lazyWithReload(() => import('./shifts/CashierReportTab')),
  },
  {
    value: 'kitchen',
    icon: ChefHat,
    Content: lazyWithReload(() => import('./kitchen/KitchenTab')),
  },
  {
    value: 'waiter',
    icon: UtensilsCrossed,
    Content: lazyWithReload(() => import('./tables/WaiterTab')),
  },
  {
    value: 'deposits',
    icon: Recycle,
    Content: lazyWithReload(() => import('./deposits/DepositsTab')),
  },
  {
    value: 'sup',
    icon: CupSoda,
    Content: lazyWithReload(() => import('./sup/SupTab')),
  },
]
