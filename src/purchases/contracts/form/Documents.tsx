import { useState } from 'react'
import { AttachmentRow, FilePreviewDialog } from '@/core/files'
import { useLanguage } from '@/core/texts'
import { Loaded } from '@/core/ui'
import { useContractAttachments } from '../useContractAttachments'
import { DOCUMENTS } from './useContractRecord'

/** The stored papers of a contract, the newest first. */
export function Documents({ contractId, canChange }: { contractId: string; canChange: boolean }) {
  const { t } = useLanguage()
  const found = useContractAttachments(contractId, true)
  const [shown, show] = useState<number | null>(null)
  return (
    <Loaded from={found}>
      {(attachments) => {
        const documents = attachments.toReversed()
        if (documents.length === 0)
          return !canChange && <p className="k-soft">{t('contractAttachmentsPopover.noAttachments')}</p>
        return (
          <>
            <ul className="mb-4 divide-y divide-line">
              {documents.map((document, place) => (
                <li key={document.id}>
                  <AttachmentRow
                    attachment={document}
                    table="contract_attachments"
                    bucketName={DOCUMENTS}
                    canEdit={canChange}
                    canDelete={canChange}
                    showCompactButtons
                    onPreview={() => show(place)}
                    onRenamed={() => void found.refetch()}
                    onDeleted={() => void found.refetch()}
                  />
                </li>
              ))}
            </ul>
            <FilePreviewDialog
              attachments={documents}
              initialIndex={shown ?? 0}
              open={shown !== null}
              onOpenChange={() => show(null)}
              bucketName={DOCUMENTS}
            />
          </>
        )
      }}
    </Loaded>
  )
}
