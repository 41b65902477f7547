import { useQueryClient } from '@tanstack/react-query'

export const VEHICLES = '/dashboard/vehicles'
export const vehiclePath = (id: string) => `${VEHICLES}/${id}`

/** After a change: the lists, the vehicle itself, and whoever drives it. */
export function useRenewVehicles() {
  const cache = useQueryClient()
  return () =>
    Promise.all(
      ['vehicles', 'vehicle', 'vehicle-drivers', 'employee-vehicles', 'fleet', 'dashboard-widgets'].map((key) =>
        cache.invalidateQueries({ queryKey: [key] }),
      ),
    )
}
