/*
 * Loads the change log of one report together with the name and email of whoever made each change;
 * the result is stale at once, so showing the list again fetches it anew.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'

declare module '@/core/client/schema' {
  // Maps each changed key to its value before and after.
  interface Shapes {
    'daily_report_logs.changes': Record<string, { old: string | number | null; new: string | number | null }>
  }
}

/** Who has corrected a filed report, newest first. */
export const useCorrections = (reportId: string) =>
  useQuery({
    queryKey: ['daily-report-logs', reportId],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('daily_report_logs')
          .select(['id', 'created_at', 'changes', { changed_by: ['full_name', 'email'] }])
          .eq('daily_report_id', reportId)
          .order('created_at', 'desc'),
      ),
    staleTime: 0,
  })
