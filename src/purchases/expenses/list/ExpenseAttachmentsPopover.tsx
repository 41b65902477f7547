/*
 * Opens the attachments of one expense from a button, either a bare icon or one with a count, and
 * lets each be previewed or deleted. The files are read only once the dialog is open, so many rows
 * can each hold one of these without a request per row. After a deletion the expenses are renewed.
 */
import { Paperclip } from 'lucide-react'
import { useState } from 'react'
import { AttachmentItem } from '@/core/files'
import { useLanguage } from '@/core/texts'
import { Button, Count, IconButton } from '@/core/ui'
import { AttachmentsDialog } from '../../attachments/AttachmentsDialog'
import { BUCKET } from '../form/saving/storeFiles'
import { useExpenseAttachments } from '../form/useExpense'
import { useRenewExpenses } from '../shared/useRenewExpenses'

export function ExpenseAttachmentsPopover({
  expenseId,
  count,
  compact = false,
}: {
  expenseId: string
  /** As far as it is known before they are read. */
  count?: number
  compact?: boolean
}) {
  const { t } = useLanguage()
  const [isOpen, setOpen] = useState(false)
  const attachments = useExpenseAttachments(expenseId, isOpen)
  const renew = useRenewExpenses()
  // The number read wins over the one handed in: with a count of 3 and two files read, it is 2.
  // When neither is known the title says 0, and the button gets no number, as it does for a true
  // 0.
  const known = attachments.data?.length ?? count
  return (
    <AttachmentsDialog
      open={isOpen}
      onOpenChange={setOpen}
      from={attachments}
      bucketName={BUCKET}
      trigger={
        compact ? (
          <IconButton icon={Paperclip} label={t('common.attachments')} />
        ) : (
          <Button variant="plain" icon={Paperclip} title={t('common.attachments')}>
            <Count value={known || undefined} />
          </Button>
        )
      }
      title={`${t('common.attachments')} (${known ?? 0})`}
      none={t('common.noAttachments')}
    >
      {(attachment, onPreview) => (
        <AttachmentItem
          attachment={attachment}
          showCompactButtons
          onPreview={onPreview}
          onDeleted={() => void renew()}
        />
      )}
    </AttachmentsDialog>
  )
}
