import { Paperclip } from 'lucide-react'
import { useState } from 'react'
import { AttachmentRow, FilePreviewDialog } from '@/core/files'
import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Button, Count, Dialog, DialogContent, DialogHeader, DialogTitle, DialogTrigger, Loaded } from '@/core/ui'
import { useContractAttachments } from './useContractAttachments'

const BUCKET = 'contract-attachments'

/** A button that opens the files of one contract, of an employee's as well as of a supplier's. */
export function ContractAttachmentsPopover({ contractId }: { contractId: string }) {
  const { t } = useLanguage()
  const { canEditField, hasModulePermission } = usePermissions()
  const [isOpen, setOpen] = useState(false)
  const attachments = useContractAttachments(contractId, isOpen)
  const [preview, setPreview] = useState({ open: false, index: 0 })
  const files = attachments.data ?? []

  return (
    <Dialog open={isOpen} onOpenChange={setOpen}>
      <DialogTrigger>
        <Button icon={Paperclip}>
          {t('contractAttachmentsPopover.title')} <Count value={files.length || undefined} />
        </Button>
      </DialogTrigger>
      <DialogContent closeOnOutsideClick>
        <DialogHeader>
          <DialogTitle>{t('contractAttachmentsPopover.attachmentsWithCount', { count: files.length })}</DialogTitle>
        </DialogHeader>
        <Loaded from={attachments}>
          {() =>
            files.length === 0 ? (
              <p className="text-soft">{t('contractAttachmentsPopover.noAttachments')}</p>
            ) : (
              <ul className="divide-y divide-line">
                {files.map((attachment, index) => {
                  const mayChange = attachment.employee_contract_id
                    ? canEditField('employees', 'contracts_tab')
                    : hasModulePermission('contracts', 'edit')
                  return (
                    <li key={attachment.id}>
                      <AttachmentRow
                        attachment={attachment}
                        table="contract_attachments"
                        bucketName={BUCKET}
                        canEdit={mayChange}
                        canDelete={mayChange}
                        showCompactButtons
                        onPreview={() => setPreview({ open: true, index })}
                        onRenamed={() => void attachments.refetch()}
                        onDeleted={() => void attachments.refetch()}
                      />
                    </li>
                  )
                })}
              </ul>
            )
          }
        </Loaded>
        {files.length > 0 && (
          <FilePreviewDialog
            attachments={files}
            initialIndex={preview.index}
            open={preview.open}
            onOpenChange={(open) => setPreview({ ...preview, open })}
            bucketName={BUCKET}
          />
        )}
      </DialogContent>
    </Dialog>
  )
}
