/*
 * Shows the first few employee reminders and, when there are more of them than rows, a button that
 * opens the full list in a drawer. Whether the drawer is open is kept here.
 */
import { useState } from 'react'
import { afterPage } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import { Button, Rows } from '@/core/ui'
import { WidgetSection } from '../../grid/WidgetSection'
import { ReminderRow } from './ReminderRow'
import type { EmployeeReminder } from './reminders'

/**
 * The dynamic import keeps the drawer's code apart from the widget's; a static import of it here
 * would undo that.
 */
const AllReminders = afterPage(
  async () => (await import('./AllReminders')).AllReminders,
  ({ open }) => open,
)

export function EmployeeRemindersWidget({ data: reminders }: { data: EmployeeReminder[] }) {
  const { t } = useLanguage()
  const [isOpen, setOpen] = useState(false)
  // Counts on at least one row, as the widget's isEmpty covers the empty list. Five rows with a
  // total of 12 bring up the button, and it says 12.
  const total = reminders[0]!.total
  return (
    <WidgetSection title={t('dashboard.employeeReminders')}>
      <Rows>
        {reminders.map((reminder) => (
          <ReminderRow key={reminder.user_id + reminder.message} reminder={reminder} />
        ))}
      </Rows>
      {total > reminders.length && (
        <>
          <Button
            variant="plain"
            className="-ml-4"
            onClick={() => setOpen(true)}
          >{`${t('dashboard.seeAll')} (${total})`}</Button>
          <AllReminders open={isOpen} onOpenChange={setOpen} />
        </>
      )}
    </WidgetSection>
  )
}
