/*
 * Reads the stations of one branch and adds, changes or deletes them in `pos_terminals`. The
 * reading hook caches by branch, while both writing hooks go through useEntryChange with the same
 * `stations` descriptor, which names the cached lists they affect and lets them supply just the
 * request and the closing message.
 */
import { useQuery } from '@tanstack/react-query'
import type { z } from 'zod'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchData, fetchRows, useAddOnce } from '@/core/queries'
import { translate, useLanguage } from '@/core/texts'
import { changedNow } from '../../records/changes'
import { useEntryChange } from '../entries/useEntryChanges'
import type { STATION_SCHEMA } from './stations'

type StationEntries = z.output<typeof STATION_SCHEMA>

/**
 * The first part of the key in useStations. React Query matches keys by prefix, so it covers the
 * lists of all branches.
 */
const stations = { list: ['pos-terminals'] }

export const useStations = (branchId: string) =>
  useQuery({
    queryKey: ['pos-terminals', branchId],
    queryFn: () =>
      fetchRows(backendClient.from('pos_terminals').select().eq('branch_id', branchId).order('created_at')),
    enabled: branchId !== '',
    staleTime: 5 * 60_000,
  })

/** Adds a station to the branch, or changes the one with the id. */
export function useSaveStation(branchId: string) {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  const addOnce = useAddOnce()
  return useEntryChange(
    stations,
    ({ id, ...station }: (StationEntries & { id?: undefined }) | (Partial<StationEntries> & { id: string })) => {
      // Stops before any request, since a new row could not be given its organisation.
      if (!organizationId) throw new Error(translate('posConfig.page.noCompany'))
      const rows = () => backendClient.from('pos_terminals')
      // Serves both paths below: directly for a known id, and as the third argument of `addOnce`.
      // The fields of changedNow come last and so win over entries of the same name.
      const change = (entries: Partial<StationEntries>, known: string) =>
        rows()
          .update({ ...entries, ...changedNow() })
          .eq('id', known)
      // With an id, just the given entries are written, and one row is asked back. Without one,
      // the entries are complete, which the cast tells the compiler, and the insert adds
      // organisation and branch.
      return id
        ? fetchData(change(station, id).select(['id']).single())
        : addOnce(
            station as StationEntries,
            (row) => rows().insert({ ...row, organization_id: organizationId, branch_id: branchId }),
            change,
          )
    },
    { done: ({ id }) => t(id ? 'pos.terminalUpdated' : 'pos.terminalAdded') },
  )
}

export function useDeleteStation() {
  const { t } = useLanguage()
  return useEntryChange(
    stations,
    (id: string) => fetchData(backendClient.from('pos_terminals').delete().eq('id', id)),
    {
      done: () => t('pos.terminalDeleted'),
    },
  )
}
