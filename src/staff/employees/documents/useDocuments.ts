/*
 * Reads an employee's files of one kind, newest first, and sends new ones. The upload passes each
 * file to storeDocument, keeps its progress in state and calls onStored at the end, after a
 * failure too.
 */
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { documentKinds, type EmployeeHere, type DocumentTable } from './kinds'
import { storeDocument } from './storeDocument'

export const useDocuments = (table: DocumentTable, { userId, organizationId }: EmployeeHere) =>
  useQuery({
    queryKey: [table, userId, organizationId],
    // The cast gives the rows of every kind one type; the request still goes to the table passed
    // in.
    queryFn: () =>
      fetchRows(
        backendClient
          .from(table as 'employee_documents')
          .select()
          .eq('user_id', userId)
          .eq('organization_id', organizationId)
          .order('created_at', 'desc'),
      ),
  })

/** Stores chosen files one after the other, and says how far it is. */
export function useDocumentUpload(table: DocumentTable, owner: EmployeeHere, onStored: () => unknown) {
  const { t } = useLanguage()
  const { texts } = documentKinds[table]
  /** in per cent; null while nothing is sent */
  const [progress, setProgress] = useState<number | null>(null)

  const upload = async (files: File[]) => {
    // 0 differs from null, so the drop field is disabled before the first file is sent.
    setProgress(0)
    try {
      // The first failure ends the loop: files before it stay stored, those after it are not sent.
      for (const [place, file] of files.entries()) {
        await storeDocument(table, owner, file)
        // place counts from 0: after the second of four files this is (1 + 1) / 4 * 100 = 50.
        setProgress(((place + 1) / files.length) * 100)
      }
      notify.success(t(`${texts}.documentsUploaded`))
    } catch (error) {
      notify.error(`${t(`${texts}.errorUploadingDocuments`)}: ${failureText(error)}`)
    }
    setProgress(null)
    onStored()
  }
  return { progress, upload }
}
