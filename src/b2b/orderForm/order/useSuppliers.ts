/*
 * Lists whom a company can order from, newest partnership first, by taking the other side of each
 * accepted partnership.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'

/** Whom a company can order from: its partners and, where it trades within itself, its own branches. */
async function readSuppliers(organizationId: string) {
  // The company may stand on either side, depending on who asked for the partnership.
  const partnerships = await fetchRows(
    backendClient
      .from('organization_partnerships')
      .select(['requester_org_id', 'target_org_id', 'requester_name', 'target_name', 'created_at'])
      .eq('status', 'accepted')
      .or((pair) => pair.eq('requester_org_id', organizationId).eq('target_org_id', organizationId))
      .order('created_at', 'desc'),
  )
  return partnerships.map(({ requester_org_id, target_org_id, requester_name, target_name, created_at }) => {
    // For company A, a row from A to B gives B, and so does a row from B to A. A row from A to A
    // gives A itself, marked as internal.
    const isRequester = requester_org_id === organizationId
    return {
      id: isRequester ? target_org_id : requester_org_id,
      name: (isRequester ? target_name : requester_name) ?? '',
      isInternal: requester_org_id === target_org_id,
      since: created_at,
    }
  })
}
export type Supplier = Awaited<ReturnType<typeof readSuppliers>>[number]

export const useSuppliers = (organizationId: string) =>
  useQuery({
    queryKey: ['organization-partnerships', organizationId, 'suppliers'],
    // The company is part of the key, so each has its own cached list.
    queryFn: () => readSuppliers(organizationId),
  })
