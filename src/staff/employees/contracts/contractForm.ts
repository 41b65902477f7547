import type { UseFormReturn } from 'react-hook-form'
import { z } from 'zod'
import type { Row } from '@/core/client/tables'
import { optionalText, type Draft } from '@/core/ui'

export const contractSchema = z.object({
  contract_type: z.enum(['umowa_o_prace', 'umowa_zlecenie', 'umowa_o_dzielo', 'inne']),
  start_date: z.iso.date(),
  end_date: z.iso.date().nullable(),
  position: optionalText(),
  department: optionalText(),
  payment_type: z.enum(['monthly', 'hourly']),
  /** stays when the contract turns to pay by the hour */
  salary_amount: z.number().min(0).nullable(),
  additional_info: optionalText(),
})

type Input = z.input<typeof contractSchema>
export type ContractEntries = z.output<typeof contractSchema>
export type ContractForm = UseFormReturn<Input, unknown, ContractEntries>

export const newContract: Draft<Input> = {
  contract_type: null,
  start_date: null,
  end_date: null,
  position: null,
  department: null,
  payment_type: 'monthly',
  salary_amount: null,
  additional_info: null,
}

export const entriesOf = (contract: Row<'employee_contracts'>): Draft<Input> =>
  Object.fromEntries(
    Object.keys(newContract).map((column) => [column, contract[column as keyof Input]]),
  ) as Draft<Input>
