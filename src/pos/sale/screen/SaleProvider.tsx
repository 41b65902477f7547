/*
 * Collects the signed-in user, the branch, its settings and the start data into one context value
 * for the components below. The provider reads each source through its own hook, fills gaps with
 * defaults and memoises the result; readers get it through the hook, which throws outside the
 * provider.
 */
import { createContext, type ReactNode, use, useMemo } from 'react'
import { useAuth } from '@/auth'
import { type ActiveCashier, useOrganization, usePosContext, usePosTerminal } from '@/core/organisation'
import { usePOSBranchSettings } from '@/pos/catalog'
import type { ChargeLinks } from '../records/charges'
import type { SaleStartData } from '../records/startData'
import { useStartData } from '../startData/useStartData'

/** Who sells, where, what, and by which rules. It seldom changes, and never for a tap. */
export interface SaleContextValue {
  organizationId: string
  branchId: string
  userId: string
  /** on a shared till */
  activeCashier: ActiveCashier | null
  isAdmin: boolean
  startData: SaleStartData
  /** packaging fees and deposits of the start data's products */
  links: ChargeLinks
  tableService: boolean
  defaultSectionName: string
  allowPriceEditing: boolean
  cashierReports: boolean
  useCustomerLocator: boolean
  terminalPayments: boolean
}

/**
 * Null stands for "no provider above", which lets the hook tell that case from a real value.
 */
const SaleContext = createContext<SaleContextValue | null>(null)

/**
 * Returns a value that is never null, so callers need no check of their own.
 */
export function useSale(): SaleContextValue {
  const value = use(SaleContext)
  if (!value) throw new Error('useSale must be used within the sale screen')
  return value
}

export function SaleProvider({ children }: { children: ReactNode }) {
  const { currentOrganization, isAdministrator } = useOrganization()
  const { selectedBranch: branchId } = usePosContext()
  const { user } = useAuth()
  const { activeCashier } = usePosTerminal()
  // The empty string of an unchosen branch is turned into null before it is passed on.
  const { settings } = usePOSBranchSettings(branchId || null)
  const { data: startData, links } = useStartData()
  const organizationId = currentOrganization?.id ?? ''
  const userId = user?.id ?? ''

  // The object stays the same until a dependency changes, so a render of the provider alone
  // doesn't re-render its readers. A new field needs its source in the list below, or it goes
  // stale. Until settings exist the switches are false; the section name also falls back when it
  // is an empty string.
  const value = useMemo<SaleContextValue>(
    () => ({
      organizationId,
      branchId,
      userId,
      activeCashier,
      isAdmin: isAdministrator,
      startData,
      links,
      tableService: settings?.table_service_mode ?? false,
      defaultSectionName: settings?.default_section_name || 'Runda',
      allowPriceEditing: settings?.allow_price_editing ?? false,
      cashierReports: settings?.cashier_reports_enabled ?? false,
      useCustomerLocator: settings?.use_customer_locator ?? false,
      terminalPayments: settings?.terminal_payments_enabled ?? false,
    }),
    [organizationId, branchId, userId, activeCashier, isAdministrator, startData, links, settings],
  )
  return <SaleContext value={value}>{children}</SaleContext>
}
