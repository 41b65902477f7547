/*
 * Loads the company's alerts by page and filter, and holds the writes that mark them read or
 * resolved. Reading and writing share alertsKey.
 */
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchData, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { type PageOfCompany, useCompanyRecords, useFilteredView } from '../registers/useCompanyRecords'
import { useRegisterWrites } from '../registers/useRegisterWrites'
import { readingsKey } from '../temperature/useCurves'

const alertsKey = 'haccp-alerts'

export type AlertFilter = 'all' | 'unread' | 'unresolved'
const load = (page: PageOfCompany, p_filter: AlertFilter) =>
  fetchRows(backendClient.call('get_haccp_alerts_paginated', { ...page, p_filter }))

/**
 * Taken from what load returns, so the type of a row follows the backend function's result.
 */
export type HaccpAlert = Awaited<ReturnType<typeof load>>[number]

/**
 * Begins with the unresolved alerts; the view carries the chosen filter on to load.
 */
export function useAlerts() {
  const view = useFilteredView<AlertFilter>('unresolved')
  return { view, alerts: useCompanyRecords(alertsKey, view, load) }
}

/**
 * Resolving also marks as read, and touches the row only while it is unresolved. If somebody was
 * first, no row comes back and their note stays; AlertDrawer shows this case as 'answered before'.
 */
export function useAlertWrites() {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  const { answer, change, done } = useRegisterWrites(
    'haccp_alerts',
    alertsKey,
    // an alert is settled together with its reading
    readingsKey,
    'unacknowledged-temperature-alerts',
  )
  return {
    markAlertRead: (id: string) => change(id, { is_read: true }, null),
    /** Who resolved it first and when, the backend notes. */
    resolveAlert: (id: string, note: string | null) =>
      answer(
        () =>
          fetchRows(
            backendClient
              .from('haccp_alerts')
              .update({ is_resolved: true, is_read: true, resolution_notes: note })
              .eq('id', id)
              .eq('is_resolved', false)
              .select(['id']),
          ),
        t('haccp.alertResolved'),
      ),
    // Reaches the unread alerts of the whole organisation, not just the page or filter on screen.
    markAllAlertsRead: () =>
      done(
        () =>
          fetchData(
            backendClient
              .from('haccp_alerts')
              .update({ is_read: true })
              .eq('organization_id', organizationId!)
              .eq('is_read', false),
          ),
        t('haccp.allAlertsRead'),
      ),
  }
}
