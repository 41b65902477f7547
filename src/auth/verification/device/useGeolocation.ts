/*
 * Asks the browser for the position, keeps the last one found and measures distances from it. The
 * hook turns the browser's callbacks into a promise, and both refusals and missing support go
 * through one failure path that stores the error and shows a toast. A failure does not erase the
 * earlier position, so isWithinRadius goes on using it.
 */
import { useCallback, useState } from 'react'
import { toast } from '@/core/ui'

/** Where the device is, as it says itself. */
interface Position {
  latitude: number
  longitude: number
  /** in metres */
  accuracy: number
  timestamp: number
}

interface LocationError {
  /** as the browser numbers it; 0 on a device that knows no positions */
  code: number
  message: string
}

/**
 * A maximumAge of 0 refuses cached positions, and the browser gives up with code 3 after 15
 * seconds.
 */
const options: PositionOptions = { enableHighAccuracy: true, timeout: 15_000, maximumAge: 0 }

const messages: Record<number, string> = {
  0: 'Geolokalizacja nie jest wspierana przez to urządzenie',
  1: 'Odmówiono dostępu do lokalizacji. Włącz uprawnienia w ustawieniach.',
  2: 'Lokalizacja niedostępna. Sprawdź, czy GPS jest włączony.',
  3: 'Upłynął limit czasu pobierania lokalizacji.',
}

const askForPosition = () =>
  new Promise<GeolocationPosition>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(resolve, reject, options),
  )

const earthRadius = 6_371_000
const radians = (degrees: number) => (degrees * Math.PI) / 180

/** The way between two points over the surface of the earth, in metres. */
export function calculateDistance(
  latitude: number,
  longitude: number,
  toLatitude: number,
  toLongitude: number,
): number {
  const [up, along] = [radians(toLatitude - latitude), radians(toLongitude - longitude)]
  // The haversine formula. The squared sines make the sign and a full turn irrelevant: longitudes
  // 179.5 and -179.5 differ by -359 degrees but count as one degree.
  const a =
    Math.sin(up / 2) ** 2 + Math.cos(radians(latitude)) * Math.cos(radians(toLatitude)) * Math.sin(along / 2) ** 2
  return earthRadius * 2 * Math.atan2(Math.sqrt(a), Math.sqrt(1 - a))
}

/** Asks the device where it is; says itself why it got no answer. */
export function useGeolocation() {
  const [isSupported] = useState(() => 'geolocation' in navigator)
  const [position, setPosition] = useState<Position | null>(null)
  const [error, setError] = useState<LocationError | null>(null)
  const [isLoading, setIsLoading] = useState(false)

  const getCurrentPosition = useCallback(async (): Promise<Position | null> => {
    // Returns null so that callers can return its result directly; a code outside the table gets a
    // general message.
    const fail = (code: number) => {
      const message = messages[code] ?? 'Nieznany błąd lokalizacji'
      setError({ code, message })
      toast({ title: 'Błąd lokalizacji', description: message, variant: 'destructive' })
      return null
    }
    // Must come before the request, since navigator.geolocation does not exist there; loading is
    // not switched on in this case.
    if (!isSupported) return fail(0)
    setIsLoading(true)
    setError(null)
    try {
      const { coords, timestamp } = await askForPosition()
      const { latitude, longitude, accuracy } = coords
      const found = { latitude, longitude, accuracy, timestamp }
      setPosition(found)
      return found
    } catch (refusal) {
      return fail((refusal as GeolocationPositionError).code)
    } finally {
      setIsLoading(false)
    }
  }, [isSupported])

  const isWithinRadius = useCallback(
    (latitude: number, longitude: number, radius: number) =>
      position !== null && calculateDistance(position.latitude, position.longitude, latitude, longitude) <= radius,
    [position],
  )

  return { position, error, isLoading, isSupported, getCurrentPosition, calculateDistance, isWithinRadius }
}
