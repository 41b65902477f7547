/*
 * Reads reviews for the screens: a filtered page of them, the employees they can be filtered by,
 * and one review in full. The list and the employees share a check of the organisation and of the
 * branches a person may see, and neither is fetched before that is known. The single review is
 * read by its id alone. Its cache key begins with the same word as the list's, so one renewal of
 * that prefix can reach both.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { useOrganization } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { fetchData, fetchRows } from '@/core/queries'
import type { Days } from '@/core/ui'

/**
 * Used both for the limit and offset of the query and for the range and pager in ReviewList, which
 * must agree.
 */
export const REVIEWS_PAGE_SIZE = 20

/**
 * Null means "not narrowed" in each field but search, where the empty string does.
 */
export interface GoogleReviewFilters {
  search: string
  rating: number | null
  /**
   * Three cases: true for replied, false for unreplied, null for both.
   */
  hasReply: boolean | null
  employee: string | null
  days: Days | null
}

export const noFilters: GoogleReviewFilters = { search: '', rating: null, hasReply: null, employee: null, days: null }

export type ListedReview = Procedures['get_google_reviews_paginated']['rows']['row']

/** Who sees only his branches and has none that is connected reads nothing. */
function useReach(credentialsId: string) {
  // isKnown holds the queries back until there is an organisation and the permissions have loaded.
  // isNowhere is true when no connection is chosen and the person's scope is not 'all': an empty
  // id would otherwise ask for the reviews of all connections.
  const organizationId = useOrganization().currentOrganization?.id
  const { getGoogleReviewsBranchScope, loading } = usePermissions()
  return {
    organizationId,
    isKnown: Boolean(organizationId) && !loading,
    isNowhere: !credentialsId && getGoogleReviewsBranchScope() !== 'all',
  }
}

/** A page of the reviews of one connection, or of all; the newest first. */
export function useGoogleReviewList(credentialsId: string, filters: GoogleReviewFilters, page: number) {
  const { organizationId, isKnown, isNowhere } = useReach(credentialsId)
  const { search, rating, hasReply, employee, days } = filters
  return useQuery({
    queryKey: ['google-reviews', organizationId, credentialsId, isNowhere, filters, page],
    // With isNowhere the answer is an empty page without a call, so the list shows its empty
    // state. Otherwise the page becomes an offset, page 3 giving 40, and an empty connection id or
    // search is sent as null. The organisation id is sure to be there because enabled waits for
    // isKnown.
    queryFn: async (): Promise<ListedReview[]> =>
      isNowhere
        ? []
        : fetchRows(
            backendClient.call('get_google_reviews_paginated', {
              p_organization_id: organizationId!,
              p_limit: REVIEWS_PAGE_SIZE,
              p_offset: (page - 1) * REVIEWS_PAGE_SIZE,
              p_credentials_id: credentialsId || null,
              p_star_rating: rating,
              p_has_reply: hasReply,
              p_search_query: search || null,
              p_employee_id: employee,
              p_first_day: days?.from ?? null,
              p_last_day: days?.to ?? null,
            }),
          ),
    enabled: isKnown,
    placeholderData: keepPreviousData,
  })
}

/** Whom the reviews can be narrowed to. */
export function useReviewEmployees(credentialsId: string, isWanted: boolean) {
  const { organizationId, isKnown, isNowhere } = useReach(credentialsId)
  return useQuery({
    queryKey: ['google-review-employees', organizationId, credentialsId],
    // Runs only when wanted and when there is a reach, so unlike the list it needs no empty answer
    // of its own. The result counts as fresh for five minutes, and opening the panel again within
    // that time does not refetch it.
    queryFn: async () => {
      const people = await fetchRows(
        backendClient.call('get_google_review_employees', {
          p_organization_id: organizationId!,
          p_credentials_id: credentialsId || null,
        }),
      )
      // Sorted by Polish rules, which put "Łukasz" after "Lena" and before "Marek"; plain code
      // order would put it after "Zofia".
      return people.toSorted((one, other) => one.name.localeCompare(other.name, 'pl'))
    },
    enabled: isWanted && isKnown && !isNowhere,
    staleTime: 5 * 60_000,
  }).data
}

/**
 * The GoogleReview type is derived from this selection, so a column added or removed here changes
 * the type wherever it is used. maybeSingle gives null, not an error, when no row has the id.
 */
const readReview = (id: string) =>
  fetchData(
    backendClient
      .from('google_reviews')
      .select([
        'id',
        'credentials_id',
        'reviewer_name',
        'reviewer_photo_url',
        'star_rating',
        'review_created_at',
        'review_text',
        'review_photos',
        'review_language',
        'translated_text',
        'translated_to',
        'has_reply',
        'reply_text',
        'reply_sent_at',
        'reply_refused',
        'shift_employees',
        {
          google_reviews_credentials: [
            'google_place_id',
            'google_place_name',
            'google_location_id',
            { branches: ['name'] },
          ],
        },
      ])
      .eq('id', id)
      .maybeSingle(),
  )

/** A review with all that is known of it. */
export type GoogleReview = NonNullable<Awaited<ReturnType<typeof readReview>>>

/** Null once it has been deleted. */
export const useGoogleReview = (id: string | null) =>
  useQuery({
    queryKey: ['google-reviews', 'one', id],
    // The id is present whenever this runs, since the query is disabled for null.
    queryFn: () => readReview(id!),
    enabled: Boolean(id),
  })
