/*
 * Shows how the location check stands and lets the user start it. It keeps no state: the branch's
 * coordinates and radius come from the clock, the measured distance from the caller's
 * useBranchPosition. Pressing the button calls verifyLocation, and the new distance comes back
 * through the props. The row and the notice below it both turn on isNear, so they change together.
 */
import { Check, MapPin } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Alert, AlertTitle, Button } from '@/core/ui'
import type { useBranchPosition } from './useBranchPosition'
import type { TimeClock } from './useTimeClock'

/** How far the user is from the branch, and whether that will do. */
export function PositionCheck({
  clock: { latitude, longitude, radius },
  place: { metres, isNear, isLoading, verifyLocation },
}: {
  clock: TimeClock
  place: ReturnType<typeof useBranchPosition>
}) {
  const { t } = useLanguage()
  // Compared with null because 0 is a valid latitude and longitude.
  const isKnown = latitude !== null && longitude !== null
  // As long as metres is null nothing has been measured, so the user counts as neither near nor
  // far.
  const isFar = metres !== null && !isNear
  // The order matters: without the branch's coordinates no distance means anything, so that case
  // comes first. With metres 334 and radius 100 the third case applies and shows both numbers;
  // before a measurement only the radius is shown.
  const note = () => {
    if (!isKnown) return t('nfcClock.place.unknown')
    if (isNear) return t('nfcClock.place.verified', { metres })
    if (isFar) return t('nfcClock.place.distances', { metres, radius })
    return t('nfcClock.place.needed', { metres: radius })
  }
  return (
    <div>
      <div className="k-where" data-tone={isFar ? 'wrong' : undefined}>
        <MapPin aria-hidden />
        <span aria-live="polite">
          <b>{t(isFar ? 'nfcClock.place.far' : 'nfcClock.place.title')}</b>
          {note()}
        </span>
        {isNear ? (
          <Check aria-hidden />
        ) : (
          <Button busy={isLoading} disabled={!isKnown} onClick={() => void verifyLocation()}>
            {t('nfcClock.place.verify')}
          </Button>
        )}
      </div>
      {isNear ? (
        <Alert>
          <Check aria-hidden className="text-herb" />
          {t('nfcClock.place.complete')}
        </Alert>
      ) : (
        <Alert variant="wait">
          <AlertTitle>{t('nfcClock.place.first')}</AlertTitle>
          {t('nfcClock.place.why')}
        </Alert>
      )}
    </div>
  )
}
