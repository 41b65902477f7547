/*
 * Keeps the browsers from which a user clocks in, told apart by fingerprint hash, and compares the
 * present one with that of the latest timesheet. Both functions throw the backend's error and
 * leave it to the caller to soften it.
 */
import { backendClient } from '@/core/client/backendClient'
import type { Fingerprint } from './fingerprint'

/** Remembers that the user has clocked in from this browser; gives the id under which it is known. */
export async function register({ hash, info }: Fingerprint, userId: string, organizationId: string): Promise<string> {
  // The conflict columns make a repeated call renew last_seen and device_info on the existing row,
  // so its id stays the same.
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

export interface DeviceChange {
  changed: boolean
  lastDeviceId: string | null
}

/** Whether the user clocked in from another browser last time. */
export async function compareWithLast(
  { hash }: Fingerprint,
  userId: string,
  organizationId: string,
): Promise<DeviceChange> {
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
  // Without an earlier timesheet that names a device, last is undefined and nothing counts as
  // changed, so a first clock-in raises no alarm.
  return { changed: last !== undefined && last !== hash, lastDeviceId: data?.device_fingerprint_id ?? null }
}
