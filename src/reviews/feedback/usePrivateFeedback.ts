/*
 * Reads and changes the feedback that guests left for the organisation. The queries wait until an
 * organisation is known, and their keys contain its id, so the answers of two organisations are
 * cached apart. The changes write to the same table and then name the shared start of those keys
 * as what to renew.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { useChange } from '@/core/queries/useChange'
import { useLanguage } from '@/core/texts'

/**
 * The start of both query keys. Because keys match by prefix, this one covers the lists of every
 * limit as well as the unread count, so a new query on this table should begin with it too.
 */
const RESPONSES = ['review_collection_responses']

/**
 * Sorting comes before the limit, so a limit of 50 means the 50 newest rows. The Feedback type is
 * derived from this selection: a column dropped here disappears from the type as well.
 */
const readFeedback = (organizationId: string, limit: number) =>
  fetchRows(
    backendClient
      .from('review_collection_responses')
      .select([
        'id',
        'rating',
        'feedback_text',
        'customer_name',
        'customer_email',
        'is_read',
        'created_at',
        { review_collection_forms: [{ branches: ['name'] }] },
      ])
      .eq('organization_id', organizationId)
      .order('created_at', 'desc')
      .limit(limit),
  )

/** What a guest told the house alone. */
export type Feedback = Awaited<ReturnType<typeof readFeedback>>[number]

export function usePrivateFeedback(limit: number) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: [...RESPONSES, organizationId, limit],
    // The id can be asserted because enabled keeps the query from running without one.
    queryFn: () => readFeedback(organizationId!, limit),
    enabled: Boolean(organizationId),
    placeholderData: keepPreviousData,
  })
}

/** How much of it nobody has read yet. */
export function useNewFeedback(): number | undefined {
  const organizationId = useOrganization().currentOrganization?.id
  // The result is undefined until the count has arrived, which callers must tell apart from 0. The
  // word 'new' stands where the lists have a numeric limit, so the keys cannot collide.
  return useQuery({
    queryKey: [...RESPONSES, organizationId, 'new'],
    queryFn: () =>
      fetchData(
        backendClient
          .from('review_collection_responses')
          .count()
          .eq('organization_id', organizationId!)
          .eq('is_read', false),
      ),
    enabled: Boolean(organizationId),
  }).data
}

export function useFeedbackChanges() {
  const { t } = useLanguage()
  const read = useChange(
    (id: string) => fetchData(backendClient.from('review_collection_responses').update({ is_read: true }).eq('id', id)),
    {
      renews: [RESPONSES],
      done: () => {},
      failed: (error) => failureText(error) || t('googleReviews.private.notSaved'),
    },
  )
  // Deletes the row at once. The question to the user is asked in FeedbackCard, so another caller
  // would have to ask it itself.
  const remove = useChange(
    (id: string) => fetchData(backendClient.from('review_collection_responses').delete().eq('id', id)),
    {
      renews: [RESPONSES],
      done: t('googleReviews.private.removed'),
      failed: (error) => failureText(error) || t('googleReviews.private.notRemoved'),
    },
  )
  return { read, remove }
}
