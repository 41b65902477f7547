/*
 * Binds the shared attachment row to the storage of expenses, and lets the user's rights on
 * expenses decide whether it can be edited or deleted.
 */
import { useActionPermissions } from '@/core/permissions'
import { AttachmentRow, type AttachmentRowProps } from './AttachmentRow'

/** One file of an expense. */
export function AttachmentItem({
  readOnly = false,
  ...rest
}: Pick<AttachmentRowProps, 'attachment' | 'onPreview' | 'onDeleted' | 'showCompactButtons'> & { readOnly?: boolean }) {
  const { canPerformAction } = useActionPermissions()
  // `readOnly` overrides both rights: with it set, even a user who may edit and delete expenses
  // gets false for each.
  return (
    <AttachmentRow
      {...rest}
      table="expense_attachments"
      bucketName="expense-documents"
      canEdit={!readOnly && canPerformAction('expenses', 'edit')}
      canDelete={!readOnly && canPerformAction('expenses', 'delete')}
    />
  )
}
