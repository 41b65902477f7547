import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import { boundsOf, pageOf, type RegisterView } from '../registers/period'

export const thermalKey = 'haccp-thermal-records'

const load = (branchId: string, { period, page }: RegisterView) =>
  fetchRows(
    backendClient.call('get_haccp_thermal_processing_paginated', {
      p_branch_id: branchId,
      ...pageOf(page),
      ...boundsOf(period),
    }),
  )

export type ThermalRecord = Awaited<ReturnType<typeof load>>[number]

export const useThermalRecords = (branchId: string, view: RegisterView) =>
  useQuery({
    queryKey: [thermalKey, branchId, view.period, view.page],
    queryFn: () => load(branchId, view),
    enabled: Boolean(branchId),
    placeholderData: keepPreviousData,
    staleTime: 60_000,
  })
