/*
 * Reads the five newest unread alerts with the count of the unread ones, and registers the widget
 * that shows them.
 */
import { TriangleAlert } from 'lucide-react'
import { backendClient } from '@/core/client/backendClient'
import { widget } from '../../widget'
import { HaccpAlertsWidget } from './HaccpAlertsWidget'

const readUnread = async (organizationId: string) => {
  // Alerts of the same moment are ordered by id, which keeps the choice of five steady between
  // reads.
  const { data, count, error } = await backendClient
    .from('haccp_alerts')
    .select(['id', 'title', 'message', 'severity', 'created_at', 'branch_id', { branches: ['name'] }])
    .eq('organization_id', organizationId)
    .eq('is_read', false)
    .order('created_at', 'desc')
    .order('id')
    .limit(5)
    .count()
  // Without this a failed read would hand on its data and count as if it had worked.
  if (error) throw error
  return { alerts: data, total: count }
}
export type UnreadAlerts = Awaited<ReturnType<typeof readUnread>>

export default widget({
  id: 'haccpAlerts',
  place: 8,
  Icon: TriangleAlert,
  area: 'asks',
  read: readUnread,
  isEmpty: ({ total }) => total === 0,
  View: HaccpAlertsWidget,
})
