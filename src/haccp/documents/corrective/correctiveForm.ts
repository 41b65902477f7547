/*
 * Defines what a corrective action may hold: its sources, its chain of statuses, the check of the
 * entries and the blank form. The keys of the two tables are the stored values and also give the
 * types, so a source added to the table reaches the schema and the type together. The form begins
 * with the blank entries or with those taken from a stored row, and the schema turns them into
 * what is saved.
 */
import { z } from 'zod'
import { type Draft, optionalText, requiredText } from '@/core/ui'
import { heldBy } from '../../registers/heldBy'

export const actionSources = {
  temperature: 'haccp.temperature',
  delivery: 'haccp.delivery',
  cleanliness: 'haccp.cleanliness',
  audit: 'haccp.audit',
  complaint: 'haccp.complaint',
  other: 'common.other',
} as const
export type ActionSource = keyof typeof actionSources

/** Each with its name, and what takes it to the next one. */
export const actionStatuses = {
  open: { label: 'haccp.statusOpen', tone: 'wrong', step: 'haccp.start', next: 'in_progress' },
  in_progress: { label: 'haccp.statusInProgress', tone: 'wait', step: 'haccp.complete', next: 'completed' },
  completed: { label: 'haccp.statusCompleted', tone: undefined, step: 'haccp.verify', next: 'verified' },
  verified: { label: 'haccp.statusVerified', tone: undefined, step: null, next: null },
} as const
export type ActionStatus = keyof typeof actionStatuses

/**
 * The status is no entry of this form: it has a write of its own, so saving the entries does not
 * move an action along its chain.
 */
export const correctiveSchema = z.object({
  source_type: z.enum(Object.keys(actionSources) as ActionSource[]),
  issue_description: requiredText(),
  root_cause: optionalText(),
  action_taken: requiredText(),
  deadline: z.string().nullable(),
})
export type EnteredAction = z.output<typeof correctiveSchema>
type Entries = Draft<z.input<typeof correctiveSchema>>

export const emptyAction: Entries = {
  source_type: 'audit',
  issue_description: '',
  root_cause: null,
  action_taken: '',
  deadline: null,
}
export const enteredFrom = (stored: Record<keyof Entries, unknown>): Entries => heldBy(emptyAction, stored)
