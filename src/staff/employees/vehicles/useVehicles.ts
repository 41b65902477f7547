import { useQuery } from '@tanstack/react-query'
import { isHeldOn } from '@/assets'
import { backendClient } from '@/core/client/backendClient'
import type { Insert } from '@/core/client/tables'
import { getPolishToday } from '@/core/dates'
import { fetchData, fetchRows } from '@/core/queries'
import type { EmployeeHere } from '../documents/kinds'

/** What he has now comes first, then what he has returned or will get. */
async function readAssignments({ userId, organizationId }: EmployeeHere) {
  const isHeld = isHeldOn(getPolishToday())
  const all = await fetchRows(
    backendClient
      .from('employee_vehicles')
      .select(['*', { vehicles: ['id', 'brand', 'model', 'license_plate', 'year', 'vehicle_type', 'status'] }])
      .eq('user_id', userId)
      .eq('organization_id', organizationId)
      .order('is_primary', 'desc')
      .order('assigned_date', 'desc'),
  )
  return all
    .map((assignment) => ({ ...assignment, isHeld: isHeld(assignment) }))
    .toSorted((a, b) => Number(b.isHeld) - Number(a.isHeld))
}

export type VehicleAssignment = Awaited<ReturnType<typeof readAssignments>>[number]
/** What the dialog enters. */
export type VehicleEntries = Omit<Insert<'employee_vehicles'>, 'user_id' | 'organization_id'>

/** The company's vehicles that the employee has. The backend leaves only one of them marked as the main one. */
export function useVehicles(employee: EmployeeHere) {
  const owner = { user_id: employee.userId, organization_id: employee.organizationId }
  const assignments = useQuery({
    queryKey: ['employee-vehicles', employee.userId, employee.organizationId],
    queryFn: () => readAssignments(employee),
  })
  return {
    assignments,
    /** Each throws what the backend refuses. */
    assign: async (entries: VehicleEntries) => {
      await fetchData(backendClient.from('employee_vehicles').insert({ ...entries, ...owner }))
      void assignments.refetch()
    },
    makeMain: async (id: string) => {
      await fetchData(backendClient.from('employee_vehicles').update({ is_primary: true }).eq('id', id))
      void assignments.refetch()
    },
    remove: async (id: string) => {
      await fetchData(
        backendClient.from('employee_vehicles').delete().eq('id', id).eq('organization_id', employee.organizationId),
      )
      void assignments.refetch()
    },
  }
}

/** The vehicles that the company drives at present. */
export const useFleet = (organizationId: string, isNeeded: boolean) =>
  useQuery({
    queryKey: ['fleet', organizationId],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('vehicles')
          .select(['id', 'brand', 'model', 'license_plate'])
          .eq('organization_id', organizationId)
          .eq('status', 'aktywny')
          .order('brand'),
      ),
    enabled: isNeeded,
  })
