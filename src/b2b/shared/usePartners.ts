import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

/** A partnership as one of the two companies sees it. */
export interface Partner {
  partnershipId: string
  organizationId: string
  name: string
  isAccepted: boolean
  /** They have asked, and wait for an answer. */
  invitesUs: boolean
  /** The company itself: its branches order from each other. */
  isInternal: boolean
  /** Our branch that the goods for them leave from. */
  sourceBranchId: string | null
  since: string
}

function partnerOf(row: Row<'organization_partnerships'>, organizationId: string): Partner {
  const isOurs = row.requester_org_id === organizationId
  return {
    partnershipId: row.id,
    organizationId: isOurs ? row.target_org_id : row.requester_org_id,
    name: (isOurs ? row.target_name : row.requester_name) ?? '—',
    isAccepted: row.status === 'accepted',
    invitesUs: row.status === 'pending' && !isOurs,
    isInternal: row.requester_org_id === row.target_org_id,
    sourceBranchId: isOurs ? row.default_source_branch_id : row.target_source_branch_id,
    since: row.created_at,
  }
}

/** All companies that trade with this one, have been asked to, or ask; the newest first. */
export function usePartners({ enabled = true } = {}) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['organization-partnerships', organizationId],
    queryFn: async () => {
      const rows = await fetchRows(
        backendClient
          .from('organization_partnerships')
          .select()
          .or((row) => row.eq('requester_org_id', organizationId!).eq('target_org_id', organizationId!))
          .order('created_at', 'desc')
          .order('id'),
      )
      return rows.map((row) => partnerOf(row, organizationId!))
    },
    enabled: Boolean(organizationId) && enabled,
  })
}
