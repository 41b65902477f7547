/*
 * Inserts an active, delivery-only category for one organisation, branch and connection.
 */
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'

interface Place {
  organizationId: string
  branchId: string
  connectionId: string
}

/** A category that only the platforms know, behind all others; gives its id. */
export async function createCategory({ organizationId, branchId, connectionId }: Place, name: string): Promise<string> {
  // The insert also asks for the new row's id, so the caller can use the category at once without
  // a second read.
  const made = await fetchData(
    backendClient
      .from('hubrise_catalog_categories')
      .insert({
        organization_id: organizationId,
        branch_id: branchId,
        hubrise_connection_id: connectionId,
        name,
        is_delivery_only: true,
        is_active: true,
        sort_order: 999,
      })
      .select(['id'])
      .single(),
  )
  return made.id
}
