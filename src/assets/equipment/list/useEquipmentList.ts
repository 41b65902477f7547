import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { useSearchParams } from 'react-router'
import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { useOrganization, useUserBranches } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { fetchRows } from '@/core/queries'
import { useSignedIn } from '@/core/signedIn'

export const PAGE_SIZE = 20
/** In the place of a branch: what belongs to none. */
export const UNASSIGNED = 'unassigned'

export type ListedEquipment = Procedures['get_organization_equipment_paginated']['rows']['row']

/** What the module shows this user, in the words of the list's procedure. */
export function useEquipmentReach() {
  const organizationId = useOrganization().currentOrganization?.id
  const userId = useSignedIn().user?.id
  const place = useUserBranches({ moduleName: 'equipment', includeInactive: false })
  const { isRestrictedToOwnRecords, loading } = usePermissions()
  const ownOnly = isRestrictedToOwnRecords('equipment')
  const own = place.canAccessAllBranches || ownOnly ? null : place.assignedBranches.map(({ id }) => id).toSorted()
  return {
    isKnown: Boolean(organizationId) && !loading && !place.loading,
    /** Works in no branch, so that there is nothing to ask for. */
    isNowhere: own?.length === 0,
    key: [organizationId, userId, own?.join() ?? null, ownOnly],
    branches: place.accessibleBranches,
    asked: {
      p_organization_id: organizationId!,
      p_branch_ids: own,
      p_assigned_to_user_id: ownOnly ? userId! : null,
    },
  }
}

interface Filters {
  branch: string | null
  status: string | null
  search: string
  page: number
}

export function useEquipmentList() {
  const { isKnown, isNowhere, key, branches, asked } = useEquipmentReach()
  const [address] = useSearchParams()
  const [filters, setFilters] = useState<Filters>(() => ({
    branch: null,
    status: null,
    search: address.get('search') ?? '',
    page: 1,
  }))
  const { branch, status, search, page } = filters

  const found = useQuery({
    queryKey: ['equipment-paginated', ...key, page, branch, status, search],
    queryFn: async (): Promise<ListedEquipment[]> =>
      isNowhere
        ? []
        : fetchRows(
            backendClient.call('get_organization_equipment_paginated', {
              ...asked,
              p_limit: PAGE_SIZE,
              p_offset: (page - 1) * PAGE_SIZE,
              p_search_query: search || null,
              p_status: status,
              p_show_unassigned_branch: branch === UNASSIGNED,
              p_branch_id: branch === UNASSIGNED ? null : branch,
            }),
          ),
    enabled: isKnown,
    staleTime: 60_000,
    placeholderData: keepPreviousData,
  })
  const change = (changes: Partial<Filters>) => setFilters((now) => ({ ...now, page: 1, ...changes }))
  // the last row of the last page is gone
  if (page > 1 && found.data?.length === 0 && !found.isPlaceholderData) change({ page: page - 1 })
  return { found, filters, change, branches }
}
