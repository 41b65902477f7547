import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'
import type { AssignmentEntries } from './assignment'

const readAssignments = (equipmentId: string) =>
  fetchRows(
    backendClient
      .from('equipment_assignments')
      .select(['*', { profiles: ['id', 'full_name', 'email'] }])
      .eq('equipment_id', equipmentId)
      .order('assigned_date', 'desc')
      .order('created_at', 'desc'),
  )
export type Assignment = Awaited<ReturnType<typeof readAssignments>>[number]

/** Everybody who had a piece or will have it, the newest first. */
export const useAssignments = (equipmentId: string) =>
  useQuery({
    queryKey: ['equipment-assignments', equipmentId],
    queryFn: () => readAssignments(equipmentId),
    staleTime: 60_000,
  })

/** The backend ends the time of whoever had it before. */
export const saveAssignment = (id: string, equipmentId: string, changes: Partial<AssignmentEntries>) =>
  fetchData(
    backendClient.call('save_equipment_assignment', { p_id: id, p_equipment_id: equipmentId, p_changes: changes }),
  )
export const deleteAssignment = (id: string) =>
  fetchData(backendClient.call('delete_equipment_assignment', { p_id: id }))

/** Those of a branch to whom something can be handed. */
export function useEmployeesOf(organizationId: string, branchId: string | null) {
  const { data = [] } = useQuery({
    queryKey: ['employees-by-branch', organizationId],
    queryFn: () =>
      fetchRows(backendClient.call('get_organization_employees_secure', { p_organization_id: organizationId })),
    staleTime: 60_000,
  })
  return data.filter(({ branches }) => (branches as { id: string }[]).some(({ id }) => id === branchId))
}
