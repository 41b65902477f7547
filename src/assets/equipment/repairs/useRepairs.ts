import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'
import type { RepairEntries } from './repair'

const readRepairs = (equipmentId: string) =>
  fetchRows(
    backendClient
      .from('equipment_repairs')
      .select(['*', { profiles: ['full_name'] }])
      .eq('equipment_id', equipmentId)
      .order('repair_date', 'desc')
      .order('created_at', 'desc'),
  )
export type ListedRepair = Awaited<ReturnType<typeof readRepairs>>[number]

/** All repairs of a piece, the newest first, each with whoever wrote it down. */
export const useRepairs = (equipmentId: string) =>
  useQuery({
    queryKey: ['equipment-repairs', equipmentId],
    queryFn: () => readRepairs(equipmentId),
    staleTime: 60_000,
  })

/** The backend moves the state and the serial number of the piece along with each of these. */
export const saveRepair = (id: string, equipmentId: string, changes: Partial<RepairEntries>) =>
  fetchData(backendClient.call('save_equipment_repair', { p_id: id, p_equipment_id: equipmentId, p_changes: changes }))
export const deleteRepair = (id: string) => fetchData(backendClient.call('delete_equipment_repair', { p_id: id }))

export const addNote = (repairId: string, noteId: string, text: string) =>
  fetchData(backendClient.call('add_equipment_repair_note', { p_repair_id: repairId, p_note_id: noteId, p_text: text }))
export const deleteNote = (repairId: string, noteId: string) =>
  fetchData(backendClient.call('delete_equipment_repair_note', { p_repair_id: repairId, p_note_id: noteId }))
