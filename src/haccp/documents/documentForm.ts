/*
 * Describes the entries of a document and translates them both ways between the form and the
 * stored row. The form holds the file as one object and the tags as one text, while the row has
 * three flat file columns and a list of tags. enteredFrom goes from the row to the form, the
 * schema checks and tidies what was typed, and recordOf spreads the file over its columns again.
 */
import { z } from 'zod'
import type { Row } from '@/core/client/tables'
import { getPolishToday } from '@/core/dates'
import type { TextKey } from '@/core/texts'
import { type Draft, optionalText, requiredText } from '@/core/ui'
import { heldBy } from '../registers/heldBy'
import { listed } from '../registers/listed'

/** The kinds one may choose, then those that are only known by name. */
export const documentTypes = ['procedure', 'instruction', 'form', 'certificate', 'training', 'other'] as const

export const documentTypeNames: Record<string, TextKey> = {
  procedure: 'haccp.procedure',
  instruction: 'haccp.instruction',
  form: 'haccp.form',
  certificate: 'haccp.certificate',
  training: 'haccp.training',
  other: 'common.other',
  audit: 'haccp.audit',
  corrective_action: 'haccp.correctiveAction',
}

const file = z.object({ file_url: z.string(), file_name: z.string().nullable(), file_size: z.number().nullable() })
export type NamedFile = z.infer<typeof file>

export const documentSchema = z.object({
  document_type: requiredText(),
  title: requiredText(),
  valid_from: z.string().nullable(),
  valid_to: z.string().nullable(),
  file: file.nullable(),
  document_number: optionalText(),
  version: z
    .string()
    .nullable()
    .transform((version) => version?.trim() ?? ''),
  description: optionalText(),
  tags: listed(),
})
export type EnteredDocument = z.output<typeof documentSchema>
type Entries = Draft<z.input<typeof documentSchema>>

/**
 * A function and not a constant, so that valid_from is the day on which the form is opened, also
 * when the page has stayed open overnight.
 */
export const emptyDocument = (): Entries => ({
  document_type: 'procedure',
  title: '',
  valid_from: getPolishToday(),
  valid_to: null,
  file: null,
  document_number: null,
  version: '1.0',
  description: null,
  tags: null,
})

/**
 * File and tags are set to null first because their stored shape differs from the form's, and are
 * then filled in: ['a', 'b'] becomes 'a, b'. A row with a null or empty file_url has no file,
 * whatever its name and size say.
 */
export const enteredFrom = (stored: Row<'haccp_documents'>): Entries => ({
  ...heldBy(emptyDocument(), { ...stored, file: null, tags: null }),
  file: stored.file_url ? heldBy({ file_url: '', file_name: null, file_size: null }, stored) : null,
  tags: stored.tags?.join(', ') ?? null,
})

/** What is stored of the entries. */
export const recordOf = ({ file: named, ...entered }: EnteredDocument) => ({
  ...entered,
  file_url: named?.file_url ?? null,
  file_name: named?.file_name ?? null,
  file_size: named?.file_size ?? null,
})
