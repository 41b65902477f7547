import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchData, fetchRows } from '@/core/queries'
import { invokeReviewsFunction } from '../connection/invokeReviewsFunction'

export type QueueFilter = 'pending' | 'sent' | 'rejected' | 'failed' | 'all'

const readAgainMs = 30_000

const readQueue = (organizationId: string, filter: QueueFilter, limit: number) => {
  const entries = backendClient
    .from('google_review_auto_reply_queue')
    .select([
      'id',
      'reply_text',
      'status',
      'scheduled_at',
      'error_text',
      { google_reviews: ['reviewer_name', 'star_rating', 'review_text', 'review_created_at'] },
    ])
    .eq('organization_id', organizationId)
    .limit(limit)
  // what comes next stands first; of what is settled, the latest
  return fetchRows(
    filter === 'pending'
      ? entries.eq('status', filter).order('scheduled_at').order('created_at')
      : (filter === 'all' ? entries : entries.eq('status', filter)).order('created_at', 'desc'),
  )
}

/** A prepared reply with the review that it answers. */
export type QueuedReply = Awaited<ReturnType<typeof readQueue>>[number]

export function useReplyQueue(filter: QueueFilter, limit: number) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['auto_reply_queue', organizationId, filter, limit],
    queryFn: () => readQueue(organizationId!, filter, limit),
    enabled: Boolean(organizationId),
    refetchInterval: readAgainMs,
    placeholderData: keepPreviousData,
  })
}

/** The reply that waits for a review, if any. */
export const usePreparedReply = (reviewId: string) =>
  useQuery({
    queryKey: ['auto_reply_queue', 'of', reviewId],
    queryFn: () =>
      fetchData(
        backendClient
          .from('google_review_auto_reply_queue')
          .select(['id', 'reply_text', 'status', 'scheduled_at'])
          .eq('review_id', reviewId)
          .in('status', ['pending', 'approved'])
          .maybeSingle(),
      ),
    staleTime: 60_000,
  }).data

/** Keeps a prepared reply from going out by itself: somebody is correcting it, and approves it then. */
export const holdReply = (id: string) =>
  fetchData(backendClient.from('google_review_auto_reply_queue').update({ scheduled_at: null }).eq('id', id))

/** Sends a prepared reply as it was corrected, or drops it. */
export async function settleReply(
  { id, reply_text }: Pick<QueuedReply, 'id' | 'reply_text'>,
  action: 'approve' | 'reject' | 'cancel',
  text = reply_text,
): Promise<void> {
  if (text && text !== reply_text)
    await fetchData(backendClient.from('google_review_auto_reply_queue').update({ reply_text: text }).eq('id', id))
  await invokeReviewsFunction('google-reviews-auto-reply', { action, queue_item_id: id })
}
