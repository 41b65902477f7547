import { type QueryKey, useMutation } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Insert } from '@/core/client/tables'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchData, useAddOnce } from '@/core/queries'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { useCatalogueRefresh } from '../../records/changes'

/** Tables with rows that people name, put in order and switch off. */
export type EntryTable =
  | 'pos_payment_methods'
  | 'pos_discounts'
  | 'pos_sup_packaging_types'
  | 'pos_deposit_types'
  | 'kitchen_stations'

// what is done here takes only columns that all of them have
const entriesOf = (table: EntryTable) => backendClient.from(table as 'pos_discounts')

/** The rows of a table as its lists show them; lists whose keys begin with `list` are read again after a change. */
export interface Entries {
  table: EntryTable
  list: QueryKey
}

interface Words<Input> {
  done?: (input: Input) => string
  /** What is said instead of the backend's own words, by its code. */
  refused?: Record<string, string>
}

/** A change of entries that says how it went. */
export function useEntryChange<Input>(
  { list }: Pick<Entries, 'list'>,
  change: (input: Input) => Promise<unknown>,
  { done, refused }: Words<Input> = {},
) {
  const refresh = useCatalogueRefresh()
  // changes follow each other, so the last one is what stays, and so is what was said of it
  const id = list.join(' ')
  return useMutation({
    scope: { id },
    mutationFn: change,
    onSuccess: async (_, input) => {
      if (done) notify.success(done(input), { id })
      else notify.dismiss(id)
      await refresh(list)
    },
    onError: (error) => {
      notify.error(
        refused?.[(error as { code?: string }).code ?? ''] ??
          translate('posConfig.page.failed', { error: failureText(error) }),
        { id },
      )
      void refresh(list)
    },
  })
}

export const useSwitchEntry = (entries: Entries, id: string) =>
  useEntryChange(entries, (is_active: boolean) =>
    fetchData(entriesOf(entries.table).update({ is_active }).eq('id', id).select(['id']).single()),
  )

type New<Table extends EntryTable> = Omit<Insert<Table>, 'id' | 'organization_id'>
type Saved<Table extends EntryTable> = (New<Table> & { id?: undefined }) | (Partial<New<Table>> & { id: string })

/** Adds an entry, or writes what is named of the one with the id. */
export function useSaveEntry<Table extends EntryTable>(
  entries: Entries & { table: Table },
  words: Words<Saved<Table>>,
) {
  const organizationId = useOrganization().currentOrganization?.id
  const addOnce = useAddOnce()
  return useEntryChange(
    entries,
    ({ id, ...values }: Saved<Table>) => {
      if (!organizationId) throw new Error(translate('posConfig.page.noCompany'))
      const entry = { ...(values as unknown as New<'pos_discounts'>), organization_id: organizationId }
      const rows = () => entriesOf(entries.table)
      return id
        ? // one row exactly: what is gone cannot have been changed
          fetchData(rows().update(entry).eq('id', id).select(['id']).single())
        : addOnce(
            entry,
            (row) => rows().insert(row),
            (again, added) => rows().update(again).eq('id', added),
          )
    },
    words,
  )
}

export const useDeleteEntry = (entries: Entries, words: Words<string>) =>
  useEntryChange(entries, (id: string) => fetchData(entriesOf(entries.table).delete().eq('id', id)), words)
