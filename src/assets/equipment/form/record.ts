import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { addOnce, fetchData } from '@/core/queries'
import type { EquipmentEntries } from './entries'

/** With the contractor of its invoice, among whose invoices the form offers another one. */
export const readEquipment = (id: string) =>
  fetchData(
    backendClient
      .from('equipment')
      .select(['*', { branches: ['id', 'name'] }, { expenses: ['contractor_id'] }])
      .eq('id', id)
      .single(),
  )
export type StoredEquipment = Awaited<ReturnType<typeof readEquipment>>

export const useStoredEquipment = (id: string, mayRead: boolean) =>
  useQuery({ queryKey: ['equipment', id, 'form'], queryFn: () => readEquipment(id), enabled: mayRead, gcTime: 0 })

/** Sent again after a lost answer or a file that failed, it is the same piece, with the code that it was given first. */
export async function addEquipment(organization_id: string, id: string, entries: EquipmentEntries): Promise<void> {
  const row = { ...entries, id, organization_id }
  await addOnce(backendClient.from('equipment').insert(row), () => changing(id, entries), row)
}

/** The code stands on a label and is no entry any more. */
const changing = (id: string, changes: Partial<EquipmentEntries>) =>
  backendClient
    .from('equipment')
    .update({ ...changes, unique_code: undefined })
    .eq('id', id)
export const changeEquipment = (id: string, changes: Partial<EquipmentEntries>) => fetchData(changing(id, changes))
