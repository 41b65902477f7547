/*
 * Loads one employee's details from the backend and turns them into the starting values of the
 * profile form. On the way the full name is split in two, protected numbers are left out and
 * branches are reduced to their ids.
 */
import { backendClient } from '@/core/client/backendClient'
import type { Tables } from '@/core/client/schema'
import { fetchData } from '@/core/queries'
import type { Draft } from '@/core/ui'
import type { EmployeeFormState } from './employeeForm'

type Columns = Tables['profiles']['row'] & Tables['profiles']['secret']

/** All that the organisation knows of one employee. */
export interface EmployeeDetails {
  profile: Columns
  role: Tables['user_roles']['row']['role']
  branches: { id: string; name: string }[]
}

/**
 * Tells the schema what these two procedures return; null in the first is what loadEmployee passes
 * on.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    get_employee_details_secure: EmployeeDetails | null
    cleanup_employee_references: { success: boolean }
  }
}

/** Null for whoever may not see the employee. */
export const loadEmployee = (employeeId: string, organizationId: string): Promise<EmployeeDetails | null> =>
  fetchData(
    backendClient.call('get_employee_details_secure', {
      p_target_profile_id: employeeId,
      p_organization_id: organizationId,
    }),
  )

/** Whether a long text stands in for a number that is there but not for this reader. */
export const isProtectedValue = (value: string | null | undefined): boolean =>
  Boolean(value && value.length > 50 && /^[A-Za-z0-9+/=]+$/.test(value))

/**
 * A protected value is over 50 characters long and made only of letters, digits, "+", "/" and "=".
 * It becomes null so that it does not land in a field as if it were the number; an eleven-digit
 * one passes unchanged.
 */
const readable = (value: string | null) => (isProtectedValue(value) ? null : value)

/** The first word is the first name. */
export function namesOf(fullName: string | null): { first_name: string; last_name: string } {
  // "Anna Maria Nowak" gives "Anna" and "Maria Nowak"; null or blank gives two empty strings.
  const [first = '', ...others] = (fullName ?? '').trim().split(/\s+/)
  return { first_name: first, last_name: others.join(' ') }
}

/** What the form begins with. */
export function entriesOf({ profile, branches }: EmployeeDetails): Draft<EmployeeFormState> {
  // Branch ids are sorted, so the order in which the backend lists them makes no difference to the
  // form's starting value.
  return {
    ...namesOf(profile.full_name),
    email: profile.email,
    password: '',
    phone: profile.phone,
    id_document_type: profile.id_document_type,
    id_number: readable(profile.id_number),
    birth_date: profile.birth_date,
    pesel: readable(profile.pesel),
    citizenship: profile.citizenship ?? 'PL',
    address_street: profile.address_street,
    address_postal_code: profile.address_postal_code,
    address_city: profile.address_city,
    address_voivodeship: profile.address_voivodeship,
    address_county: profile.address_county,
    address_municipality: profile.address_municipality,
    address_country: profile.address_country ?? 'PL',
    employment_status: profile.employment_status,
    bank_account_number: profile.bank_account_number,
    branches: branches.map(({ id }) => id).toSorted(),
  }
}
