/*
 * Draws the top bar of the kitchen screen: ticket count, dishes still to make, filters, sound,
 * refresh and clock. It holds no state of its own; the station, the sound and the reading state
 * come from the parent and go back through callbacks. The branch is the exception, as it is read
 * from and written to the POS context directly.
 */
import { ArrowLeft, ChefHat, RefreshCw, Volume2, VolumeX } from 'lucide-react'
import type { ReactNode } from 'react'
import { formatClock } from '@/core/dates'
import { usePosContext } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Button, formatNumber, FullscreenButton, IconButton, IconLink, Select } from '@/core/ui'
import type { StationFilter } from './kitchenOrders'
import type { KitchenStation } from './useStations'
import type { useKitchenSound } from './useKitchenSound'

export function KitchenBar({
  now,
  orders,
  toMake,
  stations,
  station,
  onStation,
  sound,
  isReading,
  onRead,
  beyond,
  onBeyond,
  children,
}: {
  /**
   * Milliseconds for the clock, already converted to server time by KitchenDisplay.
   */
  now: number
  /** how many tickets are shown */
  orders: number
  /**
   * Pairs of dish name and quantity, of which the first six are shown in the given order. The name
   * serves as the React key, so a name should occur once.
   */
  toMake: readonly [string, number][]
  stations: readonly KitchenStation[]
  /**
   * Holds a station's id, 'all', or 'unassigned' for dishes without a station. The select appears
   * when the branch has at least one station.
   */
  station: StationFilter
  onStation: (station: StationFilter) => void
  sound: ReturnType<typeof useKitchenSound>
  /**
   * Spins the refresh icon; the button can still be pressed meanwhile.
   */
  isReading: boolean
  onRead: () => unknown
  /** how many tickets stand beyond the screen's edge, and the way to them */
  beyond: number
  onBeyond: () => void
  /** what the cooks have to know before all else */
  children?: ReactNode
}) {
  const { t, count } = useLanguage()
  // Setting another branch here also changes the key under which KitchenDisplay mounts the
  // kitchen, so the whole screen starts afresh. With a single branch there is nothing to choose
  // and the select is left out.
  const { branches, selectedBranch, setSelectedBranch } = usePosContext()
  // Children take the place of the list of dishes to make. KitchenDisplay passes a falsy value
  // when there is no warning, and the list comes back.
  return (
    <header className="k-kitchen__bar">
      <IconLink icon={ArrowLeft} label={t('kitchen.back')} to="/dashboard/pos" />
      <h1>{t('kitchen.title')}</h1>
      <span>{count(orders, 'kitchen.orders')}</span>
      {children || (
        <ul aria-label={t('kitchen.toMake')}>
          {toMake.slice(0, 6).map(([name, quantity]) => (
            <li key={name}>
              <b>{formatNumber(quantity)}</b> {name}
            </li>
          ))}
        </ul>
      )}
      {beyond > 0 && (
        <Button className="k-kitchen__more" onClick={onBeyond}>
          {count(beyond, 'kitchen.more')} →
        </Button>
      )}
      {branches.length > 1 && (
        <Select
          aria-label={t('kitchen.chooseBranch')}
          placeholder={t('kitchen.chooseBranch')}
          options={branches.map(({ id, name }) => ({ value: id, label: name }))}
          value={selectedBranch || null}
          onValueChange={setSelectedBranch}
        />
      )}
      {stations.length > 0 && (
        <Select
          aria-label={t('kitchen.station')}
          placeholder={t('kitchen.station')}
          options={[
            { value: 'all', label: t('kitchen.allStations') },
            ...stations.map(({ id, name, color }) => ({ value: id, label: name, colour: color })),
            { value: 'unassigned', label: t('kitchen.unassigned') },
          ]}
          value={station}
          onValueChange={onStation}
        />
      )}
      <IconButton
        icon={sound.isOn ? Volume2 : VolumeX}
        label={t(sound.isOn ? 'kitchen.mute' : 'kitchen.unmute')}
        onClick={sound.toggle}
      />
      <FullscreenButton className="max-sm:!hidden" />
      <IconButton
        icon={RefreshCw}
        label={t('kitchen.refresh')}
        className={isReading ? '[&>svg]:animate-spin' : undefined}
        onClick={onRead}
      />
      <time>{formatClock(now)}</time>
    </header>
  )
}

/**
 * Stands in for the tickets when none is shown, which includes a station filter that leaves
 * nothing, and when no branch is selected.
 */
export const NothingToCook = () => {
  const { t } = useLanguage()
  return (
    <div className="k-kitchen__empty">
      <ChefHat aria-hidden />
      <h2>{t('kitchen.empty')}</h2>
      <p>{t('kitchen.emptyHint')}</p>
    </div>
  )
}
