/*
 * Defines what the cleanliness form accepts and how values pass between a stored record and its
 * inputs. A new control starts from emptyCleanliness, while enteredFrom turns a stored one into
 * typed values, with equipment and surfaces as comma-separated text. On saving, cleanlinessSchema
 * makes arrays of that text again. startArea supplies the fields that change when an area is
 * chosen.
 */
import { z } from 'zod'
import type { Insert, Row } from '@/core/client/tables'
import type { TextKey } from '@/core/texts'
import { type Draft, optionalText, requiredText } from '@/core/ui'
import { heldBy } from '../registers/heldBy'
import { listed } from '../registers/listed'

type Step = { item: string; done: boolean }
type Chemical = { name: string; concentration: string }

/**
 * Gives the two list columns their element types, for the table and for the paginated function
 * alike, so a record has the same shape whichever way it was read. This exists for the type
 * checker and validates nothing at run time.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    'haccp_cleanliness_records.checklist_completed': Step[]
    'haccp_cleanliness_records.chemicals_used': Chemical[]
    'get_haccp_cleanliness_records_paginated.checklist_completed': Step[]
    'get_haccp_cleanliness_records_paginated.chemicals_used': Chemical[]
  }
}

type Stored = Required<Insert<'haccp_cleanliness_records'>>

/**
 * Keyed by the column's own union, so a cleaning type added to the schema fails to compile until
 * it has a text here.
 */
export const cleaningTypes: Record<Stored['cleaning_type'], TextKey> = {
  routine: 'haccp.routine',
  deep_cleaning: 'haccp.deepCleaning',
  disinfection: 'haccp.disinfection',
  emergency: 'haccp.emergency',
}

export const assessments: Record<Stored['overall_status'], TextKey> = {
  satisfactory: 'haccp.satisfactory',
  needs_improvement: 'haccp.needsImprovement',
  unsatisfactory: 'haccp.unsatisfactory',
}

/**
 * A blank line for the form to show when there are no chemicals. It does not reach the stored
 * record, because the schema drops chemicals without a name.
 */
export const newChemical: Chemical = { name: '', concentration: '' }

/**
 * z.custom without a check sets a type and accepts any value at run time. Chemicals are filtered
 * by their trimmed name, so one named with two spaces is dropped even if it has a strength, while
 * the names that stay are not trimmed.
 */
export const cleanlinessSchema = z.object({
  area_id: z.string().nullable(),
  area_name: requiredText(),
  cleaning_type: z.custom<Stored['cleaning_type']>(),
  checklist_completed: z.array(z.custom<Step>()),
  staff_hygiene_check: z.boolean(),
  hand_washing_check: z.boolean(),
  uniform_check: z.boolean(),
  chemicals_used: z
    .array(z.custom<Chemical>())
    .transform((chemicals) => chemicals.filter(({ name }) => name.trim() !== '')),
  equipment_cleaned: listed(),
  surfaces_cleaned: listed(),
  overall_status: z.custom<Stored['overall_status']>(),
  corrective_actions: optionalText(),
  notes: optionalText(),
})
type Typed = Draft<z.input<typeof cleanlinessSchema>>

export const emptyCleanliness: Typed = {
  area_id: null,
  area_name: '',
  cleaning_type: 'routine',
  checklist_completed: [],
  staff_hygiene_check: true,
  hand_washing_check: true,
  uniform_check: true,
  chemicals_used: [newChemical],
  equipment_cleaned: '',
  surfaces_cleaned: '',
  overall_status: 'satisfactory',
  corrective_actions: null,
  notes: null,
}

/**
 * Asks for the form's field names but leaves their values open, so both a fetched record and a
 * freshly parsed one fit enteredFrom.
 */
type Held = { [Name in keyof Typed]: unknown }
type Lists = 'chemicals_used' | 'equipment_cleaned' | 'surfaces_cleaned'

/**
 * The three lists come after the spread because they must override what heldBy took over. Piec and
 * zmywarka become "Piec, zmywarka", null becomes an empty text, and an empty chemicals list gets
 * one blank line to type in.
 */
export const enteredFrom = (stored: Held & Pick<Row<'haccp_cleanliness_records'>, Lists>): Typed => ({
  ...heldBy(emptyCleanliness, stored),
  chemicals_used: stored.chemicals_used.length > 0 ? stored.chemicals_used : [newChemical],
  equipment_cleaned: (stored.equipment_cleaned ?? []).join(', '),
  surfaces_cleaned: (stored.surfaces_cleaned ?? []).join(', '),
})

/** An area begins with its checklist, nothing of which is done. */
export const startArea = ({
  id,
  name,
  checklist_items,
}: Pick<Row<'haccp_cleanliness_areas'>, 'id' | 'name' | 'checklist_items'>) => ({
  area_id: id,
  area_name: name,
  checklist_completed: (checklist_items ?? []).map((item) => ({ item, done: false })),
})
