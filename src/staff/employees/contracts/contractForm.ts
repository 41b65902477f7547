/*
 * Holds the rules for a contract's entries and derives from them the types that the form and the
 * saving code share.
 */
import type { UseFormReturn } from 'react-hook-form'
import { z } from 'zod'
import { optionalText } from '@/core/ui'

export const contractSchema = z.object({
  contract_type: z.enum(['umowa_o_prace', 'umowa_zlecenie', 'umowa_o_dzielo', 'inne']),
  start_date: z.iso.date(),
  end_date: z.iso.date().nullable(),
  position: optionalText(),
  department: optionalText(),
  payment_type: z.enum(['monthly', 'hourly']).default('monthly'),
  /** stays when the contract turns to pay by the hour */
  salary_amount: z.number().min(0).nullable(),
  additional_info: optionalText(),
})

/**
 * Differs from the output in what may be missing: payment_type can be left out here, and parsing
 * then fills in monthly.
 */
type Input = z.input<typeof contractSchema>
export type ContractEntries = z.output<typeof contractSchema>
export type ContractForm = UseFormReturn<Input, unknown, ContractEntries>
