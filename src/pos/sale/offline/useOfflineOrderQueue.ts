import { useEffect } from 'react'
import { useStore } from '@/core/store'
import { useDevices } from '../screen/TillProvider'
import { keepSending, sendWaiting } from './keepSending'
import { type QueueStatus, queueStatus } from './status'

/** What waits on this device. It is sent as soon as the backend answers again. */
export function useOfflineOrderQueue(): QueueStatus {
  const { isOnline, isBackendReachable } = useDevices().network
  const status = useStore(queueStatus, (current) => current)
  const { pendingCount } = status
  useEffect(keepSending, [])
  useEffect(() => {
    if (!isOnline || !isBackendReachable) return
    if (pendingCount > 0) console.log('[OfflineQueue] Network available, starting auto-sync...')
    void sendWaiting()
  }, [isOnline, isBackendReachable, pendingCount])
  return status
}
