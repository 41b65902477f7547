/*
 * Shows the attachments stored for one expense as a read-only section with their count in the
 * title. Their rows come from useInvoiceFiles, keyed by the expense id.
 */
import { AttachmentItem, AttachmentList } from '@/core/files'
import { useLanguage } from '@/core/texts'
import { Section } from '@/core/ui'
import { useInvoiceFiles } from './useEquipment'

/** The papers of the purchase that a piece came from, where there are some. */
export function InvoiceFiles({ expenseId }: { expenseId: string }) {
  const { t } = useLanguage()
  // Until the query has data, files is an empty list, so the section stays away while loading as
  // well.
  const { data: files = [] } = useInvoiceFiles(expenseId)
  if (files.length === 0) return null
  return (
    <Section title={`${t('equipmentProfile.expenseAttachments')} (${files.length})`}>
      <AttachmentList files={files} bucketName="expense-documents">
        {(attachment, onPreview) => (
          <AttachmentItem
            attachment={attachment}
            onPreview={onPreview}
            onDeleted={() => undefined}
            showCompactButtons
            readOnly
          />
        )}
      </AttachmentList>
    </Section>
  )
}
