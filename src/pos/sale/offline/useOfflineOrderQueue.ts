import { useEffect } from 'react'
import { useStore } from '@/core/store'
import { useDevices } from '../screen/TillProvider'
import { keepSending, sendWaiting } from './keepSending'
import { type QueueStatus, queueStatus } from './status'

/** What waits on this device. It is sent as soon as the backend answers again. */
export function useOfflineOrderQueue(): QueueStatus {
  const { isOnline, isBackendReachable } = useDevices().network
  useEffect(keepSending, [])
  useEffect(() => {
    if (isOnline && isBackendReachable) void sendWaiting()
  }, [isOnline, isBackendReachable])
  return useStore(queueStatus, (status) => status)
}
