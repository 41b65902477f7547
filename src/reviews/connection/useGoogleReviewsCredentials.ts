import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization, useUserBranches } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

const readConnections = (organizationId: string) =>
  fetchRows(
    backendClient
      .from('google_reviews_credentials')
      .select([
        'id',
        'organization_id',
        'branch_id',
        'is_active',
        'created_at',
        'connection_status',
        'google_location_id',
        'google_place_id',
        'google_place_name',
        'google_cid',
        'google_place_reviews_count',
        'google_new_review_uri',
        'menu_url',
        'last_sync_at',
        'last_sync_error',
        { branches: ['name', 'logo_url'] },
      ])
      .eq('organization_id', organizationId)
      .eq('is_active', true)
      .order('created_at', 'desc'),
  )

/** A branch's connection to its place at Google. */
export type GoogleConnection = Awaited<ReturnType<typeof readConnections>>[number]

/** The connections of the branches in which the user works with reviews, the newest first. */
export function useGoogleReviewsCredentials() {
  const organizationId = useOrganization().currentOrganization?.id
  const { hasAccessToBranch, loading } = useUserBranches({ moduleName: 'google_reviews' })
  return useQuery({
    queryKey: ['google-reviews-credentials', organizationId],
    queryFn: () => readConnections(organizationId!),
    enabled: Boolean(organizationId) && !loading,
    select: (connections) => connections.filter(({ branch_id }) => hasAccessToBranch(branch_id)),
  })
}

/** What people call the place: by its branch, else as Google does. */
export const placeName = ({
  id,
  branches,
  google_place_name,
}: Pick<GoogleConnection, 'id' | 'branches' | 'google_place_name'>) =>
  branches?.name ?? google_place_name ?? id.slice(0, 8)
