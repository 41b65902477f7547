/*
 * Connects the audits to the backend: one hook reads them with a filter by type, the other writes
 * them. Both use the same key, which ties the writes to the list that was read.
 */
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { type PageOfCompany, useCompanyRecords, useFilteredView } from '../../registers/useCompanyRecords'
import { useRegisterWrites } from '../../registers/useRegisterWrites'
import type { AuditType, EnteredAudit } from './auditForm'

const auditsKey = 'haccp-audits'

/**
 * 'all' exists only in the view; the call expects null for no restriction.
 */
const load = (page: PageOfCompany, type: AuditType | 'all') =>
  fetchRows(backendClient.call('get_haccp_audits_paginated', { ...page, p_audit_type: type === 'all' ? null : type }))

export type Audit = Awaited<ReturnType<typeof load>>[number]

export function useAudits() {
  // Returned along with the records, so the caller's filter drives this very query.
  const view = useFilteredView<AuditType | 'all'>('all')
  return { view, audits: useCompanyRecords(auditsKey, view, load) }
}

export function useAuditWrites() {
  const { t } = useLanguage()
  const { add, change, remove } = useRegisterWrites('haccp_audits', auditsKey)
  const success = t('haccp.auditSaved')
  // The presence of changes decides, not their content: an empty object still goes to change, and
  // only undefined adds an audit.
  return {
    remove,
    /** A new audit, or the changes of one that there is. */
    saveHaccpAudit: (id: string, branchId: string, audit: EnteredAudit, changes?: Partial<EnteredAudit>) =>
      changes ? change(id, changes, success) : add(id, branchId, audit, success),
  }
}
