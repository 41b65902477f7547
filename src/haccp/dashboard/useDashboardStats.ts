/*
 * Reads the dashboard's counts in one call and groups the flat row by register, so that components
 * do not depend on the column names. The query repeats itself while the dashboard is open.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

const load = async (branchId: string) => {
  // The function is expected to answer with one row. Without a row the first access below throws,
  // and the query ends in an error instead of showing zeros.
  const [counts] = await fetchRows(backendClient.call('get_haccp_dashboard_stats', { p_branch_id: branchId }))
  return {
    temperature: { todayReadings: counts!.readings_today, activeAlerts: counts!.temperature_alerts },
    deliveries: { today: counts!.deliveries_today, rejected: counts!.deliveries_rejected },
    cleanliness: { today: counts!.cleanliness_today },
    thermal: { today: counts!.thermal_today },
    cooling: { today: counts!.cooling_today },
    waste: { weekTotal: counts!.waste_week_kg },
    alerts: { unread: counts!.alerts_unread, critical: counts!.alerts_critical },
    correctiveActions: { open: counts!.corrective_actions_open },
    nextDDD: counts!.next_ddd,
    expiringDocuments: counts!.expiring_documents,
  }
}

export type HaccpDashboardStats = Awaited<ReturnType<typeof load>>

/** What a branch has entered today, and what waits. */
export function useDashboardStats(branchId: string) {
  const organizationId = useOrganization().currentOrganization?.id
  // The organisation is not sent to the backend; it is in the key so that counts cached under one
  // organisation are not shown under another.
  return useQuery({
    queryKey: ['haccp-dashboard-stats', branchId, organizationId],
    queryFn: () => load(branchId),
    enabled: Boolean(branchId),
    refetchInterval: 60_000,
    staleTime: 30_000,
  })
}
