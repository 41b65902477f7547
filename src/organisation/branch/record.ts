import type { UseFormReturn } from 'react-hook-form'
import { z } from 'zod'
import type { Row } from '@/core/client/tables'

export type BranchRecord = Row<'branches'>

/** What is left empty is an empty text, as the lists and papers of a branch expect it. */
const text = () =>
  z
    .string()
    .nullable()
    .transform((typed) => typed ?? '')

const basic = {
  name: text(),
  manager: text(),
  status: z.enum(['active', 'inactive']),
  address_street: text(),
  address_postal_code: text(),
  address_city: text(),
  address_state: text(),
  address_country: text(),
  phone: text(),
  email: text(),
  notes: text(),
}

export const branchSchema = z.object(basic)

export type BranchEntries = z.output<typeof branchSchema>
export type BranchColumn = keyof BranchEntries
export type BranchForm = UseFormReturn<z.input<typeof branchSchema>, unknown, BranchEntries>

export const basicColumns = Object.keys(basic) as BranchColumn[]

/** With these a new branch begins. */
export const newBranch: BranchEntries = {
  name: '',
  manager: '',
  status: 'active',
  address_street: '',
  address_postal_code: '',
  address_city: '',
  address_state: '',
  address_country: '',
  phone: '',
  email: '',
  notes: '',
}

/** What the form shows of a stored branch. */
export const entriesOf = (branch: BranchRecord): BranchEntries =>
  Object.fromEntries(
    Object.entries(newBranch).map(([column, unset]) => [column, branch[column as BranchColumn] || unset]),
  ) as BranchEntries
