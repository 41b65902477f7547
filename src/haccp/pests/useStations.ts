/*
 * Reads the stations of the current organisation and the checks of one station in one branch, and
 * offers the writes to both tables. The stations are cached by organisation, the checks by branch
 * and station. The writes are handed the same key constants that open the query keys, so a key
 * must change for both at once.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { useOrganization } from '@/core/organisation'
import { fetchAllPages, fetchRows } from '@/core/queries'
import { useRegisterWrites } from '../registers/useRegisterWrites'

export type Station = Row<'haccp_ddd_stations'>
export type Check = Row<'haccp_ddd_station_checks'>

const stationsKey = 'haccp-ddd-stations'
const checksKey = 'haccp-ddd-checks'

/** "2" comes before "10". */
const byNumber = new Intl.Collator('pl', { numeric: true })

/** The stations of the whole company; each branch checks its own. */
export function useStations() {
  const organizationId = useOrganization().currentOrganization?.id
  // The query waits until the organisation is known, and that is what makes the `!` on its id
  // hold.
  return useQuery({
    queryKey: [stationsKey, organizationId],
    queryFn: async () =>
      (
        await fetchRows(backendClient.from('haccp_ddd_stations').select().eq('organization_id', organizationId!))
      ).toSorted((a, b) => byNumber.compare(a.station_number, b.station_number)),
    enabled: Boolean(organizationId),
    staleTime: 300_000,
  })
}

export const useChecks = (branchId: string, stationId: string) =>
  useQuery({
    queryKey: [checksKey, branchId, stationId],
    // The id settles the order of checks from the same date; without it, a check could be repeated
    // or skipped between two ranges.
    queryFn: () =>
      fetchAllPages((from, to) =>
        backendClient
          .from('haccp_ddd_station_checks')
          .select()
          .eq('branch_id', branchId)
          .eq('station_id', stationId)
          .order('check_date', 'desc')
          .order('id', 'desc')
          .range(from, to),
      ),
    staleTime: 60_000,
  })

/**
 * A new check also changes the status and dates of its station in the database, so the stations'
 * key goes along.
 */
export const useCheckWrites = () => useRegisterWrites('haccp_ddd_station_checks', checksKey, stationsKey)

export const useStationWrites = () => useRegisterWrites('haccp_ddd_stations', stationsKey)
