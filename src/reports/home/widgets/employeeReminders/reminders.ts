/*
 * Asks get_employee_reminders for a slice of the reminders. Without a limit and an offset it is
 * the first five, as the widget needs.
 */
import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { fetchRows } from '@/core/queries'

export type EmployeeReminder = Procedures['get_employee_reminders']['rows']['row']

export const AT_ONCE = 5
export const PAGE = 50

export const loadEmployeeReminders = (p_organization_id: string, p_limit = AT_ONCE, p_offset = 0) =>
  fetchRows(backendClient.call('get_employee_reminders', { p_organization_id, p_limit, p_offset }))
