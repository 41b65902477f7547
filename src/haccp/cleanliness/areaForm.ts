/*
 * Carries an area between its stored row and the form, where the checklist is a single text with
 * one item per line.
 */
import { z } from 'zod'
import { type Draft, requiredText } from '@/core/ui'
import { listed } from '../registers/listed'
import type { CleanlinessArea } from './useCleanlinessRecords'

export const areaSchema = z.object({
  name: requiredText(),
  is_active: z.boolean(),
  checklist_items: listed('\n'),
})
type Typed = Draft<z.input<typeof areaSchema>>

export const newArea: Typed = { name: '', is_active: true, checklist_items: '' }

/**
 * A null checklist becomes an empty text. Items are joined by the same line break that areaSchema
 * hands to listed, so both must change together.
 */
export const enteredFrom = ({ name, is_active, checklist_items }: CleanlinessArea): Typed => ({
  name,
  is_active,
  checklist_items: (checklist_items ?? []).join('\n'),
})
