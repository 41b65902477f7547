/*
 * Shows a button with the number of files on a contract and opens them in a dialog. One query
 * feeds the button, the title and the rows, and each row asks for it anew after a rename or a
 * deletion. The right to change is settled file by file, because the same table serves contracts
 * of employees and of suppliers.
 */
import { Paperclip } from 'lucide-react'
import { useState } from 'react'
import { AttachmentRow } from '@/core/files'
import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Button, Count } from '@/core/ui'
import { AttachmentsDialog } from '../attachments/AttachmentsDialog'
import { useContractAttachments } from './useContractAttachments'

/**
 * The dialog and each row must name the same bucket, or a row would work on files other than those
 * the dialog shows.
 */
const BUCKET = 'contract-attachments'

/** A button that opens the files of one contract, of an employee's as well as of a supplier's. */
export function ContractAttachmentsPopover({ contractId }: { contractId: string }) {
  const { t } = useLanguage()
  const { canEditField, hasModulePermission } = usePermissions()
  const [isOpen, setOpen] = useState(false)
  const attachments = useContractAttachments(contractId, isOpen)
  // Zero stands both for no files and for data not yet loaded. The button turns it into undefined
  // and so passes no number, while the dialog's title is given the 0.
  const count = attachments.data?.length ?? 0

  return (
    <AttachmentsDialog
      open={isOpen}
      onOpenChange={setOpen}
      from={attachments}
      bucketName={BUCKET}
      trigger={
        <Button icon={Paperclip}>
          {t('contractAttachmentsPopover.title')} <Count value={count || undefined} />
        </Button>
      }
      title={t('contractAttachmentsPopover.attachmentsWithCount', { count })}
      none={t('contractAttachmentsPopover.noAttachments')}
    >
      {(attachment, onPreview) => {
        // A file with an employee_contract_id follows the right to the contracts field of
        // employees; any other follows the edit right of the contracts module. The one answer
        // covers both renaming and deleting.
        const mayChange = attachment.employee_contract_id
          ? canEditField('employees', 'contracts_tab')
          : hasModulePermission('contracts', 'edit')
        return (
          <AttachmentRow
            attachment={attachment}
            table="contract_attachments"
            bucketName={BUCKET}
            canEdit={mayChange}
            canDelete={mayChange}
            showCompactButtons
            onPreview={onPreview}
            onRenamed={() => void attachments.refetch()}
            onDeleted={() => void attachments.refetch()}
          />
        )
      }}
    </AttachmentsDialog>
  )
}
