import { usePermissions } from '@/core/permissions'

/** Whether the user may change contracts and pay. */
export const useContractRight = () => usePermissions().canEditField('employees', 'contracts_tab')
