import { usePermissions } from '@/core/permissions'
import { useScope } from './form/useScope'

type Shift = { id: string; user_id: string; branch_id: string }

/** Where the hours of a planned shift are entered; nowhere for who may not enter them. */
export function usePlannedShiftForm(): (shift: Shift) => string | undefined {
  const { branches, onlyUser } = useScope()
  const mayAdd = usePermissions().hasModulePermission('work_hours', 'create')
  return ({ id, user_id, branch_id }) =>
    mayAdd && branches.some((branch) => branch.id === branch_id) && (!onlyUser || onlyUser === user_id)
      ? `/dashboard/work-hours/form?shift=${id}`
      : undefined
}
