/*
 * Reads and changes keyword trackers and their rank results through React Query. The query keys
 * begin with one of two prefixes, one for trackers and one for results, and each change passes the
 * prefixes it affects as renews. Adding and switching affect the tracker list, a rank check
 * affects the results, and a delete affects both. A new query belongs under the matching prefix.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import type { Insert, Row } from '@/core/client/tables'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { useChange } from '@/core/queries/useChange'
import { useChangeOnce } from '@/core/queries/useChangeOnce'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { invokeReviewsFunction } from '../connection/invokeReviewsFunction'

export type Tracker = Row<'keyword_rank_trackers'>
export type RankResult = Procedures['get_keyword_ranks']['rows']['row']

const trackers = ['keyword-trackers']
const results = ['tracker-results']
/**
 * One minute in milliseconds: a history opened again within it comes from the cache without a new
 * read.
 */
const fresh = 60_000
/** What a row shows without its history. */
const newest = 3

/** The trackers of these connections, the oldest first. */
export const useKeywordTrackers = (credentialsIds: readonly string[]) =>
  useQuery({
    queryKey: [...trackers, credentialsIds],
    // An empty id list keeps this query off. Another choice of place changes the key, and the
    // former rows stay until the new ones arrive.
    queryFn: () =>
      fetchRows(
        backendClient.from('keyword_rank_trackers').select().in('credentials_id', credentialsIds).order('created_at'),
      ),
    enabled: credentialsIds.length > 0,
    placeholderData: keepPreviousData,
  })

/** The newest results of each, in one read. */
export const useNewestRanks = (trackerIds: readonly string[]) =>
  useQuery({
    queryKey: [...results, 'newest', trackerIds],
    // Asks for 3 results because the trend icon and the sparkline both need at least two.
    queryFn: () => fetchRows(backendClient.call('get_keyword_ranks', { p_tracker_ids: trackerIds, p_count: newest })),
    enabled: trackerIds.length > 0,
    staleTime: fresh,
    placeholderData: keepPreviousData,
  })

/**
 * The limit is part of the key, so 30 and 60 rows are separate cache entries.
 */
export const useTrackerResults = (trackerId: string, limit: number) =>
  useQuery({
    queryKey: [...results, trackerId, limit],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('keyword_rank_results')
          .select()
          .eq('tracker_id', trackerId)
          .order('checked_at', 'desc')
          .limit(limit),
      ),
    staleTime: fresh,
    placeholderData: keepPreviousData,
  })

/**
 * Phrase and location are trimmed and lower-cased before the insert, so " Sushi" and "sushi" are
 * stored as the same text.
 */
export function useAddKeywordTracker() {
  const { t } = useLanguage()
  return useChangeOnce(
    ({ keyword, location_name, ...tracker }: Insert<'keyword_rank_trackers'>) =>
      fetchData(
        backendClient.from('keyword_rank_trackers').insert({
          ...tracker,
          keyword: keyword.trim().toLocaleLowerCase(),
          location_name: location_name.trim().toLocaleLowerCase(),
        }),
      ),
    {
      renews: [trackers],
      done: t('keywordRanks.added'),
      // 23505 is PostgreSQL's code for a unique violation, so a repeated tracker gets its own
      // message.
      failed: (error) => (error.code === '23505' ? t('keywordRanks.exists') : failureText(error)),
    },
  )
}

/**
 * Success brings no message; a failure does.
 */
export const useToggleKeywordTracker = () =>
  useChange(
    ({ id, is_active }: Pick<Tracker, 'id' | 'is_active'>) =>
      fetchData(backendClient.from('keyword_rank_trackers').update({ is_active }).eq('id', id)),
    { renews: [trackers], done: () => {}, failed: failureText },
  )

export function useDeleteKeywordTracker() {
  const { t } = useLanguage()
  return useChange((id: string) => fetchData(backendClient.from('keyword_rank_trackers').delete().eq('id', id)), {
    renews: [trackers, results],
    done: t('keywordRanks.deleted'),
    failed: failureText,
  })
}

export function useCheckRankNow() {
  const { t } = useLanguage()
  return useChange(
    (id: string) => invokeReviewsFunction('google-rank-tracker', { action: 'check_rank', tracker_id: id }),
    {
      renews: [results],
      // A check that does not find the place is still a success and gives an info notice. The
      // position is read only when found is true, which the ! relies on.
      done: ({ found, position }) => {
        if (found) notify.success(t('keywordRanks.position', { position: position! }))
        else notify.info(t('keywordRanks.notFoundNow'))
      },
      failed: failureText,
    },
  )
}
