import type { ReactNode } from 'react'
import { lazyWithReload } from '@/core/routes'
import type { TextKey } from '@/core/texts'
import { EmployeePermissionsTab, PermissionsNote } from '@/permissions'
import type { EmployeeDetails } from './employee'
import { PersonalNote } from './personal/PersonalNote'
import type { EmployeeForm } from './employeeForm'
import type { FieldRules } from './useFieldRules'
import { ContractNote, DocumentsNote, EquipmentNote, SanepidNote, VehiclesNote, ZusNote } from './notes'
import type { usePending } from './usePending'

const PersonalTab = lazyWithReload(() => import('./personal/PersonalTab'))
const EmploymentFields = lazyWithReload(() => import('./employment/EmploymentFields'))
const WorkHoursTab = lazyWithReload(() => import('./hours/WorkHoursTab'))
const EmployeeZusTab = lazyWithReload(() => import('../zus/EmployeeZusTab'))
const EmployeeSanepidTab = lazyWithReload(() => import('../sanepid/EmployeeSanepidTab'))
const EmployeeContractsTab = lazyWithReload(() => import('../contracts/EmployeeContractsTab'))
const EmployeeEquipmentTab = lazyWithReload(() => import('../equipment/EmployeeEquipmentTab'))
const EmployeeVehiclesTab = lazyWithReload(() => import('../vehicles/EmployeeVehiclesTab'))
const EmployeeDocumentsTab = lazyWithReload(() => import('../documents/EmployeeDocumentsTab'))
const DeleteTab = lazyWithReload(() => import('./removal/DeleteTab'))

/** What an open profile hands to its tabs. */
export interface OpenProfile
  extends FieldRules, Pick<ReturnType<typeof usePending>, 'pending' | 'onPermissionChange' | 'onPositionsChange'> {
  userId: string
  organizationId: string
  /** as he is saved */
  employee: EmployeeDetails
  /** what "Zaktualizuj" saves */
  form: EmployeeForm
}

export interface EmployeeTab {
  /** in the address, too */
  value: string
  /** keys of texts */
  label: TextKey
  /** why a new employee does not have it yet */
  afterSaving?: TextKey
  /** each change counts at once, and the tab says so */
  savedAtOnce?: boolean
  /** stands apart at the end */
  last?: boolean
  /** what one must be allowed to do with employees to be offered it */
  right?: 'delete'
  /** One line for the index of the tabs: what is in it, or what waits there. */
  note?: (profile: OpenProfile) => ReactNode
  /**
   * What saves itself and may hold forms of its own. Its title stands above it already. It is loaded when somebody opens
   * the tab: take the component from `lazyWithReload`.
   */
  show?: (profile: OpenProfile) => ReactNode
  /** Fields of the profile's form, loaded in the same way; they follow below. */
  fields?: (profile: OpenProfile) => ReactNode
}

export const tabs: EmployeeTab[] = [
  {
    value: 'personal',
    label: 'employee.tabs.personal',
    note: (profile) => <PersonalNote {...profile} />,
    fields: (profile) => <PersonalTab {...profile} />,
  },
  {
    value: 'employment',
    label: 'employee.tabs.employment',
    afterSaving: 'employee.saveEmployeeToAddContracts',
    note: ({ userId, organizationId }) => <ContractNote userId={userId} organizationId={organizationId} />,
    show: ({ userId, organizationId }) => <EmployeeContractsTab userId={userId} organizationId={organizationId} />,
    fields: (profile) => <EmploymentFields {...profile} />,
  },
  {
    value: 'work-hours',
    label: 'employee.tabs.workHours',
    afterSaving: 'employee.saveEmployeeToViewWorkHours',
    show: (profile) => <WorkHoursTab {...profile} />,
  },
  {
    value: 'zus',
    label: 'employee.tabs.zus',
    afterSaving: 'employee.saveEmployeeToManageZus',
    savedAtOnce: true,
    note: ({ userId, organizationId }) => <ZusNote userId={userId} organizationId={organizationId} />,
    show: ({ userId, organizationId }) => <EmployeeZusTab userId={userId} organizationId={organizationId} />,
  },
  {
    value: 'sanepid',
    label: 'employee.tabs.sanepid',
    afterSaving: 'employee.saveEmployeeToManageSanepid',
    savedAtOnce: true,
    note: ({ userId, organizationId }) => <SanepidNote userId={userId} organizationId={organizationId} />,
    show: ({ userId, organizationId }) => <EmployeeSanepidTab userId={userId} organizationId={organizationId} />,
  },
  {
    value: 'permissions',
    label: 'employee.tabs.permissions',
    afterSaving: 'employee.saveEmployeeToManagePermissions',
    note: ({ userId, organizationId }) => <PermissionsNote userId={userId} organizationId={organizationId} />,
    show: ({ userId, organizationId, pending, onPermissionChange }) => (
      <EmployeePermissionsTab
        userId={userId}
        organizationId={organizationId}
        pendingUpdates={pending.permissions}
        onPermissionChange={onPermissionChange}
      />
    ),
  },
  {
    value: 'equipment',
    label: 'employee.tabs.equipment',
    afterSaving: 'employee.saveEmployeeToViewEquipment',
    note: ({ userId, organizationId }) => <EquipmentNote userId={userId} organizationId={organizationId} />,
    show: ({ userId, organizationId }) => <EmployeeEquipmentTab userId={userId} organizationId={organizationId} />,
  },
  {
    value: 'vehicles',
    label: 'employee.tabs.vehicles',
    afterSaving: 'employee.saveEmployeeToAssignVehicles',
    note: ({ userId, organizationId }) => <VehiclesNote userId={userId} organizationId={organizationId} />,
    show: ({ userId, organizationId }) => <EmployeeVehiclesTab userId={userId} organizationId={organizationId} />,
  },
  {
    value: 'documents',
    label: 'employee.tabs.documents',
    afterSaving: 'employee.saveEmployeeToAddDocuments',
    note: ({ userId, organizationId }) => <DocumentsNote userId={userId} organizationId={organizationId} />,
    show: ({ userId, organizationId }) => <EmployeeDocumentsTab userId={userId} organizationId={organizationId} />,
  },
  {
    value: 'delete',
    label: 'employee.tabs.deleteData',
    last: true,
    right: 'delete',
    show: (profile) => <DeleteTab {...profile} />,
  },
]
