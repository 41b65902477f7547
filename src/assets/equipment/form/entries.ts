/*
 * Checks what the equipment form holds and derives the types for its values before and after that
 * check.
 */
import type { UseFormReturn } from 'react-hook-form'
import { z } from 'zod'
import { optionalText, requiredText } from '@/core/ui'

export const equipmentSchema = z.object({
  equipment_type: requiredText(),
  brand: requiredText(),
  model: requiredText(),
  serial_number: optionalText(),
  unique_code: requiredText(),
  status: z.string().default('dobry'),
  branch_id: z.string().nullable(),
  purchase_date: z.iso.date().nullable(),
  warranty_date: z.iso.date().nullable(),
  purchase_location: optionalText(),
  expense_id: z.string().nullable(),
  notes: optionalText(),
})

export type EquipmentEntries = z.output<typeof equipmentSchema>
/**
 * Fields hold the schema's input, where `status` may be absent; submitting yields its output, with
 * the default filled in.
 */
export type EquipmentFormState = UseFormReturn<z.input<typeof equipmentSchema>, unknown, EquipmentEntries>
