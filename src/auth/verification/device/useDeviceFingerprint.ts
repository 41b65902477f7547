import { useCallback, useEffect, useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { type Fingerprint, makeFingerprint, storedFingerprint } from './fingerprint'

/** Remembers that the user has clocked in from this browser; gives the id under which it is known. */
async function register({ hash, info }: Fingerprint, userId: string, organizationId: string): Promise<string> {
  const { data, error } = await backendClient
    .from('device_fingerprints')
    .upsert(
      {
        user_id: userId,
        organization_id: organizationId,
        fingerprint_hash: hash,
        device_info: info,
        last_seen: new Date().toISOString(),
      },
      { onConflict: ['user_id', 'organization_id', 'fingerprint_hash'] },
    )
    .select(['id'])
    .single()
  if (error) throw error
  return data.id
}

interface DeviceChange {
  changed: boolean
  lastDeviceId: string | null
}

async function compareWithLast({ hash }: Fingerprint, userId: string, organizationId: string): Promise<DeviceChange> {
  const { data, error } = await backendClient
    .from('timesheets')
    .select(['device_fingerprint_id', { device_fingerprints: ['fingerprint_hash'] }])
    .eq('user_id', userId)
    .eq('organization_id', organizationId)
    .notNull('device_fingerprint_id')
    .order('clock_in', 'desc')
    .limit(1)
    .maybeSingle()
  if (error) throw error
  const last = data?.device_fingerprints?.fingerprint_hash
  return { changed: last !== undefined && last !== hash, lastDeviceId: data?.device_fingerprint_id ?? null }
}

/** Tells this browser from others, also of the same user. */
export function useDeviceFingerprint() {
  const [made, setMade] = useState(storedFingerprint)
  const [loading, setLoading] = useState(made === null)

  useEffect(() => {
    if (!loading) return
    let isWanted = true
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
