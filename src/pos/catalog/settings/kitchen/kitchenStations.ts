import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { fetchRows } from '@/core/queries'
import type { Entries } from '../entries/useEntryChanges'

export type KitchenStation = Row<'kitchen_stations'>

export const KITCHEN_STATION_COLORS = [
  { value: '#ef4444', label: 'Czerwony' },
  { value: '#f97316', label: 'Pomarańczowy' },
  { value: '#eab308', label: 'Żółty' },
  { value: '#22c55e', label: 'Zielony' },
  { value: '#06b6d4', label: 'Turkusowy' },
  { value: '#3b82f6', label: 'Niebieski' },
  { value: '#6366f1', label: 'Indygo' },
  { value: '#8b5cf6', label: 'Fioletowy' },
  { value: '#ec4899', label: 'Różowy' },
]

export const KITCHEN_STATION_SUGGESTIONS = [
  { name: 'Grill', color: '#ef4444' },
  { name: 'Pizza', color: '#f97316' },
  { name: 'Zimna kuchnia', color: '#3b82f6' },
  { name: 'Bar', color: '#8b5cf6' },
  { name: 'Garmażerka', color: '#22c55e' },
]

export const stationEntries = (branchId: string) =>
  ({ table: 'kitchen_stations', list: ['kitchen-stations', branchId] }) satisfies Entries

export const alreadyThere = { '23505': 'Stanowisko o tej nazwie już istnieje' }

export const useKitchenStations = (branchId: string) =>
  useQuery({
    queryKey: ['kitchen-stations', branchId, 'all'],
    queryFn: () =>
      fetchRows(
        backendClient.from('kitchen_stations').select().eq('branch_id', branchId).order('display_order').order('name'),
      ),
    enabled: branchId !== '',
  })
