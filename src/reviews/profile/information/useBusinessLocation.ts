/*
 * Reads and updates the listing and searches categories, through one server function told apart by
 * `action`. Both ways of reading the listing share locationQuery and so one cache entry: what
 * useNewestLocation fetches also reaches the components that use useBusinessLocation.
 */
import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query'
import { invokeReviewsFunction } from '../../connection/invokeReviewsFunction'
import type { BusinessLocation, LocationFields } from '../listing'
import { freshFor, useListingChange } from '../useListing'

const locationQuery = (credentialsId: string) => ({
  queryKey: ['gbp-location', credentialsId],
  queryFn: async () => {
    const body = { action: 'get_location', credentials_id: credentialsId } as const
    return (await invokeReviewsFunction('google-business-profile', body)).location
  },
  ...freshFor(5),
})

export const useBusinessLocation = (credentialsId: string) => useQuery(locationQuery(credentialsId))

/** Reads the listing anew, unless that was done a moment ago. */
export function useNewestLocation(credentialsId: string): () => Promise<BusinessLocation> {
  const queryClient = useQueryClient()
  // staleTime stands after the spread so that it wins over one from freshFor: an answer up to two
  // seconds old is reused, an older one is fetched again, and a failed call rejects.
  return () => queryClient.fetchQuery({ ...locationQuery(credentialsId), staleTime: 2000 })
}

export const useUpdateBusinessLocation = (credentialsId: string) =>
  useListingChange(credentialsId, 'gbp-location', 'googleProfile.information.saved', (fields: LocationFields) =>
    invokeReviewsFunction('google-business-profile', {
      action: 'update_location',
      credentials_id: credentialsId,
      fields,
    }),
  )

/**
 * 'p' asks nothing, 'pi' does.
 */
const shortestQuery = 2

/**
 * The text is part of the key, so each query has its own cache entry; the former matches stay
 * visible while the next ones load.
 */
export const useCategorySearch = (credentialsId: string, query: string) =>
  useQuery({
    queryKey: ['gbp-categories', credentialsId, query, 'PL'],
    queryFn: async () => {
      const search = { query, regionCode: 'PL', languageCode: 'pl' }
      const body = { action: 'search_categories', credentials_id: credentialsId, ...search } as const
      return (await invokeReviewsFunction('google-business-profile', body)).categories
    },
    enabled: query.length >= shortestQuery,
    placeholderData: keepPreviousData,
    ...freshFor(10),
  })
