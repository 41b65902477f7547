/*
 * Describes an absence as the form holds it and as it is stored, and converts between the two.
 * `newAbsence` or `entriesOf` gives a draft, the schema turns it into an `Entered`, and `notesOf`
 * folds the description into the notes column. `notesOf` and `entriesOf` must stay each other's
 * inverse, or editing would mix the two texts.
 */
import { z } from 'zod'
import type { Row } from '@/core/client/tables'
import { getPolishToday } from '@/core/dates'
import { type Draft, optionalText, requiredText } from '@/core/ui'

export const ABSENCE_TYPES = ['vacation', 'sick_leave', 'child_care', 'other'] as const

/**
 * The order of the two dates and the description that "other" needs are not checked here but in
 * `save` of the form.
 */
export const absenceSchema = z.object({
  branch_id: requiredText(),
  user_id: requiredText(),
  start_date: requiredText(),
  end_date: requiredText(),
  schedule_type: z.enum(ABSENCE_TYPES),
  other_description: optionalText(),
  notes: optionalText(),
})

/**
 * A draft may still hold null where the schema requires a value.
 */
export type Typed = Draft<z.input<typeof absenceSchema>>
export type Entered = z.output<typeof absenceSchema>

export const newAbsence = (branch_id: string | null, user_id: string | null): Typed => ({
  branch_id,
  user_id,
  start_date: getPolishToday(),
  end_date: getPolishToday(),
  schedule_type: 'vacation',
  other_description: null,
  notes: null,
})

/** An absence of another kind says on the first line of its notes what it is. */
export const notesOf = ({ schedule_type, other_description, notes }: Entered): string | null =>
  schedule_type === 'other' ? [other_description, notes].filter(Boolean).join('\n') : notes

type Stored = Pick<Row<'schedules'>, 'branch_id' | 'user_id' | 'date' | 'schedule_type' | 'notes'>

export function entriesOf({ branch_id, user_id, date, schedule_type, notes }: Stored): Typed {
  // "Szkolenie\nW Gdańsku\ndo piątku" gives the description "Szkolenie" and keeps the other two
  // lines as notes. For other types the notes are left whole.
  const [description, ...more] = schedule_type === 'other' ? (notes ?? '').split('\n') : []
  return {
    branch_id,
    user_id,
    start_date: date,
    end_date: date,
    schedule_type: ABSENCE_TYPES.find((type) => type === schedule_type) ?? null,
    other_description: description || null,
    notes: (schedule_type === 'other' ? more.join('\n') : notes) || null,
  }
}
