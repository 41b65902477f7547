import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { useOrganization } from '@/core/organisation'
import { fetchAllPages } from '@/core/queries'

export const documentsKey = 'haccp-documents'

export type HaccpDocument = Row<'haccp_documents'>

/** The company's documents, whichever branch is chosen. */
export function useDocuments(branchId: string) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: [documentsKey, branchId, organizationId],
    queryFn: () =>
      fetchAllPages((from, to) =>
        backendClient
          .from('haccp_documents')
          .select()
          .eq('organization_id', organizationId!)
          .eq('is_active', true)
          .order('created_at', 'desc')
          .order('id')
          .range(from, to),
      ),
    enabled: Boolean(branchId && organizationId),
    staleTime: 300_000,
  })
}
