/*
 * Lists the attachments of one contract, read through useContractAttachments, and lets the user
 * rename or delete them when canChange is set. The query gives them oldest first; toReversed makes
 * a turned copy, where an in-place reverse would flip the cached array again on every render. A
 * rename or delete refetches the query, since the rows shown come from that read. With no
 * attachments, the note appears only for those who cannot change the contract.
 */
import { AttachmentList, AttachmentRow } from '@/core/files'
import { useLanguage } from '@/core/texts'
import { Loaded } from '@/core/ui'
import { useContractAttachments } from '../useContractAttachments'
import { DOCUMENTS } from './useContractRecord'

/** The stored papers of a contract, the newest first. */
export function Documents({ contractId, canChange }: { contractId: string; canChange: boolean }) {
  const { t } = useLanguage()
  const found = useContractAttachments(contractId, true)
  return (
    <Loaded from={found}>
      {(documents) =>
        documents.length === 0 ? (
          !canChange && <p className="k-soft">{t('contractAttachmentsPopover.noAttachments')}</p>
        ) : (
          <div className="mb-4">
            <AttachmentList files={documents.toReversed()} bucketName={DOCUMENTS}>
              {(document, onPreview) => (
                <AttachmentRow
                  attachment={document}
                  table="contract_attachments"
                  bucketName={DOCUMENTS}
                  canEdit={canChange}
                  canDelete={canChange}
                  showCompactButtons
                  onPreview={onPreview}
                  onRenamed={() => void found.refetch()}
                  onDeleted={() => void found.refetch()}
                />
              )}
            </AttachmentList>
          </div>
        )
      }
    </Loaded>
  )
}
