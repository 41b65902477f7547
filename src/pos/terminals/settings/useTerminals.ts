/*
 * Reads, saves and deletes the card terminals of a branch. The list is cached under a key with the
 * branch in it, and changes go through mutations that tell the user the outcome and then
 * invalidate the cached lists. Adding and changing share one mutation, told apart by whether an id
 * is given.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Insert, Row } from '@/core/client/tables'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchData, fetchRows, useAddOnce } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'

/** A card terminal of the branch; its key at the payment service is never read. */
export type Terminal = Row<'payment_terminals'>

/**
 * What a form may supply; useSaveTerminal adds the organisation and the branch itself, so callers
 * cannot set them.
 */
type Entries = Omit<Insert<'payment_terminals'>, 'id' | 'organization_id' | 'branch_id'>

/**
 * A function, so that each request starts from a fresh query.
 */
const rows = () => backendClient.from('payment_terminals')

export const useTerminals = (branchId: string) =>
  useQuery({
    queryKey: ['payment-terminals', branchId],
    queryFn: () => fetchRows(rows().select().eq('branch_id', branchId).order('created_at')),
    enabled: branchId !== '',
    staleTime: 5 * 60_000,
  })

/** After a change, the list here and the choice at the till are read again. */
export function useTerminalRefresh() {
  // Query keys match by their beginning: 'payment-terminals' reaches the lists of all branches,
  // but not 'payment-terminals-active', which is a different first element and needs its own call.
  const queryClient = useQueryClient()
  return () =>
    Promise.all(
      ['payment-terminals', 'payment-terminals-active'].map((key) =>
        queryClient.invalidateQueries({ queryKey: [key] }),
      ),
    )
}

/** Adds a terminal to the branch, or writes what is named of the one with the id. */
export function useSaveTerminal(branchId: string) {
  const { t } = useLanguage()
  const refresh = useTerminalRefresh()
  const organizationId = useOrganization().currentOrganization?.id
  const addOnce = useAddOnce()
  return useMutation<unknown, Error, (Entries & { id?: undefined }) | (Partial<Entries> & { id: string })>({
    mutationFn: ({ id, ...entries }) => {
      // Stops changes as well as additions while the organisation is not known yet; the error ends
      // up in onError.
      if (!organizationId || !branchId) throw new Error('Brak nazwy / organizacji')
      if (id) return fetchData(rows().update(entries).eq('id', id).select(['id']).single())
      // The first callback inserts the row, the second writes the entries to a row that was
      // already added, found by its id.
      return addOnce(
        entries as Entries,
        (row) => rows().insert({ ...row, organization_id: organizationId, branch_id: branchId }),
        (again, added) => rows().update(again).eq('id', added),
      )
    },
    onSuccess: (_, { id }) => notify.success(t(id ? 'terminalSettings.updated' : 'terminalSettings.added')),
    // The refresh in onSettled runs after failures too, unlike in useDeleteTerminal, where only a
    // success leads to one.
    onError: (error) => notify.error(failureText(error)),
    onSettled: refresh,
  })
}

export function useDeleteTerminal() {
  const { t } = useLanguage()
  const refresh = useTerminalRefresh()
  return useMutation({
    mutationFn: (id: string) => fetchData(rows().delete().eq('id', id)),
    // Waiting for the refresh keeps the mutation pending until the lists have been read again.
    onSuccess: async () => {
      notify.success(t('terminalSettings.removed'))
      await refresh()
    },
    onError: (error) => notify.error(failureText(error)),
  })
}
