/*
 * Defines what the form of a branch holds: a zod schema joined from two groups of columns, the
 * types derived from it, and the values of a new branch. A stored row reaches the form through
 * entriesOf, which walks the keys of newBranch, and parsing with branchSchema gives the entries
 * back with their gaps filled.
 */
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

/**
 * A column added here or in company must also stand in newBranch: its type demands it, and
 * entriesOf copies just the columns found there.
 */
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

/** The seller on the branch's invoices, and how they are paid. */
const company = {
  company_nip: text(),
  company_legal_name: text(),
  company_address: text(),
  company_postal_code: text(),
  company_city: text(),
  company_regon: text(),
  company_krs: text(),
  company_bank_account: text(),
  company_bank_name: text(),
  invoice_payment_days: z
    .number()
    .int()
    .min(0)
    .nullable()
    .transform((days) => days || 14),
  invoice_payment_method: z.enum(['transfer', 'cash', 'card']),
  ksef_credential_id: z.uuid().nullable(),
}

export const branchSchema = z.object({ ...basic, ...company })

/**
 * The type after the transforms: a text is never null here, and invoice_payment_days is a number.
 */
export type BranchEntries = z.output<typeof branchSchema>
export type BranchColumn = keyof BranchEntries
/**
 * Input and output differ: while editing, a text or the payment days may be null, but a submit
 * hands on BranchEntries.
 */
export type BranchForm = UseFormReturn<z.input<typeof branchSchema>, unknown, BranchEntries>

/**
 * Object.keys is typed as string[], hence the cast.
 */
export const basicColumns = Object.keys(basic) as BranchColumn[]
export const companyColumns = Object.keys(company) as BranchColumn[]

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
  company_nip: '',
  company_legal_name: '',
  company_address: '',
  company_postal_code: '',
  company_city: '',
  company_regon: '',
  company_krs: '',
  company_bank_account: '',
  company_bank_name: '',
  invoice_payment_days: 14,
  invoice_payment_method: 'transfer',
  ksef_credential_id: null,
}

/** What the form shows of a stored branch. */
export const entriesOf = (branch: BranchRecord): BranchEntries =>
  Object.fromEntries(
    Object.entries(newBranch).map(([column, unset]) => [column, branch[column as BranchColumn] || unset]),
  ) as BranchEntries
