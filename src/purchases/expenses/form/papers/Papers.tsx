/*
 * Shows the documents of an expense next to its form and lets files be added or removed. Files
 * chosen but not yet stored belong to the parent and come in through `files`; stored ones come
 * from a query. Both are merged into one list for the large view on wide screens, while the stored
 * ones are also listed below with a preview dialog of their own.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { AttachmentItem, ChosenFileView, FilePreviewDialog, FileUploadDropzone, StoredFileView } from '@/core/files'
import { useLanguage } from '@/core/texts'
import { Select, useIsWide } from '@/core/ui'
import { BUCKET } from '../saving/storeFiles'
import { useExpenseAttachments } from '../useExpense'

/** The paper that one types from beside the fields; on narrow screens a key above them. */
export function Papers({
  expenseId,
  isStored,
  mayWrite,
  files,
  onFilesChange,
}: {
  expenseId: string
  isStored: boolean
  mayWrite: boolean
  /** chosen and not stored yet */
  files: File[]
  onFilesChange: (files: File[]) => void
}) {
  const { t } = useLanguage()
  const cache = useQueryClient()
  const isBeside = useIsWide('64rem')
  const { data: stored = [] } = useExpenseAttachments(expenseId, isStored)
  // Counts within `stored`, not within the merged `papers`; null keeps the dialog closed.
  const [openIndex, setOpenIndex] = useState<number | null>(null)
  const [chosen, setChosen] = useState<string | null>(null)

  // Chosen files come first, so they are what shows until somebody picks another. The index in
  // their key keeps two files of the same name apart.
  const papers = [
    ...files.map((file, index) => ({ key: `${file.name} ${index}`, name: file.name, file, attachment: null })),
    ...stored.map((attachment) => ({
      key: attachment.id,
      name: attachment.display_name || attachment.file_name,
      file: null,
      attachment,
    })),
  ]
  // A key can vanish: a chosen file that gets stored comes back under its attachment's id, and a
  // paper can be deleted. The first paper then takes over, and with no papers at all this is
  // undefined and no view is drawn.
  const shown = papers.find(({ key }) => key === chosen) ?? papers[0]
  return (
    <aside className="k-papers" aria-label={t('expenses.files')} data-unsaved={files.length > 0 || undefined}>
      {isBeside && shown && (
        <>
          {papers.length > 1 ? (
            <Select
              aria-label={t('expenses.files')}
              options={papers.map(({ key, name }) => ({ value: key, label: name }))}
              value={shown.key}
              onValueChange={setChosen}
            />
          ) : (
            <h2>{t('expenses.document')}</h2>
          )}
          {shown.file ? (
            <ChosenFileView key={shown.key} file={shown.file} />
          ) : (
            <StoredFileView key={shown.key} file={shown.attachment} bucketName={BUCKET} />
          )}
        </>
      )}
      {mayWrite && <FileUploadDropzone files={files} onFilesChange={onFilesChange} asKeys={!isBeside} />}
      {stored.length > 0 && (
        <section aria-label={t('expenses.attachedFiles')}>
          {stored.map((attachment, index) => (
            <AttachmentItem
              key={attachment.id}
              attachment={attachment}
              readOnly={!mayWrite}
              showCompactButtons
              onPreview={() => setOpenIndex(index)}
              onDeleted={() => void cache.invalidateQueries({ queryKey: ['expense-attachments', expenseId] })}
            />
          ))}
        </section>
      )}
      <FilePreviewDialog
        attachments={stored}
        initialIndex={openIndex ?? 0}
        open={openIndex !== null}
        onOpenChange={() => setOpenIndex(null)}
      />
    </aside>
  )
}
