/*
 * Joins the shared asset list to the backend procedure that returns vehicles page by page. Only
 * the extra status filter and the names of the arguments belong to vehicles.
 */
import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { type Filters, useAssetList } from '../../lists/useAssetList'

export type ListedVehicle = Procedures['get_organization_vehicles_paginated']['rows']['row']

/** Those in use, unless others are asked for. */
export const useVehicleList = () =>
  useAssetList<Filters & { status: string }, ListedVehicle>({
    module: 'vehicles',
    name: 'vehicles',
    // 'active' has to be one of the values that the status Select in Vehicles offers.
    start: () => ({ branch: null, status: 'active', search: '' }),
    read: ({ branch, status }, asked, onlyOf) =>
      backendClient.call('get_organization_vehicles_paginated', {
        ...asked,
        p_assigned_to_user_id: onlyOf,
        p_status: status,
        p_branch_id: branch,
      }),
  })
