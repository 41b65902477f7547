import { useQuery } from '@tanstack/react-query'
import { useAuth } from '@/auth'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { fetchRows } from '@/core/queries'

/** What decides over the person's own rights and pay: that is for others to say. */
const fieldsOfOthers = new Set(['employment_status', 'branch_assignments'])

/** Which fields of employees the organisation keeps, and which it marks as required. */
const loadFieldConfig = (organizationId: string) =>
  fetchRows(
    backendClient
      .from('employee_field_config')
      .select(['field_name', 'is_visible', 'is_required'])
      .eq('organization_id', organizationId),
  )

export interface FieldRules {
  /** the signed-in user may only read it */
  isFieldLocked: (field: string) => boolean
  isFieldVisible: (field: string) => boolean
  isFieldRequired: (field: string) => boolean
}

/** What holds for the fields of an employee; of a new one, who has no id yet, none is locked. */
export function useFieldRules(organizationId: string, employeeId?: string): FieldRules {
  const userId = useAuth().user?.id
  const { isAdministrator } = useOrganization()
  const { canEditField, hasModulePermission } = usePermissions()
  const { data } = useQuery({
    queryKey: ['employee-field-config', organizationId],
    queryFn: () => loadFieldConfig(organizationId),
  })
  const settingOf = (field: string) => data?.find(({ field_name }) => field_name === field)
  return {
    isFieldLocked: (field) => {
      if (!employeeId || isAdministrator) return false
      if (employeeId === userId && fieldsOfOthers.has(field)) return true
      return !hasModulePermission('employees', 'edit') || !canEditField('employees', field)
    },
    isFieldVisible: (field) => settingOf(field)?.is_visible ?? true,
    isFieldRequired: (field) => settingOf(field)?.is_required ?? false,
  }
}
