/*
 * Lists a branch's active safes and moves cash from a shift's register into one of them. Each
 * transfer carries an id made on the client, kept for as long as its outcome is unknown, so that a
 * repeat can be recognised as the same one. After each attempt the balances and the shift's
 * figures are read again, and a toast tells how it went.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useRef } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { getPolishToday } from '@/core/dates'
import { fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { formatMoney, toast } from '@/core/ui'
import type { SafeDeposit } from '../closing/SafeDepositSection'
import type { CashierShift } from '../shift/records'

/** The branch's safes, and the way of a shift's cash into them. */
export function useSafes(branchId: string, shift: CashierShift | null, refreshStats: () => Promise<void>) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  const queryKey = ['safe-registers', branchId]
  const { data } = useQuery({
    queryKey,
    queryFn: () =>
      fetchRows(
        backendClient
          .from('cash_registers')
          .select(['id', 'name', 'current_balance'])
          .eq('branch_id', branchId)
          .eq('is_safe', true)
          .eq('is_active', true),
      ),
    select: (safes) => safes.map((safe) => ({ ...safe, current_balance: safe.current_balance! })),
    enabled: Boolean(branchId),
  })

  // asked again after the answer was lost, it is the same transfer
  const unanswered = useRef<{ what: string; id: string }>(null)
  const depositToSafe: SafeDeposit = async (amount, safeRegisterId) => {
    // Without a register there is nothing to take cash from; the caller gets false and no toast
    // appears.
    if (!shift?.cash_register_id) return false
    const what = `${shift.id} ${safeRegisterId} ${amount}`
    // Trying the same amount, safe and shift again reuses the id. If 200 went unanswered and the
    // cashier now enters 250, that is another transfer and gets a new one.
    if (unanswered.current?.what !== what) unanswered.current = { what, id: crypto.randomUUID() }
    const { error } = await backendClient.call('transfer_cash_between_registers', {
      p_source_register_id: shift.cash_register_id,
      p_destination_register_id: safeRegisterId,
      p_amount: amount,
      p_transaction_date: getPolishToday(),
      p_notes: 'Odprowadzenie do sejfu (zamknięcie zmiany)',
      p_shift_id: shift.id,
      p_id: unanswered.current.id,
    })
    // Status 0 means no answer came, so the id is kept for the next try. A success or a real
    // refusal settles the matter, and the same amount sent later is a new transfer.
    if (error?.status !== 0) unanswered.current = null
    void queryClient.invalidateQueries({ queryKey })
    // Done before the error is looked at, since the cash may have moved even when the answer was
    // lost.
    await refreshStats()
    if (error) {
      console.error('Safe deposit transfer error:', error)
      toast({ title: t('shift.error'), description: t('toSafe.notMoved'), variant: 'destructive' })
      return false
    }
    toast({ title: t('toSafe.moved'), description: formatMoney(amount) })
    return true
  }
  // Null means the safes are not known yet, an empty list that the branch has none.
  return { safeRegisters: data ?? null, depositToSafe }
}
