/*
 * Loads the documents of the company and saves or deletes them. Saving stores the chosen file
 * first and writes the record afterwards, so a record is not written for a file whose upload
 * failed. Both hooks use the same key for the cached list.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { useOrganization } from '@/core/organisation'
import { fetchAllPages } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { changesOf } from '@/core/ui'
import { useRegisterWrites } from '../registers/useRegisterWrites'
import { type EnteredDocument, recordOf } from './documentForm'
import { type ChosenFile, storeFile } from './storedFile'

const documentsKey = 'haccp-documents'

export type HaccpDocument = Row<'haccp_documents'>

/** The company's documents, whichever branch is chosen. */
export function useDocuments(branchId: string) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: [documentsKey, branchId, organizationId],
    // Pages are read one after another by position, so the order must be unambiguous: the id
    // decides between documents created at the same moment, which could otherwise appear twice or
    // be skipped between two pages. The organisation is there whenever this runs, because the
    // query is disabled without it.
    queryFn: () =>
      fetchAllPages((from, to) =>
        backendClient
          .from('haccp_documents')
          .select()
          .eq('organization_id', organizationId!)
          .eq('is_active', true)
          .order('created_at', 'desc')
          .order('id')
          .range(from, to),
      ),
    enabled: Boolean(branchId && organizationId),
    staleTime: 300_000,
  })
}

export function useDocumentWrites() {
  const { t } = useLanguage()
  const { add, change, remove, tried } = useRegisterWrites('haccp_documents', documentsKey)
  const success = t('haccp.documentSaved')
  return {
    /** A new document, or one as it was `before`; the file that was chosen for it is stored first. */
    saveHaccpDocument: async (
      id: string,
      branchId: string,
      document: EnteredDocument,
      chosen: ChosenFile | null,
      before?: EnteredDocument,
    ): Promise<boolean> => {
      // A file may be chosen and then removed or replaced in the form. It is uploaded only if the
      // document still names its path.
      const isKept = chosen && chosen.path === document.file?.file_url
      if (isKept && !(await tried(() => storeFile(chosen)))) return false
      const record = recordOf(document)
      // Both sides go through recordOf, so the comparison is made on the flat columns that are
      // stored.
      return before ? change(id, changesOf(recordOf(before), record), success) : add(id, branchId, record, success)
    },
    /** Its file goes with it. */
    deleteHaccpDocument: (id: string) => remove(id),
  }
}
