/*
 * Defines what the contractor form holds and turns it from and into the stored record. A stored
 * row passes through entriesOf into the form, contractorSchema checks what was entered, and
 * recordOf prepares the result for writing. On that last step the NIP is stripped of separators,
 * so '12-34' becomes '1234', and an empty NIP or account number becomes null.
 */
import type { UseFormReturn } from 'react-hook-form'
import { z } from 'zod'
import type { Row } from '@/core/client/tables'
import { requiredText } from '@/core/ui'

export type Contractor = Row<'contractors'>

const countries = ['krajowy', 'zagraniczny'] as const
const categories = ['dostawca', 'odbiorca', 'inny'] as const

/**
 * Each field has its own fallback, so a stored address that lacks one keeps the rest: a missing
 * country becomes 'PL', other missing texts become ''.
 */
const deliveryAddress = z.object({
  name: z.string().catch(''),
  country: z.string().catch('PL'),
  address_l1: z.string().catch(''),
  address_l2: z.string().catch(''),
})
export type DeliveryAddress = z.output<typeof deliveryAddress>
export const emptyAddress: DeliveryAddress = { name: '', country: 'PL', address_l1: '', address_l2: '' }

const text = () => z.string().nullable()

export const contractorSchema = z.object({
  nip: text(),
  company_name: requiredText(),
  regon: text(),
  bank_account_number: text(),
  address: text(),
  city: text(),
  postal_code: text(),
  country_type: z.enum(countries),
  email: z.union([z.literal(''), z.email()]).nullable(),
  phone: text(),
  category: z.enum(['', ...categories]).nullable(),
  notes: text(),
  delivery_addresses: z.array(deliveryAddress),
})

export type ContractorEntries = z.output<typeof contractorSchema>
export type ContractorForm = UseFormReturn<z.input<typeof contractorSchema>, unknown, ContractorEntries>

/**
 * Besides filling a new form, its keys decide which columns entriesOf copies from a stored
 * contractor. A form field that is missing here would not be loaded.
 */
export const EMPTY_CONTRACTOR: ContractorEntries = {
  nip: '',
  company_name: '',
  regon: '',
  bank_account_number: '',
  address: '',
  city: '',
  postal_code: '',
  country_type: 'krajowy',
  email: '',
  phone: '',
  category: 'dostawca',
  notes: '',
  delivery_addresses: [],
}

/** What the form shows of a stored contractor. */
export const entriesOf = (contractor: Contractor): ContractorEntries => ({
  ...(Object.fromEntries(
    Object.keys(EMPTY_CONTRACTOR).map((column) => [column, contractor[column as keyof Contractor]]),
  ) as ContractorEntries),
  delivery_addresses: z.array(deliveryAddress).catch([]).parse(contractor.delivery_addresses),
})

/** A Polish number is its digits; a foreign one keeps the letters, as other countries have the same digits. */
const storedNip = ({ nip, country_type }: ContractorEntries): string | null =>
  (country_type === 'zagraniczny' ? nip?.toUpperCase().replace(/[^A-Z\d]/g, '') : nip?.replace(/\D/g, '')) || null

/** The entries as the database keeps them. */
export const recordOf = (entries: ContractorEntries) => ({
  ...entries,
  nip: storedNip(entries),
  bank_account_number: entries.bank_account_number || null,
})
