/*
 * Ties the shared asset list to the equipment procedure: it gives the starting filters and turns
 * the chosen ones into the procedure's parameters.
 */
import { useSearchParams } from 'react-router'
import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { type Filters, useAssetList } from '../../lists/useAssetList'

/** In the place of a branch: what belongs to none. */
export const UNASSIGNED = 'unassigned'

export type ListedEquipment = Procedures['get_organization_equipment_paginated']['rows']['row']

export function useEquipmentList() {
  const [address] = useSearchParams()
  return useAssetList<Filters & { status: string | null }, ListedEquipment>({
    module: 'equipment',
    name: 'equipment-paginated',
    // A `search` in the address fills the search field at the start, so a link can open the list
    // already narrowed.
    start: () => ({ branch: null, status: null, search: address.get('search') ?? '' }),
    // 'unassigned' is no id, so it becomes the flag with a null branch. A real id goes through
    // with the flag false; null with the flag false asks for any branch.
    read: ({ branch, status }, asked, onlyOf) =>
      backendClient.call('get_organization_equipment_paginated', {
        ...asked,
        p_assigned_to_user_id: onlyOf,
        p_status: status,
        p_show_unassigned_branch: branch === UNASSIGNED,
        p_branch_id: branch === UNASSIGNED ? null : branch,
      }),
  })
}
