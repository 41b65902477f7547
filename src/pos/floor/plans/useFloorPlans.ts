/*
 * Reads the rooms of one branch and offers three writes for them. The query and the writes are
 * tied to the current organization: an insert stamps its id on the row, while update and delete
 * match on it beside the room's own id. The writes share one list of query keys, and the callers
 * get their promise-returning form, so they can wait for the outcome.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { startingFromThisRelease, useOrganization } from '@/core/organisation'
import { fetchData, fetchRows } from '@/core/queries'
import { useFloorChange } from '../tables/useFloorChange'

export type FloorPlan = Row<'pos_floor_plans'>
export type FloorPlanEntry = Pick<
  FloorPlan,
  'name' | 'floor_number' | 'width' | 'height' | 'background_image_url' | 'is_active'
>

const KEYS = [['pos-floor-plans']]
const rows = () => backendClient.from('pos_floor_plans')

/** The rooms of a branch in their order, those out of use included, and what a manager does with them. */
export function useFloorPlans(branchId: string | null) {
  const organizationId = useOrganization().currentOrganization?.id
  // `enabled` holds the query back until both ids are known, which is what makes the `!`
  // assertions in it true.
  const plans = useQuery({
    // whoever comes back without a network finds the tables where they were
    ...startingFromThisRelease(['pos-floor-plans', organizationId, branchId], () =>
      fetchRows(
        rows()
          .select()
          .eq('organization_id', organizationId!)
          .eq('branch_id', branchId!)
          .order('display_order')
          .order('floor_number'),
      ),
    ),
    enabled: Boolean(organizationId && branchId),
    staleTime: 5 * 60_000,
  })
  // The ids come after the entry, so nothing in the form can override them. A branch has to be
  // chosen before this is called.
  const creation = useFloorChange(
    KEYS,
    (entry: FloorPlanEntry, organization_id) =>
      fetchData(
        rows()
          .insert({ ...entry, organization_id, branch_id: branchId! })
          .select()
          .single(),
      ),
    { done: 'floor.plans.added' },
  )
  // Takes a partial entry, so columns that are not passed keep their values.
  const update = useFloorChange(
    KEYS,
    ({ id, formData }: { id: string; formData: Partial<FloorPlanEntry> }, organizationId) =>
      fetchData(
        rows()
          .update({ ...formData, updated_at: new Date().toISOString() })
          .eq('id', id)
          .eq('organization_id', organizationId)
          .select()
          .single(),
      ),
    { done: 'floor.plans.updated' },
  )
  // Names the key of the tables too, since removing a room concerns the tables that stood in it.
  const deletion = useFloorChange(
    [...KEYS, ['pos-tables']],
    (id: string, organizationId) => fetchData(rows().delete().eq('id', id).eq('organization_id', organizationId)),
    { done: 'floor.plans.deleted' },
  )
  return {
    plans,
    createFloorPlan: creation.mutateAsync,
    updateFloorPlan: update.mutateAsync,
    deleteFloorPlan: deletion.mutateAsync,
  }
}
