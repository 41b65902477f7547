/*
 * Counts the current organisation's pending rows in the reply queue whose scheduled_at is null,
 * which is the state that holdReply leaves a row in.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'

/** How many prepared replies wait for somebody to approve them. */
export function useWaitingReplies(): number | undefined {
  const organizationId = useOrganization().currentOrganization?.id
  // Without an organisation the query stays off and the hook gives undefined, not 0.
  return useQuery({
    queryKey: ['auto_reply_queue', organizationId, 'waiting'],
    queryFn: async () => {
      const { count, error } = await backendClient
        .from('google_review_auto_reply_queue')
        .select(['id'])
        .eq('organization_id', organizationId!)
        .eq('status', 'pending')
        .is('scheduled_at', null)
        .limit(1)
        .count()
      if (error) throw error
      return count
    },
    enabled: Boolean(organizationId),
  }).data
}
