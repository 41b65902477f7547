import { useQueryClient } from '@tanstack/react-query'
import { format } from 'date-fns'
import { Cloud, CloudCog, CloudOff, RefreshCw } from 'lucide-react'
import { Banner, IconButton, notify } from '@/core/ui'
import { HISTORY_KEY } from './list/useHistoryOrders'

/** How the till's sales that were made without a network get on. */
export interface OfflineSyncStatus {
  pendingCount: number
  isSyncing: boolean
  lastSyncError: string | null
  lastSyncTime: Date | null
  isBackendReachable: boolean
  syncToBackend: () => Promise<{ synced: number; failed: number }>
}

function stateOf({ isBackendReachable, isSyncing, pendingCount }: OfflineSyncStatus) {
  if (!isBackendReachable) return { icon: CloudOff, text: 'Brak połączenia z serwerem' }
  if (isSyncing) return { icon: CloudCog, text: 'Synchronizacja...' }
  return { icon: Cloud, text: `${pendingCount} zamówień oczekuje na synchronizację` }
}

export function SyncBlock({ status }: { status: OfflineSyncStatus }) {
  const queryClient = useQueryClient()
  const { pendingCount, isSyncing, lastSyncError, lastSyncTime, isBackendReachable, syncToBackend } = status
  if (pendingCount === 0 && isBackendReachable) return null
  const { icon, text } = stateOf(status)
  const synchronise = async () => {
    const { synced, failed } = await syncToBackend()
    if (synced > 0) {
      notify.success(`Zsynchronizowano ${synced} zamówień`)
      void queryClient.invalidateQueries({ queryKey: HISTORY_KEY })
    }
    if (failed > 0) notify.error(`${failed} zamówień nie udało się zsynchronizować`)
  }
  return (
    <Banner
      tone="wait"
      icon={icon}
      className={isSyncing && isBackendReachable ? '[&>.lucide]:animate-pulse' : undefined}
      action={
        pendingCount > 0 &&
        isBackendReachable && (
          <IconButton
            icon={RefreshCw}
            label="Synchronizuj teraz"
            disabled={isSyncing}
            className={isSyncing ? '[&>.lucide]:animate-spin' : undefined}
            onClick={synchronise}
          />
        )
      }
    >
      <b>{text}</b>
      <p>
        {lastSyncTime ? `Ostatnia sync: ${format(lastSyncTime, 'HH:mm:ss')}` : 'Jeszcze nie synchronizowano'}
        {lastSyncError && <span className="text-red"> • Błąd: {lastSyncError}</span>}
      </p>
    </Banner>
  )
}
