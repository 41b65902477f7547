/*
 * Reads a branch's cleanliness records and areas and works out which areas were checked today. The
 * register's records follow the chosen period, while today's checks have a query of their own
 * under the same leading key. useUncheckedAreas joins the active areas with those checks and
 * returns the names still waiting.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { startOfPolishDay } from '@/core/dates'
import { fetchRows } from '@/core/queries'
import { type RegisterView, useToday } from '../registers/period'
import { type PageOfBranch, useRegisterRecords } from '../registers/useRegisterRecords'

export const cleanlinessKey = 'haccp-cleanliness-records'

const load = (page: PageOfBranch) => fetchRows(backendClient.call('get_haccp_cleanliness_records_paginated', page))

/**
 * Taken from what load returns, so the type follows the columns of the paginated function.
 */
export type CleanlinessRecord = Awaited<ReturnType<typeof load>>[number]

export const useCleanlinessRecords = (branchId: string, view: RegisterView) =>
  useRegisterRecords(cleanlinessKey, branchId, view, load)

export type CleanlinessArea = Row<'haccp_cleanliness_areas'>

export const areasKey = 'haccp-cleanliness-areas'

/**
 * Both area hooks spread these options and so share one cache entry; they differ only in select.
 * An empty branchId keeps the query from running, and a result counts as fresh for five minutes.
 */
const areasOf = (branchId: string) => ({
  queryKey: [areasKey, branchId],
  queryFn: () =>
    fetchRows(backendClient.from('haccp_cleanliness_areas').select().eq('branch_id', branchId).order('name')),
  enabled: Boolean(branchId),
  staleTime: 300_000,
})

/**
 * Defined outside the hook to keep one identity, which lets the query library reuse the filtered
 * result between renders.
 */
const active = (areas: CleanlinessArea[]) => areas.filter(({ is_active }) => is_active)

/** What the branch cleans, each with its checklist. */
export const useCleanlinessAreas = (branchId: string) => useQuery({ ...areasOf(branchId), select: active })

/** Also what it cleaned before. */
export const useAllCleanlinessAreas = (branchId: string) => useQuery(areasOf(branchId))

/** Whether an area was checked today, whatever period the register shows, and under whatever name. */
export function useCheckedToday(branchId: string) {
  // The day is part of the query key, so a new day asks afresh instead of reusing yesterday's
  // checks.
  const today = useToday()
  const { data: records, isPending } = useQuery({
    queryKey: [cleanlinessKey, branchId, 'today', today],
    // Midnight in Poland is turned into UTC before comparing: in summer the day begins at 22:00
    // UTC of the day before.
    queryFn: () =>
      fetchRows(
        backendClient
          .from('haccp_cleanliness_records')
          .select(['area_id', 'area_name'])
          .eq('branch_id', branchId)
          .gte('cleaning_date', new Date(startOfPolishDay(today)).toISOString()),
      ),
    enabled: Boolean(branchId),
    staleTime: 60_000,
  })
  // Either match is enough. The id still fits after an area is renamed, and the name finds records
  // that carry no area id. Before the records arrive the result is undefined, so callers look at
  // isKnown first.
  const isChecked = ({ id, name }: CleanlinessArea) =>
    records?.some(({ area_id, area_name }) => area_id === id || area_name === name)
  return { isChecked, isKnown: records !== undefined, isPending }
}

/** The areas that still wait for today's check; null until that is known. */
export function useUncheckedAreas(branchId: string): string[] | null {
  const areas = useCleanlinessAreas(branchId)
  const checks = useCheckedToday(branchId)
  // Null means still loading, and an empty list means nothing to report. If the checks fail to
  // load, isKnown is false and the list stays empty, rather than naming every area as unchecked.
  if (areas.isPending || checks.isPending) return null
  const waiting = checks.isKnown ? (areas.data ?? []).filter((area) => !checks.isChecked(area)) : []
  return waiting.map(({ name }) => name)
}
