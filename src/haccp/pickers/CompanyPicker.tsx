import type { ComponentProps } from 'react'
import { useOrganization } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { ContractorCombobox } from '@/core/contractors'

type Field = Omit<ComponentProps<typeof ContractorCombobox>, 'organizationId' | 'canCreateContractors'>

/** Who delivers, collects or protects: one of the contractors, or a new one by its NIP. */
export function CompanyPicker(field: Field) {
  const organizationId = useOrganization().currentOrganization?.id
  const mayAdd = usePermissions().hasModulePermission('contractors', 'create')
  return <ContractorCombobox {...field} organizationId={organizationId} canCreateContractors={mayAdd} />
}
