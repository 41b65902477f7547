/*
 * Reads the history of employee imports at two depths: a light list for the current organisation,
 * and the rows of one import on demand. The rows come through one private function that numbers
 * them, so the cached hook and the direct call for failed rows agree on what a row looks like.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchData, fetchRows } from '@/core/queries'

/** What became of one row of an imported file. */
export interface ImportedRow {
  /**
   * May be absent in what is stored; fetchImportedRows fills it in before anybody gets the row.
   */
  row?: number
  email: string
  status: 'success' | 'error'
  message: string
  attachmentErrors?: { type: string; url: string; error: string }[]
}

/**
 * Ties the JSON column to its row type, for the compiler only; nothing checks the stored value
 * against it at run time.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    'import_history.import_data': ImportedRow[]
  }
}

/** The organisation's imports of employees, newest first. */
export function useImports() {
  // Part of the query key, so each organisation has its own cached list. While it is undefined,
  // enabled holds the query back, which is what the exclamation mark below relies on.
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['import-history', organizationId],
    // The column import_data is left out on purpose of the list; fetchImportedRows asks for it by
    // import.
    queryFn: () =>
      fetchRows(
        backendClient
          .from('import_history')
          .select([
            'id',
            'file_name',
            'import_date',
            'total_rows',
            'successful_rows',
            'failed_rows',
            { imported_by: ['full_name', 'email'] },
          ])
          .eq('organization_id', organizationId!)
          .order('import_date', 'desc'),
      ),
    enabled: organizationId !== undefined,
  })
}
/**
 * Follows the columns selected above: one dropped there also disappears from this type, and
 * saveFailedRows needs id and file_name.
 */
export type Import = NonNullable<ReturnType<typeof useImports>['data']>[number]

/** Row by row; a file may have thousands, so they come when they are looked at. */
async function fetchImportedRows(id: string): Promise<ImportedRow[]> {
  const { import_data: rows } = await fetchData(
    backendClient.from('import_history').select(['import_data']).eq('id', id).single(),
  )
  // A value that is no list counts as no rows. A missing number or 0 gives way to the place
  // counted from 1, so an unnumbered third row becomes 3; the spread has to come first, or it
  // would put the old value back.
  return Array.isArray(rows) ? rows.map((row, place) => ({ ...row, row: row.row || place + 1 })) : []
}

export const useImportedRows = (id: string) =>
  useQuery({ queryKey: ['import-history-rows', id], queryFn: () => fetchImportedRows(id) })

/**
 * Asks the backend anew instead of using the cache of useImportedRows. A failure is passed on to
 * the caller; saveFailedRows turns it into a notice.
 */
export const fetchFailedRows = async (id: string) =>
  (await fetchImportedRows(id)).filter(({ status }) => status === 'error')
