/*
 * Holds the list of all sidebar entries and decides which of them a user sees. `useNavigation`
 * puts each entry through the checks of access, role and view right, then drops the groups left
 * empty. The sidebar, the first page, the offline bar and the account menu all take their answer
 * from it, so a changed rule shows in each of them. It governs what is offered, and `isAt` tells
 * which entry a path belongs to.
 */
import {
  Banknote,
  Bot,
  Building2,
  Calculator,
  CalendarDays,
  ChartColumn,
  ClipboardCheck,
  Clock,
  FileInput,
  FilePen,
  FileText,
  Gift,
  GraduationCap,
  House,
  LayoutDashboard,
  type LucideIcon,
  MessageCircle,
  Network,
  Package,
  Receipt,
  ReceiptText,
  Refrigerator,
  Settings,
  ShoppingCart,
  SlidersHorizontal,
  Star,
  Store,
  Thermometer,
  Truck,
  Users,
  UsersRound,
  Wallet,
  Warehouse,
} from 'lucide-react'
import { useAssistantAccess } from '@/core/assistant'
import { useOrganization, usePosTerminal } from '@/core/organisation'
import { type ModuleName, usePermissions } from '@/core/permissions'
import { moduleOf } from '@/core/routes/rooms'
import type { TextKey } from '@/core/texts'

/**
 * An entry falls under one rule of access: its `module`, else the flag for administrators, else
 * the operator's staff. Leaving out both fields therefore narrows an entry to the staff and does
 * not open it to all.
 */
export interface NavItem {
  nameKey: TextKey
  /**
   * Compared as a whole path elsewhere, for example to learn whether the user may open the POS, so
   * a change here has to be made there too.
   */
  href: string
  icon: LucideIcon
  /** whose access it takes; without one it is for the operator's staff */
  module?: ModuleName
  /** whoever may open this one comes there from its page */
  unless?: ModuleName
  /** for the company's administrators */
  ofAdministrators?: true
}

export interface NavGroup {
  /**
   * Must differ from group to group: the sidebar uses it as the key and to remember which group is
   * open.
   */
  nameKey: TextKey
  icon: LucideIcon
  items: readonly NavItem[]
}

/** All entries of the sidebar in their order; neighbours stand in groups, which narrow screens show in their place. */
export const SIDEBAR_NAV_ITEMS: readonly NavGroup[] = [
  {
    nameKey: 'layout.groups.start',
    icon: House,
    items: [
      { nameKey: 'nav.dashboard', href: '/dashboard', icon: LayoutDashboard, module: 'dashboard' },
      { nameKey: 'nav.branches', href: '/dashboard/branches', icon: Building2, module: 'branches' },
    ],
  },
  {
    nameKey: 'layout.groups.team',
    icon: UsersRound,
    items: [
      { nameKey: 'nav.employees', href: '/dashboard/employees', icon: Users, module: 'employees' },
      { nameKey: 'nav.tasks', href: '/dashboard/tasks', icon: ClipboardCheck, module: 'tasks' },
      { nameKey: 'nav.schedules', href: '/dashboard/schedules', icon: CalendarDays, module: 'schedules' },
      { nameKey: 'nav.workHours', href: '/dashboard/work-hours', icon: Clock, module: 'work_hours' },
    ],
  },
  {
    nameKey: 'layout.groups.finance',
    icon: Wallet,
    items: [
      { nameKey: 'nav.dailyReports', href: '/dashboard/daily-reports', icon: FileText, module: 'daily_reports' },
      { nameKey: 'nav.invoices', href: '/dashboard/invoices', icon: ReceiptText, module: 'invoices' },
      { nameKey: 'nav.expenses', href: '/dashboard/expenses', icon: FileInput, module: 'expenses' },
      {
        nameKey: 'nav.ksefInvoices',
        href: '/dashboard/ksef-invoices',
        icon: FileInput,
        module: 'invoices_ksef',
        unless: 'expenses',
      },
      { nameKey: 'nav.cashRegisters', href: '/dashboard/cash-registers', icon: Banknote, module: 'cash_registers' },
      { nameKey: 'nav.contractors', href: '/dashboard/contractors', icon: FileText, module: 'contractors' },
    ],
  },
  {
    nameKey: 'layout.groups.premises',
    icon: Store,
    items: [
      { nameKey: 'nav.haccp', href: '/dashboard/haccp', icon: Thermometer, module: 'haccp' },
      { nameKey: 'nav.equipment', href: '/dashboard/equipment', icon: Refrigerator, module: 'equipment' },
      { nameKey: 'contracts.title', href: '/dashboard/contracts', icon: FilePen, module: 'contracts' },
      { nameKey: 'nav.trainings', href: '/dashboard/trainings', icon: GraduationCap, module: 'trainings' },
    ],
  },
  {
    nameKey: 'layout.groups.stock',
    icon: Package,
    items: [
      {
        nameKey: 'shoppingLists.title',
        href: '/dashboard/shopping-lists',
        icon: ShoppingCart,
        module: 'shopping_lists',
      },
      { nameKey: 'nav.warehouse', href: '/dashboard/warehouse', icon: Warehouse, module: 'inventory' },
      { nameKey: 'nav.vehicles', href: '/dashboard/vehicles', icon: Truck, module: 'vehicles' },
    ],
  },
  {
    nameKey: 'layout.groups.sales',
    icon: Receipt,
    items: [
      { nameKey: 'nav.reports', href: '/dashboard/reports', icon: ChartColumn, module: 'reports' },
      { nameKey: 'pos.title', href: '/dashboard/pos', icon: Calculator, module: 'pos' },
      { nameKey: 'nav.franchise', href: '/dashboard/franchise', icon: Network, module: 'franchise' },
      { nameKey: 'nav.googleReviews', href: '/dashboard/google-reviews', icon: Star, module: 'google_reviews' },
      { nameKey: 'nav.loyalty', href: '/dashboard/loyalty', icon: Gift, module: 'loyalty' },
    ],
  },
  {
    nameKey: 'layout.groups.system',
    icon: SlidersHorizontal,
    items: [
      { nameKey: 'nav.aiAssistant', href: '/dashboard/ai-assistant', icon: Bot, module: 'ai_assistant' },
      { nameKey: 'nav.settings', href: '/dashboard/settings', icon: Settings, module: 'settings' },
      { nameKey: 'nav.subscription', href: '/dashboard/subscriptions', icon: ReceiptText, ofAdministrators: true },
      { nameKey: 'nav.whatsapp', href: '/dashboard/whatsapp', icon: MessageCircle },
      { nameKey: 'admin.saas', href: '/dashboard/admin', icon: Settings },
    ],
  },
]

/** Where everybody of a company registers that he comes and goes, whatever else he may open. */
export const TIME_CLOCK = '/dashboard/work-hours/nfc'

/** Whether the page at this path is the entry's own or lies below it. */
export const isAt = (href: string, pathname: string) =>
  pathname === href || (href !== '/dashboard' && pathname.startsWith(`${href}/`))

/** The groups with the entries that the user may open; a shared till has none. */
export function useNavigation(): NavGroup[] {
  const { isSuperAdmin, isAdministrator, hasModuleAccess } = useOrganization()
  const { hasModulePermission } = usePermissions()
  const { isTerminal } = usePosTerminal()
  const mayAsk = useAssistantAccess()
  // Stands after the hooks, which have to run on each render even where their answers are not
  // used.
  if (isTerminal) return []
  const isShown = ({ href, module, unless, ofAdministrators }: NavItem) => {
    // Both halves are needed: someone with access to expenses but no right to view them has no
    // expenses entry, and so keeps the one for KSeF invoices.
    if (unless && hasModuleAccess(unless) && hasModulePermission(unless, 'view')) return false
    // A further condition for the assistant; access to its module is still checked below.
    if (module === 'ai_assistant' && !mayAsk) return false
    // `module` comes first. The subscription has none and asks for an administrator; WhatsApp has
    // neither field and asks for `isSuperAdmin`.
    const mayOpen = module ? hasModuleAccess(module) : ofAdministrators ? isAdministrator : isSuperAdmin
    if (!mayOpen) return false
    // whoever may open the module may still lack the right to see anything there: the page would refuse him
    const viewed = moduleOf(href)
    // A path that belongs to no module has no view right to ask for, and the access found above is
    // enough.
    return !viewed || hasModulePermission(viewed, 'view')
  }
  // Copies the groups, so the shared list stays whole. With `employees` as the only right, one
  // group with one entry is left. The array is new on each call: an effect should depend on
  // something stable such as its length, as the sidebar's does.
  return SIDEBAR_NAV_ITEMS.map((group) => ({ ...group, items: group.items.filter(isShown) })).filter(
    ({ items }) => items.length > 0,
  )
}
