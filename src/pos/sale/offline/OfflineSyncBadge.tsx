import { CircleAlert, type LucideIcon, RefreshCw, Wifi, WifiOff } from 'lucide-react'
import { useState } from 'react'
import { useStore } from '@/core/store'
import { Button, Popover, PopoverContent, PopoverTrigger, type Tone } from '@/core/ui'
import { useDevices } from '../screen/TillProvider'
import { sendWaiting } from './keepSending'
import { RefusedSales } from './RefusedSales'
import { type QueueStatus, queueStatus } from './status'
import { useOfflineOrderQueue } from './useOfflineOrderQueue'

interface State {
  icon: LucideIcon
  tone?: Tone
  label: string
  title: string
  heading: string
  text: string
}

const waitingOf = ({ pendingCount, pendingReceiptUpdatesCount }: QueueStatus) =>
  pendingCount + pendingReceiptUpdatesCount

function stateOf(queue: QueueStatus, isReachable: boolean): State {
  const waiting = waitingOf(queue)
  const refused = queue.permanentlyFailedCount
  if (!isReachable)
    return {
      icon: WifiOff,
      tone: 'wait',
      label: 'Offline',
      title: `Brak połączenia z serwerem — zapisuję lokalnie. Oczekuje: ${waiting}`,
      heading: 'Tryb offline',
      text: 'Sprzedaż zapisuje się lokalnie. Synchronizacja ruszy automatycznie gdy sieć wróci.',
    }
  if (refused > 0)
    return {
      icon: CircleAlert,
      tone: 'wrong',
      label: 'Błąd sync',
      title: `${refused} zamówień nie udało się zsynchronizować`,
      heading: 'Błąd synchronizacji',
      text: 'Niektóre zamówienia nie mogły zostać wysłane. Skontaktuj się z supportem.',
    }
  if (waiting > 0)
    return {
      icon: RefreshCw,
      tone: 'wait',
      label: queue.isSyncing ? 'Sync…' : `Sync ${waiting}`,
      title: `Synchronizacja w tle. Oczekuje: ${waiting}`,
      heading: 'Synchronizacja w tle',
      text: 'Sprzedaż działa normalnie. Zaległe pozycje idą w tle.',
    }
  return {
    icon: Wifi,
    label: 'Online',
    title: 'Połączenie OK',
    heading: 'Połączenie OK',
    text: 'Wszystko zsynchronizowane.',
  }
}

function actionOf(queue: QueueStatus, isReachable: boolean): string {
  if (queue.isSyncing) return 'Synchronizuję…'
  if (!isReachable) return 'Brak połączenia'
  return waitingOf(queue) > 0 ? 'Synchronizuj teraz' : 'Wszystko zsynchronizowane'
}

function Facts({ queue }: { queue: QueueStatus }) {
  const facts: [string, string | number][] = [
    ['Zamówienia w kolejce', queue.pendingCount],
    ["Update'y paragonów", queue.pendingReceiptUpdatesCount],
  ]
  if (queue.lastSyncTime) facts.push(['Ostatni sync', queue.lastSyncTime.toLocaleTimeString('pl-PL')])
  if (queue.permanentlyFailedCount > 0) facts.push(['Niezsynchronizowane (trwały błąd)', queue.permanentlyFailedCount])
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
  const queue = useStore(queueStatus, (status) => status)
  if (!queue.isSyncing || waitingOf(queue) === 0) return null
  return (
    <output className="k-device">
      <RefreshCw aria-hidden className="animate-spin" />
      <span>Synchronizacja...</span>
    </output>
  )
}

/** How the till stands with the backend, and what it still has to tell it. */
export function OfflineSyncBadge() {
  const { isOnline, isBackendReachable } = useDevices().network
  const queue = useOfflineOrderQueue()
  const [shown, setShown] = useState<'state' | 'refused' | null>(null)
  const isReachable = isOnline && isBackendReachable
  const { icon: Icon, tone, label, title, heading, text } = stateOf(queue, isReachable)
  const action = actionOf(queue, isReachable)
  const waiting = waitingOf(queue)
  return (
    <>
      <Popover open={shown === 'state'} onOpenChange={(isOpen) => setShown(isOpen ? 'state' : null)}>
        <PopoverTrigger>
          <button type="button" className="k-device" data-tone={tone} title={title}>
            <Icon aria-hidden />
            <span>{label}</span>
            {waiting > 0 && <b aria-label={`Oczekuje: ${waiting}`}>{waiting}</b>}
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
              Ostatni błąd sync: {queue.lastSyncError}
            </p>
          )}
          {queue.permanentlyFailedCount > 0 && (
            <Button onClick={() => setShown('refused')}>Pokaż niewysłane zamówienia</Button>
          )}
          {(queue.permanentlyFailedCount === 0 || waiting > 0 || !isReachable) && (
            <Button disabled={action !== 'Synchronizuj teraz'} onClick={sendWaiting}>
              {action}
            </Button>
          )}
        </PopoverContent>
      </Popover>
      {shown === 'refused' && <RefusedSales onClose={() => setShown(null)} />}
    </>
  )
}
