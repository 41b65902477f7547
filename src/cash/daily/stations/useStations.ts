import { useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Branch } from '@/core/organisation'
import { fetchData } from '@/core/queries'

export type Station = Branch['daily_report_stations'][number]

/** Keeps the stations of a branch that close the day for themselves; those without a name are dropped. */
export function useSaveStations() {
  const queryClient = useQueryClient()
  return async (branchId: string, stations: Station[]) => {
    const named = stations.map((station) => ({ ...station, name: station.name.trim() })).filter(({ name }) => name)
    await fetchData(backendClient.from('branches').update({ daily_report_stations: named }).eq('id', branchId))
    await queryClient.invalidateQueries({ queryKey: ['user-branches'] })
  }
}
