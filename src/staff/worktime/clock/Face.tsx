/*
 * Shows the large figure on the time clock: the current time, or the hours since arrival while an
 * entry is open, with the last entry as a note below. It redraws as useNow ticks.
 */
import { shortDay, warsawClock, writeDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Stat, useKitTexts, useNow } from '@/core/ui'
import { workedMinutes } from '../hoursOf'
import type { TimeClock } from './useTimeClock'

export const timeOf = (wallClock: string) => wallClock.slice(11, 16)
export const dayOf = (wallClock: string) => shortDay(wallClock.slice(0, 10))

/** The time of day or, for somebody at work, how long it has been. */
export function Face({ clock: { clock_in, clock_out }, name }: { clock: TimeClock; name: string }) {
  const { t } = useLanguage()
  const { locale } = useKitTexts()
  const now = useNow(1000)
  // Warsaw's wall clock in ISO form, so it can be cut and compared like clock_in, whatever zone
  // the device is set to.
  const shown = new Date(warsawClock(now)).toISOString()
  const last = clock_in && (
    <>
      {t('nfcClock.lastEntry')} {dayOf(clock_in)}
      <br />
      {t('nfcClock.came')} {timeOf(clock_in)}
      {clock_out && ` | ${t('nfcClock.left')} ${timeOf(clock_out)}`}
    </>
  )
  if (clock_in && !clock_out) {
    // A device whose clock runs behind would give minutes below zero; it shows 0:00 instead. 125
    // minutes become 2:05.
    const minutes = Math.max(0, workedMinutes(clock_in, shown))
    const value = `${Math.floor(minutes / 60)}:${String(minutes % 60).padStart(2, '0')}`
    return <Stat hero label={`${name}, ${t('nfcClock.atWork')}`} value={value} unit={t('nfcClock.hours')} note={last} />
  }
  const day = writeDay(shown.slice(0, 10), locale, { weekday: true, year: false })
  return <Stat hero label={`${name}, ${day}`} value={timeOf(shown)} note={last} />
}
