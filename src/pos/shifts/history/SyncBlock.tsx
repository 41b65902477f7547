/*
 * Tells how the sales made without a network are reaching the backend, and offers to send them
 * now. It keeps no sync state of its own: what it shows comes from `status`, and the button calls
 * the `syncToBackend` found there. Once sales have gone through, the history queries are
 * invalidated so that the lists are read again.
 */
import { useQueryClient } from '@tanstack/react-query'
import { Cloud, CloudCog, CloudOff, type LucideIcon, RefreshCw } from 'lucide-react'
import { formatClock } from '@/core/dates'
import { type TextKey, useLanguage } from '@/core/texts'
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

function stateOf({ isBackendReachable, isSyncing }: OfflineSyncStatus): { icon: LucideIcon; text: TextKey } {
  // Being unreachable outranks syncing: with both flags set the block shows offline, and the icon
  // does not pulse.
  if (!isBackendReachable) return { icon: CloudOff, text: 'posHistory.offline' }
  if (isSyncing) return { icon: CloudCog, text: 'posHistory.syncing' }
  return { icon: Cloud, text: 'posHistory.waiting' }
}

export function SyncBlock({ status }: { status: OfflineSyncStatus }) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  const { pendingCount, isSyncing, lastSyncError, lastSyncTime, isBackendReachable, syncToBackend } = status
  // With nothing pending the block still shows while the backend is unreachable; once it is
  // reachable it goes, even if an earlier error is set.
  if (pendingCount === 0 && isBackendReachable) return null
  const { icon, text } = stateOf(status)
  const synchronise = async () => {
    const { synced, failed } = await syncToBackend()
    // A run can succeed in part: 3 synced and 1 failed gives both messages.
    if (synced > 0) {
      notify.success(t('posHistory.synced', { count: synced }))
      void queryClient.invalidateQueries({ queryKey: HISTORY_KEY })
    }
    if (failed > 0) notify.error(t('posHistory.notSynced', { count: failed }))
  }
  // The button needs pending sales and a reachable backend, and is disabled during a run so that
  // it cannot start a second.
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
            label={t('posHistory.syncNow')}
            disabled={isSyncing}
            className={isSyncing ? '[&>.lucide]:animate-spin' : undefined}
            onClick={synchronise}
          />
        )
      }
    >
      <b>{t(text, { count: pendingCount })}</b>
      <p>
        {lastSyncTime ? t('posHistory.lastSync', { time: formatClock(lastSyncTime) }) : t('posHistory.neverSynced')}
        {lastSyncError && <span className="text-red"> • {t('posHistory.syncError', { reason: lastSyncError })}</span>}
      </p>
    </Banner>
  )
}
