/*
 * Sets up the home widget for upselling: read fetches the rows for one organisation, five minutes
 * are set as the interval, and a list without rows counts as empty.
 */
import { TrendingUp } from 'lucide-react'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import { widget } from '../../widget'
import { UpsellStatsWidget } from './UpsellStatsWidget'

export default widget({
  id: 'upsellStats',
  place: 1,
  Icon: TrendingUp,
  area: 'now',
  read: (p_organization_id) => fetchRows(backendClient.call('get_upselling_by_configuration', { p_organization_id })),
  // what somebody sells today counts at once
  everyMs: 5 * 60_000,
  isEmpty: (configurations) => configurations.length === 0,
  View: UpsellStatsWidget,
})
