/*
 * Sends the entries of a new employee to a backend function, reports the outcome, renews the
 * employee lists and opens the profile. When an answer is lost, the e-mail address is remembered,
 * and a failed second try with it first looks whether the employee is there already. That memory
 * lasts as long as the component that uses the hook.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useRef } from 'react'
import { useNavigate } from 'react-router'
import { getFunctionErrorMessage } from '@/auth'
import { backendClient } from '@/core/client/backendClient'
import { isUnheard } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { renewEmployeeLists } from '../../list/renewEmployeeLists'
import type { EmployeeEntries } from '../employeeForm'

/** Who has this name and address already, as far as the caller sees him. */
async function findColleague(organizationId: string, email: string, fullName: string): Promise<string | undefined> {
  // The address is compared trimmed and in small letters, the name exactly as it was sent. If no
  // row is found, the result is undefined and the caller reports the error.
  const { data } = await backendClient
    .from('profiles')
    .select(['id'])
    .eq('organization_id', organizationId)
    .eq('email', email.trim().toLowerCase())
    .eq('full_name', fullName)
    .maybeSingle()
  return data?.id
}

/** Makes an account for a new employee, puts him into his branches and opens his profile. */
export function useAddEmployee(organizationId: string) {
  const client = useQueryClient()
  const navigate = useNavigate()
  const { t } = useLanguage()
  // perhaps only the answer was lost, and he is there
  const unheard = useRef<string>(undefined)
  // Gives false when nobody was added, after showing the error, and nothing when it went well.
  return async (entries: EmployeeEntries): Promise<void | false> => {
    const email = entries.email ?? ''
    // The same string is sent and later searched for, so both must be trimmed alike: ' Anna ' and
    // 'Nowak' give 'Anna Nowak'.
    const fullName = `${entries.first_name.trim()} ${entries.last_name.trim()}`
    const { data, error } = await backendClient.invoke('add-team-member', {
      body: {
        organizationId,
        role: 'member',
        branchIds: entries.branches,
        email,
        password: entries.password,
        fullName,
        phone: entries.phone,
        addressStreet: entries.address_street,
        addressCity: entries.address_city,
        addressState: null,
        addressPostalCode: entries.address_postal_code,
        addressCountry: entries.address_country,
        addressVoivodeship: entries.address_voivodeship,
        addressCounty: entries.address_county,
        addressMunicipality: entries.address_municipality,
        citizenship: entries.citizenship,
        position: null,
        department: null,
        idNumber: entries.id_number,
        idDocumentType: entries.id_document_type,
        birthDate: entries.birth_date,
        pesel: entries.pesel?.replace(/\s/g, '') || null,
      },
    })
    // Must be read before the next line stores the address, or a first lost answer would count as
    // a second try. First call: no answer, the address is stored, the error is shown. Second call
    // with the same address: if it fails too, the colleague is looked up, and finding him counts
    // as success.
    const isSecondTry = unheard.current === email
    if (error && isUnheard(error.status)) unheard.current = email
    const added = error && isSecondTry && (await findColleague(organizationId, email, fullName))
    if (error && !added) {
      notify.error(`${t('employee.errorAddingEmployee')}: ${await getFunctionErrorMessage(error)}`)
      return false
    }
    // Past the check above, an error means that the colleague was found, so his id stands in for
    // the one the answer would have brought.
    const { userId, hadAccount } = error ? { userId: added, hadAccount: false } : data
    if (hadAccount) notify.warning(t('employee.hadAccount'), { duration: 10_000 })
    else notify.success(t('employees.employeeAdded'))
    renewEmployeeLists(client)
    // The profile replaces the form in the browser's history, so going back does not lead to the
    // form just sent.
    void navigate(`/dashboard/employees/${userId}`, { replace: true })
  }
}
