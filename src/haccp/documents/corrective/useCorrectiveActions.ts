import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import { useCompanyRecords, useFilteredView } from '../../registers/useCompanyRecords'
import type { ActionStatus } from './correctiveForm'

export const actionsKey = 'haccp-corrective-actions'

type Page = { p_organization_id: string; p_limit: number; p_offset: number }
const load = (page: Page, status: ActionStatus | 'all') =>
  fetchRows(
    backendClient.call('get_haccp_corrective_actions_paginated', {
      ...page,
      p_status: status === 'all' ? null : status,
    }),
  )

export type CorrectiveAction = Awaited<ReturnType<typeof load>>[number]

export function useCorrectiveActions() {
  const view = useFilteredView<ActionStatus | 'all'>('all')
  return { view, actions: useCompanyRecords(actionsKey, view, load) }
}
