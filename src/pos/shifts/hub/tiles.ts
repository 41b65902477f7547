/*
 * Decides which parts of the POS a user may start in a branch and where each link leads. The full
 * list is built on every call, each entry with its own condition from rights and branch settings,
 * and is then filtered, so the order written here is the order on the page. It is a plain function
 * without hooks, which lets the tests call it directly.
 */
import {
  Armchair,
  CalendarCheck,
  ChefHat,
  CreditCard,
  FileText,
  type LucideIcon,
  MonitorSmartphone,
  QrCode,
  ShoppingCart,
  Smartphone,
  Truck,
  Tv,
} from 'lucide-react'
import type { PosRights } from '@/core/permissions'
import type { BranchSettings } from '@/pos/catalog'
import { displayAddress } from '@/pos/floor'
import type texts from './texts'

export interface HubTile {
  /**
   * Must be a key of the tile texts, because title and description are looked up by it.
   */
  id: keyof typeof texts.posHub.tiles
  icon: LucideIcon
  href: string
  /**
   * Left out means the link opens in the same window.
   */
  opensWindow?: boolean
}

type Settings = Pick<BranchSettings, 'table_service_mode' | 'cashier_reports_enabled'>

/** The parts of the POS that the user may start in the branch, in their order. */
export function visibleTiles(
  rights: PosRights,
  settings: Settings | null,
  organizationId: string,
  branchId: string,
  displaySecret: string | null,
): HubTile[] {
  // Goes into addresses that open in a window of their own, so that the page there can tell its
  // organization and branch from the address.
  const place = `?org=${organizationId}&branch=${branchId}`
  // Settings that are still null count as off: tables, reservations and the cashier report stay
  // hidden until they are known, whatever the rights.
  const hasTables = settings?.table_service_mode === true
  const hasReports = settings?.cashier_reports_enabled === true
  const tiles: (HubTile & { isShown: boolean })[] = [
    { id: 'terminal', icon: ShoppingCart, href: '/dashboard/pos/terminal', isShown: rights.canAccessSales },
    { id: 'kitchen', icon: ChefHat, href: '/dashboard/pos/kitchen', isShown: rights.canAccessKitchen },
    {
      id: 'customer',
      icon: Tv,
      href: `/customer-display${place}`,
      opensWindow: true,
      isShown: rights.canAccessCustomer,
    },
    {
      id: 'customer-facing',
      icon: MonitorSmartphone,
      href: displayAddress(organizationId, branchId, displaySecret),
      opensWindow: true,
      isShown: rights.canAccessSales,
    },
    { id: 'delivery', icon: Truck, href: '/dashboard/pos/delivery', isShown: rights.canAccessKitchen },
    { id: 'tables', icon: Armchair, href: '/dashboard/pos/tables', isShown: rights.canAccessTables && hasTables },
    {
      id: 'reservations',
      icon: CalendarCheck,
      href: '/dashboard/pos/reservations',
      isShown: rights.canAccessReservations && hasTables,
    },
    { id: 'qr-menu', icon: QrCode, href: '/dashboard/pos/qr-menu', isShown: rights.canAccessSales },
    { id: 'white-label-app', icon: Smartphone, href: '/dashboard/pos/white-label-app', isShown: rights.canAccessSales },
    {
      id: 'cashier-report',
      icon: FileText,
      href: '/dashboard/pos/cashier-report',
      isShown: rights.canAccessCashierReports && hasReports,
    },
    { id: 'eservice', icon: CreditCard, href: '/dashboard/pos/eservice', isShown: rights.canAccessConfig },
  ]
  // Tiles whose condition is false or undefined drop out; with no rights at all the result is an
  // empty list.
  return tiles.filter(({ isShown }) => isShown)
}
