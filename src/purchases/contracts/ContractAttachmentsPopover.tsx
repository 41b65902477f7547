import { Paperclip } from 'lucide-react'
import { useState } from 'react'
import { AttachmentRow, FilePreviewDialog } from '@/core/files'
import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Button, Count, Loaded, Popover, PopoverContent, PopoverTrigger } from '@/core/ui'
import { useContractAttachments } from './useContractAttachments'

const BUCKET = 'contract-attachments'

/** The files of one contract, of an employee's as well as of a supplier's. */
export function ContractAttachmentsPopover({ contractId }: { contractId: string }) {
  const { t } = useLanguage()
  const { canEditField, hasModulePermission } = usePermissions()
  const [isOpen, setOpen] = useState(false)
  const attachments = useContractAttachments(contractId, isOpen)
  const [preview, setPreview] = useState({ open: false, index: 0 })
  const files = attachments.data ?? []

  return (
    <>
      <Popover open={isOpen} onOpenChange={setOpen}>
        <PopoverTrigger>
          <Button icon={Paperclip} title={t('contractAttachmentsPopover.title')}>
            {t('contractAttachmentsPopover.title')} <Count value={files.length || undefined} />
          </Button>
        </PopoverTrigger>
        <PopoverContent className="max-h-[80vh] w-[min(90vw,26rem)] overflow-y-auto">
          <h3>{t('contractAttachmentsPopover.attachmentsWithCount', { count: files.length })}</h3>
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
        </PopoverContent>
      </Popover>
      {files.length > 0 && (
        <FilePreviewDialog
          attachments={files}
          initialIndex={preview.index}
          open={preview.open}
          onOpenChange={(open) => setPreview({ open, index: open ? preview.index : 0 })}
          bucketName={BUCKET}
        />
      )}
    </>
  )
}
