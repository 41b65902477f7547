/*
 * Runs the full-window kitchen screen of one branch. The orders come from useKitchenOrders, are
 * narrowed to the chosen station, and that narrowed list feeds the ticket count, the dishes to
 * make, the fitting of tickets and the cards alike. A clock value renewed while the screen is open
 * drives waiting times and the check for a silent backend. Refusal, tickets, emptiness and loading
 * are tested in that order, so a refusal hides even orders read earlier.
 */
import { useEffect, useMemo, useState } from 'react'
import { keepWallScreen } from '@/auth'
import { byServer } from '@/core/client/serverClock'
import { formatClock } from '@/core/dates'
import { useOrganization, usePosContext } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { RefusedState, Spinner, useWholeWindow, useNow } from '@/core/ui'
import { PosSubmoduleGuard } from '@/core/permissions'
import { useNightlyRenewal } from '@/core/version'
import { KitchenBar, NothingToCook } from './KitchenBar'
import { KitchenOrderCard } from './KitchenOrderCard'
import { ofStation, stillToMake, writtenOn } from './kitchenOrders'
import { useFittingTickets } from './useFittingTickets'
import { useKitchenOrders } from './useKitchenOrders'
import { useKitchenSound } from './useKitchenSound'
import { useStations } from './useStations'

/** A screen that hears nothing for so long shows what may be over. */
const SILENCE_MS = 25_000

function Kitchen({ branchId }: { branchId: string }) {
  useWholeWindow('kitchen')
  // Runs once on mount; whatever function keepWallScreen returns would serve as the cleanup on
  // unmount.
  useEffect(keepWallScreen, [])
  useNightlyRenewal('another version')
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  // Compared as it is with dataUpdatedAt, which the query library takes from the device's clock.
  // For order times and the visible clock it goes through byServer first.
  const now = useNow(5000)
  const sound = useKitchenSound()
  const stations = useStations(organizationId, branchId)
  const [station, setStation] = useState('all')
  const { orders, query, inFlight, toggleItem, markReady } = useKitchenOrders(organizationId, branchId, sound.play)
  const { data, error, dataUpdatedAt, isLoading, refetch } = query

  // Without stations the filter is skipped, whatever station still holds.
  const isShared = stations.length > 0
  const shown = useMemo(() => (isShared ? ofStation(orders, station) : orders), [orders, isShared, station])
  // Both values are memoised so that a mere tick of the clock hands useFittingTickets the same
  // references as before.
  const ids = useMemo(() => shown.map(({ id }) => id), [shown])
  const layout = useMemo(() => writtenOn(shown), [shown])
  const { place, beyond, look, dropMistaken, goOn } = useFittingTickets(ids, layout)

  // 42501 is PostgreSQL's code for insufficient privilege. It is kept apart from silence, because
  // the backend did answer.
  const isRefused = (error as { code?: string } | null)?.code === '42501'
  // With the last good read at 12:00:00, an error at 12:00:20 gives no warning yet, but at
  // 12:00:30 it does. Before any good read dataUpdatedAt is 0, so an error warns at once.
  const isSilent = error !== null && !isRefused && now - dataUpdatedAt > SILENCE_MS
  // Silence takes precedence over the request to touch the screen for sound. The time of the last
  // read is named only if there was one.
  const warning = isSilent
    ? data
      ? t('kitchen.silentSince', { time: formatClock(dataUpdatedAt) })
      : t('kitchen.silent')
    : sound.isWaiting && t('kitchen.touchForSound')

  return (
    <div className="k-kitchen">
      <KitchenBar
        now={byServer(now)}
        orders={shown.length}
        toMake={stillToMake(shown)}
        stations={stations}
        station={station}
        onStation={setStation}
        sound={sound}
        isReading={isLoading}
        onRead={refetch}
        beyond={beyond}
        onBeyond={goOn}
      >
        {warning && <output data-tone={isSilent ? 'wrong' : 'wait'}>{warning}</output>}
      </KitchenBar>
      {isRefused ? (
        <RefusedState />
      ) : shown.length > 0 ? (
        <div ref={place} className="k-tickets" onClickCapture={dropMistaken} onScroll={look}>
          {shown.map((order) => (
            <KitchenOrderCard
              key={order.id}
              order={order}
              now={byServer(now)}
              inFlight={inFlight}
              onToggle={(item) => void toggleItem(order, item)}
              onReady={() => markReady(order)}
            />
          ))}
        </div>
      ) : data || !branchId ? (
        <NothingToCook />
      ) : (
        <div className="k-kitchen__empty">{!error && <Spinner />}</div>
      )}
    </div>
  )
}

/**
 * The key remounts the kitchen on a change of branch, so the station filter returns to 'all'
 * instead of pointing at a station of the former branch.
 */
export default function KitchenDisplay() {
  const { selectedBranch } = usePosContext()
  return (
    <PosSubmoduleGuard submodule="kitchen">
      <Kitchen key={selectedBranch} branchId={selectedBranch} />
    </PosSubmoduleGuard>
  )
}
