/*
 * Reads a vehicle for the form and writes the form's entries back. What is read passes through
 * entriesOf and what is written through recordOf, so the split kind exists only between the two.
 * Adding and changing build their update with the same helper.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { addOnce, fetchData } from '@/core/queries'
import { changesOf } from '@/core/ui'
import { entriesOf, recordOf, type VehicleEntries } from './entries'

export const readVehicle = async (id: string) =>
  entriesOf(
    await fetchData(
      backendClient
        .from('vehicles')
        .select(['*', { branches: ['id', 'name'] }])
        .eq('id', id)
        .single(),
    ),
  )
export type StoredVehicle = Awaited<ReturnType<typeof readVehicle>>

/**
 * With gcTime 0 the answer is dropped once no component uses it, so a form opened again does not
 * start from old entries. The key begins with 'vehicle', so useRenewVehicles reaches it too.
 */
export const useStoredVehicle = (id: string, mayRead: boolean) =>
  useQuery({ queryKey: ['vehicle', id, 'form'], queryFn: () => readVehicle(id), enabled: mayRead, gcTime: 0 })

const changing = (id: string, changes: Partial<ReturnType<typeof recordOf>>) =>
  backendClient.from('vehicles').update(changes).eq('id', id)

/** Sent again after a lost answer, it is the same vehicle. */
export async function addVehicle(organization_id: string, id: string, entries: VehicleEntries): Promise<void> {
  const row = { ...recordOf(entries), id, organization_id }
  await addOnce(backendClient.from('vehicles').insert(row), () => changing(id, recordOf(entries)), row)
}

export async function changeVehicle(id: string, before: VehicleEntries, entries: VehicleEntries): Promise<void> {
  // Both sides are joined first, so going from 'Bus' to a typed kind is compared in the one column
  // that is stored.
  const changes = changesOf(recordOf(before), recordOf(entries))
  // When nothing differs, no request is sent.
  if (Object.keys(changes).length > 0) await fetchData(changing(id, changes))
}
