/*
 * Reads, saves and deletes the handovers of a piece of equipment. Reading goes straight to the
 * table, while both changes call functions of the backend. Nothing here renews the cached list
 * after a change; the caller has to do that.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'
import type { AssignmentEntries } from './assignment'

/**
 * Two handovers of the same day are ordered by when they were entered, the later one first.
 */
const readAssignments = (equipmentId: string) =>
  fetchRows(
    backendClient
      .from('equipment_assignments')
      .select(['*', { profiles: ['id', 'full_name', 'email'] }])
      .eq('equipment_id', equipmentId)
      .order('assigned_date', 'desc')
      .order('created_at', 'desc'),
  )
/**
 * Taken from the query itself, so it follows when the selected columns change.
 */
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
