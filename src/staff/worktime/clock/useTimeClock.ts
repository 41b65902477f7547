import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { useRef } from 'react'
import { useDeviceFingerprint } from '@/auth'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows, isUnreached } from '@/core/queries'
import { pause } from '@/core/waiting'

const load = async (branchId: string) =>
  (await fetchRows(backendClient.call('get_time_clock', { p_branch_id: branchId })))[0]!

/** What a branch asks of who clocks in there, and the user's own last entry. */
export type TimeClock = Awaited<ReturnType<typeof load>>

export const useTimeClock = (branchId: string | undefined) =>
  useQuery({
    queryKey: ['time-clock', branchId],
    queryFn: () => load(branchId!),
    enabled: branchId !== undefined,
    // the same person may have come or gone by another phone
    refetchOnWindowFocus: 'always',
  })

export interface Registration {
  branchId: string
  tag: string
  /** The entry that ends; null to begin one. */
  closes: string | null
  position: { latitude: number; longitude: number } | null
}

const PATIENCE_MS = 15_000

/** Asks again while no answer comes. Not later than that: the phone may have slept in a pocket since the scan. */
async function untilAnswered<T>(send: () => Promise<T>): Promise<T> {
  const since = Date.now()
  for (;;) {
    try {
      return await send()
    } catch (error) {
      if (isUnreached(error)) await pause(1000)
      if (!isUnreached(error) || Date.now() - since > PATIENCE_MS) throw error
    }
  }
}

/** Registers coming and going. A call that is repeated counts once at the backend. */
export function useRegisterWorkTime(user: { id: string; organizationId: string }) {
  const client = useQueryClient()
  const { saveDeviceFingerprint, getDeviceInfoSnapshot } = useDeviceFingerprint()
  const begun = useRef<string>(undefined)
  return useMutation({
    mutationFn: async ({ branchId, tag, closes, position }: Registration) => {
      begun.current ??= crypto.randomUUID()
      const registration = {
        p_branch_id: branchId,
        p_tag_id: tag,
        p_action: closes ? 'out' : 'in',
        p_entry_id: closes ?? begun.current,
        p_latitude: position?.latitude ?? null,
        p_longitude: position?.longitude ?? null,
        p_device_id: await saveDeviceFingerprint(user.id, user.organizationId),
        p_device_info: getDeviceInfoSnapshot(),
      }
      const registered = await untilAnswered(() => fetchRows(backendClient.call('register_work_time', registration)))
      return registered[0]!
    },
    onSuccess: () => {
      begun.current = undefined
    },
    onSettled: () =>
      Promise.all(['time-clock', 'timesheets-paginated'].map((key) => client.invalidateQueries({ queryKey: [key] }))),
  })
}
