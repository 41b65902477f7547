import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'
import { holderOn } from '../../holders/holder'

const readDrivers = (vehicleId: string) =>
  fetchRows(
    backendClient
      .from('employee_vehicles')
      .select(['*', { profiles: ['id', 'full_name', 'email', 'phone'] }])
      .eq('vehicle_id', vehicleId)
      .order('assigned_date', 'desc')
      .order('id'),
  )
export type DriverRow = Awaited<ReturnType<typeof readDrivers>>[number]

/** Everybody who drove a vehicle or will drive it, the newest first. */
export const useDrivers = (vehicleId: string) =>
  useQuery({
    queryKey: ['vehicle-drivers', vehicleId],
    queryFn: () => readDrivers(vehicleId),
    staleTime: 60_000,
  })

/** Of several who share it, the one whose main vehicle it is. The list of the backend says the same. */
export const driverOn = (drivers: DriverRow[], day: string) =>
  holderOn(
    drivers.toSorted((a, b) => Number(b.is_primary) - Number(a.is_primary)),
    day,
  )

/** The time of whoever drove it until that day ends then. */
export const handOver = (vehicleId: string, userId: string, from: string) =>
  fetchData(
    backendClient.call('hand_over_vehicle', { p_vehicle_id: vehicleId, p_user_id: userId, p_assigned_date: from }),
  )

/** He gives it back today, or does not get it at all when that was still to come. */
export const endAssignment = (id: string) => fetchData(backendClient.call('end_vehicle_assignment', { p_id: id }))
