/*
 * Holds the shape of a task's form and the steps between it and the database. newTask or entriesOf
 * fills the form, taskSchema checks each field by itself, missingIn checks what depends on other
 * fields, and recordOf yields the columns to write. The full lists of branches and calendars are
 * not among those columns and are saved beside them.
 */
import { z } from 'zod'
import type { TextKey } from '@/core/texts'
import { type Draft, optionalText, requiredText } from '@/core/ui'
import type { StoredTask } from './useSavedTask'

/** What is needed besides depends on who the task is for and where it shows. */
export const taskSchema = z.object({
  assignment_type: z.enum(['single', 'multi']),
  title: requiredText(),
  description: optionalText(),
  branch_id: z.string().nullable(),
  assigned_to: z.string().nullable(),
  branch_ids: z.array(z.string()),
  contractor_id: z.string().nullable(),
  due_date: z.string().nullable(),
  visibility: z.enum(['list', 'calendar', 'both']),
  calendar_ids: z.array(z.string()),
})

export type Entered = z.output<typeof taskSchema>
/**
 * The state while typing, where the title may still be null, as newTask sets it.
 */
export type Typed = Draft<z.input<typeof taskSchema>>

export const newTask = (due_date: string | null, calendarId: string | null): Typed => ({
  assignment_type: 'single',
  title: null,
  description: null,
  branch_id: null,
  assigned_to: null,
  branch_ids: [],
  contractor_id: null,
  due_date,
  visibility: 'both',
  calendar_ids: calendarId ? [calendarId] : [],
})

export function entriesOf(stored: StoredTask): Typed {
  const { assignment_type, title, description, branch_id, assigned_to, contractor_id, due_date, visibility } = stored
  // The links win over the task's own calendar_id, which counts only when there are none: no links
  // and calendar_id 'a' give ['a']. Sorting makes the lists independent of the order in which rows
  // arrive.
  const linked = stored.task_calendar_assignments.map(({ calendar_id }) => calendar_id)
  return {
    assignment_type,
    title,
    description,
    branch_id,
    assigned_to,
    contractor_id,
    due_date,
    visibility,
    branch_ids: stored.task_branch_assignments.map(({ branch_id: id }) => id).toSorted(),
    calendar_ids: linked.length || !stored.calendar_id ? linked.toSorted() : [stored.calendar_id],
  }
}

/** Keys of what is missing, by field. */
export function missingIn(entry: Entered): { [Name in keyof Entered]?: TextKey } {
  const isSingle = entry.assignment_type === 'single'
  // Spreading false adds nothing, so a complete entry gives {}, which the form takes as leave to
  // save. A task for several branches with none chosen, shown on the calendar without a date,
  // gives both branch_ids and due_date.
  return {
    ...(isSingle && !entry.branch_id && { branch_id: 'tasks.branchRequired' }),
    ...(isSingle && !entry.assigned_to && { assigned_to: 'tasks.assignedToRequired' }),
    ...(!isSingle && !entry.branch_ids.length && { branch_ids: 'tasks.branchesRequired' }),
    ...(entry.visibility !== 'list' && !entry.due_date && { due_date: 'tasks.dueDateRequired' }),
  }
}

/** The task's own columns; one for several branches has no employee and no calendar. */
export function recordOf(entry: Entered) {
  const { assignment_type, title, description, contractor_id, due_date, visibility } = entry
  // The form may still hold a branch, an employee or calendars from before the switch to several
  // branches; they become null here. For one branch, the first ticked calendar becomes the task's
  // own.
  const isSingle = assignment_type === 'single'
  return {
    title,
    description,
    contractor_id,
    due_date,
    visibility,
    branch_id: isSingle ? entry.branch_id : null,
    assigned_to: isSingle ? entry.assigned_to : null,
    calendar_id: isSingle ? (entry.calendar_ids[0] ?? null) : null,
  }
}
