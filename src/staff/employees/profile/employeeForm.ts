import type { UseFormReturn } from 'react-hook-form'
import { z } from 'zod'
import { optionalText } from '@/core/ui'

/** What an employer knows of a person. Whether an entry is right is the backend's word alone. */
export const employeeSchema = z.object({
  first_name: z.string(),
  last_name: z.string(),
  phone: optionalText(),
  id_document_type: z.enum(['dowod_osobisty', 'paszport', 'karta_pobytu', 'inne']).nullable(),
  id_number: optionalText(),
  birth_date: z.string().nullable(),
  pesel: optionalText(),
  citizenship: optionalText(),
  address_street: optionalText(),
  address_postal_code: optionalText(),
  address_city: optionalText(),
  address_voivodeship: optionalText(),
  address_county: optionalText(),
  address_municipality: optionalText(),
  address_country: optionalText(),
  employment_status: z.enum(['active', 'inactive']),
  bank_account_number: optionalText(),
  /** ids of the branches in which the person works */
  branches: z.array(z.string()),
})

export type EmployeeFormState = z.input<typeof employeeSchema>
export type EmployeeEntries = z.output<typeof employeeSchema>
export type EmployeeForm = UseFormReturn<EmployeeFormState, unknown, EmployeeEntries>
