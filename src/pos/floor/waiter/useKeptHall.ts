import { useFloorPlans } from '../plans/useFloorPlans'
import { useServedTables } from '../tables/useTables'

/** Keeps the rooms and who sits where on this device, as others change them. */
export function useKeptHall(branchId: string | null): void {
  useFloorPlans(branchId)
  useServedTables(branchId, true)
}
