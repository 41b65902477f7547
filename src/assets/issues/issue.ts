/*
 * Holds what the issue screens agree on: the shape of a listed issue, the words for its stored
 * values, the steps between statuses and the schema for what is typed in. The keys of the maps are
 * the stored values, and Priority and Status are derived from them, so a new key widens the type
 * and stepsFrom then demands an entry for a new status.
 */
import { z } from 'zod'
import type { Procedures } from '@/core/client/schema'
import type { TextKey } from '@/core/texts'
import { optionalText, requiredText } from '@/core/ui'

type Listed = Procedures['get_organization_facility_issues_paginated']['rows']['row']
/**
 * The procedure types status and priority as plain strings. Narrowing them lets them index the
 * maps below, but nothing is checked at run time.
 */
export type FacilityIssue = Omit<Listed, 'status' | 'priority'> & { status: Status; priority: Priority }

export const FACILITY_ISSUE_CATEGORIES: Record<string, TextKey> = {
  electrical: 'facilityIssues.categoryElectrical',
  plumbing: 'facilityIssues.categoryPlumbing',
  hvac: 'facilityIssues.categoryHvac',
  structural: 'facilityIssues.categoryStructural',
  safety: 'facilityIssues.categorySafety',
  other: 'facilityIssues.categoryOther',
}

export const FACILITY_ISSUE_PRIORITIES = {
  low: 'facilityIssues.priorityLow',
  normal: 'facilityIssues.priorityNormal',
  high: 'facilityIssues.priorityHigh',
  critical: 'facilityIssues.priorityCritical',
} as const
export type Priority = keyof typeof FACILITY_ISSUE_PRIORITIES

export const FACILITY_ISSUE_STATUSES = {
  reported: 'facilityIssues.statusReported',
  in_progress: 'facilityIssues.statusInProgress',
  resolved: 'facilityIssues.statusResolved',
  rejected: 'facilityIssues.statusRejected',
} as const
export type Status = keyof typeof FACILITY_ISSUE_STATUSES

/**
 * Takes any string; resolved, rejected and unknown values all count as not open.
 */
export const isOpen = (status: string) => status === 'reported' || status === 'in_progress'

/** What can be done with one next, the likely step first. */
export const stepsFrom: Record<Status, [status: Status, words: TextKey][]> = {
  reported: [
    ['in_progress', 'facilityIssues.startProgress'],
    ['resolved', 'facilityIssues.resolve'],
    ['rejected', 'facilityIssues.reject'],
  ],
  in_progress: [
    ['resolved', 'facilityIssues.resolve'],
    ['rejected', 'facilityIssues.reject'],
  ],
  resolved: [['reported', 'facilityIssues.reopen']],
  rejected: [['reported', 'facilityIssues.reopen']],
}

/**
 * category and priority get their defaults only when undefined. The costs may be null but not left
 * out, so a form has to start them at null. The priorities are written out again here and must
 * match the keys of FACILITY_ISSUE_PRIORITIES.
 */
export const issueSchema = z.object({
  title: requiredText(),
  branch_id: requiredText(),
  category: requiredText().default('other'),
  priority: z.enum(['low', 'normal', 'high', 'critical']).default('normal'),
  description: optionalText(),
  contractor_name: optionalText(),
  contractor_phone: optionalText(),
  estimated_cost: z.number().nullable(),
  actual_cost: z.number().nullable(),
})
export type IssueEntries = z.output<typeof issueSchema>
