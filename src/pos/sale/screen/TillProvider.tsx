import {
  createContext,
  type ReactNode,
  startTransition,
  use,
  useEffect,
  useLayoutEffect,
  useMemo,
  useState,
} from 'react'
import { useAuth } from '@/auth'
import { useNetworkStatus } from '@/core/network'
import { type ActiveCashier, useOrganization, usePosContext, usePosTerminal } from '@/core/organisation'
import { usePOSBranchSettings } from '@/pos/catalog'
import { type FiscalPrinter, useFiscalPrinter } from '@/pos/fiscal'
import { type CustomerDisplayNews, useCustomerDisplayBroadcast } from '@/pos/floor'
import { firstSection, sale, saleRules } from '../cart/state'
import { useSaleInProgress } from '../cart/useSaleInProgress'
import type { SaleStartData } from '../records/startData'
import { type StartDataState, useStartData } from '../startData/useStartData'
import { screen } from './state'

/** Who sells, where, what, and by which rules. It seldom changes, and never for a tap. */
export interface TillContextValue {
  organizationId: string
  branchId: string
  userId: string
  /** on a shared till */
  activeCashier: ActiveCashier | null
  isAdmin: boolean
  startData: SaleStartData
  startDataState: StartDataState
  reloadStartData: () => unknown
  /** without the branch's settings every rule below is off */
  hasSettings: boolean
  tableService: boolean
  defaultSectionName: string
  /** the next round sends the one before it to the kitchen */
  sendsRounds: boolean
  allowPriceEditing: boolean
  cashierReports: boolean
  requireFiscalPhoto: boolean
  useCustomerLocator: boolean
  terminalPayments: boolean
}

/** What the till is connected to. It changes by itself, so only those who show or use it should ask. */
export interface Devices {
  network: ReturnType<typeof useNetworkStatus>
  printer: FiscalPrinter
  /** shows something on the screen that the guest looks at */
  sendToDisplay: (news: CustomerDisplayNews) => void
}

const TillContext = createContext<TillContextValue | null>(null)
const DevicesContext = createContext<Devices | null>(null)

export function useTill(): TillContextValue {
  const value = use(TillContext)
  if (!value) throw new Error('useTill must be used within the sale screen')
  return value
}

export function useDevices(): Devices {
  const value = use(DevicesContext)
  if (!value) throw new Error('useDevices must be used within the sale screen')
  return value
}

const CALM_MS = 300

/** Whether somebody pays. It is told once the payment's dialog has been shown: what follows takes longer than that. */
function useIsPaying(): boolean {
  const [isPaying, setPaying] = useState(false)
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined
    let known = false
    const stop = screen.subscribe(() => {
      const { checkoutOpen } = screen.get()
      if (checkoutOpen === known) return
      known = checkoutOpen
      clearTimeout(timer)
      timer = setTimeout(() => startTransition(() => setPaying(checkoutOpen)), CALM_MS)
    })
    return () => {
      stop()
      clearTimeout(timer)
    }
  }, [])
  return isPaying
}

const RETURN_CHECK_MS = 5000

/** The browser often says nothing when a network is back: then sales that wait here would wait on. */
function useQuickReturn({ isBackendReachable, checkConnection }: Devices['network']): void {
  useEffect(() => {
    if (isBackendReachable) return
    const timer = setInterval(() => void checkConnection(), RETURN_CHECK_MS)
    return () => clearInterval(timer)
  }, [isBackendReachable, checkConnection])
}

export function TillProvider({ children }: { children: ReactNode }) {
  const { currentOrganization, isAdministrator } = useOrganization()
  const { selectedBranch: branchId } = usePosContext()
  const { user } = useAuth()
  const { activeCashier } = usePosTerminal()
  const { settings } = usePOSBranchSettings(branchId || null)
  const network = useNetworkStatus(useIsPaying() ? 5000 : 30_000)
  useQuickReturn(network)
  const printer = useFiscalPrinter()
  const organizationId = currentOrganization?.id ?? ''
  const userId = user?.id ?? ''
  const { sendMessage: sendToDisplay } = useCustomerDisplayBroadcast(branchId || null, 'sender', userId)
  const {
    data: startData,
    charges,
    state: startDataState,
    retry: reloadStartData,
  } = useStartData(organizationId, branchId, network)

  const value = useMemo<TillContextValue>(
    () => ({
      organizationId,
      branchId,
      userId,
      activeCashier,
      isAdmin: isAdministrator,
      startData,
      startDataState,
      reloadStartData,
      hasSettings: settings !== null,
      tableService: settings?.table_service_mode ?? false,
      defaultSectionName: settings?.default_section_name || 'Runda',
      sendsRounds: settings?.auto_send_to_kitchen ?? false,
      allowPriceEditing: settings?.allow_price_editing ?? false,
      cashierReports: settings?.cashier_reports_enabled ?? false,
      requireFiscalPhoto: settings?.require_fiscal_photo ?? false,
      useCustomerLocator: settings?.use_customer_locator ?? false,
      terminalPayments: settings?.terminal_payments_enabled ?? false,
    }),
    [
      organizationId,
      branchId,
      userId,
      activeCashier,
      isAdministrator,
      startData,
      startDataState,
      reloadStartData,
      settings,
    ],
  )

  const { tableService, defaultSectionName } = value
  useLayoutEffect(() => {
    const isRenamed = saleRules.get().defaultSectionName !== defaultSectionName
    saleRules.set({ tableService, defaultSectionName, charges })
    if (isRenamed && sale.get().cart.length === 0) sale.set(firstSection(defaultSectionName))
  }, [tableService, defaultSectionName, charges])
  useSaleInProgress({ branchId, userId })

  return (
    <TillContext value={value}>
      {/* never the same value twice: the printer's record stays the same while its state changes */}
      <DevicesContext value={{ network, printer, sendToDisplay }}>{children}</DevicesContext>
    </TillContext>
  )
}
