/*
 * Reads the open shift of a cashier through a query and offers the steps that change it: open,
 * take over, count, close and move cash. The steps tell the user the outcome in a toast and the
 * caller in an id, a boolean or null. The shift lives in the query cache, which the steps read
 * again or overwrite through keep; counting, closing and moving cash do nothing without it.
 * useShiftStats adds the figures and is handed refetch, so that the shift is read again together
 * with them.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useCallback, useState } from 'react'
import { useAuth } from '@/auth'
import { backendClient } from '@/core/client/backendClient'
import type { BackendError } from '@/core/client/connection'
import { startingFromLastKnown, useOrganization } from '@/core/organisation'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { formatMoney, toast } from '@/core/ui'
import type { CashierShift, CloseShiftRequest, ConfirmCashRequest, OpenShiftRequest, RegisterBusyInfo } from './records'
import { storePhotos } from './storePhotos'
import { useShiftStats } from './useShiftStats'

/**
 * The length is the number of retries and the entries are their delays: three attempts in all, the
 * second after one second and the third two seconds after that fails.
 */
const RETRY_AFTER_MS = [1000, 2000]
/**
 * PostgreSQL's code for a violated unique constraint.
 */
const ALREADY_THERE = '23505'

const fail = (title: string, description: string) => toast({ title, description, variant: 'destructive' })

/**
 * Returns the literal false so that a step can log, tell the user and give up in one return
 * statement. An empty message falls back to `otherwise`.
 */
function failed(title: string, log: string, error: BackendError, otherwise: string): false {
  console.error(log, error)
  // without an answer there are only the browser's own words
  fail(title, (error.status === 0 ? failureText(error) : error.message) || otherwise)
  return false
}

/**
 * Resolves to null without a register or without a row in the answer; explainRefusal then shows a
 * general text instead of the blocking shift. Sales that are missing or not a number count as 0.
 */
async function findBlockingShift({ cashRegisterId, branchId }: OpenShiftRequest): Promise<RegisterBusyInfo | null> {
  if (!cashRegisterId) return null
  const { data } = await backendClient.call('get_blocking_shift_info', {
    p_cash_register_id: cashRegisterId,
    p_branch_id: branchId,
  })
  const shift = data?.[0]
  return shift
    ? {
        shiftId: shift.shift_id,
        userId: shift.user_id,
        userName: shift.user_name,
        openedAt: shift.opened_at,
        ordersCount: shift.orders_count,
        totalSales: Number(shift.total_sales) || 0,
      }
    : null
}

/**
 * The open shift of one cashier in a branch, and all that is done with it. Without `cashierId` that is the signed-in user;
 * null is nobody, as on a shared till before somebody has typed a PIN.
 */
export function useCashierShift(branchId: string | null, cashierId?: string | null) {
  const { t } = useLanguage()
  const userId = useAuth().user?.id
  const organizationId = useOrganization().currentOrganization?.id
  // Only undefined means the signed-in user. With `??` a null would fall back to that user too,
  // and a shared till would show a shift before anybody has typed a PIN.
  const cashier = cashierId === undefined ? userId : cashierId
  const queryClient = useQueryClient()
  // The cashier is part of the key, so a change of cashier at the same till never shows the shift
  // of the one before.
  const queryKey = ['cashier-shift', branchId, cashier]

  // a till that starts without a network sells on for the shift that it knows
  const { data, isLoading, isSuccess, isError, refetch } = useQuery<CashierShift | null>({
    ...startingFromLastKnown<CashierShift | null>(queryKey, async () => {
      const { data: found, error } = await backendClient
        .from('pos_cashier_shifts')
        .select(['*'])
        .eq('user_id', cashier!)
        .eq('branch_id', branchId!)
        .eq('status', 'open')
        .maybeSingle()
      // Throwing matters: it brings on the retries and isError. If null were returned here, a
      // failed read would look like a cashier without a shift.
      if (!error) return found
      console.error('Error fetching active shift:', error)
      throw error
    }),
    enabled: Boolean(branchId && cashier),
    retry: RETRY_AFTER_MS.length,
    retryDelay: (attempt) => RETRY_AFTER_MS[attempt]!,
  })
  // Null while loading and after a failure as well, so it proves that there is no shift only
  // together with isKnown.
  const activeShift = data ?? null
  const { stats, refreshStats } = useShiftStats(activeShift, branchId, refetch)
  // Kept with its branch, because the hook returns it only while that branch is still the chosen
  // one.
  const [busyRegister, setBusyRegister] = useState<{ branchId: string; info: RegisterBusyInfo } | null>(null)
  const clearRegisterBusyInfo = useCallback(() => setBusyRegister(null), [])
  const refreshShift = useCallback(async () => {
    await refetch()
  }, [refetch])
  // Changes the cached shift without a request, for whoever reads the same key.
  const keep = (shift: CashierShift | null) => queryClient.setQueryData(queryKey, shift)

  // Tells the refusals apart by pieces of the backend's message, so these pieces have to change
  // together with the backend's texts. A shift that is already open is no failure for the user: it
  // is read again and appears as the active one, though openShift still resolves to null.
  async function explainRefusal(error: BackendError, request: OpenShiftRequest): Promise<void> {
    if (error.message.includes('idx_one_open_shift_per_user_branch')) {
      toast({
        title: t('shift.alreadyOpen'),
        description: t('shift.restored'),
      })
      await refreshShift()
    } else if (error.message.includes('SCHEDULE_BLOCK')) {
      fail(t('shift.notScheduled'), t('openShift.notScheduled'))
    } else if (error.message.includes('Kasa jest zajęta')) {
      const blocking = await findBlockingShift(request)
      if (blocking) setBusyRegister({ branchId: request.branchId, info: blocking })
      else fail(t('shift.busy'), t('shift.busyText'))
    } else failed(t('shift.error'), 'Error opening shift:', error, t('shift.notOpened'))
  }

  /** Resolves to the new shift's id. */
  async function openShift(request: OpenShiftRequest): Promise<string | null> {
    if (!organizationId || !userId) return null
    const { data: id, error } = await backendClient.call('open_cashier_shift', {
      p_branch_id: request.branchId,
      p_cash_register_id: request.cashRegisterId,
      p_terminal_id: request.terminalId,
      p_opening_cash: request.openingCash,
      p_notes_open: request.notesOpen || null,
      p_denominations: request.denominations,
    })
    if (error) {
      await explainRefusal(error, request)
      return null
    }
    // Awaited, so that the new shift has been asked for before the caller gets its id. A failed
    // read does not reject here, and the id is returned all the same.
    await refreshShift()
    toast({ title: t('shift.opened'), description: t('shift.openedText') })
    return id
  }

  // The cash that the new cashier has counted closes the old shift and opens the new one: 70 in
  // the drawer is 70 for both. These are two requests, so the old shift stays closed even if the
  // opening is then refused.
  async function forceCloseAndOpen(blockingShiftId: string, request: OpenShiftRequest): Promise<string | null> {
    const { error } = await backendClient.call('force_close_abandoned_shift', {
      p_shift_id: blockingShiftId,
      p_closing_cash: request.openingCash,
    })
    if (error) {
      failed(t('shift.error'), 'Error force-closing shift:', error, t('shift.notTakenOver'))
      return null
    }
    // Has to come before openShift, which may find the register busy again and set new information
    // that a later clearing would wipe out.
    clearRegisterBusyInfo()
    return openShift(request)
  }

  async function confirmCash({ closingCash, denominations }: ConfirmCashRequest): Promise<boolean> {
    if (!activeShift) return false
    const { error } = await backendClient.call('confirm_shift_cash', {
      p_shift_id: activeShift.id,
      p_closing_cash: closingCash,
      p_denominations: denominations,
    })
    if (error) return failed(t('shift.error'), 'Error confirming cash:', error, t('shift.notCounted'))
    // Puts the count into the cache at once; the time is that of this device until the shift is
    // next read.
    keep({ ...activeShift, cash_confirmed_at: new Date().toISOString(), closing_cash: closingCash })
    toast({ title: t('shift.counted'), description: t('shift.countedText') })
    return true
  }

  async function closeShift(request: CloseShiftRequest): Promise<boolean> {
    if (!activeShift) return false
    const { error } = await backendClient.call('close_cashier_shift', {
      p_shift_id: activeShift.id,
      p_closing_cash: request.closingCash,
      p_terminal_card_amount: request.terminalCardAmount,
      p_declared_delivery_amount: request.declaredDeliveryAmount,
      p_declared_transfer_amount: request.declaredTransferAmount,
      p_delivery_sales: request.deliverySales,
      p_notes_close: request.notesClose || null,
      p_denominations: request.denominations,
    })
    if (error) {
      // it may have been closed on another device
      void refreshShift()
      return failed(t('shift.error'), 'Error closing shift:', error, t('shift.notClosed'))
    }
    // The photos follow only a successful close, and losing them does not undo it: the result
    // stays true and a second toast reports them. Without photos there is nothing to report.
    const hasPhotos = !request.photos || (await storePhotos(activeShift, request.photos))
    // Empties the cache first, so the till stops selling for the closed shift without waiting for
    // the read that follows.
    keep(null)
    void refreshShift()
    toast({ title: t('shift.closed'), description: t('shift.closedText') })
    if (!hasPhotos) fail(t('shift.noPhotos'), t('shift.noPhotosText'))
    return true
  }

  // Pass the same id again when repeating an attempt, and the cash is booked once. Without an id
  // each call gets a new one and counts as a new movement.
  async function addCashOperation(
    type: 'cash_in' | 'cash_out',
    amount: number,
    reason: string,
    id: string = crypto.randomUUID(),
  ): Promise<boolean> {
    if (!activeShift || !userId) return false
    const { id: shift_id, organization_id } = activeShift
    const { error } = await backendClient
      .from('pos_shift_cash_operations')
      .insert({ id, shift_id, organization_id, operation_type: type, amount, reason, created_by: userId })
    // it was there already, and only the answer had been lost
    if (error && error.code !== ALREADY_THERE)
      return failed(t('shift.error'), 'Error adding cash operation:', error, t('shift.notMoved'))
    if (error) {
      // The id alone does not prove that it is the same movement, so the stored row is compared.
      // If that read fails, the outcome is unknown and reported as a failure; a row that cannot be
      // found counts as different.
      const { data: stored, error: unread } = await backendClient
        .from('pos_shift_cash_operations')
        .select(['operation_type', 'amount', 'reason'])
        .eq('id', id)
        .maybeSingle()
      if (unread) return failed(t('shift.error'), 'Error reading cash operation:', unread, t('shift.notMoved'))
      // he has changed the entries since; what arrived first stands
      if (stored?.operation_type !== type || stored.amount !== amount || (stored.reason ?? '') !== reason) {
        fail(t('shift.error'), t('shift.movedBefore'))
        return false
      }
    }
    // The figures are not read again here, since useShiftStats listens for changes to them.
    toast({
      title: t(type === 'cash_in' ? 'shift.paidIn' : 'shift.paidOut'),
      description: formatMoney(amount),
    })
    return true
  }

  return {
    activeShift,
    loading: isLoading,
    /** not while the backend cannot say whether there is a shift */
    isKnown: isSuccess,
    isFailed: isError,
    stats,
    openShift,
    closeShift,
    confirmCash,
    addCashOperation,
    refreshStats,
    refreshShift,
    registerBusyInfo: busyRegister?.branchId === branchId ? busyRegister.info : null,
    clearRegisterBusyInfo,
    forceCloseAndOpen,
  }
}
