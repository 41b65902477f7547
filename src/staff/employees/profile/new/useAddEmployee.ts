import { useQueryClient } from '@tanstack/react-query'
import { useNavigate } from 'react-router'
import { getFunctionErrorMessage } from '@/auth'
import { backendClient } from '@/core/client/backendClient'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { renewEmployeeLists } from '../../list/renewEmployeeLists'
import type { EmployeeEntries } from '../employeeForm'

/** Makes an account for a new employee, puts him into his branches and opens his profile. */
export function useAddEmployee(organizationId: string) {
  const client = useQueryClient()
  const navigate = useNavigate()
  const { t } = useLanguage()
  return async (entries: EmployeeEntries): Promise<void | false> => {
    const { data, error } = await backendClient.invoke('add-team-member', {
      body: {
        organizationId,
        role: 'member',
        branchIds: entries.branches,
        email: entries.email ?? '',
        password: entries.password,
        fullName: `${entries.first_name.trim()} ${entries.last_name.trim()}`,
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
    if (error) {
      notify.error(`${t('employee.errorAddingEmployee')}: ${await getFunctionErrorMessage(error)}`)
      return false
    }
    const { userId, hadAccount } = data
    if (hadAccount) notify.warning(t('employee.hadAccount'), { duration: 10_000 })
    else notify.success(t('employees.employeeAdded'))
    renewEmployeeLists(client)
    void navigate(`/dashboard/employees/${userId}`, { replace: true })
  }
}
