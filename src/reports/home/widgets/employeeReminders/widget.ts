/*
 * Registers the employee reminders widget, for users who have it switched on with the scope 'all'.
 */
import { IdCard } from 'lucide-react'
import { widget } from '../../widget'
import { EmployeeRemindersWidget } from './EmployeeRemindersWidget'
import { loadEmployeeReminders } from './reminders'

export default widget({
  id: 'employeeReminders',
  place: 9,
  Icon: IdCard,
  area: 'waits',
  isPermitted: ({ showEmployeeReminders, employeeRemindersScope }) =>
    showEmployeeReminders && employeeRemindersScope === 'all',
  // Wrapped so that only the organisation reaches the loader, whose next parameters are a limit
  // and an offset.
  read: (organizationId) => loadEmployeeReminders(organizationId),
  isEmpty: (reminders) => reminders.length === 0,
  View: EmployeeRemindersWidget,
})
