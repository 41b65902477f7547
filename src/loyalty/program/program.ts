/*
 * Sets the rules a programme's entries must meet, the types the form and the saving code share,
 * and how a name becomes an address.
 */
import type { UseFormReturn } from 'react-hook-form'
import { z } from 'zod'
import { toSlug } from '@/core/slug'
import { requiredText } from '@/core/ui'

/**
 * Defaults fill in what is left undefined; terms that are null or blank come out as empty text.
 */
export const programSchema = z.object({
  name: requiredText(),
  slug: requiredText(),
  type: z.enum(['stamps', 'points']).default('stamps'),
  stamps_required: z.number().int().min(2).max(50).default(10),
  points_per_zloty: z.number().min(0.1).max(100).default(1),
  is_active: z.boolean().default(true),
  terms_text: z
    .string()
    .nullable()
    .transform((text) => text?.trim() ?? ''),
  branch_ids: z.array(z.string()),
})
export type ProgramEntries = z.output<typeof programSchema>
/**
 * Fields hold the schema's input, while submitting yields its parsed output.
 */
export type ProgramForm = UseFormReturn<z.input<typeof programSchema>, unknown, ProgramEntries>

/** "Kawiarnia Żółta" → "kawiarnia-zolta" */
export const toProgramSlug = (name: string): string => toSlug(name).slice(0, 40).replace(/-$/, '')
