import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import { useCompanyRecords, useFilteredView } from '../../registers/useCompanyRecords'
import type { AuditType } from './auditForm'

export const auditsKey = 'haccp-audits'

type Page = { p_organization_id: string; p_limit: number; p_offset: number }
const load = (page: Page, type: AuditType | 'all') =>
  fetchRows(backendClient.call('get_haccp_audits_paginated', { ...page, p_audit_type: type === 'all' ? null : type }))

export type Audit = Awaited<ReturnType<typeof load>>[number]

export function useAudits() {
  const view = useFilteredView<AuditType | 'all'>('all')
  return { view, audits: useCompanyRecords(auditsKey, view, load) }
}
