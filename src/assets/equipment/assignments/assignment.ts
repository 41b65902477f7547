import { z } from 'zod'
import { optionalText, requiredText } from '@/core/ui'

export const assignmentSchema = z.object({
  user_id: requiredText(),
  assigned_date: z.iso.date(),
  return_date: z.iso.date().nullable(),
  notes: optionalText(),
})
export type AssignmentEntries = z.output<typeof assignmentSchema>

/** Who has it on that day: handed out by then, and not returned by then. The lists of the backend say the same. */
export const holderOn = <Held extends { assigned_date: string; return_date: string | null }>(
  assignments: Held[],
  day: string,
): Held | undefined =>
  assignments.find(({ assigned_date, return_date }) => assigned_date <= day && (!return_date || return_date > day))
