/*
 * Reads the organisation's alert settings and writes them one column at a time. The query and the
 * writes share settingsKey, and the organisation's id is part of the query's key, so the settings
 * of two organisations are cached apart.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { useRegisterWrites } from '../registers/useRegisterWrites'

const settingsKey = 'haccp-alert-settings'

type Setting = Row<'haccp_alert_settings'>

export function useAlertSettings() {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  const { change } = useRegisterWrites('haccp_alert_settings', settingsKey)
  const settings = useQuery({
    queryKey: [settingsKey, organizationId],
    // The id may be asserted here because enabled holds the query back until there is one.
    queryFn: () =>
      fetchRows(
        backendClient.from('haccp_alert_settings').select().eq('organization_id', organizationId!).order('alert_type'),
      ),
    enabled: Boolean(organizationId),
    staleTime: 300_000,
  })
  return {
    settings,
    // The column's name fixes the type of its value, so a boolean cannot be sent as a threshold.
    updateAlertSetting: <Name extends 'threshold_value' | 'is_enabled' | 'email_notification'>(
      id: string,
      column: Name,
      value: Setting[Name],
    ) => change(id, { [column]: value }, t('haccp.settingsUpdated')),
  }
}
