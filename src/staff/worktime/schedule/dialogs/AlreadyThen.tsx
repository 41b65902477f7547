import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { dayAfter } from '@/core/dates'
import { fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { Alert } from '@/core/ui'
import { fallTogether, isWholeDay, shortTime } from '../../hoursOf'
import { typeLabel } from '../useWording'
import type { Typed } from './entryForm'

/** What somebody has in the schedule from the day before to the day after, in every branch. */
const useEntriesAround = (userId: string | null, date: string | null) =>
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

/** Says when the chosen person is already planned at these hours. It may be meant, so nothing is refused. */
export function AlreadyThen({ entry, own }: { entry: Typed; own: readonly string[] }) {
  const { t } = useLanguage()
  const { user_id, date, start_time, end_time } = entry
  const { data = [] } = useEntriesAround(user_id, date)
  if (!date || !start_time || !end_time) return null
  const shift = { date, start_time, end_time, schedule_type: 'work' }
  const entries = data
    .filter((other) => !own.includes(other.id) && fallTogether(shift, other))
    .map((other) => {
      const what = isWholeDay(other)
        ? t(typeLabel(other))
        : `${shortTime(other.start_time)}–${shortTime(other.end_time)}`
      return other.branches && !isWholeDay(other) ? `${what} (${other.branches.name})` : what
    })
  return (
    entries.length > 0 && (
      <Alert variant="wait">{t('addScheduleDialog.alreadyThen', { entries: entries.join(', ') })}</Alert>
    )
  )
}
