/*
 * Describes the entries of the employee form, their types and the blank start for a new person.
 * The base schema checks little beyond the kind of each value; the schema for a new employee adds
 * checks on top of it, with translated messages tied to the field that failed.
 */
import type { UseFormReturn } from 'react-hook-form'
import { z } from 'zod'
import { isPasswordValid } from '@/auth'
import { type TextKey, translate } from '@/core/texts'
import { type Draft, optionalText } from '@/core/ui'

/** What an employer knows of a person. Whether an entry is right is the backend's word alone. */
export const employeeSchema = z.object({
  first_name: z.string(),
  last_name: z.string(),
  email: optionalText(),
  /** of a new employee */
  password: z.string(),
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

/**
 * Input is what the fields hold while somebody types, output what the schema hands on after
 * parsing; the form type needs both.
 */
export type EmployeeFormState = z.input<typeof employeeSchema>
export type EmployeeEntries = z.output<typeof employeeSchema>
export type EmployeeForm = UseFormReturn<EmployeeFormState, unknown, EmployeeEntries>

/**
 * Country and citizenship start as 'PL', the same values entriesOf falls back on when a profile
 * has none.
 */
export const newEmployee: Draft<EmployeeFormState> = {
  first_name: '',
  last_name: '',
  email: '',
  password: '',
  phone: null,
  id_document_type: null,
  id_number: null,
  birth_date: null,
  pesel: null,
  citizenship: 'PL',
  address_street: null,
  address_postal_code: null,
  address_city: null,
  address_voivodeship: null,
  address_county: null,
  address_municipality: null,
  address_country: 'PL',
  employment_status: 'active',
  bank_account_number: null,
  branches: [],
}

/** What the backend needs before it makes an account for somebody. */
export const newEmployeeSchema = (needsBranch: boolean) =>
  employeeSchema.superRefine((entries, context) => {
    // Adds an issue and goes on instead of stopping, so several wrong entries are reported
    // together, each at its own field.
    const check = (path: keyof EmployeeEntries, isRight: boolean, text: TextKey) => {
      if (!isRight) context.addIssue({ code: 'custom', path: [path], message: translate(text) })
    }
    check('first_name', entries.first_name.trim() !== '', 'employee.fillRequiredFields')
    check('last_name', entries.last_name.trim() !== '', 'employee.fillRequiredFields')
    check('email', z.email().safeParse(entries.email).success, 'employee.fillRequiredFields')
    check('password', isPasswordValid(entries.password), 'employee.passwordDoesNotMeetRequirements')
    // A missing phone passes. Otherwise it takes 6 to 20 digits, blanks, plus signs, brackets or
    // hyphens: "+48 600 700 800" has 15 and passes.
    check('phone', !entries.phone || /^[\d\s+()-]{6,20}$/.test(entries.phone), 'employee.invalidPhoneFormat')
    // Blanks are dropped for the check alone, so "12345 678901" passes as eleven digits while the
    // entry keeps its blank.
    check('pesel', !entries.pesel || /^\d{11}$/.test(entries.pesel.replace(/\s/g, '')), 'employee.invalidPeselFormat')
    // An empty choice of branches is wrong only when the caller says that a branch is needed.
    check('branches', !needsBranch || entries.branches.length > 0, 'employee.selectAtLeastOneBranch')
  })
