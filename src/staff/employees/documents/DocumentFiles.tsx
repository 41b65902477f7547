/*
 * Shows the stored files of one kind for one employee and, where that is allowed, a field to drop
 * new ones. The table picks the kind's right, texts and accepted formats from documentKinds. The
 * list and the upload work on the same table and owner, and the upload is handed the list's
 * refetch. A rename or removal in a row has the list read again in the same way.
 */
import { AttachmentList } from '@/core/files'
import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { FileDrop, Loaded, notify, Progress, SkeletonLines } from '@/core/ui'
import { EmployeeDocumentItem } from './EmployeeDocumentItem'
import { documentKinds, type EmployeeHere, DOCUMENTS_BUCKET, type DocumentTable } from './kinds'
import { useDocuments, useDocumentUpload } from './useDocuments'

/** The stored files of one kind, and where new ones are added. */
export function DocumentFiles({
  table,
  empty,
  isClosed = false,
  ...owner
}: EmployeeHere & {
  table: DocumentTable
  /**
   * Shown once the list has loaded and holds nothing; without it an empty kind shows no text.
   */
  empty?: string
  /** nothing is added any more */
  isClosed?: boolean
}) {
  const { t } = useLanguage()
  const documents = useDocuments(table, owner)
  // The refetch follows a failed batch too, so files stored before the failure still appear.
  const { progress, upload } = useDocumentUpload(table, owner, documents.refetch)
  const { right, add, texts, accept } = documentKinds[table]
  // Decides only about the drop field; each row asks for the same right itself.
  const mayChange = usePermissions().canEditField('employees', right)

  return (
    <div className="grid gap-4">
      <Loaded from={documents} skeleton={<SkeletonLines lines={2} />}>
        {(files) => (
          <>
            {files.length === 0 && empty && <p className="text-soft">{empty}</p>}
            {files.length > 0 && (
              <AttachmentList files={files} bucketName={DOCUMENTS_BUCKET}>
                {(document, onPreview) => (
                  <EmployeeDocumentItem
                    document={document}
                    table={table}
                    onPreview={onPreview}
                    onChange={() => void documents.refetch()}
                  />
                )}
              </AttachmentList>
            )}
          </>
        )}
      </Loaded>
      {progress !== null && <Progress value={progress} label={t(`${texts}.uploading`)} />}
      {mayChange && !isClosed && (
        <FileDrop
          accept={accept}
          disabled={progress !== null}
          onFiles={(files) => void upload(files)}
          onRefused={(refused) =>
            notify.error(`${t(`${texts}.supportedFormats`)}: ${refused.map(({ file }) => file.name).join(', ')}`)
          }
        >
          <strong>{t(add)}</strong>
          <span>{t(`${texts}.supportedFormats`)}</span>
        </FileDrop>
      )}
    </div>
  )
}
