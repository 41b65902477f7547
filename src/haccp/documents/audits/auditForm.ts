/*
 * Holds the choices, the rules and the starting values of an audit. Lists are text while they are
 * typed: auditSchema splits them on the way to the store, and enteredFrom joins them on the way
 * back. The types follow from the maps and the schema, so a new choice is added in one place.
 */
import { z } from 'zod'
import type { Row } from '@/core/client/tables'
import { type Draft, optionalText, requiredText } from '@/core/ui'
import { heldBy } from '../../registers/heldBy'
import { listed } from '../../registers/listed'

/**
 * The keys are the stored values; the schema, the form's select and the list's filter all draw on
 * them.
 */
export const auditTypes = {
  internal: 'haccp.internalAudit',
  external: 'haccp.externalAudit',
  sanepid: 'haccp.sanepidAudit',
  certification: 'haccp.certificationAudit',
} as const
export type AuditType = keyof typeof auditTypes

export const auditResults = {
  passed: { label: 'haccp.passed', tone: undefined },
  passed_with_remarks: { label: 'haccp.passedWithRemarks', tone: 'wait' },
  failed: { label: 'haccp.failed', tone: 'wrong' },
} as const
export type AuditResult = keyof typeof auditResults

/**
 * Object.keys gives plain strings, hence the casts. Recommendations 'a', an empty line and ' b'
 * become ['a', ' b']: blank lines go, but the spaces in a kept line stay. Null becomes [].
 */
export const auditSchema = z.object({
  audit_type: z.enum(Object.keys(auditTypes) as AuditType[]),
  overall_result: z.enum(Object.keys(auditResults) as AuditResult[]),
  auditor_name: requiredText(),
  auditor_organization: optionalText(),
  areas_audited: listed(),
  overall_score: z.number().min(0).max(100).nullable(),
  recommendations: z
    .string()
    .nullable()
    .transform((lines) => (lines ?? '').split('\n').filter((line) => line.trim())),
  corrective_actions_required: z.boolean(),
  corrective_actions_deadline: z.string().nullable(),
})
export type EnteredAudit = z.output<typeof auditSchema>
type Entries = Draft<z.input<typeof auditSchema>>

export const emptyAudit: Entries = {
  audit_type: 'internal',
  overall_result: 'passed',
  auditor_name: '',
  auditor_organization: null,
  areas_audited: null,
  overall_score: null,
  recommendations: null,
  corrective_actions_required: false,
  corrective_actions_deadline: null,
}

/**
 * The joined texts follow the spread so that they replace the stored arrays: ['a', 'b'] becomes
 * 'a, b' for areas and two lines for recommendations.
 */
export const enteredFrom = (
  stored: Pick<Row<'haccp_audits'>, 'areas_audited' | 'recommendations'> & Record<keyof Entries, unknown>,
): Entries => ({
  ...heldBy(emptyAudit, stored),
  areas_audited: stored.areas_audited?.join(', ') ?? null,
  recommendations: stored.recommendations?.join('\n') ?? null,
})
