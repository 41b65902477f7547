import { createContext, type ReactNode, use, useLayoutEffect, useMemo } from 'react'
import { useAuth } from '@/auth'
import { type ActiveCashier, useOrganization, usePosContext, usePosTerminal } from '@/core/organisation'
import { usePOSBranchSettings } from '@/pos/catalog'
import { saleRules } from '../cart/state'
import type { SaleStartData } from '../records/startData'
import { useStartData } from '../startData/useStartData'

/** Who sells, where, what, and by which rules. It seldom changes, and never for a tap. */
export interface TillContextValue {
  organizationId: string
  branchId: string
  userId: string
  /** on a shared till */
  activeCashier: ActiveCashier | null
  isAdmin: boolean
  startData: SaleStartData
  tableService: boolean
  defaultSectionName: string
  allowPriceEditing: boolean
  cashierReports: boolean
  useCustomerLocator: boolean
  terminalPayments: boolean
}

const TillContext = createContext<TillContextValue | null>(null)

export function useTill(): TillContextValue {
  const value = use(TillContext)
  if (!value) throw new Error('useTill must be used within the sale screen')
  return value
}

export function TillProvider({ children }: { children: ReactNode }) {
  const { currentOrganization, isAdministrator } = useOrganization()
  const { selectedBranch: branchId } = usePosContext()
  const { user } = useAuth()
  const { activeCashier } = usePosTerminal()
  const { settings } = usePOSBranchSettings(branchId || null)
  const { data: startData, charges } = useStartData()
  const organizationId = currentOrganization?.id ?? ''
  const userId = user?.id ?? ''

  const value = useMemo<TillContextValue>(
    () => ({
      organizationId,
      branchId,
      userId,
      activeCashier,
      isAdmin: isAdministrator,
      startData,
      tableService: settings?.table_service_mode ?? false,
      defaultSectionName: settings?.default_section_name || 'Runda',
      allowPriceEditing: settings?.allow_price_editing ?? false,
      cashierReports: settings?.cashier_reports_enabled ?? false,
      useCustomerLocator: settings?.use_customer_locator ?? false,
      terminalPayments: settings?.terminal_payments_enabled ?? false,
    }),
    [organizationId, branchId, userId, activeCashier, isAdministrator, startData, settings],
  )

  const { tableService, defaultSectionName } = value
  useLayoutEffect(
    () => saleRules.set({ tableService, defaultSectionName, charges }),
    [tableService, defaultSectionName, charges],
  )
  return <TillContext value={value}>{children}</TillContext>
}
