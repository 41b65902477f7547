/*
 * Puts the positions of an employee and his schedule preferences on one tab.
 */
import { usePermissions } from '@/core/permissions'
import { EmployeePositionsCard, SchedulePreferencesEditor } from '@/staff/worktime'
import type { OpenProfile } from '../tabs'

/**
 * The chosen positions live in pending, outside this tab. A change goes up through
 * onPositionsChange and comes back as chosen, so nothing is kept here.
 */
export default function WorkHoursTab({ userId, organizationId, pending, onPositionsChange }: OpenProfile) {
  const mayChange = usePermissions().hasModulePermission('employees', 'edit')
  return (
    <>
      <EmployeePositionsCard
        userId={userId}
        organizationId={organizationId}
        chosen={pending.positions}
        onChosenChange={onPositionsChange}
        disabled={!mayChange}
      />
      <SchedulePreferencesEditor userId={userId} organizationId={organizationId} />
    </>
  )
}
