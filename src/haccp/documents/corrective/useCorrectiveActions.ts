/*
 * Reads the corrective actions page by page, filtered by status, and writes them. The list and the
 * writes are given the same key, so both speak of the same cached records; a different key in one
 * of them would part them.
 */
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { type PageOfCompany, useCompanyRecords, useFilteredView } from '../../registers/useCompanyRecords'
import { useRegisterWrites } from '../../registers/useRegisterWrites'
import type { ActionStatus, EnteredAction } from './correctiveForm'

const actionsKey = 'haccp-corrective-actions'

/**
 * 'all' is a choice of the view and no status: the backend gets null for it, while 'open' is
 * passed on as it stands.
 */
const load = (page: PageOfCompany, status: ActionStatus | 'all') =>
  fetchRows(
    backendClient.call('get_haccp_corrective_actions_paginated', {
      ...page,
      p_status: status === 'all' ? null : status,
    }),
  )

/**
 * Taken from what the backend call returns, so the type follows the call and is not kept by hand.
 */
export type CorrectiveAction = Awaited<ReturnType<typeof load>>[number]

export function useCorrectiveActions() {
  const view = useFilteredView<ActionStatus | 'all'>('all')
  return { view, actions: useCompanyRecords(actionsKey, view, load) }
}

export function useCorrectiveActionWrites() {
  const { t } = useLanguage()
  const { add, change, remove } = useRegisterWrites('haccp_corrective_actions', actionsKey)
  const success = t('haccp.correctiveActionAdded')
  return {
    remove,
    /** A new action, or the changes of one that there is. */
    saveCorrectiveAction: (id: string, branchId: string, action: EnteredAction, changes?: Partial<EnteredAction>) =>
      changes ? change(id, changes, success) : add(id, branchId, action, success),
    /** When it was completed, and who verified it, the backend notes. */
    setCorrectiveActionStatus: (id: string, status: ActionStatus) => change(id, { status }, t('common.statusUpdated')),
  }
}
