import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import { boundsOf, leaveEmptyPage, pageOf, type RegisterView } from '../registers/period'
import { readingsKey } from './useCurves'

const load = (branchId: string, deviceId: string | null, { period, page }: RegisterView) =>
  fetchRows(
    backendClient.call('get_haccp_temperature_readings_paginated', {
      p_branch_id: branchId,
      p_device_id: deviceId,
      ...pageOf(page),
      ...boundsOf(period),
    }),
  )

export type Reading = Awaited<ReturnType<typeof load>>[number]

export function useReadings(branchId: string, deviceId: string | null, view: RegisterView) {
  const readings = useQuery({
    queryKey: [readingsKey, branchId, view.period, deviceId, view.page],
    queryFn: () => load(branchId, deviceId, view),
    enabled: Boolean(branchId),
    placeholderData: keepPreviousData,
    staleTime: 60_000,
  })
  leaveEmptyPage(view, readings)
  return readings
}
