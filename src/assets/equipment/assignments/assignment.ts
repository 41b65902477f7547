/*
 * Checks what is entered for a handover; a return date of null means that no return is noted.
 */
import { z } from 'zod'
import { optionalText, requiredText } from '@/core/ui'

export const assignmentSchema = z.object({
  user_id: requiredText(),
  assigned_date: z.iso.date(),
  return_date: z.iso.date().nullable(),
  notes: optionalText(),
})
export type AssignmentEntries = z.output<typeof assignmentSchema>
