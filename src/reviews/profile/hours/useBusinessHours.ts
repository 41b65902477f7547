/*
 * Reads a listing's hours through the query cache and saves edits to them. Both share one query
 * definition, so the fresh read before a save also refreshes what the cache holds.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { invokeReviewsFunction } from '../../connection/invokeReviewsFunction'
import { freshFor, useListingChange } from '../useListing'
import { changedHours, type HourEdits } from './edits'

const hoursQuery = (credentialsId: string) => ({
  queryKey: ['gbp-hours', credentialsId],
  queryFn: async () => {
    const body = { action: 'get_hours', credentials_id: credentialsId } as const
    return (await invokeReviewsFunction('google-business-profile', body)).hours
  },
  ...freshFor(5),
})

export const useBusinessHours = (credentialsId: string) => useQuery(hoursQuery(credentialsId))

/** Saves the edits on top of the hours as they stand at Google now. */
export function useUpdateBusinessHours(credentialsId: string) {
  const queryClient = useQueryClient()
  return useListingChange(credentialsId, 'gbp-hours', 'googleProfile.openingHours.saved', async (edits: HourEdits) => {
    // Standing after the spread, staleTime 0 overrides the usual freshness and forces a request.
    // Edits laid over cached hours could undo a change made at Google meanwhile.
    const now = await queryClient.fetchQuery({ ...hoursQuery(credentialsId), staleTime: 0 })
    const changed = changedHours(now, edits)
    if (Object.keys(changed).length === 0) return
    await invokeReviewsFunction('google-business-profile', {
      action: 'update_hours',
      credentials_id: credentialsId,
      ...changed,
    })
  })
}
