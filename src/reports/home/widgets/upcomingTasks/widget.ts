/*
 * Registers the widget for the user's tasks and reads them with a call of its own. It sets no
 * isEmpty; the view has a text for an empty list.
 */
import { ClipboardCheck } from 'lucide-react'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import { widget } from '../../widget'
import { MyTasksWidget } from './MyTasksWidget'

export default widget({
  id: 'upcomingTasks',
  place: 11,
  Icon: ClipboardCheck,
  area: 'waits',
  isPermitted: ({ showUpcomingTasks }) => showUpcomingTasks,
  read: (p_organization_id) => fetchRows(backendClient.call('get_upcoming_tasks', { p_organization_id })),
  View: MyTasksWidget,
})
