/*
 * Reads the paged list of facility issues and sends the changes to them and to their notes. The
 * writing functions leave the query cache alone, so a caller runs the function from useRenewIssues
 * after a write to have the list read again. LIST ties the two together, as the name the list is
 * cached under and the key that is renewed.
 */
import { useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Answer } from '@/core/client/connection'
import { addOnce, fetchData } from '@/core/queries'
import { type Filters, useAssetList } from '../lists/useAssetList'
import type { FacilityIssue, IssueEntries, Status } from './issue'

const LIST = 'facility-issues-paginated'

interface IssueFilters extends Filters {
  status: string | null
  category: string | null
  priority: string | null
}

export const useFacilityIssues = () =>
  useAssetList<IssueFilters, FacilityIssue>({
    module: 'equipment',
    name: LIST,
    start: () => ({ branch: null, search: '', status: null, category: null, priority: null }),
    // asked brings the organization, branches, page and search; onlyOf is null unless the user is
    // held to his own records. The cast is what turns the row's plain status and priority into the
    // narrower unions.
    read: ({ branch, status, category, priority }, asked, onlyOf) =>
      backendClient.call('get_organization_facility_issues_paginated', {
        ...asked,
        p_reported_by_user_id: onlyOf,
        p_branch_id: branch,
        p_status: status,
        p_category: category,
        p_priority: priority,
      }) as PromiseLike<Answer<FacilityIssue[] | null>>,
  })

export function useRenewIssues() {
  const cache = useQueryClient()
  // Query keys match by their beginning, so the name alone reaches each cached page and filter
  // combination of the list.
  return () => Promise.all([LIST, 'dashboard-widgets'].map((key) => cache.invalidateQueries({ queryKey: [key] })))
}

const issues = () => backendClient.from('facility_issues')

/**
 * Asks for the changed row's id back as a single row, so that a change that matched nothing can be
 * told from one that went through.
 */
export const changeIssue = (id: string, changes: Partial<IssueEntries> & { status?: Status }) =>
  fetchData(issues().update(changes).eq('id', id).select(['id']).single())

/** Sent again after a lost answer, it is still one problem. */
export function reportIssue(organization_id: string, id: string, entries: IssueEntries): Promise<void> {
  // The caller makes the id and must keep it for a repeat. The update takes entries without
  // organization_id, which the table's type closes to changes.
  const row = { ...entries, id, organization_id }
  return addOnce(issues().insert(row), () => issues().update(entries).eq('id', id), row)
}

export const deleteIssue = (id: string) => fetchData(issues().delete().eq('id', id))

export const addNote = (p_issue_id: string, p_note_id: string, p_text: string) =>
  fetchData(backendClient.call('add_facility_issue_note', { p_issue_id, p_note_id, p_text }))

export const deleteNote = (p_issue_id: string, p_note_id: string) =>
  fetchData(backendClient.call('delete_facility_issue_note', { p_issue_id, p_note_id }))
