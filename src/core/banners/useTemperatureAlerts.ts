/*
 * Reads the unanswered temperature alerts for the signed-in user in the current organisation, and
 * stores what was done about one. The query waits until both ids are known. The mutation writes to
 * a reading only while it has no corrective action, and afterwards marks the related queries as
 * stale so that the screens read again.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { useSignedIn } from '@/core/signedIn'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'

const KEY = 'unacknowledged-temperature-alerts'
const TWO_HOURS_MS = 2 * 60 * 60_000

/** What the HACCP screens and the home page show of the same readings. */
const touchedKeys = [KEY, 'haccp-temperature-readings', 'haccp-alerts', 'haccp-dashboard-stats', 'dashboard-widgets']

async function readAlerts(organizationId: string, userId: string) {
  const { data, error } = await backendClient.call('get_unacknowledged_temperature_alerts', {
    p_organization_id: organizationId,
    p_user_id: userId,
  })
  // The client hands errors back as a value; the query counts as failed only if this function
  // throws.
  if (error) throw error
  return data
}

export type TemperatureAlert = Awaited<ReturnType<typeof readAlerts>>[number]

/** Temperatures out of range that nobody has dealt with. */
export function useTemperatureAlerts() {
  const queryClient = useQueryClient()
  const userId = useSignedIn().user?.id
  const organizationId = useOrganization().currentOrganization?.id

  const { data: alerts = [], isLoading } = useQuery({
    queryKey: [KEY, organizationId, userId],
    // `enabled` holds the query back until both ids exist, which is what the assertions rest on.
    queryFn: () => readAlerts(organizationId!, userId!),
    enabled: Boolean(organizationId && userId),
    staleTime: TWO_HOURS_MS,
    refetchInterval: TWO_HOURS_MS,
  })

  const acknowledgeAlert = useMutation({
    mutationFn: async ({ readingId, correctiveAction }: { readingId: string; correctiveAction: string }) => {
      // Check and write are one statement, so of two colleagues only one can match the row. The
      // ids that come back tell which: one row makes isFirst true, none makes it false without an
      // error.
      const { data, error } = await backendClient
        .from('haccp_temperature_readings')
        .update({ alert_acknowledged: true, corrective_action: correctiveAction.trim() || null })
        .eq('id', readingId)
        // what a colleague has said stands
        .is('corrective_action', null)
        .select(['id'])
      if (error) throw error
      return { isFirst: data.length > 0 }
    },
    // also when somebody else was faster
    onSettled: () => {
      // A key matches by its beginning, so [KEY] also covers [KEY, organizationId, userId].
      for (const key of touchedKeys) void queryClient.invalidateQueries({ queryKey: [key] })
    },
    onError: (error) => {
      console.error('Błąd potwierdzania alertu temperatury:', error)
      notify.error(translate('haccp.haccpAlertBanner.errorAcknowledging') || 'Nie udało się potwierdzić alertu')
    },
  })

  // Rows carry the full total, so the count comes from the first one and not from the length;
  // without rows it is 0.
  return { alerts, isLoading, hasAlerts: alerts.length > 0, count: alerts[0]?.total_count ?? 0, acknowledgeAlert }
}
