/*
 * Compares the hours being typed with the entries that useEntriesAround finds for the person and
 * day, and names those that overlap. It only informs: nothing goes back to the form.
 */
import { useLanguage } from '@/core/texts'
import { Alert } from '@/core/ui'
import { fallTogether, isWholeDay, shortTime } from '../../hoursOf'
import { useEntriesAround } from '../useEntriesAround'
import { typeLabel } from '../useWording'
import type { Typed } from './entryForm'

/** Says when the chosen person is already planned at these hours. It may be meant, so nothing is refused. */
export function AlreadyThen({ entry, own }: { entry: Typed; own: readonly string[] }) {
  const { t } = useLanguage()
  const { user_id, date, start_time, end_time } = entry
  const { data = [] } = useEntriesAround(user_id, date)
  // Stands below the hooks, which React needs in the same order at each render.
  if (!date || !start_time || !end_time) return null
  const shift = { date, start_time, end_time, schedule_type: 'work' }
  // The rows being edited are left out, or a saved shift would be reported as overlapping itself.
  const entries = data
    .filter((other) => !own.includes(other.id) && fallTogether(shift, other))
    .map((other) => {
      // An absence is named by its type, a shift by its hours and, where known, its branch.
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
