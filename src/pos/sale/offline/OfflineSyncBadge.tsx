/*
 * Turns the network state and the offline queue into one badge, with a popover that explains it
 * and offers to send. stateOf picks the icon and wording, actionOf the text of the send button,
 * and both read the same queue status. Refused sales are counted apart from waiting ones and open
 * in a drawer of their own. Synchronising is a separate indicator that follows the same status
 * through the store.
 */
import { CircleAlert, type LucideIcon, RefreshCw, Wifi, WifiOff } from 'lucide-react'
import { useState } from 'react'
import { formatClock } from '@/core/dates'
import { useStore } from '@/core/store'
import { translate, useLanguage } from '@/core/texts'
import { Button, Popover, PopoverContent, PopoverTrigger, type Tone } from '@/core/ui'
import { useDevices } from '../screen/TillProvider'
import { sendWaiting } from './keepSending'
import { RefusedSales } from './RefusedSales'
import { type QueueStatus, queueStatus } from './status'
import { useOfflineOrderQueue } from './useOfflineOrderQueue'

/**
 * One row of wording per situation: label is for the badge, title for its tooltip, heading and
 * text for the popover. No tone means nothing needs attention.
 */
interface State {
  icon: LucideIcon
  tone?: Tone
  label: string
  title: string
  heading: string
  text: string
}

/**
 * Two orders and one receipt update make 3. Refused sales are left out, since they are counted on
 * their own.
 */
const waitingOf = ({ pendingCount, pendingReceiptUpdatesCount }: QueueStatus) =>
  pendingCount + pendingReceiptUpdatesCount

/**
 * The order of the cases decides what staff see. No connection hides everything else, and refused
 * sales come before waiting ones. With a connection, one refused and two waiting, the badge
 * reports the error while its number still says 2.
 */
function stateOf(queue: QueueStatus, isReachable: boolean): State {
  const waiting = waitingOf(queue)
  const refused = queue.permanentlyFailedCount
  if (!isReachable)
    return {
      icon: WifiOff,
      tone: 'wait',
      label: 'Offline',
      title: translate('till.savedHere', { count: waiting }),
      heading: translate('till.offlineMode'),
      text: translate('till.offlineText'),
    }
  if (refused > 0)
    return {
      icon: CircleAlert,
      tone: 'wrong',
      label: translate('till.syncError'),
      title: translate('till.notSynced', { count: refused }),
      heading: translate('till.syncFailed'),
      text: translate('till.syncFailedText'),
    }
  if (waiting > 0)
    return {
      icon: RefreshCw,
      tone: 'wait',
      label: queue.isSyncing ? 'Sync…' : `Sync ${waiting}`,
      title: translate('till.syncWaiting', { count: waiting }),
      heading: translate('till.syncRuns'),
      text: translate('till.syncRunsText'),
    }
  return {
    icon: Wifi,
    label: 'Online',
    title: translate('till.connected'),
    heading: translate('till.connected'),
    text: translate('till.allSynced'),
  }
}

/**
 * A run in progress is named even if the connection has just dropped. The badge compares this text
 * with the one for sending now to decide whether the button works, so that text must be returned
 * only when sending makes sense.
 */
function actionOf(queue: QueueStatus, isReachable: boolean): string {
  if (queue.isSyncing) return translate('till.syncing')
  if (!isReachable) return translate('till.noConnection')
  return waitingOf(queue) > 0 ? translate('till.syncNow') : translate('till.nothingToSync')
}

function Facts({ queue }: { queue: QueueStatus }) {
  const { t } = useLanguage()
  // The translated names serve as React keys as well, so no two rows may read the same.
  const facts: [string, string | number][] = [
    [t('till.queuedOrders'), queue.pendingCount],
    [t('till.queuedReceipts'), queue.pendingReceiptUpdatesCount],
  ]
  // Before the first sync there is no time to show, so the row is left out.
  if (queue.lastSyncTime) facts.push([t('till.lastSync'), formatClock(queue.lastSyncTime)])
  if (queue.permanentlyFailedCount > 0) facts.push([t('till.failedOrders'), queue.permanentlyFailedCount])
  return (
    <dl className="grid grid-cols-[1fr_auto] gap-x-6 gap-y-1">
      {facts.map(([name, value]) => (
        <div key={name} className="contents">
          <dt className="k-soft">{name}</dt>
          <dd className="text-right tabular-nums">{value}</dd>
        </div>
      ))}
    </dl>
  )
}

/** While sales that waited go out. */
export function Synchronising() {
  const { t } = useLanguage()
  const queue = useStore(queueStatus, (status) => status)
  // Both conditions count: a run that finds nothing waiting shows no spinner.
  if (!queue.isSyncing || waitingOf(queue) === 0) return null
  return (
    <output className="k-device">
      <RefreshCw aria-hidden className="animate-spin" />
      <span>{t('till.synchronising')}</span>
    </output>
  )
}

/** How the till stands with the backend, and what it still has to tell it. */
export function OfflineSyncBadge() {
  const { t } = useLanguage()
  const { isOnline, isBackendReachable } = useDevices().network
  const queue = useOfflineOrderQueue()
  // One value for both views, so the popover and the drawer cannot be open together: choosing the
  // refused sales closes the popover.
  const [shown, setShown] = useState<'state' | 'refused' | null>(null)
  // A device can be online while the backend does not answer; that is treated as offline too.
  const isReachable = isOnline && isBackendReachable
  const { icon: Icon, tone, label, title, heading, text } = stateOf(queue, isReachable)
  const action = actionOf(queue, isReachable)
  // Also decides about the send button. With one sale refused, none waiting and the backend
  // reachable it is left out, and only the button to the refused sales remains.
  const waiting = waitingOf(queue)
  return (
    <>
      <Popover open={shown === 'state'} onOpenChange={(isOpen) => setShown(isOpen ? 'state' : null)}>
        <PopoverTrigger>
          <button type="button" className="k-device" data-tone={tone} title={title}>
            <Icon aria-hidden />
            <span>{label}</span>
            {waiting > 0 && <b aria-label={t('till.waitingCount', { count: waiting })}>{waiting}</b>}
          </button>
        </PopoverTrigger>
        <PopoverContent align="end" className="grid w-88 gap-4">
          <div>
            <h3 className="text-lg font-semibold">{heading}</h3>
            <p>{text}</p>
          </div>
          <Facts queue={queue} />
          {queue.lastSyncError && (
            <p className="truncate text-red" title={queue.lastSyncError}>
              {t('till.lastSyncError', { reason: queue.lastSyncError })}
            </p>
          )}
          {queue.permanentlyFailedCount > 0 && (
            <Button onClick={() => setShown('refused')}>{t('till.showRefused')}</Button>
          )}
          {(queue.permanentlyFailedCount === 0 || waiting > 0 || !isReachable) && (
            <Button disabled={action !== t('till.syncNow')} onClick={sendWaiting}>
              {action}
            </Button>
          )}
        </PopoverContent>
      </Popover>
      {shown === 'refused' && <RefusedSales onClose={() => setShown(null)} />}
    </>
  )
}
