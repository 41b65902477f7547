/*
 * Defines the shared pieces of the kitchen station settings: the row type, the colours and
 * suggestions on offer, and the query that lists a branch's stations. The key built by
 * stationEntries is the beginning of the key that useKitchenStations reads under, which lets one
 * key prefix reach the cached list after a change.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { fetchRows } from '@/core/queries'
import { translate } from '@/core/texts'
import type { Entries } from '../entries/useEntryChanges'

export type KitchenStation = Row<'kitchen_stations'>

/**
 * The literal values survive through "as const". KITCHEN_STATION_SUGGESTIONS repeats some of them
 * as plain strings, so a colour changed here must be changed there too.
 */
export const KITCHEN_STATION_COLORS = [
  { value: '#ef4444', name: 'red' },
  { value: '#f97316', name: 'orange' },
  { value: '#eab308', name: 'yellow' },
  { value: '#22c55e', name: 'green' },
  { value: '#06b6d4', name: 'turquoise' },
  { value: '#3b82f6', name: 'blue' },
  { value: '#6366f1', name: 'indigo' },
  { value: '#8b5cf6', name: 'violet' },
  { value: '#ec4899', name: 'pink' },
] as const

export const KITCHEN_STATION_SUGGESTIONS = [
  { name: 'Grill', color: '#ef4444' },
  { name: 'Pizza', color: '#f97316' },
  { name: 'Zimna kuchnia', color: '#3b82f6' },
  { name: 'Bar', color: '#8b5cf6' },
  { name: 'Garmażerka', color: '#22c55e' },
]

export const stationEntries = (branchId: string) =>
  ({ table: 'kitchen_stations', list: ['kitchen-stations', branchId] }) satisfies Entries

/**
 * Keyed by PostgreSQL's code for a broken unique constraint. It is a function so that the text is
 * looked up at the time of the call, not when the module loads.
 */
export const alreadyThere = () => ({ '23505': translate('posConfig.kitchen.exists') })

/**
 * An empty branchId keeps the query from running. Stations with the same display_order are sorted
 * by name.
 */
export const useKitchenStations = (branchId: string) =>
  useQuery({
    queryKey: ['kitchen-stations', branchId, 'all'],
    queryFn: () =>
      fetchRows(
        backendClient.from('kitchen_stations').select().eq('branch_id', branchId).order('display_order').order('name'),
      ),
    enabled: branchId !== '',
  })
