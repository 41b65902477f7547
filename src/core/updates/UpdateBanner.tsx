/*
 * Decides when a waiting update is applied, by counting down seconds in which no work on the page
 * is unfinished. The path chooses the form: nothing on guests' pages, a silent change at sign-in
 * and on guest screens, and a notice with a button elsewhere. Both the countdown and the button
 * end in the same apply function. If that is refused, the counting component is mounted again and
 * starts over.
 */
import { RefreshCw } from 'lucide-react'
import { useCallback, useEffect, useState } from 'react'
import { useLocation } from 'react-router'
import { useLanguage } from '@/core/texts'
import { Button, notify, StandingNotice } from '@/core/ui'
import { isGuestPage, isGuestScreen } from './guestPages'
import { useServiceWorkerUpdate } from './ServiceWorkerUpdateProvider'
import { isWorkUnfinished, watchEntries } from './unfinishedWork'

const COUNTDOWN_S = 15
/** Nobody works there: people come to sign in, and guests only look. */
const isChangedAtOnceAt = (path: string) => path === '/auth' || isGuestScreen(path)

/** The seconds that are left, or null as long as something on the page is unfinished; then they begin anew. */
function useCountdown(from: number, onEnd: () => void): number | null {
  const [secondsLeft, setSecondsLeft] = useState(() => (isWorkUnfinished() ? null : from))
  useEffect(() => {
    // Unfinished work turns the count into null, and the first tick after it restores the full
    // number: 15, 14, null, 15. At zero it stays.
    const tick = (left: number | null) => (isWorkUnfinished() ? null : left === null ? from : Math.max(left - 1, 0))
    const timer = setInterval(() => setSecondsLeft(tick), 1000)
    return () => clearInterval(timer)
  }, [from])

  // The effect depends on this boolean and on the callback, so it fires on reaching zero and not
  // on each tick. A callback with a new identity would fire it again, which is why apply is
  // memoized.
  const isOver = secondsLeft === 0
  useEffect(() => {
    if (isOver) onEnd()
  }, [isOver, onEnd])
  return secondsLeft
}

function Silently({ from, onEnd }: { from: number; onEnd: () => void }) {
  useCountdown(from, onEnd)
  return null
}

function Countdown({ onEnd }: { onEnd: () => void }) {
  const { t } = useLanguage()
  const seconds = useCountdown(COUNTDOWN_S, onEnd)
  // not read out every second
  if (!seconds) return null
  return (
    <span aria-hidden className="tabular-nums">
      {' '}
      — <span className="whitespace-nowrap">{t('updates.countdown', { seconds })}</span>
    </span>
  )
}

/** Changes to a newer version of the application: at once where nobody works, elsewhere with a notice before it. */
export function UpdateBanner() {
  const { t } = useLanguage()
  const { needsUpdate, checkForUpdate, applyUpdate } = useServiceWorkerUpdate()
  const { pathname } = useLocation()
  const [isApplying, setIsApplying] = useState(false)
  const [isServerAway, setIsServerAway] = useState(false)
  const isChangedAtOnce = isChangedAtOnceAt(pathname)

  // Runs even while no update is needed, so that entries made before one arrives are already
  // known.
  useEffect(watchEntries, [])
  useEffect(() => {
    if (isChangedAtOnce) void checkForUpdate()
  }, [isChangedAtOnce, checkForUpdate])

  const apply = useCallback(async () => {
    setIsApplying(true)
    const isBegun = await applyUpdate()
    setIsServerAway(!isBegun)
    // After a success it stays set until the page reloads, which keeps a second countdown from
    // starting.
    if (!isBegun) setIsApplying(false)
    return isBegun
  }, [applyUpdate])
  const press = async () => {
    // Only somebody who pressed the button is told of a refusal; a countdown that fails just
    // begins again.
    if (!(await apply())) notify.info(t('updates.later'))
  }

  if (!needsUpdate || isGuestPage(pathname)) return null
  // The first attempt starts from 0 and applies at once if nothing is unfinished. After a refusal
  // it starts from 15, as 0 would ask the server again without a pause.
  if (isChangedAtOnce) return !isApplying && <Silently from={isServerAway ? COUNTDOWN_S : 0} onEnd={apply} />
  return (
    <StandingNotice>
      <RefreshCw aria-hidden className={isApplying ? 'animate-spin' : undefined} />
      <div className="max-md:text-sm">
        {t('updates.title')}
        {!isApplying && <Countdown key={pathname} onEnd={apply} />}
      </div>
      <Button disabled={isApplying} busy={isApplying} onClick={press}>
        {t(isApplying ? 'updates.applying' : 'updates.now')}
      </Button>
    </StandingNotice>
  )
}
