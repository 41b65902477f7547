/*
 * Gives components the fingerprint of this browser and two backend operations bound to it. The
 * state starts from session storage; only when nothing is stored does an effect make the
 * fingerprint, and loading ends whether that succeeds or not. Until then the operations return a
 * neutral answer without asking the backend.
 */
import { useCallback, useEffect, useState } from 'react'
import { makeFingerprint, storedFingerprint } from './fingerprint'
import { compareWithLast, type DeviceChange, register } from './knownBrowsers'

/** Tells this browser from others, also of the same user. */
export function useDeviceFingerprint() {
  const [made, setMade] = useState(storedFingerprint)
  const [loading, setLoading] = useState(made === null)

  useEffect(() => {
    if (!loading) return
    let isWanted = true
    // The catch stands before the then, so a failure arrives there as null and still ends loading;
    // otherwise the two-factor step would not begin its start routine.
    void makeFingerprint()
      .catch((error: unknown) => {
        console.error('Error generating device fingerprint:', error)
        return null
      })
      .then((fingerprint) => {
        if (!isWanted) return
        setMade(fingerprint)
        setLoading(false)
      })
    return () => {
      isWanted = false
    }
  }, [loading])

  const saveDeviceFingerprint = useCallback(
    async (userId: string, organizationId: string): Promise<string | null> => {
      if (!made) return null
      try {
        return await register(made, userId, organizationId)
      } catch (error) {
        console.error('Error saving device fingerprint:', error)
        return null
      }
    },
    [made],
  )

  const checkDeviceChanged = useCallback(
    async (userId: string, organizationId: string): Promise<DeviceChange> => {
      // A missing fingerprint and a failed query both read as unchanged, so an outage does not
      // look like a new device.
      const unknown = { changed: false, lastDeviceId: null }
      if (!made) return unknown
      try {
        return await compareWithLast(made, userId, organizationId)
      } catch (error) {
        console.error('Error checking device change:', error)
        return unknown
      }
    },
    [made],
  )

  const deviceInfo = made?.info ?? null
  return {
    fingerprint: made?.hash ?? null,
    deviceInfo,
    loading,
    saveDeviceFingerprint,
    checkDeviceChanged,
    getDeviceInfoSnapshot: useCallback(() => deviceInfo, [deviceInfo]),
  }
}
