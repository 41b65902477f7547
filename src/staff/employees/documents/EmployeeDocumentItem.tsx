import { AttachmentRow, type AttachmentRecord } from '@/core/files'
import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { documentKinds, DOCUMENTS_BUCKET, type DocumentTable } from './kinds'

/** One file of an employee; whoever may not change the files of its kind can still read it. */
export function EmployeeDocumentItem({
  document,
  table,
  onPreview,
  onChange,
}: {
  document: AttachmentRecord
  table: DocumentTable
  onPreview: () => void
  /** after a new name and after a removal */
  onChange: () => void
}) {
  const { t } = useLanguage()
  const mayChange = usePermissions().canEditField('employees', documentKinds[table].right)
  return (
    <AttachmentRow
      attachment={document}
      table={table}
      bucketName={DOCUMENTS_BUCKET}
      canEdit={mayChange}
      canDelete={mayChange}
      onPreview={onPreview}
      onRenamed={onChange}
      onDeleted={onChange}
      showCompactButtons
      deleteTitle={t('files.deleteDocument')}
    />
  )
}
