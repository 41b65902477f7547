/*
 * Reads a branch's active kitchen stations, but first asks whether the branch uses stations at
 * all. The second query waits for a yes from the first, so a branch without stations costs one
 * request.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { fetchData, fetchRows } from '@/core/queries'

export type KitchenStation = Pick<Row<'kitchen_stations'>, 'id' | 'name' | 'color'>

/**
 * One constant array, so callers get the same reference on each render while there is nothing to
 * show.
 */
const none: KitchenStation[] = []

/** The stations among which the branch shares its dishes out; none where it does not. */
export function useStations(organizationId: string | undefined, branchId: string): KitchenStation[] {
  const isKnown = Boolean(organizationId && branchId)
  const { data: isOn = false } = useQuery({
    queryKey: ['pos-branch-settings-kitchen', branchId, organizationId],
    // A branch without a settings row counts as switched off.
    queryFn: async () =>
      (
        await fetchData(
          backendClient
            .from('pos_branch_settings')
            .select(['kitchen_stations_enabled'])
            .eq('branch_id', branchId)
            .eq('organization_id', organizationId!)
            .maybeSingle(),
        )
      )?.kitchen_stations_enabled ?? false,
    enabled: isKnown,
  })
  const { data = none } = useQuery({
    queryKey: ['kitchen-stations', branchId],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('kitchen_stations')
          .select(['id', 'name', 'color'])
          .eq('branch_id', branchId)
          .eq('is_active', true)
          .order('display_order'),
      ),
    enabled: isKnown && isOn,
  })
  // Stations may still be cached after the setting is switched off, so the setting decides here
  // again.
  return isOn ? data : none
}
