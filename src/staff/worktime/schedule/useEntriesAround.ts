import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { dayAfter } from '@/core/dates'
import { fetchData } from '@/core/queries'

/** What somebody has in the schedule from the day before to the day after, in every branch. */
export const useEntriesAround = (userId: string | null, date: string | null) =>
  useQuery({
    queryKey: ['schedules', 'around', userId, date],
    queryFn: () =>
      fetchData(
        backendClient
          .from('schedules')
          .select(['id', 'schedule_type', 'date', 'start_time', 'end_time', { branches: ['name'] }])
          .eq('user_id', userId!)
          .gte('date', dayAfter(date!, -1))
          .lte('date', dayAfter(date!))
          .order('date')
          .order('start_time'),
      ),
    enabled: Boolean(userId && date),
  })
