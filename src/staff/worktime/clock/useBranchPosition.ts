import { useEffect, useEffectEvent, useState } from 'react'
import { useGeolocation } from '@/auth'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import type { TimeClock } from './useTimeClock'

interface Found {
  branchId: string
  latitude: number
  longitude: number
  /** from the branch, in metres */
  distance: number
}

/** Whether the user stands near enough to the branch, where his profile asks for it. */
export function useBranchPosition(branchId: string | undefined, clock: TimeClock | undefined) {
  const { t } = useLanguage()
  const { getCurrentPosition, calculateDistance, isLoading } = useGeolocation()
  const [found, setFound] = useState<Found | null>(null)
  const here = found?.branchId === branchId ? found : null
  const isNear = here !== null && here.distance <= (clock?.radius ?? 0)

  /** The position when it is near enough; otherwise the user is told why not. */
  const verifyLocation = async (): Promise<Found | null> => {
    if (!branchId || !clock) return null
    const { latitude, longitude, radius } = clock
    if (latitude === null || longitude === null) {
      notify.error(t('nfcClock.place.notSet'))
      return null
    }
    const position = await getCurrentPosition()
    if (!position) return null
    const distance = calculateDistance(position.latitude, position.longitude, latitude, longitude)
    const measured = { branchId, latitude: position.latitude, longitude: position.longitude, distance }
    setFound(measured)
    return distance <= radius ? measured : null
  }

  const isDue = Boolean(clock?.requires_location && clock.latitude !== null && clock.longitude !== null)
  const verifyOnArrival = useEffectEvent(() => void verifyLocation())
  useEffect(() => {
    if (!isDue) return
    const timer = setTimeout(() => verifyOnArrival())
    return () => clearTimeout(timer)
  }, [isDue, branchId])

  return {
    /** rounded, as people read it */
    metres: here && Math.round(here.distance),
    position: isNear ? here : null,
    isNear,
    isLoading,
    verifyLocation,
  }
}
