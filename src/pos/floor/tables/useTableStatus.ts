/*
 * Listens for row changes of one branch and marks the matching cached lists stale, which makes the
 * mounted queries fetch again. No row data is taken from the events themselves. `refresh` does the
 * same by hand for all three lists.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useCallback, useEffect, useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { isBranchChannelEnabled, useBranchChannel } from '../branchChannel/branchChannel'

const TABLES = ['pos-tables']
const RESERVATIONS = ['pos-reservations']
const ORDERS = ['table-order-details']

/** Keeps the branch's tables, their orders and bookings as they are now, whoever changes them. */
export function useTableStatus(branchId: string | null) {
  const queryClient = useQueryClient()
  const [isSubscribed, setSubscribed] = useState(false)
  // The function is passed uncalled, so React asks it once at mount and the choice holds for the
  // component's life.
  const [hasBranchChannel] = useState(isBranchChannelEnabled)

  const reread = useCallback(
    (...keys: string[][]) => {
      for (const queryKey of keys) void queryClient.invalidateQueries({ queryKey })
    },
    [queryClient],
  )
  const refresh = useCallback(() => reread(TABLES, RESERVATIONS, ORDERS), [reread])
  useBranchChannel(branchId, () => reread(TABLES, ORDERS), hasBranchChannel)

  useEffect(() => {
    if (!branchId) return
    const filter = { branch_id: branchId }
    const channel = backendClient
      .channel(`tables-status-${branchId}`)
      .onRows({ table: 'pos_tables', filter }, () => reread(TABLES, RESERVATIONS))
      .onRows({ table: 'pos_table_reservations', filter }, () => reread(TABLES, RESERVATIONS))
    // With a branch channel, its callback above already rereads these same lists, so orders are
    // listened to here only without one.
    if (!hasBranchChannel) channel.onRows({ table: 'pos_orders', filter }, () => reread(TABLES, ORDERS))
    channel.subscribe((status) => setSubscribed(status === 'SUBSCRIBED'))
    // Closes the old branch's channel before the effect opens one for the next.
    return () => channel.close()
  }, [branchId, hasBranchChannel, reread])

  return { isSubscribed, refresh }
}
