/*
 * Turns one reminder into a row with the employee's name, the message and how far off its day is.
 * The row links to the employee only if the user may open the employees' page.
 */
import { writeDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Row } from '@/core/ui'
import { useMayOpen } from '../../useMayOpen'
import type { EmployeeReminder } from './reminders'

export function ReminderRow({ reminder }: { reminder: EmployeeReminder }) {
  const { t, count, locale } = useLanguage()
  const mayOpen = useMayOpen()('/dashboard/employees')
  const { user_id, full_name, message, day, days_left } = reminder
  // A days_left of -3 is told as 3 days overdue, 0 as today and 4 as in 4 days. Null means no day
  // to count to, so nothing is told.
  const due =
    days_left === null
      ? undefined
      : days_left < 0
        ? count(-days_left, 'dashboard.overdueByDays')
        : days_left === 0
          ? t('dashboard.today')
          : count(days_left, 'dashboard.inDays')
  return (
    <Row
      to={mayOpen ? `/dashboard/employees/${user_id}` : undefined}
      title={full_name || t('dashboard.unknownEmployee')}
      note={t('dashboard.reminders', message, message, { date: day ? writeDay(day, locale) : '' })}
      value={due}
      heavy
      tone={days_left !== null && days_left <= 0 ? 'wrong' : undefined}
    />
  )
}
