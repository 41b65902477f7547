import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { startOfPolishDay } from '@/core/dates'
import { fetchRows } from '@/core/queries'
import { type RegisterView, useToday } from '../registers/period'
import { type PageOfBranch, useRegisterRecords } from '../registers/useRegisterRecords'

export const cleanlinessKey = 'haccp-cleanliness-records'

const load = (page: PageOfBranch) => fetchRows(backendClient.call('get_haccp_cleanliness_records_paginated', page))

export type CleanlinessRecord = Awaited<ReturnType<typeof load>>[number]

export const useCleanlinessRecords = (branchId: string, view: RegisterView) =>
  useRegisterRecords(cleanlinessKey, branchId, view, load)

/** What the branch cleans, each with its checklist. */
export const useCleanlinessAreas = (branchId: string) =>
  useQuery({
    queryKey: ['haccp-cleanliness-areas', branchId],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('haccp_cleanliness_areas')
          .select()
          .eq('branch_id', branchId)
          .eq('is_active', true)
          .order('name'),
      ),
    enabled: Boolean(branchId),
    staleTime: 300_000,
  })

/** The names of the areas that were checked today, whatever period the register shows. */
export function useAreasOfToday(branchId: string) {
  const today = useToday()
  return useQuery({
    queryKey: [cleanlinessKey, branchId, 'today', today],
    queryFn: async () => {
      const records = await fetchRows(
        backendClient
          .from('haccp_cleanliness_records')
          .select(['area_name'])
          .eq('branch_id', branchId)
          .gte('cleaning_date', new Date(startOfPolishDay(today)).toISOString()),
      )
      return records.map(({ area_name }) => area_name)
    },
    enabled: Boolean(branchId),
    staleTime: 60_000,
  })
}

/** The areas that still wait for today's check; null until that is known. */
export function useUncheckedAreas(branchId: string): string[] | null {
  const areas = useCleanlinessAreas(branchId)
  const checked = useAreasOfToday(branchId)
  if (areas.isPending || checked.isPending) return null
  const names = areas.data?.map(({ name }) => name) ?? []
  return names.filter((name) => checked.data && !checked.data.includes(name))
}
