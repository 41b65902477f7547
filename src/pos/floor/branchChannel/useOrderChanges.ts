import { useCallback, useEffect, useRef, useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { isBranchChannelEnabled, useBranchChannel } from './branchChannel'

const PAUSE_MS = 1500

/**
 * Reads again a moment after the last of several changes of the branch's orders, by a channel of the screen's own or by the
 * one that all screens of the branch share. Gives what asks for such a reading.
 */
export function useOrderChanges(
  screen: 'kitchen-orders' | 'customer-display',
  branchId: string | null,
  read: () => void,
) {
  const [isShared] = useState(isBranchChannelEnabled)
  const latest = useRef(read)
  useEffect(() => void (latest.current = read))
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const readSoon = useCallback(() => {
    clearTimeout(timer.current)
    timer.current = setTimeout(() => latest.current(), PAUSE_MS)
  }, [])

  useBranchChannel(branchId, readSoon, isShared)
  useEffect(() => {
    if (!branchId) return
    const own = isShared
      ? null
      : backendClient
          .channel(`${screen}-${branchId}`)
          .onRows({ table: 'pos_orders', filter: { branch_id: branchId } }, readSoon)
          .subscribe()
    return () => {
      own?.close()
      clearTimeout(timer.current)
    }
  }, [screen, branchId, isShared, readSoon])
  return readSoon
}
