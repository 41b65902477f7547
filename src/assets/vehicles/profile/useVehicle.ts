import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'

const readVehicle = (id: string) =>
  fetchData(
    backendClient
      .from('vehicles')
      .select(['*', { branches: ['name'] }, { contractor_names: ['company_name'] }])
      .eq('id', id)
      .maybeSingle(),
  )
export type VehicleRecord = NonNullable<Awaited<ReturnType<typeof readVehicle>>>

export const useVehicle = (id: string, mayRead: boolean) =>
  useQuery({ queryKey: ['vehicle', id], queryFn: () => readVehicle(id), enabled: mayRead, staleTime: 60_000 })

/** Whether this very vehicle is the user's to change, not only some; undefined until it is known. */
export const useMayEditVehicle = (id: string, isAsked: boolean) =>
  useQuery({
    queryKey: ['vehicle', id, 'may-edit'],
    queryFn: () => fetchData(backendClient.call('may_edit_vehicle', { p_vehicle_id: id })),
    enabled: isAsked,
    staleTime: 60_000,
  }).data

/** A vehicle goes with all that belongs to it, files included, or nothing goes: for one because an expense names it. */
export const deleteVehicle = (id: string) => fetchData(backendClient.from('vehicles').delete().eq('id', id))
