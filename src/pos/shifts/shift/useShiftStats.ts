import { onlineManager, useQuery } from '@tanstack/react-query'
import { useCallback, useEffect, useRef, useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { isBranchChannelEnabled, useBranchChannel } from '@/pos/floor'
import type { CashierShift } from './records'
import { EMPTY_SHIFT_STATS, toShiftStats } from './shiftStats'

/** A sale changes several rows at once. */
const SETTLED_AFTER_MS = 1000

/**
 * The figures of an open shift, read again a moment after anything in them changed, and the shift itself with them: it may
 * have been closed on another device, and what is sold for cash after the count changes it, too.
 */
export function useShiftStats(shift: CashierShift | null, branchId: string | null, refreshShift: () => unknown) {
  const [isBroadcast] = useState(isBranchChannelEnabled)
  const { id, organization_id, cash_register_id } = shift ?? {}
  const { data, refetch: readAgain } = useQuery({
    queryKey: ['shift-stats', id],
    queryFn: async () => {
      try {
        const call = backendClient.call('get_shift_live_stats', {
          p_shift_id: id!,
          p_organization_id: organization_id!,
        })
        return toShiftStats(await fetchData(call))
      } catch (error) {
        console.error('Error fetching shift stats:', error)
        throw error
      }
    },
    enabled: Boolean(id),
    retry: false,
  })

  const refetch = useCallback(() => Promise.all([readAgain(), refreshShift()]), [readAgain, refreshShift])
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const refreshSoon = useCallback(() => {
    clearTimeout(timer.current)
    if (id) timer.current = setTimeout(() => void refetch(), SETTLED_AFTER_MS)
  }, [id, refetch])
  useEffect(() => () => clearTimeout(timer.current), [id])

  useEffect(() => {
    if (!id || isBroadcast) return
    const channel = backendClient
      .channel(`shift-stats-${id}`)
      .onRows({ table: 'pos_cashier_shifts', filter: { id } }, refreshSoon)
      .onRows({ table: 'pos_orders', filter: { shift_id: id } }, refreshSoon)
      .onRows({ table: 'pos_shift_cash_operations', filter: { shift_id: id } }, refreshSoon)
    // who may not see others' movements of cash still hears that the balance moved
    if (cash_register_id) channel.onRows({ table: 'cash_registers', filter: { id: cash_register_id } }, refreshSoon)
    channel.subscribe()
    return () => channel.close()
  }, [id, cash_register_id, isBroadcast, refreshSoon])
  useBranchChannel(branchId, refreshSoon, isBroadcast)

  return {
    stats: (id && data) || EMPTY_SHIFT_STATS,
    refreshStats: useCallback(async () => {
      // without a network nobody waits for them: they are read once it is back
      if (id && onlineManager.isOnline()) await refetch()
    }, [id, refetch]),
  }
}
