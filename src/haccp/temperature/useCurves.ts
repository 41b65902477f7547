import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'

export const readingsKey = 'haccp-temperature-readings'

/** As many pieces as a curve shows on a wide screen. */
const PIECES = 120

const read = async (branchId: string, from: string, to: string, deviceId: string | null) => ({
  from: Date.parse(from),
  to: Date.parse(to),
  devices: await fetchRows(
    backendClient.call('get_haccp_temperature_curves', {
      p_branch_id: branchId,
      p_date_from: from,
      p_date_to: to,
      p_pieces: PIECES,
      p_device_id: deviceId,
    }),
  ),
})

export type Curves = Awaited<ReturnType<typeof read>>
export type DeviceCurve = Curves['devices'][number]

const DAY_MS = 86_400_000

/** The devices of a branch and what they measured in the last 24 hours. */
export const useDayCurves = (branchId: string) =>
  useQuery({
    queryKey: [readingsKey, branchId, 'day'],
    queryFn: () => {
      const now = Date.now()
      return read(branchId, new Date(now - DAY_MS).toISOString(), new Date(now).toISOString(), null)
    },
    enabled: Boolean(branchId),
    staleTime: 30_000,
    refetchInterval: 60_000,
  })

/** The same for a period of the register, of one device or of all. */
export const useCurves = (branchId: string, from: string, to: string, deviceId: string | null) =>
  useQuery({
    queryKey: [readingsKey, branchId, 'period', from, to, deviceId],
    queryFn: () => read(branchId, from, to, deviceId),
    enabled: Boolean(branchId),
    placeholderData: keepPreviousData,
    staleTime: 60_000,
  })
