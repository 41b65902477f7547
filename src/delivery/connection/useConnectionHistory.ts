/*
 * Reads what is recorded around one delivery connection: whether its menu has been imported and
 * synced, and the log of its status changes. Both hooks key their query by the connection's id and
 * stay idle while it is undefined, which is what makes the `connectionId!` inside the query
 * functions hold.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'

/** How far a branch has come with its menu at the platforms. */
export function useHubriseOnboarding(connectionId: string | undefined) {
  const { data } = useQuery({
    queryKey: ['hubrise-onboarding', connectionId],
    queryFn: async () => {
      // The two reads run at once and fail together, so the flags are never built from half an
      // answer.
      const [items, syncs] = await Promise.all([
        fetchData(backendClient.from('hubrise_catalog_items').count().eq('hubrise_connection_id', connectionId!)),
        fetchRows(
          backendClient
            .from('hubrise_menu_sync_log')
            .select(['id'])
            .eq('hubrise_connection_id', connectionId!)
            .eq('status', 'success')
            .order('created_at', 'desc')
            .limit(1),
        ),
      ])
      return { menuImported: items > 0, menuSynced: syncs.length > 0 }
    },
    enabled: Boolean(connectionId),
  })
  // While nothing has been read, both steps count as not done; a caller cannot tell that from a
  // real no.
  return data ?? { menuImported: false, menuSynced: false }
}

/** Who stopped or slowed the orders and when, the newest first. */
export function useHubriseStatusLog(connectionId: string | undefined, limit: number) {
  // The limit is part of the key, so asking for more rows is a new query; keepPreviousData leaves
  // the shorter list on show until the longer one is in.
  return useQuery({
    queryKey: ['hubrise-status-log', connectionId, limit],
    queryFn: async () => {
      // The id settles the order of rows with the same created_at, so the limit cuts at the same
      // place each time.
      const { data, count, error } = await backendClient
        .from('hubrise_status_log')
        .select([
          'id',
          'action',
          'performed_by_name',
          'reason',
          'extra_minutes',
          'duration_minutes',
          'resume_at',
          'created_at',
        ])
        .eq('hubrise_connection_id', connectionId!)
        .order('created_at', 'desc')
        .order('id', 'desc')
        .limit(limit)
        .count()
      if (error) throw error
      return { entries: data, total: count }
    },
    enabled: Boolean(connectionId),
    placeholderData: keepPreviousData,
  })
}
export type StatusEntry = NonNullable<ReturnType<typeof useHubriseStatusLog>['data']>['entries'][number]
